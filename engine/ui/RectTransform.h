#pragma once
#include <array>
#include <optional>

#include "engine/world/SceneObject.h"

namespace Engine {

class Canvas;
class CanvasGroup;
class ContentFitter;
class Graphic;
class LayoutElement;
class LayoutGroup;
class Mask;
struct ILayoutContent;

// Anchor presets.
enum class Anchor {
  Free,  // uses _anchorMin and _anchorMax
  Center,
  Left,
  Right,
  Top,
  Bottom,
  TopLeft,
  TopRight,
  BottomLeft,
  BottomRight,
  Fill,  // stretched on both axes
  TopEdge,
  BottomEdge,
  LeftEdge,
  RightEdge,
  MiddleRow,
  MiddleColumn  // the edges, the row and the column are stretched on one axis
};
ENUM_NAMES(Anchor, Free, Center, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Fill, TopEdge,
           BottomEdge, LeftEdge, RightEdge, MiddleRow, MiddleColumn)

// Gives a scene object a UI rectangle. Lengths are in canvas units, x right, y up.
//
// Two anchors, as fractions of the parent's rectangle, attach it to the parent. On an axis where they coincide, _size
// is its size; where they differ, it stretches with the parent and _size is added (or _margins give the insets).
// _position is the pivot's offset from the anchors. The object rotates and scales around the pivot.
class RectTransform : public Component {
 public:
  DECLARE_FIELDS(RectTransform);

  // ---- placement
  glm::vec2 AnchorMin() const { return _anchorMin; }
  glm::vec2 AnchorMax() const { return _anchorMax; }
  void SetAnchors(glm::vec2 least, glm::vec2 most);
  void SetAnchor(Anchor anchor);  // also moves the pivot there
  glm::vec2 Pivot() const { return _pivot; }
  void SetPivot(glm::vec2 pivot);  // does not move the rectangle
  glm::vec2 AnchoredPosition();
  void SetAnchoredPosition(glm::vec2 position);
  glm::vec2 SizeDelta() const { return _sizeDelta; }
  void SetSizeDelta(glm::vec2 size);

  glm::vec2 Size() const { return _size; }
  float Width() const { return _size.x; }
  float Height() const { return _size.y; }
  // Keeps the anchors.
  void SetSize(glm::vec2 size);
  void SetWidth(float width) { SetSize(0, width); }
  void SetHeight(float height) { SetSize(1, height); }
  void SetSize(int axis, float size);
  const Signal& SizeChanged() const { return _sizeChanged; }

  // ---- in local space, relative to the pivot
  glm::vec2 LowerLeft() const { return -_pivot * _size; }
  glm::vec2 UpperRight() const { return (1.0f - _pivot) * _size; }
  glm::vec2 Center() const { return (0.5f - _pivot) * _size; }
  bool Contains(glm::vec2 local) const;
  // Converts screen pixels to local space. Empty without a canvas, or where Canvas::ToLocal() is.
  std::optional<glm::vec2> ToLocal(glm::vec2 screenPoint) const;

  // Lower left, upper left, upper right, lower right.
  std::array<glm::vec3, 4> WorldCorners() const;
  glm::vec3 WorldCenter() const { return Owner().ToWorld({Center(), 0}); }

  // ---- hierarchy
  RectTransform* ParentRect() const { return _parent; }
  // In draw order.
  const std::vector<RectTransform*>& ChildRects();
  Canvas* GetCanvas() const;

  // Cached pointers to the other UI components of the same object.
  struct Parts {
    std::vector<Graphic*> Graphics;
    std::vector<ILayoutContent*> Contents;
    Canvas* Canvas = nullptr;
    CanvasGroup* Group = nullptr;
    Mask* Mask = nullptr;
    LayoutGroup* Layout = nullptr;
    LayoutElement* Element = nullptr;
    ContentFitter* Fitter = nullptr;
    bool HandlesPointers = false;
  };
  const Parts& GetParts();

  // Queues a layout because the content's preferred size has changed.
  void ContentChanged();

  // Offset applied only when drawing, y up. Used by pressed buttons.
  glm::vec2 DrawOffset{0};

  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Destroyed() override;
  void TreeChanged(bool keepsPlace) override;

 private:
  friend class Layout;
  void Prepare();
  // The rectangle of a Canvas is not positioned by anchors.
  bool IsRoot() { return GetParts().Canvas != nullptr; }
  void FindParent();
  glm::vec2 AnchorPlace() const;
  void NoticeMove();
  void Place();
  void SetActualSize(glm::vec2 size);

  // As authored
  Anchor _anchor = Anchor::Free;
  std::optional<glm::vec2> _authoredPivot, _authoredSize;
  std::optional<glm::vec4> _margins;

  glm::vec2 _anchorMin{0.5f}, _anchorMax{0.5f};
  glm::vec2 _pivot{0.5f};
  glm::vec2 _position{0};
  glm::vec2 _sizeDelta{100};

  glm::vec2 _size{0};
  glm::vec2 _placed{0};  // the local position last set here; NoticeMove() compares against it
  Signal _sizeChanged;
  RectTransform* _parent = nullptr;
  std::vector<RectTransform*> _children;
  Parts _parts;
  std::size_t _partCount = 0;
  bool _areChildrenKnown = false;
  bool _isPlaced = false;
  bool _isGone = false;
  bool _isQueued = false;  // in Layout's queue
};

}  // namespace Engine
