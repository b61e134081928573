#pragma once
#include "engine/ui/LayoutElement.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

enum class ChildSize {
  Own,        // keeps its own size
  Preferred,  // gets its preferred size
  Grow        // also gets a share of the free space
};
ENUM_NAMES(ChildSize, Own, Preferred, Grow)

// Base class of components that position and size their child rectangles. Inactive children are skipped.
class LayoutGroup : public Component, public ILayoutContent {
 public:
  FIELDS(LayoutGroup) {
    FIELD(_padding).Tip("left, bottom, right, top");
    FIELD(_spacing);
    FIELD(_align).Tip("alignment of the children if there is free space");
    FIELD(_childWidth);
    FIELD(_childHeight);
  }

  virtual void Arrange(int axis) = 0;
  // True if this layout controls the child's size on that axis.
  bool Decides(RectTransform& child, int axis) const;

  void Enabled() override;
  void Disabled() override;

 protected:
  std::vector<RectTransform*> Children() const;
  RectTransform& GetRect() const;
  ChildSize SizeOfChildren(int axis) const { return axis == 0 ? _childWidth : _childHeight; }
  float MeasuredSize(RectTransform& child, int axis) const;
  float Padding(int axis) const { return _padding[axis] + _padding[axis + 2]; }
  // The fraction of the free space that lies left of (axis 0) or above (axis 1) the children.
  float FreeBefore(int axis) const;
  // `start` is counted from the left, or from the top.
  void PlaceChild(RectTransform& child, int axis, float start, float size) const;

  glm::vec4 _padding{0};
  float _spacing = 0;

 private:
  Anchor _align = Anchor::TopLeft;
  ChildSize _childWidth = ChildSize::Own, _childHeight = ChildSize::Own;
};

// Lays out the children in one row or one column.
class LineLayout : public LayoutGroup {
 public:
  float PreferredSize(int axis) override;
  void Arrange(int axis) override;

 protected:
  explicit LineLayout(int along) : _along(along) {}

 private:
  const int _along;
};

class HorizontalLayout : public LineLayout {
 public:
  FIELDS(HorizontalLayout) { f.Base<LayoutGroup>(); }
  HorizontalLayout() : LineLayout(0) {}
};

class VerticalLayout : public LineLayout {
 public:
  FIELDS(VerticalLayout) { f.Base<LayoutGroup>(); }
  VerticalLayout() : LineLayout(1) {}
};

// Lays out the children in equal cells, row by row.
class GridLayout : public LayoutGroup {
 public:
  FIELDS(GridLayout) {
    f.Base<LayoutGroup>();
    FIELD(_cell);
    FIELD(_columns).Range(0, 1000).Tip("0: as many as fit");
  }
  float PreferredSize(int axis) override;
  void Arrange(int axis) override;

 private:
  int Columns() const;
  glm::vec2 _cell{100};
  int _columns = 0;
};

}  // namespace Engine
