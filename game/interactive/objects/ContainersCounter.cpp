#include "game/interactive/objects/ContainersCounter.h"

#include "engine/ui/Label.h"

namespace Tidewell {

void ContainersCounter::DescribeFields(FieldList<ContainersCounter>& f) {
  FIELD(_textFormat).Tip("{0}: count, {1}: capacity");
  FIELD(_noLimitTextFormat);
  FIELD(_text).Required();
}

void ContainersCounter::UpdateView(int currentCount, int maxCount) {
  _text->SetText(_textFormat, currentCount, maxCount);
}

void ContainersCounter::UpdateView(int currentCount) { _text->SetText(_noLimitTextFormat, currentCount); }

}  // namespace Tidewell
