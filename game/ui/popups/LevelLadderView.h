#pragma once
#include "engine/core/Color.h"
#include "game/Game.h"

namespace Engine {
class Box;
class Label;
class ProgressBar;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

// Activates the first `completedRanges` stars and deactivates the others.
void ShowRangeStars(const std::vector<Link<SceneObject>>& stars, int completedRanges);

// The bar of an upgrade popup: progress through the current range of levels, the level numbers at its ends, and a
// pointer at the next level. Its template is templates/ui/LevelLadder.
class LevelLadderView : public Component {
 public:
  DECLARE_FIELDS(LevelLadderView);
  // Requires rangeMinLevel <= level < rangeMaxLevel.
  void ShowInProgress(int rangeMinLevel, int level, int rangeMaxLevel);
  void ShowMaximum(int level);

 private:
  void ShowBar(float progress, bool isMaximum);

  Link<ProgressBar> _levelsProgressSlider;
  Link<Label> _currentRangeMinLevelText, _currentRangeNextLevelText, _currentRangeMaxLevelText, _maxStateLevelText;
  std::string _levelTextFormat = "{0}", _currentRangeMaxLevelTextFormat = "{0}";
  Link<SceneObject> _progressBarInProgressState, _progressBarMaxState;
  Link<Box> _progressBarFillImage;
  Color _progressBarInProgressColor, _progressBarMaxColor;
  Link<RectTransform> _nextLevelPointer;
};

}  // namespace Tidewell
