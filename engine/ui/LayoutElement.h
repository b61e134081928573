#pragma once
#include "engine/world/Component.h"

namespace Engine {

// Something that knows how large it would like to be: a text, or what a layout holds.
struct ILayoutContent {
  virtual ~ILayoutContent() = default;
  // Axis 0 is the width. The height is asked when the width is known.
  virtual float PreferredSize(int axis) = 0;
};

// What a layout should know of one of its children.
class LayoutElement : public Component {
 public:
  FIELDS(LayoutElement);

  bool IsIgnored() const { return _isIgnored; }
  glm::vec2 Smallest() const { return _smallest; }
  glm::vec2 Share() const { return _share; }

 private:
  bool _isIgnored = false;
  glm::vec2 _smallest{0};
  glm::vec2 _share{1};
};

}  // namespace Engine
