/*
 * Connects a currency's balance changes to the flying number. Initialize prepares the fly
 * animation and registers with the manager, which then calls UpdateValue for each change. A gain
 * goes through the animation when fly mode is on, and the widget's own add animation follows from
 * a callback. Losses, and gains with fly mode off, animate in place.
 */
#include "game/ui/currency/FlyCurrencyWidget.h"

#include "framework/services/audio/AudioService.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"
#include "game/ui/currency/UiPointsFlyAnimation.h"

namespace Tidewell {

void FlyCurrencyWidget::DescribeFields(FieldList<FlyCurrencyWidget>& f) {
  f.Base<BaseCurrencyWidget>();
  FIELD(_type).Required();
  FIELD(_pointsFlyAnimation).Tip("defaults to the one on this object");
  FIELD(_playSoundOnFlyTargetReach);
  FIELD(_sound);
}

void FlyCurrencyWidget::Construct(CurrencyWidgetsManager& widgetsManager, ICameraStateProvider& cameraStateProvider,
                                  VibrationBridge& vibrationBridge, AudioService& audioService) {
  _widgetsManager = &widgetsManager;
  _cameraStateProvider = &cameraStateProvider;
  _vibrationBridge = &vibrationBridge;
  _audioService = &audioService;
}

// The start position function must not be empty, because a flight calls it unchecked. The wait
// condition may be.
void FlyCurrencyWidget::Initialize(std::function<glm::vec3()> getAnimationStartPosition,
                                   std::function<bool()> animationWaitCondition) {
  _getAnimationStartPosition = std::move(getAnimationStartPosition);
  _animationWaitCondition = std::move(animationWaitCondition);
  if (!_pointsFlyAnimation) _pointsFlyAnimation.Connect(Owner().Get<UiPointsFlyAnimation>());
  // The animation has to be ready before the widget is registered, since a change delivered after
  // that can call Play at once.
  _pointsFlyAnimation->Initialize(*_cameraStateProvider, *_vibrationBridge);
  _widgetsManager->RegisterWidget(*this);
}

void FlyCurrencyWidget::Dispose() {
  _pointsFlyAnimation->Dispose();
  _widgetsManager->UnregisterWidget(*this);
}

glm::vec3 FlyCurrencyWidget::FlyTargetPos() const { return _pointsFlyAnimation->FlyTarget().Position(); }

float FlyCurrencyWidget::OnScreenCenterScaleWhenFlying() const {
  return _pointsFlyAnimation->OnScreenCenterScaleWhenFlying();
}

void FlyCurrencyWidget::UpdateValue(int oldValue, int newValue, glm::vec3 flyMidScreenPos, bool flyModeEnabled) {
  // The new value is stored before any branch, so it is already set while a flight is still on its
  // way.
  SetValue(newValue);
  if (newValue > oldValue && flyModeEnabled) {
    // A change from 100 to 150 flies 50. The first callback covers the case where no label is
    // free, and adds without sound; the second runs on landing. Both stored functions are copied
    // into the call, so they remain usable for the next gain.
    _pointsFlyAnimation->Play(
        newValue - oldValue, flyMidScreenPos, [this] { AnimateValueAdd(); }, [this] { AnimateValueAddWithSound(); },
        _getAnimationStartPosition, _animationWaitCondition);
  } else if (newValue > oldValue) {
    AnimateValueAdd();
  } else if (newValue < oldValue) {
    AnimateValueRemove();
  } else {
    ShowValue();
  }
}

void FlyCurrencyWidget::AnimateValueAddWithSound() {
  AnimateValueAdd();
  if (_playSoundOnFlyTargetReach) _audioService->PlaySound(_sound);
}

}  // namespace Tidewell
