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

// Flies a "+N" label from a start position via the screen centre to the currency widget.
class UiPointsFlyAnimation : public Component {
 public:
  using Callback = std::function<void()>;

  DECLARE_FIELDS(UiPointsFlyAnimation);
  void Initialize(ICameraStateProvider& cameraStateProvider, VibrationBridge& vibrationBridge);
  // Cancels flights that have not started yet. A moving label finishes its flight without calling onComplete.
  void Dispose();

  SceneObject& FlyTarget() const { return *_pointsFlyTarget; }
  float OnScreenCenterScaleWhenFlying() const { return _config->OnScreenCenterScale; }

  // Waits until the camera stops blending and `showConditions` holds. If the label pool is exhausted, only onFallback
  // is called. A start position of zero stands for no place: the label then appears in the middle.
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
