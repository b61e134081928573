#pragma once
#include "engine/world/Component.h"

namespace Engine {

// A component with a preferred size, such as a Label or a LayoutGroup.
struct ILayoutContent {
  virtual ~ILayoutContent() = default;
  // Axis 0 is the width. The height is queried after the width has been set.
  virtual float PreferredSize(int axis) = 0;
};

// Per-child settings for the parent's LayoutGroup.
class LayoutElement : public Component {
 public:
  FIELDS(LayoutElement) {
    FIELD(_isIgnored).Tip("the parent layout skips this child");
    FIELD(_smallest).Tip("minimum size");
    FIELD(_share).Tip("weight in distributing free space, if the layout's child size is Grow");
  }

  bool IsIgnored() const { return _isIgnored; }
  glm::vec2 Smallest() const { return _smallest; }
  glm::vec2 Share() const { return _share; }

 private:
  bool _isIgnored = false;
  glm::vec2 _smallest{0};
  glm::vec2 _share{1};
};

}  // namespace Engine
