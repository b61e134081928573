#include "game/ui/hud/BottomBarPanel.h"

#include "game/ui/hud/BottomBarButtonController.h"

namespace Tidewell {

void BottomBarPanel::DescribeFields(FieldList<BottomBarPanel>& f) {
  FIELD(_lockedTooltip).Required();
  FIELD(_tooltipStartScale);
  FIELD(_tooltipTargetScale);
  FIELD(_tooltipScaleDuration).Range(0, 60).Tip("seconds, each way");
  FIELD(_tooltipIdleShowTime).Range(0, 60).Tip("seconds at full scale");
  FIELD(_tooltipShowScaleEase);
  FIELD(_tooltipHideScaleEase);
  FIELD(_buttonsControllers);
}

void BottomBarPanel::Initialize() {
  _lockedTooltip->SetActive(false);
  for (auto& button : _buttonsControllers) button->Initialize(*this);
}

void BottomBarPanel::DeInitialize() {
  for (auto& button : _buttonsControllers) button->DeInitialize();
}

void BottomBarPanel::ShowLockedTooltip(glm::vec3 pos) {
  _tooltipTween.Complete(true);
  SceneObject& tooltip = *_lockedTooltip;
  tooltip.SetPosition(pos);
  tooltip.SetActive(true);
  _tooltipTween = Sequence(tooltip);
  _tooltipTween
      .Append(Tween::Scale(tooltip, _tooltipTargetScale, _tooltipScaleDuration)
                  .From(_tooltipStartScale)
                  .SetEase(_tooltipShowScaleEase))
      .AppendInterval(_tooltipIdleShowTime)
      .Append(Tween::Scale(tooltip, _tooltipStartScale, _tooltipScaleDuration).SetEase(_tooltipHideScaleEase))
      .OnComplete([&tooltip] { tooltip.SetActive(false); });
}

}  // namespace Tidewell
