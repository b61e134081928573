#pragma once
#include "game/Game.h"

namespace Engine {
class ClipPlayer;
}

namespace Tidewell {

class AnimationClipWeightPair {
 public:
  FIELDS(AnimationClipWeightPair);
  const std::string& Clip() const { return _clip; }
  int Weight() const { return _weight; }

 private:
  std::string _clip;
  int _weight = 100;
};

// While enabled, periodically interrupts a ClipPlayer's default clip with a weighted random one.
class LegacyAnimationClipsRandomizer : public Component {
 public:
  FIELDS(LegacyAnimationClipsRandomizer);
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
