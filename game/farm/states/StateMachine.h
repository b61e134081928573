#pragma once
#include "game/farm/states/IState.h"

namespace Tidewell {

class BaseStatesFactory;
class PlayerProgressProfile;
struct StateMachineProfileData;

// Runs states in a cycle. The current index and the time of the last change are saved in PlayerProgressProfile under
// `objectId`, and Start() resumes from them.
class StateMachine : public Object, public IDisposable {
 public:
  using StatesData = std::vector<const IStateData*>;
  StateMachine(const std::string& objectId, IStatesContext& context, const StatesData& statesData,
               const BaseStatesFactory& factory, PlayerProgressProfile& progress);

  void Start();
  void Dispose() override;

  // Null before Start().
  const Property<IReadOnlyState*>& RxCurrentState() const { return _rxCurrentState; }
  // UTC time at which the current state was first entered, possibly in an earlier session.
  std::optional<DateTime> LastStateChangeDate() const;

 private:
  // Enters the first valid state at or after `index`, wrapping around. Does nothing if there is none.
  void EnterFrom(std::size_t index);
  void OnStateExited();

  std::vector<Ref<IState>> _states;  // null where the factory failed
  Subscriptions _exits;
  StateMachineProfileData* _profileData = nullptr;
  Property<IReadOnlyState*> _rxCurrentState{nullptr};
};

}  // namespace Tidewell
