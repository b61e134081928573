#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/config/PriceOptionViewConfig.h"

namespace Engine {
class Box;
class Image;
class Label;
class ProgressBar;
}  // namespace Engine

namespace Tidewell {

struct GoalConfigInfo;
struct IReadOnlyCondition;

// Base class of goal list items: shows description, progress and reward.
class GoalItemView : public Component {
 public:
  DECLARE_FIELDS(GoalItemView);

 protected:
  void ShowGoal(const GoalConfigInfo& goal, const IReadOnlyCondition& condition);
  void FillCounter(const IReadOnlyCondition& condition);

 private:
  std::string _description;  // a format: {0} is the progress, {1} the target
  Link<Label> _descriptionLabel;
  Link<Label> _counterLabel;
  std::string _counterFormat = "{0}/{1}";
  Link<ProgressBar> _progressBar;
  Link<Image> _icon;
  Link<Image> _rewardIcon;
  Link<Box> _rewardIconBackground;
  Link<Label> _rewardCountLabel;
  ConfigRef<PriceOptionViewConfig> _priceOptionViewConfig;
};

}  // namespace Tidewell
