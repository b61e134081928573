/*
 * Sets the icon and bar directly, and leaves the timed fill to FillOverTime.
 */
#include "game/ui/bubbles/FillableBubble.h"

#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "game/ui/bubbles/FillOverTime.h"

namespace Tidewell {

void FillableBubble::DescribeFields(FieldList<FillableBubble>& f) {
  FIELD(_progressSlider).Required();
  FIELD(_imageIcon).Required();
}

void FillableBubble::SetIcon(const std::string& icon, float initialProgress) {
  _imageIcon->SetIcon(icon);
  _progressSlider->SetValue(initialProgress);
}

Task<> FillableBubble::FillStatusBubbleAsync(float fillTime, CancellationToken token) {
  // `elapsed` keeps its default, so the fill starts from 0 whatever initial progress SetIcon was
  // given. The view passed here guards the `this` in the lambda.
  return FillOverTime(
      Ref<Component>(this), fillTime, [this](float progress) { _progressSlider->SetValue(progress); },
      std::move(token));
}

}  // namespace Tidewell
