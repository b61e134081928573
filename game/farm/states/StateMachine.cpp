/*
 * Builds one state per data entry and moves through them in a circle, driven by their Exited
 * signals. Start picks up at the saved index; after that, each exit stamps the time and enters the
 * next state, with the position written straight into the profile data.
 */
#include "game/farm/states/StateMachine.h"

#include "framework/core/network/InternetTime.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/states/BaseStatesFactory.h"

namespace Tidewell {

StateMachine::StateMachine(const std::string& objectId, IStatesContext& context, const StatesData& statesData,
                           const BaseStatesFactory& factory, PlayerProgressProfile& progress)
    : _profileData(&progress.FarmObjectsStateData[objectId]) {
  for (const IStateData* data : statesData) {
    Ref<IState> state = factory.TryCreate(context, *data);
    if (state) _exits += state->Exited().Subscribe([this] { OnStateExited(); });
    // A failed state is still pushed, as null, so that positions in _states keep matching the
    // saved index.
    _states.push_back(std::move(state));
  }
}

std::optional<DateTime> StateMachine::LastStateChangeDate() const { return _profileData->LastStateChangeDate; }

void StateMachine::Start() {
  if (!_profileData->LastStateChangeDate) _profileData->LastStateChangeDate = InternetTime::UtcNow();
  InternetTime::ClampToNow(*_profileData->LastStateChangeDate);
  EnterFrom(static_cast<std::size_t>(std::max(_profileData->LastActiveStateIndex, 0)));
}

void StateMachine::OnStateExited() {
  // Stamped before the next state is entered, because a timed state measures from this date.
  _profileData->LastStateChangeDate = InternetTime::UtcNow();
  // With 4 states, leaving index 3 passes 4, which EnterFrom turns into 0.
  EnterFrom(static_cast<std::size_t>(_profileData->LastActiveStateIndex) + 1);
}

void StateMachine::EnterFrom(std::size_t index) {
  if (index >= _states.size()) index = 0;  // also handles a save made with a longer list of states
  // Tries each slot at most once, so a list of nothing but nulls ends the loop. With 3 states and
  // slot 1 null, index 1 enters slot 2.
  for (std::size_t passed = 0; passed < _states.size(); ++passed, index = (index + 1) % _states.size()) {
    const Ref<IState> state = _states[index];
    if (!state) continue;
    // Index and property are set before Enter(), since a state that exits at once makes
    // OnStateExited read this index.
    _profileData->LastActiveStateIndex = static_cast<int>(index);
    _rxCurrentState.Set(state.Get());
    return state->Enter();  // may re-enter this function through ExitState
  }
}

void StateMachine::Dispose() {
  // Unsubscribed first, so that an Exited signal sent during a state's Dispose cannot enter
  // another state.
  _exits.Clear();
  for (auto& state : _states)
    if (state) state->Dispose();
}

}  // namespace Tidewell
