#pragma once
#include "game/interactive/cleaning/IReactionToVisitorInteractionStrategy.h"

namespace Engine {
class ClipPlayer;
}

namespace Tidewell {

// Plays a clip for each interaction type, at the speed of one clip per cycle. A type without a clip stops the player.
class PlayAnimationReactionToVisitorInteraction : public IReactionToVisitorInteractionStrategy {
 public:
  struct ClipDataPerInteractionType {
    DECLARE_FIELDS(ClipDataPerInteractionType);
    CharacterInteractionType InteractionType = CharacterInteractionType::Start;
    std::string Clip;
  };

  DECLARE_FIELDS(PlayAnimationReactionToVisitorInteraction);
  ClipPlayer& AnimationComponent() const { return *_animation; }

  void Initialize(DirtableObject* dirtableObject) override;
  void HandleInteractionClipChange(CharacterInteractionType type, float totalTime, float cycleTime) override;
  void StopActiveReactionsIfAny() override;

 private:
  Link<ClipPlayer> _animation;
  std::vector<ClipDataPerInteractionType> _clipDataPerInteraction;
};

}  // namespace Tidewell
