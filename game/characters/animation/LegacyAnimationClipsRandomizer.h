#pragma once
#include "game/Game.h"

namespace Engine {
class ClipPlayer;
}

namespace Tidewell {

struct AnimationClipWeightPair {
  FIELDS(AnimationClipWeightPair) {
    CONFIG_FIELD(Clip).Required();
    CONFIG_FIELD(Weight).Range(0, 1e6);
  }
  std::string Clip;
  int Weight = 100;
};

// While enabled, periodically interrupts a ClipPlayer's default clip with a weighted random one.
class LegacyAnimationClipsRandomizer : public Component {
 public:
  DECLARE_FIELDS(LegacyAnimationClipsRandomizer);
  void Enabled() override;
  void Disabled() override;

 private:
  Task<> RandomizeClips(CancellationToken token);

  Link<ClipPlayer> _animation;
  std::string _defaultClip;
  std::vector<AnimationClipWeightPair> _clipWeights;
  float _secondsBeforeRandomizingClip = 5;
  CancellationSource _lifeCycleCts;
};

}  // namespace Tidewell
