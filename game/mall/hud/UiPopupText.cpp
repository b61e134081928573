/*
 * Plays one text at a time: Play() claims the component by filling _cts, waits until the camera
 * stops blending, scales the label along the configured curves and hides it, while Dispose() can
 * cancel it at either wait.
 */
#include "game/mall/hud/UiPopupText.h"

#include "engine/motion/Tween.h"
#include "engine/ui/widgets/Label.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/config/AnimationConfigs.h"

namespace Tidewell {

void UiPopupText::DescribeFields(FieldList<UiPopupText>& f) { FIELD(_textItem).Required(); }

void UiPopupText::Initialize(ICameraStateProvider& cameraStateProvider) {
  _cameraStateProvider = &cameraStateProvider;
  _textItem->Owner().SetActive(false);
}

void UiPopupText::Dispose() {
  if (auto running = std::exchange(_cts, std::nullopt)) running->Cancel();
}

Task<> UiPopupText::WaitForCamera(CancellationToken token) {
  co_await NextFrame(token);
  co_await WaitWhile([this] { return _cameraStateProvider->IsBlending(); }, token);
}

Task<> UiPopupText::Play(std::string text, const UiPopupTextAnimationConfig* config) {
  if (_cts) co_return;
  const CancellationToken token = _cts.emplace().Token();
  if (co_await WasCancelled(WaitForCamera(token))) co_return;

  SceneObject& label = _textItem->Owner();
  _textItem->SetText(std::move(text));
  const auto show = [&label, config](float progress) {
    label.SetLocalScale({config->ScaleXCurve.At(progress), config->ScaleYCurve.At(progress), 1});
  };
  // Scaled before it becomes active, so that no frame shows the label at its last size.
  show(0);
  label.SetActive(true);
  co_await Tween::Value<float>(label, 0, 1, config->Duration, show).SetEase(config->SpeedCurve).KillOn(token);
  if (!IsAlive()) co_return;
  label.SetActive(false);
  // After a cancel, _cts may already belong to a newer Play(), and a reset here would release that
  // one.
  if (!token.IsCancelled()) _cts.reset();
}

}  // namespace Tidewell
