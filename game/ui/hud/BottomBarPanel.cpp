/*
 * Runs the bar's buttons and the single locked tooltip they share. Initialize hides the tooltip
 * and gives each button this panel, through which a click on a locked button comes back to
 * ShowLockedTooltip. That picks the text, places the tooltip and plays a grow, hold and shrink
 * sequence that hides it at the end.
 */
#include "game/ui/hud/BottomBarPanel.h"

#include "engine/ui/widgets/Label.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/ui/hud/BottomBarButtonController.h"
#include "game/ui/hud/ILockHints.h"

namespace Tidewell {

void BottomBarPanel::DescribeFields(FieldList<BottomBarPanel>& f) {
  FIELD(_lockedTooltip).Required();
  FIELD(_lockedLabel);
  FIELD(_defaultLockedText).Tip("for a condition without a hint");
  FIELD(_tooltipStartScale);
  FIELD(_tooltipTargetScale);
  FIELD(_tooltipScaleDuration).Range(0, 60).Tip("seconds, each way");
  FIELD(_tooltipIdleShowTime).Range(0, 60).Tip("seconds at full scale");
  FIELD(_tooltipShowScaleEase);
  FIELD(_tooltipHideScaleEase);
  FIELD(_buttonsControllers);
}

void BottomBarPanel::Construct(ILockHints* lockHints, AudioService* audioService) {
  _lockHints = lockHints;
  _audioService = audioService;
}

void BottomBarPanel::Initialize() {
  _lockedTooltip->SetActive(false);
  for (auto& button : _buttonsControllers) button->Initialize(*this);
}

void BottomBarPanel::DeInitialize() {
  for (auto& button : _buttonsControllers) button->DeInitialize();
}

void BottomBarPanel::ShowLockedTooltip(glm::vec3 pos, const BaseStaticConditionData* condition, std::string text) {
  // The caller's text wins, then the hint for the condition, and last the default text.
  if (text.empty() && condition && _lockHints) text = _lockHints->GetHint(*condition);
  if (_lockedLabel) _lockedLabel->SetText(text.empty() ? _defaultLockedText : text);
  if (_audioService) _audioService->PlaySound(FeedbackSounds::Locked);

  // Ends an earlier showing before the tooltip is reused; otherwise its completion handler could
  // hide the tooltip during the new one.
  _tooltipTween.Complete(true);
  SceneObject& tooltip = *_lockedTooltip;
  tooltip.SetPosition(pos);
  // Must follow SetPosition, because the correction is worked out from the tooltip's new local
  // position.
  KeepLockedLabelOverBar();
  tooltip.SetActive(true);
  _tooltipTween = Sequence(tooltip);
  // With the default times this takes 0.2 + 1.2 + 0.2 = 1.6 seconds.
  _tooltipTween
      .Append(Tween::Scale(tooltip, _tooltipTargetScale, _tooltipScaleDuration)
                  .From(_tooltipStartScale)
                  .SetEase(_tooltipShowScaleEase))
      .AppendInterval(_tooltipIdleShowTime)
      .Append(Tween::Scale(tooltip, _tooltipStartScale, _tooltipScaleDuration).SetEase(_tooltipHideScaleEase))
      .OnComplete([&tooltip] { tooltip.SetActive(false); });
}

// The label is wider than a button, and would leave the screen at either end of a full bar.
void BottomBarPanel::KeepLockedLabelOverBar() {
  auto* bar = Owner().Get<RectTransform>();
  auto* label = _lockedLabel ? _lockedLabel->Owner().Get<RectTransform>() : nullptr;
  if (!bar || !label) return;
  const float x = _lockedTooltip->LocalPosition().x - bar->Center().x;
  // The farthest the label's centre may lie from the bar's centre. A bar of 1000 and a label of
  // 400 give 300; a label wider than the bar gives 0, which centres it.
  const float reach = std::max(0.0f, (bar->Width() - label->Width()) / 2);
  // With a reach of 300, a tooltip at x = 450 gets a label offset of 300 - 450 = -150, while one
  // at x = 100 gets 0. The offset is set anew each time, so no shift is left from the previous
  // button.
  label->SetAnchoredPosition({std::clamp(x, -reach, reach) - x, label->AnchoredPosition().y});
}

}  // namespace Tidewell
