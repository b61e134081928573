/*
 * Computes the derived values of interaction data: the total time of a sequence and the number of
 * cycles that fit a duration known only at run time.
 */
#include "game/characters/animation/CharacterInteractionData.h"

#include "engine/core/Rounding.h"

namespace Tidewell {

void PartialCharacterInteractionAnimationClipData::DescribeFields(
    FieldList<PartialCharacterInteractionAnimationClipData>& f) {
  CONFIG_FIELD(InteractionType);
  CONFIG_FIELD(InteractionClip);
}

std::vector<const ICharacterInteractionAnimationClipData*> ComplexCharacterFixedTimeInteractionData::GetClipsData()
    const {
  // The pointers lead into _clipsData, so they are valid only while this object lives and its list
  // is unchanged.
  std::vector<const ICharacterInteractionAnimationClipData*> clips;
  for (auto& clip : _clipsData) clips.push_back(&clip);
  return clips;
}

float ComplexCharacterFixedTimeInteractionData::GetTotalInteractionTimeSeconds() const {
  // A sum of 0, as for an empty list, is cached too, because only a negative value counts as not
  // computed. The sum is not refreshed if the clips change later.
  if (_cachedTotalInteractionTimeInSeconds < 0) {
    _cachedTotalInteractionTimeInSeconds = 0;
    for (auto& clip : _clipsData) _cachedTotalInteractionTimeInSeconds += clip.InteractionTimeSeconds();
  }
  return _cachedTotalInteractionTimeInSeconds;
}

RuntimeCharacterFixedTimeInteractionData::RuntimeCharacterInteractionAnimationClipData::
    RuntimeCharacterInteractionAnimationClipData(const PartialCharacterInteractionAnimationClipData& data,
                                                 float interactionTimeSeconds)
    : _interactionType(data.InteractionType),
      _interactionTimeSeconds(interactionTimeSeconds),
      _interactionClip(data.InteractionClip) {
  const float length = _interactionClip.Length();
  // For 5 seconds and a clip of 2 seconds this gives 2 cycles of 2.5 seconds, so the clip is
  // played slower to fill the time. For 1 second and a clip of 3 seconds the quotient truncates to
  // 0 and is raised to 1. A clip without length also counts as one cycle.
  _interactionClipCyclesCount = length > 0 ? std::max(1, Round::Truncate(interactionTimeSeconds / length)) : 1;
}

}  // namespace Tidewell
