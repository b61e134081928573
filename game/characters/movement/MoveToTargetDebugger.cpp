/*
 * Starts a navigation walk to where the target object is at the time of the call.
 */
#include "game/characters/movement/MoveToTargetDebugger.h"

#include "game/characters/movement/AutoNavigationCharacterMover.h"

namespace Tidewell {

void MoveToTargetDebugger::DescribeFields(FieldList<MoveToTargetDebugger>& f) {
  FIELD(_autoNavigationCharacterMover).Name("autoNavigationCharacterMover").Required();
  FIELD(_target).Name("target").Required();
}

void MoveToTargetDebugger::Run() {
  // The position is read once, so a target that moves later isn't followed.
  _autoNavigationCharacterMover->RunAsync(_target->Position(), _cts.Renew()).Forget();
}

}  // namespace Tidewell
