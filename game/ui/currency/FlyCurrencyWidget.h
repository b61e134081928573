#pragma once
#include "game/foundation/bridges/SoundKeys.h"
#include "game/ui/currency/BaseCurrencyWidget.h"

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class UiPointsFlyAnimation;
class VibrationBridge;
struct ICameraStateProvider;

// Currency widget that shows a gain as a number flying into it.
class FlyCurrencyWidget : public BaseCurrencyWidget {
 public:
  DECLARE_FIELDS(FlyCurrencyWidget);
  void Construct(CurrencyWidgetsManager& widgetsManager, ICameraStateProvider& cameraStateProvider,
                 VibrationBridge& vibrationBridge, AudioService& audioService);
  // Call when the screen is shown. A flight waits for the optional condition, then starts at the returned position;
  // zero stands for the middle of the screen.
  void Initialize(std::function<glm::vec3()> getAnimationStartPosition,
                  std::function<bool()> animationWaitCondition = nullptr);
  void Dispose();

  ConsumableCurrencyTypes Type() const override { return _type; }
  glm::vec3 FlyTargetPos() const override;
  float OnScreenCenterScaleWhenFlying() const override;
  void UpdateValue(int oldValue, int newValue, glm::vec3 flyMidScreenPos, bool flyModeEnabled) override;

 private:
  void AnimateValueAddWithSound();

  ConsumableCurrencyTypes _type = ConsumableCurrencyTypes::None;
  Link<UiPointsFlyAnimation> _pointsFlyAnimation;
  bool _playSoundOnFlyTargetReach = false;
  UiSounds _sound = UiSounds::CoinsFlyReachedCounter;
  CurrencyWidgetsManager* _widgetsManager = nullptr;
  ICameraStateProvider* _cameraStateProvider = nullptr;
  VibrationBridge* _vibrationBridge = nullptr;
  AudioService* _audioService = nullptr;
  std::function<glm::vec3()> _getAnimationStartPosition;
  std::function<bool()> _animationWaitCondition;
};

}  // namespace Tidewell
