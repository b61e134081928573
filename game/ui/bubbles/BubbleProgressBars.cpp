/*
 * Translates the progress bar interface into calls on two kinds of widget: a graphic's fill amount
 * or a slider's value. A missing widget is logged on Report but skipped silently by SetActive.
 */
#include "game/ui/bubbles/BubbleProgressBars.h"

#include "engine/ui/Graphic.h"
#include "engine/ui/widgets/ProgressBar.h"

namespace Tidewell {

void BubbleFillImageProgressBar::DescribeFields(FieldList<BubbleFillImageProgressBar>& f) {
  FIELD(_backgroundImage);
  FIELD(_fillImage).Required();
}

void BubbleFillImageProgressBar::Report(float value) {
  if (_fillImage)
    _fillImage->SetFillAmount(value);
  else
    Log::Info("Fill image is null, object name: " + Owner().Name());
}

void BubbleFillImageProgressBar::SetActive(bool isActive) {
  // Switches the objects that hold the graphics, not this one, so both must be handled for the bar
  // to disappear whole.
  if (_backgroundImage) _backgroundImage->Owner().SetActive(isActive);
  if (_fillImage) _fillImage->Owner().SetActive(isActive);
}

void BubbleSliderProgressBar::DescribeFields(FieldList<BubbleSliderProgressBar>& f) { FIELD(_slider).Required(); }

void BubbleSliderProgressBar::Report(float value) {
  if (_slider)
    _slider->SetValue(value);
  else
    Log::Error("Slider is null, objects name: " + Owner().Name());
}

void BubbleSliderProgressBar::SetActive(bool isActive) {
  if (_slider) _slider->Owner().SetActive(isActive);
}

}  // namespace Tidewell
