/*
 * Draws what goal rows have in common: icons, reward, description and progress. ShowGoal sets the
 * fixed parts and calls FillCounter, which derived rows can call again whenever the progress
 * changes.
 */
#include "game/goals/GoalItemView.h"

#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "game/conditions/GoalConfigInfo.h"
#include "game/conditions/ICondition.h"
#include "game/foundation/util/CashStringExtension.h"

namespace Tidewell {

void GoalItemView::DescribeFields(FieldList<GoalItemView>& f) {
  FIELD(_descriptionLabel).Required();
  FIELD(_counterLabel).Required();
  FIELD(_counterFormat).Tip("{0}: progress, {1}: target");
  FIELD(_progressBar);
  FIELD(_icon).Required();
  FIELD(_rewardIcon).Required();
  FIELD(_rewardIconBackground).Tip("takes the style of the reward's currency");
  FIELD(_rewardCountLabel).Required();
  FIELD(_priceOptionViewConfig);
}

void GoalItemView::ShowGoal(const GoalConfigInfo& goal, const IReadOnlyCondition& condition) {
  // Kept because FillCounter formats it anew on each update, so ShowGoal has to run before any
  // separate FillCounter call.
  _description = goal.Description;
  _icon->SetIcon(goal.GoalIcon);
  _rewardIcon->SetIcon(_priceOptionViewConfig->GetPriceOptionIcon(goal.RewardType));
  if (_rewardIconBackground)
    _rewardIconBackground->SetStyle(_priceOptionViewConfig->GetPriceOptionBackground(goal.RewardType));
  _rewardCountLabel->SetText(CashStringExtension::ToStringAsFormattedView(goal.RewardValue));
  FillCounter(condition);
}

void GoalItemView::FillCounter(const IReadOnlyCondition& condition) {
  const int reached = condition.CurrentProgress(), wanted = condition.TargetProgress();
  _descriptionLabel->SetText(Format(_description, reached, wanted));
  _counterLabel->SetText(_counterFormat, reached, wanted);
  // The bar is optional, unlike the labels; a row without one shows progress as text only.
  if (!_progressBar) return;
  // The range is never empty: a target of 0 gives 0 to 1, and a target of 10 gives 0 to 10.
  _progressBar->SetRange(0, static_cast<float>(std::max(wanted, 1)));
  _progressBar->SetValue(static_cast<float>(reached));
}

}  // namespace Tidewell
