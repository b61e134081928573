/*
 * Turns size changes of a UI rectangle into one of two signals, checking the children at once but
 * sending only at the end of the frame.
 */
#include "game/ui/LayoutGroupChildrenListener.h"

#include "engine/ui/RectTransform.h"

namespace Tidewell {

void LayoutGroupChildrenListener::Created() {
  _sizeChanged = Owner().GetOrAdd<RectTransform>().SizeChanged().Subscribe([this] {
    StartTask(
        ReportAtEndOfFrame(std::ranges::any_of(Owner().Children(), [](auto& child) { return child->IsActive(); })));
  });
}

Task<> LayoutGroupChildrenListener::ReportAtEndOfFrame(bool isAnyActive) {
  co_await EndOfFrame();
  (isAnyActive ? _anyChildrenActive : _allChildrenDisabled).Send();
}

}  // namespace Tidewell
