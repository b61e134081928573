/*
 * Works out where a UI rectangle lies in its parent and passes size changes down the tree. Place()
 * turns anchors, size delta and position into a local position and an actual size; a new size
 * places the children again, then tells Layout, then sends the signal. Moves made directly on the
 * scene object are folded in by NoticeMove() before the position is read or overwritten. Child
 * lists and component pointers are cached, and changes in the hierarchy mark the child lists as
 * stale.
 */
#include "engine/ui/RectTransform.h"

#include "engine/input/PointerHandlers.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Mask.h"

namespace Engine {
namespace {

// Lower left and upper right anchor as fractions of the parent, y up. They differ on an axis that
// stretches.
struct Anchors {
  glm::vec2 Least, Most;
};
Anchors AnchorsOf(Anchor anchor) {
  switch (anchor) {
    case Anchor::Left: return {{0, 0.5f}, {0, 0.5f}};
    case Anchor::Right: return {{1, 0.5f}, {1, 0.5f}};
    case Anchor::Top: return {{0.5f, 1}, {0.5f, 1}};
    case Anchor::Bottom: return {{0.5f, 0}, {0.5f, 0}};
    case Anchor::TopLeft: return {{0, 1}, {0, 1}};
    case Anchor::TopRight: return {{1, 1}, {1, 1}};
    case Anchor::BottomLeft: return {{0, 0}, {0, 0}};
    case Anchor::BottomRight: return {{1, 0}, {1, 0}};
    case Anchor::Fill: return {{0, 0}, {1, 1}};
    case Anchor::TopEdge: return {{0, 1}, {1, 1}};
    case Anchor::BottomEdge: return {{0, 0}, {1, 0}};
    case Anchor::LeftEdge: return {{0, 0}, {0, 1}};
    case Anchor::RightEdge: return {{1, 0}, {1, 1}};
    case Anchor::MiddleRow: return {{0, 0.5f}, {1, 0.5f}};
    case Anchor::MiddleColumn: return {{0.5f, 0}, {0.5f, 1}};
    // Center, and also Free when it is passed to SetAnchor().
    default: return {{0.5f, 0.5f}, {0.5f, 0.5f}};
  }
}

}  // namespace

void RectTransform::DescribeFields(FieldList<RectTransform>& f) {
  FIELD(_anchor).Tip("anchor preset; Free uses _anchorMin and _anchorMax");
  FIELD(_anchorMin).Tip("bottom left anchor, 0 to 1; used if _anchor is Free");
  FIELD(_anchorMax);
  f.Add("_pivot", &RectTransform::_authoredPivot).Tip("0 to 1; default: midway between the anchors");
  FIELD(_position).Tip("offset of the pivot from the anchors, y up");
  f.Add("_size", &RectTransform::_authoredSize);
  FIELD(_margins).Tip("left, bottom, right, top; for stretched axes");
  f.AfterRead(&RectTransform::Prepare);
}

void RectTransform::Prepare() {
  if (_anchor != Anchor::Free) {
    _anchorMin = AnchorsOf(_anchor).Least;
    _anchorMax = AnchorsOf(_anchor).Most;
  }
  // For example, TopLeft gives the pivot (0, 1) and LeftEdge gives (0, 0.5).
  _pivot = _authoredPivot.value_or((_anchorMin + _anchorMax) / 2.0f);
  for (int axis = 0; axis < 2; ++axis) {
    const bool stretches = _anchorMin[axis] != _anchorMax[axis];
    // Without an authored size, a stretched axis matches its anchors exactly and a fixed one gets
    // 100 units.
    _sizeDelta[axis] = _authoredSize ? (*_authoredSize)[axis] : stretches ? 0 : 100;
    // On a stretched axis margins replace the authored size; on a fixed one they are ignored.
    if (!stretches || !_margins) continue;
    const float before = (*_margins)[axis], after = (*_margins)[axis + 2];
    _sizeDelta[axis] = -before - after;
    // In a parent 400 wide, margins of 10 and 30 with pivot 0.5 give a delta of -40 and a shift of
    // 10 - 20 = -10: the pivot is at 190, the width 360 and the left edge at 10. The shift is
    // added to the authored position, so a second run would apply it twice.
    _position[axis] += before + _sizeDelta[axis] * _pivot[axis];
  }
}

// ---- hierarchy

void RectTransform::FindParent() {
  RectTransform* parent = !IsRoot() && !_isGone && Owner().Parent() ? Owner().Parent()->Get<RectTransform>() : nullptr;
  if (parent && parent->_isGone) parent = nullptr;
  // A canvas found here belongs to an ancestor, since a root is excluded, so Owner().Parent()
  // exists.
  if (!parent && !IsRoot() && !_isGone && GetCanvas())
    Log::Warning(Owner().Parent()->Path() + " has no RectTransform, so what lies below it isn't shown.");
  // Both lists are rebuilt on next use, even if the parent is the same, because the order of its
  // children may differ.
  if (_parent) _parent->_areChildrenKnown = false;
  if (parent) parent->_areChildrenKnown = false;
  _parent = parent;
}

const std::vector<RectTransform*>& RectTransform::ChildRects() {
  if (!_areChildrenKnown) {
    _children.clear();
    for (auto& child : Owner().Children()) {
      auto* rect = child->Get<RectTransform>();
      // A child with its own Canvas is a root and takes no place from this rectangle.
      if (!rect || rect->_isGone || rect->GetParts().Canvas) continue;
      // Also links a child whose own FindParent() ran before this object had a RectTransform.
      rect->_parent = this;
      _children.push_back(rect);
    }
    _areChildrenKnown = true;
  }
  return _children;
}

const RectTransform::Parts& RectTransform::GetParts() {
  const auto& components = Owner().Components();
  // The number of components decides whether the cache is current, which spares the casts below on
  // most calls.
  if (_partCount == components.size()) return _parts;
  _partCount = components.size();
  _parts = {};
  for (auto& one : components) {
    Component* component = one.Get();
    // The tests are independent because one component can fill several entries: a LayoutGroup is
    // both a content and the layout. Where an entry holds one pointer, the last match wins.
    if (auto* graphic = dynamic_cast<Graphic*>(component)) _parts.Graphics.push_back(graphic);
    if (auto* content = dynamic_cast<ILayoutContent*>(component)) _parts.Contents.push_back(content);
    if (auto* canvas = dynamic_cast<Canvas*>(component)) _parts.Canvas = canvas;
    if (auto* group = dynamic_cast<CanvasGroup*>(component)) _parts.Group = group;
    if (auto* mask = dynamic_cast<Mask*>(component)) _parts.Mask = mask;
    if (auto* layout = dynamic_cast<LayoutGroup*>(component)) _parts.Layout = layout;
    if (auto* element = dynamic_cast<LayoutElement*>(component)) _parts.Element = element;
    if (auto* fitter = dynamic_cast<ContentFitter*>(component)) _parts.Fitter = fitter;
    _parts.HandlesPointers |= dynamic_cast<IPressHandler*>(component) || dynamic_cast<IClickHandler*>(component) ||
                              dynamic_cast<IDragHandler*>(component);
  }
  return _parts;
}

Canvas* RectTransform::GetCanvas() const { return Owner().GetInParents<Canvas>(); }

void RectTransform::Created() {
  // Place() measures from _parent, so the parent has to be found first.
  FindParent();
  Place();
}

void RectTransform::Enabled() { ContentChanged(); }
void RectTransform::Disabled() { ContentChanged(); }

void RectTransform::Destroyed() {
  // From here on FindParent() and ChildRects() pass over this rectangle, even while its object is
  // still in the tree.
  _isGone = true;
  if (_parent) _parent->_areChildrenKnown = false;
  _parent = nullptr;
}

void RectTransform::TreeChanged(bool keepsPlace) {
  // Has to come first: it brings _placed up to date. Otherwise Place() would add the same move
  // once more to the position computed below.
  NoticeMove();
  RectTransform* before = _parent;
  FindParent();
  if (keepsPlace && _parent != before) _position = glm::vec2(Owner().LocalPosition()) - AnchorPlace();
  Place();
  if (before && before != _parent) Layout::Changed(*before);
  ContentChanged();
}

void RectTransform::ContentChanged() {
  // Before the first Place() and after Destroyed() nothing is queued.
  if (_isPlaced && !_isGone) Layout::Changed(*this);
}

// ---- placement

// Folds direct moves of the SceneObject (by a tween, for example) into _position.
void RectTransform::NoticeMove() {
  const glm::vec2 now = Owner().LocalPosition();
  if (!_isPlaced || IsRoot() || now == _placed) return;
  // If a tween moves the object from (100, 50) to (120, 50), the position gains (20, 0) and later
  // placements keep the move.
  _position += now - _placed;
  _placed = now;
}

// The pivot's local position for an anchored position of zero.
glm::vec2 RectTransform::AnchorPlace() const {
  // Between differing anchors the pivot picks the point: in a parent 400 wide with pivot 0.5,
  // anchors 0 and 1 and an own pivot of 0.25 give -200 + 100 = -100.
  return _parent ? _parent->LowerLeft() + _parent->_size * glm::mix(_anchorMin, _anchorMax, _pivot) : glm::vec2(0);
}

void RectTransform::Place() {
  // A root takes its size delta as its size, and its object isn't moved.
  if (IsRoot()) {
    _isPlaced = true;
    return SetActualSize(_sizeDelta);
  }
  NoticeMove();
  const glm::vec2 room = _parent ? _parent->_size : glm::vec2(0);
  // Anchors 0.25 and 0.75 in a room of 400 with a delta of -20 give 180.
  const glm::vec2 size = room * (_anchorMax - _anchorMin) + _sizeDelta;
  _placed = AnchorPlace() + _position;
  Owner().SetLocalPosition({_placed, Owner().LocalPosition().z});
  // Set before the size, because listeners to the size change may call setters that rely on it.
  _isPlaced = true;
  SetActualSize(size);
}

void RectTransform::SetActualSize(glm::vec2 size) {
  // An unchanged size ends the pass down the tree here.
  if (size == _size) return;
  _size = size;
  const auto& children = ChildRects();
  // An index stays usable if a listener causes the list to be rebuilt during the loop.
  for (std::size_t i = 0; i < children.size(); ++i) children[i]->Place();
  Layout::SizeChanged(*this);
  _sizeChanged.Send();
}

void RectTransform::SetAnchors(glm::vec2 least, glm::vec2 most) {
  NoticeMove();
  // Position and size delta keep their values, so the rectangle itself can move and change size.
  _anchorMin = least;
  _anchorMax = most;
  Place();
}

void RectTransform::SetAnchor(Anchor anchor) {
  NoticeMove();
  const auto anchors = AnchorsOf(anchor);
  _anchorMin = anchors.Least;
  _anchorMax = anchors.Most;
  _pivot = (_anchorMin + _anchorMax) / 2.0f;
  Place();
}

void RectTransform::SetPivot(glm::vec2 pivot) {
  NoticeMove();
  // Offsets the pivot's move within the fixed part of the size: from 0 to 1 at a delta of 100 adds
  // 100. AnchorPlace() accounts for the stretched part.
  if (!IsRoot()) _position += (pivot - _pivot) * _sizeDelta;
  _pivot = pivot;
  Place();
  // The children's local positions are relative to the pivot, which has moved.
  for (RectTransform* child : ChildRects()) child->Place();
}

glm::vec2 RectTransform::AnchoredPosition() {
  NoticeMove();
  return _position;
}

void RectTransform::SetAnchoredPosition(glm::vec2 position) {
  NoticeMove();
  // Compared after NoticeMove(), so asking for the old position after a direct move still brings
  // the object back.
  if (position == _position) return;
  _position = position;
  Place();
}

void RectTransform::SetSizeDelta(glm::vec2 size) {
  if (size == _sizeDelta) return;
  _sizeDelta = size;
  Place();
}

void RectTransform::SetSize(glm::vec2 size) {
  const glm::vec2 room = _parent ? _parent->_size : glm::vec2(0);
  // The reverse of Place(): a size of 300 between anchors 0 and 1 in a room of 400 needs a delta
  // of -100.
  SetSizeDelta(size - room * (_anchorMax - _anchorMin));
}

void RectTransform::SetSize(int axis, float size) {
  glm::vec2 wanted = _size;
  wanted[axis] = size;
  SetSize(wanted);
}

bool RectTransform::Contains(glm::vec2 local) const {
  const glm::vec2 inside = local - LowerLeft();
  // The upper and right edges are excluded, so a point on the border of two adjoining rectangles
  // belongs to one, and an empty rectangle contains nothing.
  return inside.x >= 0 && inside.y >= 0 && inside.x < _size.x && inside.y < _size.y;
}

std::optional<glm::vec2> RectTransform::ToLocal(glm::vec2 screenPoint) const {
  Canvas* canvas = GetCanvas();
  const auto onCanvas = canvas ? canvas->ToLocal(screenPoint) : std::nullopt;
  if (!onCanvas) return {};
  // Goes from the canvas through world space, so rotation and scale of the objects in between are
  // included.
  return glm::vec2(Owner().ToLocal(canvas->Owner().ToWorld({*onCanvas, 0})));
}

std::array<glm::vec3, 4> RectTransform::WorldCorners() const {
  const glm::vec2 a = LowerLeft(), b = UpperRight();
  return {Owner().ToWorld({a, 0}), Owner().ToWorld({a.x, b.y, 0}), Owner().ToWorld({b, 0}),
          Owner().ToWorld({b.x, a.y, 0})};
}

}  // namespace Engine
