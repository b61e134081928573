#include "game/ui/popups/LevelLadderView.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"

namespace Tidewell {

void ShowRangeStars(const std::vector<Link<SceneObject>>& stars, int completedRanges) {
  for (int index = 0; const auto& star : stars) star->SetActive(index++ < completedRanges);
}

void LevelLadderView::DescribeFields(FieldList<LevelLadderView>& f) {
  FIELD(_levelsProgressSlider).Required();
  FIELD(_currentRangeMinLevelText).Required();
  FIELD(_currentRangeNextLevelText).Required();
  FIELD(_currentRangeMaxLevelText).Required();
  FIELD(_maxStateLevelText).Required();
  FIELD(_levelTextFormat);
  FIELD(_currentRangeMaxLevelTextFormat);
  FIELD(_progressBarInProgressState).Required();
  FIELD(_progressBarMaxState).Required();
  FIELD(_progressBarFillImage).Required();
  FIELD(_progressBarInProgressColor);
  FIELD(_progressBarMaxColor);
  FIELD(_nextLevelPointer).Required().Tip("its parent must cover the bar's fill area");
}

void LevelLadderView::ShowInProgress(int rangeMinLevel, int level, int rangeMaxLevel) {
  const auto progressAt = [&](int at) {
    return static_cast<float>(at - rangeMinLevel) / static_cast<float>(rangeMaxLevel - rangeMinLevel);
  };
  _currentRangeMinLevelText->SetText(_levelTextFormat, rangeMinLevel);
  _currentRangeNextLevelText->SetText(_levelTextFormat, level + 1);
  _currentRangeMaxLevelText->SetText(_currentRangeMaxLevelTextFormat, rangeMaxLevel);
  // By its anchors, so that it is right before the layout has run and while the popup scales in.
  const glm::vec2 anchor(progressAt(level + 1), _nextLevelPointer->AnchorMin().y);
  _nextLevelPointer->SetAnchors(anchor, anchor);
  ShowBar(progressAt(level), false);
}

void LevelLadderView::ShowMaximum(int level) {
  _maxStateLevelText->SetText(_levelTextFormat, level);
  ShowBar(1, true);
}

void LevelLadderView::ShowBar(float progress, bool isMaximum) {
  _levelsProgressSlider->SetValue(progress);
  _progressBarFillImage->SetColor(isMaximum ? _progressBarMaxColor : _progressBarInProgressColor);
  _progressBarInProgressState->SetActive(!isMaximum);
  _progressBarMaxState->SetActive(isMaximum);
}

}  // namespace Tidewell
