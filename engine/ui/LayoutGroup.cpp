/*
 * Sizes and positions child rectangles in rows, columns and grids, one axis per call. Arrange()
 * gathers the children anew, finds their sizes (lines measure through Layout, grids use a fixed
 * cell), spreads the free space and passes each result to PlaceChild(), which writes it into the
 * child's RectTransform. PreferredSize() does matching sums without moving anything, so a change
 * to spacing or padding in one has to be made in the other too.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/ui/Layout.h"

namespace Engine {

RectTransform& LayoutGroup::GetRect() const { return Owner().GetOrAdd<RectTransform>(); }

// Decides() depends on IsEnabled(), so switching the layout on or off changes who sets the
// children's sizes.
void LayoutGroup::Enabled() { Layout::Changed(GetRect()); }
void LayoutGroup::Disabled() { Layout::Changed(GetRect()); }

std::vector<RectTransform*> LayoutGroup::Children() const {
  std::vector<RectTransform*> children;
  // ChildRects() has already left out objects without a RectTransform and those with a Canvas of
  // their own.
  for (RectTransform* child : GetRect().ChildRects()) {
    const LayoutElement* element = child->GetParts().Element;
    if (child->Owner().IsActive() && !(element && element->IsIgnored())) children.push_back(child);
  }
  return children;
}

bool LayoutGroup::Decides(RectTransform& child, int axis) const {
  const LayoutElement* element = child.GetParts().Element;
  return IsEnabled() && SizeOfChildren(axis) != ChildSize::Own && !(element && element->IsIgnored());
}

float LayoutGroup::MeasuredSize(RectTransform& child, int axis) const {
  // Grow is measured like Preferred; its share of the free space is added later, in
  // LineLayout::Arrange().
  return SizeOfChildren(axis) == ChildSize::Own ? Layout::OwnSize(child, axis) : Layout::PreferredSize(child, axis);
}

float LayoutGroup::FreeBefore(int axis) const {
  switch (_align) {
    case Anchor::TopLeft: return 0;
    case Anchor::Top: return axis == 0 ? 0.5f : 0;
    case Anchor::TopRight: return axis == 0 ? 1 : 0;
    case Anchor::Left: return axis == 0 ? 0 : 0.5f;
    case Anchor::Right: return axis == 0 ? 1 : 0.5f;
    case Anchor::BottomLeft: return axis == 0 ? 0 : 1;
    case Anchor::Bottom: return axis == 0 ? 0.5f : 1;
    case Anchor::BottomRight: return 1;
    // Center, Free and the stretched presets all centre the children on both axes.
    default: return 0.5f;
  }
}

void LayoutGroup::PlaceChild(RectTransform& child, int axis, float start, float size) const {
  // A layout anchors its children to its top left corner, whatever their authored anchors.
  glm::vec2 least = child.AnchorMin(), most = child.AnchorMax();
  // Anchors count y upwards, so the top left corner is (0, 1).
  const float corner = axis == 0 ? 0 : 1;
  if (least[axis] != corner || most[axis] != corner) {
    least[axis] = most[axis] = corner;
    child.SetAnchors(least, most);
  }
  // Comes after the anchors, because SetSize() derives the size delta from them.
  child.SetSize(axis, size);
  glm::vec2 position = child.AnchoredPosition();
  // Turns the near edge into a pivot position. With start 10, size 40 and pivot 0.5, x is 10 + 20
  // = 30, and y is -10 - 20 = -30, negative because y points up.
  position[axis] = axis == 0 ? start + child.Pivot().x * size : -start - (1 - child.Pivot().y) * size;
  child.SetAnchoredPosition(position);
}

// ---- lines

float LineLayout::PreferredSize(int axis) {
  const auto children = Children();
  float size = 0;
  for (RectTransform* child : children) {
    const float one = MeasuredSize(*child, axis);
    // Along the line the sizes add up; across it the largest child counts.
    size = axis == _along ? size + one : std::max(size, one);
  }
  // The check for empty keeps the unsigned size() - 1 from wrapping around.
  if (axis == _along && !children.empty()) size += _spacing * static_cast<float>(children.size() - 1);
  return size + Padding(axis);
}

void LineLayout::Arrange(int axis) {
  const auto children = Children();
  if (children.empty()) return;
  const float room = GetRect().Size()[axis] - Padding(axis);
  // `start` of PlaceChild() counts from the top on axis 1, hence the top padding, element 3.
  const float start = axis == 0 ? _padding[0] : _padding[3];
  const bool grows = SizeOfChildren(axis) == ChildSize::Grow;
  if (axis != _along) {
    for (RectTransform* child : children) {
      const float size = grows ? room : MeasuredSize(*child, axis);
      // A growing child fills the room, which leaves nothing to align. A child larger than the
      // room makes the difference negative and sticks out according to the alignment.
      PlaceChild(*child, axis, start + (room - size) * FreeBefore(axis), size);
    }
    return;
  }
  std::vector<float> sizes;
  float free = room - _spacing * static_cast<float>(children.size() - 1), shares = 0;
  for (RectTransform* child : children) {
    sizes.push_back(MeasuredSize(*child, axis));
    free -= sizes.back();
    const LayoutElement* element = child->GetParts().Element;
    // A child without a LayoutElement counts as one share, here and in the distribution below.
    shares += element ? element->Share()[axis] : 1;
  }
  if (free < 0 && SizeOfChildren(axis) != ChildSize::Own) {
    // On overflow only children with content (a text, a nested layout) shrink.
    float yielding = 0;
    for (std::size_t i = 0; i < children.size(); ++i)
      if (!children[i]->GetParts().Contents.empty()) yielding += sizes[i];
    // With free at -30 and 120 yielding, the factor is 0.75 and free becomes 0. With only 20
    // yielding, those children shrink to 0 and free stays at -10.
    const float factor = yielding > 0 ? std::max(0.0f, 1 + free / yielding) : 1;
    for (std::size_t i = 0; i < children.size(); ++i)
      if (!children[i]->GetParts().Contents.empty()) sizes[i] *= factor;
    if (yielding > 0) free = std::min(0.0f, free + yielding);
  }
  float at = start;
  // Shares of 1 and 2 split 60 free units into 20 and 40. That uses up the space, so the alignment
  // matters only in the other branch, where a negative value shifts the overflow.
  if (grows && shares > 0 && free > 0) {
    for (std::size_t i = 0; i < children.size(); ++i) {
      const LayoutElement* element = children[i]->GetParts().Element;
      sizes[i] += free * (element ? element->Share()[axis] : 1) / shares;
    }
  } else {
    at += free * FreeBefore(axis);
  }
  for (std::size_t i = 0; i < children.size(); ++i) {
    PlaceChild(*children[i], axis, at, sizes[i]);
    at += sizes[i] + _spacing;
  }
}

// ---- grids

int GridLayout::Columns() const {
  if (_columns > 0) return _columns;
  const float room = GetRect().Width() - Padding(0);
  // Each column but the last needs a spacing, so one is added to the room: with room 320, cell 100
  // and spacing 10, 330.01 / 110 gives 3. The 0.01 keeps a rounding error from losing a column
  // that just fits. The result is at least 1 because callers divide by it.
  return std::max(1, static_cast<int>((room + _spacing + 0.01f) / std::max(1.0f, _cell.x + _spacing)));
}

float GridLayout::PreferredSize(int axis) {
  const int count = static_cast<int>(Children().size());
  // With automatic columns the preferred width is that of a single row, independent of the current
  // width. The height does use the current width through Columns(), so the width has to be settled
  // first.
  const int columns = axis == 0 && _columns == 0 ? count : Columns();
  // Rows are rounded up: 7 children in 3 columns give (7 + 2) / 3 = 3.
  const int cells = axis == 0 ? std::min(columns, count) : (count + columns - 1) / columns;
  return static_cast<float>(cells) * _cell[axis] + static_cast<float>(std::max(0, cells - 1)) * _spacing +
         Padding(axis);
}

void GridLayout::Arrange(int axis) {
  const auto children = Children();
  const int count = static_cast<int>(children.size()), columns = Columns();
  const int cells = axis == 0 ? std::min(columns, count) : (count + columns - 1) / columns;
  const float used = static_cast<float>(cells) * (_cell[axis] + _spacing) - _spacing;
  const float free = GetRect().Size()[axis] - Padding(axis) - used;
  const float start = (axis == 0 ? _padding[0] : _padding[3]) + free * FreeBefore(axis);
  // Children fill row by row: in 3 columns, index 4 lands in column 1, row 1, both counted from 0.
  for (int i = 0; i < count; ++i)
    PlaceChild(*children[static_cast<std::size_t>(i)], axis,
               start + static_cast<float>(axis == 0 ? i % columns : i / columns) * (_cell[axis] + _spacing),
               _cell[axis]);
}

}  // namespace Engine
