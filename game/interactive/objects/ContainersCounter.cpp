/*
 * Formats a count, with or without a capacity, into a label and dims an optional group while the
 * count is 0. Both UpdateView overloads end in FadeIfEmpty, so text and alpha change together.
 */
#include "game/interactive/objects/ContainersCounter.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Label.h"

namespace Tidewell {

void ContainersCounter::DescribeFields(FieldList<ContainersCounter>& f) {
  FIELD(_textFormat).Tip("{0}: count, {1}: capacity");
  FIELD(_noLimitTextFormat);
  FIELD(_text).Required();
  FIELD(_fadedGroup).Tip("gets _emptyAlpha while the count is 0");
  FIELD(_emptyAlpha).Range(0, 1);
}

void ContainersCounter::UpdateView(int currentCount, int maxCount) {
  _text->SetText(_textFormat, currentCount, maxCount);
  FadeIfEmpty(currentCount);
}

void ContainersCounter::UpdateView(int currentCount) {
  _text->SetText(_noLimitTextFormat, currentCount);
  FadeIfEmpty(currentCount);
}

void ContainersCounter::FadeIfEmpty(int currentCount) {
  // With the default `_emptyAlpha` of 1, an empty container looks no different.
  if (_fadedGroup) _fadedGroup->SetAlpha(currentCount > 0 ? 1 : _emptyAlpha);
}

}  // namespace Tidewell
