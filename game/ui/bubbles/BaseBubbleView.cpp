/*
 * Passes icon, style, text and progress on to the parts that the bubble has. Each setter checks
 * its own link first and logs a warning with the object's name if it is empty, so one view class
 * serves bubbles with different parts. The timed fill leaves the frame loop to FillOverTime and
 * sends its values to the progress bar.
 */
#include "game/ui/bubbles/BaseBubbleView.h"

#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/ui/bubbles/BaseProgressBar.h"
#include "game/ui/bubbles/FillOverTime.h"

namespace Tidewell {

void BaseBubbleView::DescribeFields(FieldList<BaseBubbleView>& f) {
  FIELD(_iconImage);
  FIELD(_iconBackgroundImage);
  FIELD(_bubbleBackgroundImage);
  FIELD(_bubbleBackgroundDefaultSprite).Tip("box style in data/ui/styles.json");
  FIELD(_bubbleBackgroundReadySprite);
  FIELD(_progressBar);
  FIELD(_text);
}

void BaseBubbleView::WarnOfMissingPart(const char* message) const { Log::Warning(message + Owner().Name()); }

void BaseBubbleView::SetIcon(const std::string& icon, bool withBackground) {
  if (!_iconImage) return WarnOfMissingPart("You are trying to set null icon of bubble ");
  _iconImage->SetIcon(icon);
  // The icon's background is optional even where an icon is set, so its absence isn't warned of.
  if (_iconBackgroundImage) _iconBackgroundImage->SetActive(withBackground);
}

void BaseBubbleView::SetBackgroundImage(const std::string& sprite) {
  // An empty style name counts as missing too, and leaves the present style in place.
  if (!_bubbleBackgroundImage || sprite.empty())
    return WarnOfMissingPart("You are trying to set null background or sprite of bubble ");
  _bubbleBackgroundImage->SetStyle(sprite);
}

void BaseBubbleView::SetProgress(float progress) {
  if (!_progressBar) return WarnOfMissingPart("You are trying to set null progress of bubble ");
  _progressBar->Report(progress);
}

void BaseBubbleView::SetText(const std::string& text) {
  if (!_text) return WarnOfMissingPart("You are trying to set null text of bubble ");
  _text->SetText(text);
}

void BaseBubbleView::SetProgressBarActive(bool isActive) {
  if (!_progressBar) return WarnOfMissingPart("You are trying to set null progress of bubble ");
  _progressBar->SetActive(isActive);
}

Task<> BaseBubbleView::FillStatusBubbleAsync(float fillTime, CancellationToken token) {
  if (!_progressBar) {
    WarnOfMissingPart("You are trying to fill null progress of bubble ");
    // Waits all the same, so that a caller who times something by the fill isn't let through at
    // once.
    co_await Seconds(fillTime, token);
    co_return;
  }
  // The lambda may use `this` because FillOverTime checks that the view is alive before each
  // report.
  co_await FillOverTime(
      Ref<Component>(this), fillTime, [this](float progress) { _progressBar->Report(progress); }, token);
}

}  // namespace Tidewell
