/*
 * Runs the revive offer: wires the buttons, starts the optional countdown and fills in the
 * translated texts. The revive button leads to a rewarded advertisement, and the restart button
 * ends the popup directly. Both paths finish by hiding the popup with a result.
 */
#include "framework/ui/system/RevivePopup.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/Ring.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/localization/ILocalizer.h"

namespace Zolt::Core {

void RevivePopup::DescribeFields(Engine::FieldList<RevivePopup>& f) {
  f.Base<Panel>();
  FIELD(_isNeedReviveTimer).Tip("shows the restart button after a countdown");
  FIELD(_reviveButton).Required();
  FIELD(_reviveProgress).Tip("empties during the countdown");
  FIELD(_restartButton);
  FIELD(_restartGroup);
  FIELD(_titleText);
  FIELD(_subtitleText);
  FIELD(_reviveText);
  FIELD(_restartText);
  FIELD(_titleKey);
  FIELD(_subtitleKey);
  FIELD(_restartKey);
  FIELD(_reviveKey);
}

void RevivePopup::Construct(ILocalizer* localizer, AdsService& adsService) {
  _localizer = localizer;
  _adsService = &adsService;
}

void RevivePopup::Initialize() {
  PopupOf::Initialize();
  Disposers() += _reviveButton->Clicked().Subscribe([this] { OnRevive().Forget(); });
  // With the timer on, the restart button and the progress ring are used unchecked, so both must
  // be set. With it off, restart is not wired.
  if (_isNeedReviveTimer) {
    Disposers() += _restartButton->Clicked().Subscribe([this] { OnRestart(); });
    AnimateReviveRestart();
  }
  // Comes after the button wiring, so a missing localizer costs only the translations; the labels
  // keep their text.
  if (!_localizer) return;
  const auto show = [this](const Link<Label>& label, const std::string& key) {
    if (label) label->SetText(_localizer->Translate(key));
  };
  show(_titleText, _titleKey);
  show(_subtitleText, _subtitleKey);
  show(_restartText, _restartKey);
  show(_reviveText, _reviveKey);
}

void RevivePopup::AnimateReviveRestart() {
  _countdown = Sequence(*this);
  // The ring runs evenly from its current fill to 0: a full ring is at 0.5 halfway through.
  _countdown.Append(Tween::Value(*_reviveProgress, _reviveProgress->FillAmount(), 0.0f, 3, [this](float amount) {
                      _reviveProgress->SetFillAmount(amount);
                    }).SetEase(Ease::Linear));
  if (!_restartGroup) return;
  // Queued between the two tweens, so restart reacts from the start of its fade-in.
  _countdown.AppendCallback([this] { _restartGroup->SetInteractable(true); });
  _countdown.Append(Tween::Value(*_restartGroup, _restartGroup->Alpha(), 1.0f, 1,
                                 [this](float alpha) { _restartGroup->SetAlpha(alpha); }));
}

Task<> RevivePopup::OnRevive() {
  // Stopped first, so the restart button does not appear while the advertisement runs.
  _countdown.Kill();
  const AdsResult result =
      co_await _adsService->ShowRewarded({.Origin = "Revive", .Item = "player", .Demand = 1, .Progress = 0});
  // Any other result leaves the popup open.
  if (result == AdsResult::Success) co_await HideWithResultAsync(RevivePopupResult::Revive);
}

}  // namespace Zolt::Core
