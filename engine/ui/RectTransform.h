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

// The usual ways to hang a rectangle into another one.
enum class Anchor {
  Free,  // as the anchors say
  Center,
  Left,
  Right,
  Top,
  Bottom,
  TopLeft,
  TopRight,
  BottomLeft,
  BottomRight,
  Fill,  // as large as the parent
  TopEdge,
  BottomEdge,
  LeftEdge,
  RightEdge,
  MiddleRow,
  MiddleColumn  // stretched along it
};
ENUM_NAMES(Anchor, Free, Center, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Fill, TopEdge,
           BottomEdge, LeftEdge, RightEdge, MiddleRow, MiddleColumn)

// Makes a scene object a rectangle of the interface. Lengths are canvas units, x to the right, y up.
//
// Two anchors, in parts of the parent's rectangle, say where it hangs. Where they coincide, _size is its size; where
// they differ, it stretches with the parent, and _size is added (or _margins say how far it stays away from the edges).
// _position is where its pivot lies, seen from the anchors. Turning and scaling the object work around the pivot.
class RectTransform : public Component {
 public:
  FIELDS(RectTransform);

  // ---- place
  glm::vec2 AnchorMin() const { return _anchorMin; }
  glm::vec2 AnchorMax() const { return _anchorMax; }
  void SetAnchors(glm::vec2 least, glm::vec2 most);
  void SetAnchor(Anchor anchor);  // also moves the pivot there
  glm::vec2 Pivot() const { return _pivot; }
  void SetPivot(glm::vec2 pivot);  // stays where it is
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

  // ---- seen from the pivot, as children see it
  glm::vec2 LowerLeft() const { return -_pivot * _size; }
  glm::vec2 UpperRight() const { return (1.0f - _pivot) * _size; }
  glm::vec2 Center() const { return (0.5f - _pivot) * _size; }
  bool Contains(glm::vec2 local) const;
  // A place on the screen. Nothing where the canvas can't be touched there.
  std::optional<glm::vec2> ToLocal(glm::vec2 screenPoint) const;

  // Lower left, upper left, upper right, lower right.
  std::array<glm::vec3, 4> WorldCorners() const;
  glm::vec3 WorldCenter() const { return Owner().ToWorld({Center(), 0}); }

  // ---- the tree of rectangles
  RectTransform* ParentRect() const { return _parent; }
  // In the order in which they are drawn.
  const std::vector<RectTransform*>& ChildRects();
  Canvas* GetCanvas() const;

  // What the other components of the object do with it.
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

  // Something in it has another size: whoever arranges it has to look again.
  void ContentChanged();

  // Drawn elsewhere than it is, y up: a pressed button.
  glm::vec2 DrawOffset{0};

  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Destroyed() override;
  void TreeChanged(bool keepsPlace) override;

 private:
  friend class Layout;
  void Prepare();
  // The canvas itself decides where it lies.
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
  glm::vec2 _placed{0};  // what we gave the object; whoever has moved it since, did so on purpose
  Signal _sizeChanged;
  RectTransform* _parent = nullptr;
  std::vector<RectTransform*> _children;
  Parts _parts;
  std::size_t _partCount = 0;
  bool _areChildrenKnown = false;
  bool _isPlaced = false;
  bool _isGone = false;
  bool _isQueued = false;  // for layout
};

}  // namespace Engine
