/*
 * Switches one object on or off to match the current interaction type. Rest state, stopping and
 * types without an entry share one path, StopActiveReactionsIfAny, which applies the authored
 * default.
 */
#include "game/interactive/cleaning/SwitchSingleObjectReactionToVisitorInteraction.h"

namespace Tidewell {

void SwitchSingleObjectReactionToVisitorInteraction::TargetObjectStatePerInteractionType::DescribeFields(
    FieldList<TargetObjectStatePerInteractionType>& f) {
  FIELD(InteractionType).Required();
  FIELD(IsObjectActive);
}

void SwitchSingleObjectReactionToVisitorInteraction::DescribeFields(
    FieldList<SwitchSingleObjectReactionToVisitorInteraction>& f) {
  FIELD(_targetObject).Required();
  FIELD(_defaultIsObjectActive);
  FIELD(_objectStatesPerInteraction);
}

void SwitchSingleObjectReactionToVisitorInteraction::HandleInteractionClipChange(CharacterInteractionType type, float,
                                                                                 float) {
  // The first matching entry decides; a later one for the same type has no effect.
  for (const auto& entry : _objectStatesPerInteraction)
    if (entry.InteractionType == type) return _targetObject->SetActive(entry.IsObjectActive);
  StopActiveReactionsIfAny();
}

void SwitchSingleObjectReactionToVisitorInteraction::StopActiveReactionsIfAny() {
  // Sets a fixed state and not the previous one, so repeated calls do no harm.
  _targetObject->SetActive(_defaultIsObjectActive);
}

}  // namespace Tidewell
