/*
 * Drives a ClipPlayer by hand so that an object's clip keeps time with a character's interaction.
 * Each clip change stops the player, looks up the entry for the type and restarts with a matching
 * speed.
 */
#include "game/interactive/cleaning/PlayAnimationReactionToVisitorInteraction.h"

#include "engine/motion/ClipPlayer.h"

namespace Tidewell {

void PlayAnimationReactionToVisitorInteraction::ClipDataPerInteractionType::DescribeFields(
    FieldList<ClipDataPerInteractionType>& f) {
  FIELD(InteractionType).Required();
  FIELD(Clip).Required().Tip("name of a clip that the ClipPlayer knows");
}

void PlayAnimationReactionToVisitorInteraction::DescribeFields(
    FieldList<PlayAnimationReactionToVisitorInteraction>& f) {
  FIELD(_animation).Required();
  FIELD(_clipDataPerInteraction);
}

void PlayAnimationReactionToVisitorInteraction::Initialize(DirtableObject*) {
  _animation->SetAutomatic(false);
  // An automatic ClipPlayer has already started if its object is active.
  _animation->Stop();
}

void PlayAnimationReactionToVisitorInteraction::HandleInteractionClipChange(CharacterInteractionType type, float,
                                                                            float cycleTime) {
  // Comes before the search, so that a type without an entry leaves the player stopped.
  StopActiveReactionsIfAny();
  for (const auto& entry : _clipDataPerInteraction) {
    if (entry.InteractionType != type) continue;
    // A clip of 2 seconds in a cycle of 4 runs at 2 / 4 = 0.5. A cycle of zero cannot be divided
    // by and gives normal speed.
    _animation->SetSpeed(entry.Clip, cycleTime > 0 ? _animation->Length(entry.Clip) / cycleTime : 1);
    _animation->SetClip(entry.Clip);
    _animation->Play();
    return;
  }
}

void PlayAnimationReactionToVisitorInteraction::StopActiveReactionsIfAny() { _animation->Stop(); }

}  // namespace Tidewell
