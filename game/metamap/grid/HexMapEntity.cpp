/*
 * Moves map entities through their states and runs sequences of them. A parent's sequence sets its
 * children's states and watches the active one; when that completes, the callback lets the parent
 * activate the next child or complete itself.
 */
#include "game/metamap/grid/HexMapEntity.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void HexMapEntity::UpdateState(HexMapEntityState newState, bool isImmediate) {
  if (newState == _state.Get()) return;
  // Skipping forward is allowed: a restore takes finished entities straight from None to
  // Completed.
  if (newState < _state.Get())
    return CoreLogger::LogError(GetType().Name, "new state cannot be less than current state!");
  // Subscribers run inside this assignment, so a parent may already have activated the next
  // sibling before the handler below runs. The state can be disposed only after that.
  _state = newState;
  switch (newState) {
    case HexMapEntityState::NotActive: return OnNotActive(isImmediate);
    case HexMapEntityState::Active: return OnActive(isImmediate);
    case HexMapEntityState::Completed: DisposeState(); return OnCompleted(isImmediate);
    default: CoreLogger::LogError(GetType().Name, Format("Cannot process {0} {1} state!", newState, _noun));
  }
}

bool HexMapEntity::CanCountBoughtHexes() const {
  if (_state.Get() == HexMapEntityState::None)
    CoreLogger::LogError(GetType().Name, Format("Cannot count bought hexes for {0} state.", _state.Get()));
  return IsUnlocked(_state);
}

void HexMapEntitySequence::UpdateAll(HexMapEntityState state, bool isImmediate) {
  for (HexMapEntity* child : _children) child->UpdateState(state, isImmediate);
}

void HexMapEntitySequence::Restore(int activeIndex, bool isImmediate) {
  int index = 0;
  // With 4 children and index 2, the first two complete, the third activates and the fourth stays
  // locked.
  for (HexMapEntity* child : _children) {
    if (index == activeIndex)
      TryActivate(index, isImmediate);
    else
      child->UpdateState(index < activeIndex ? HexMapEntityState::Completed : HexMapEntityState::NotActive,
                         isImmediate);
    ++index;
  }
}

bool HexMapEntitySequence::TryActivate(int index, bool isImmediate) {
  // Running past the end is how a parent learns that its last child is done.
  if (index < 0 || index >= std::ssize(_children)) return false;
  HexMapEntity& child = *_children[static_cast<std::size_t>(index)];
  child.UpdateState(HexMapEntityState::Active, isImmediate);
  _activeChildWatch = child.State().SubscribeToChanges([this](HexMapEntityState state) {
    if (state == HexMapEntityState::Completed) _onChildCompleted();
  });
  return true;
}

}  // namespace Tidewell
