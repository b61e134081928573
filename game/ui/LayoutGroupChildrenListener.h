#pragma once
#include "game/Game.h"

namespace Tidewell {

// Shows objects while a layout group has an active child. Follows changes at the end of each frame in which the group's
// size has changed.
class LayoutGroupChildrenListener : public Component {
 public:
  FIELDS(LayoutGroupChildrenListener) {
    FIELD(_shownWithChildren).Tip("objects, such as a heading, that are active only while a child is");
  }
  void Created() override;

 private:
  Task<> ShowAtEndOfFrame(bool isAnyActive);

  std::vector<Link<SceneObject>> _shownWithChildren;
  Subscription _sizeChanged;
};

}  // namespace Tidewell
