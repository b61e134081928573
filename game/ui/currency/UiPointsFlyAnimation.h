#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/config/AnimationConfigs.h"

namespace Engine {
class Label;
}

namespace Tidewell {

class TextLabelSimplePool;
class VibrationBridge;
struct ICameraStateProvider;

// Gains fly as numbers: from where they were made to the middle of the screen, and from there into their counter.
class UiPointsFlyAnimation : public Component {
 public:
  using Callback = std::function<void()>;

  FIELDS(UiPointsFlyAnimation);
  void Initialize(ICameraStateProvider& cameraStateProvider, VibrationBridge& vibrationBridge);
  // Flights that haven't started yet don't any more.
  void Dispose();

  SceneObject& FlyTarget() const { return *_pointsFlyTarget; }
  float OnScreenCenterScaleWhenFlying() const { return _config->OnScreenCenterScale(); }

  // Waits for a camera that stands still, and for the conditions if there are any. If all numbers are in the air
  // already, only onFallback is called.
  void Play(int pointsCount, glm::vec3 flyMidScreenPos, Callback onFallback, Callback onComplete,
            std::function<glm::vec3()> getStartPosition, std::function<bool()> showConditions = nullptr);

 private:
  Task<> PlayAsync(int pointsCount, glm::vec3 flyMidScreenPos, Callback onFallback, Callback onComplete,
                   std::function<glm::vec3()> getStartPosition, std::function<bool()> showConditions);
  void Fly(Label& label, glm::vec3 start, glm::vec3 flyMidScreenPos, Callback onComplete);

  ConfigRef<UiPointFlyAnimationConfig> _config;
  Link<SceneObject> _pointsFlyTarget;
  Link<TextLabelSimplePool> _textItemsPool;
  ICameraStateProvider* _cameraStateProvider = nullptr;
  VibrationBridge* _vibrationBridge = nullptr;
  CancellationSource _cts;
};

}  // namespace Tidewell
