#pragma once
#include "game/Game.h"

// Interfaces of the cyclic state machines of farm objects, such as a garden's seed, water, growth and harvest states.
namespace Tidewell {

class BaseCharacterWithProductHolder;

// Authored data of a state.
struct IStateData {
  virtual ~IStateData() = default;
  virtual const std::string& StateName() const = 0;
};

// Base of the interfaces through which states access their owner.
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
  // Sent by the state when it is complete.
  virtual const Signal& Exited() const = 0;
  virtual void Initialize(IStatesContext& context, const IStateData& stateData) = 0;
  virtual void Dispose() = 0;
  virtual void Enter() = 0;
};

}  // namespace Tidewell
