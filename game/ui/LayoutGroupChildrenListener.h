#pragma once
#include "game/Game.h"

namespace Tidewell {

// Reports whether a layout group has an active child, at the end of each frame in which its size has changed.
class LayoutGroupChildrenListener : public Component {
 public:
  FIELDS(LayoutGroupChildrenListener) {}
  void Created() override;

  const Signal& AnyChildrenActive() const { return _anyChildrenActive; }
  const Signal& AllChildrenDisabled() const { return _allChildrenDisabled; }

 private:
  Task<> ReportAtEndOfFrame(bool isAnyActive);

  Signal _anyChildrenActive;
  Signal _allChildrenDisabled;
  Subscription _sizeChanged;
};

}  // namespace Tidewell
