#include "game/ui/popups/SettingsSwitch.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Button.h"

namespace Tidewell {

void SettingsSwitch::DescribeFields(FieldList<SettingsSwitch>& f) {
  FIELD(_switchButton).Required();
  FIELD(_onBackground).Required().Tip("drawn over the off background");
  FIELD(_handle).Required();
  FIELD(_handleOffPosition);
  FIELD(_handleOnPosition);
  FIELD(_slideDuration).Range(0, 5).Tip("seconds");
}

void SettingsSwitch::Initialize(bool isOn) {
  _isOn = isOn;
  _clicks = _switchButton->Clicked().Subscribe([this] { OnClicked(); });
  _animation.Kill();
  ShowSlide(isOn);
}

void SettingsSwitch::OnClicked() {
  _isOn = !_isOn;
  _rxClicked.Send(_isOn);
  PlaySwitchAnim(_isOn);
}

void SettingsSwitch::PlaySwitchAnim(bool isOn) {
  _animation.Kill();
  _animation = Tween::Value<float>(*this, _slide, isOn, _slideDuration, [this](float slide) { ShowSlide(slide); });
}

void SettingsSwitch::ShowSlide(float slide) {
  _slide = slide;
  _onBackground->SetAlpha(slide);
  _handle->SetAnchoredPosition(glm::mix(_handleOffPosition, _handleOnPosition, slide));
}

}  // namespace Tidewell
