#pragma once
#include "game/Game.h"

// The phases that something on the farm lives through again and again: a plot is sown, watered, grows, is harvested.
namespace Tidewell {

class BaseCharacterWithProductHolder;

// What a phase is configured with.
struct IStateData {
  virtual ~IStateData() = default;
  virtual const std::string& StateName() const = 0;
};

// How phases see what they happen to. Each kind of thing adds what its phases need.
struct IStatesContext {
  virtual ~IStatesContext() = default;
};

struct IReadOnlyState {
  virtual ~IReadOnlyState() = default;
  virtual const std::string& StateName() const = 0;
  virtual bool CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const = 0;
  virtual Task<> InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) = 0;
};

struct IState : IReadOnlyState {
  // The phase is over. Only the phase itself knows when.
  virtual const Signal& Exited() const = 0;
  virtual void Initialize(IStatesContext& context, const IStateData& stateData) = 0;
  virtual void Dispose() = 0;
  virtual void Enter() = 0;
};

}  // namespace Tidewell
