#pragma once
#include "game/farm/states/IState.h"

namespace Tidewell {

class BaseStatesFactory;
class PlayerProgressProfile;
struct StateMachineProfileData;

// Leads something through its phases, one after the other and then from the start. Which one it is in, and since when,
// is saved, so it goes on where it was.
class StateMachine : public Object, public IDisposable {
 public:
  using StatesData = std::vector<const IStateData*>;
  StateMachine(const std::string& objectId, IStatesContext& context, const StatesData& statesData,
               const BaseStatesFactory& factory, PlayerProgressProfile& progress);

  void Start();
  void Dispose() override;

  // Null until it has been started.
  const Property<IReadOnlyState*>& RxCurrentState() const { return _rxCurrentState; }
  // When the present phase began. It counts from there, also while the game is closed.
  std::optional<DateTime> LastStateChangeDate() const;

 private:
  // From there on, and around. Does nothing if there is no phase at all.
  void EnterFrom(std::size_t index);
  void OnStateExited();

  std::vector<Ref<IState>> _states;  // null where none could be made
  Subscriptions _exits;
  StateMachineProfileData* _profileData = nullptr;
  Property<IReadOnlyState*> _rxCurrentState{nullptr};
};

}  // namespace Tidewell
