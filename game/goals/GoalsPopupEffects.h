#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Engine {
class RectTransform;
}
namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class ConfettiBurst;

// The animations of GoalsPopup.
class GoalsPopupEffects : public Component {
 public:
  DECLARE_FIELDS(GoalsPopupEffects);
  void Construct(Container& container, AudioService& audioService);

  // Call before `row` is destroyed. Keeps the list at its height, and puts a gap that closes slowly in `gapParent`, so
  // that no other button jumps under the finger.
  void PlayRewardTaken(SceneObject& row, SceneObject& gapParent, glm::vec3 buttonPosition);
  void PlayLevelFinished();

 private:
  Link<RectTransform> _list;
  TemplateRef<RectTransform> _gapTemplate;
  Link<ConfettiBurst> _rewardConfetti;
  Link<ConfettiBurst> _finishConfetti;

  Container* _container = nullptr;
  AudioService* _audioService = nullptr;
};

}  // namespace Tidewell
