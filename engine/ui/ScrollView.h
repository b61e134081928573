#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutElement.h"

namespace Engine {

// Shows a part of something larger, which a finger moves. Slides on when let go, and comes back from beyond its end.
// The content lies in the viewport, neither turned nor scaled. A ContentFitter makes the view grow with it up to a limit.
class ScrollView : public Graphic, public ILayoutContent, public IDragHandler, public IScrollHandler {
 public:
  FIELDS(ScrollView);

  RectTransform* Content() const { return _content.Get(); }
  RectTransform& Viewport() const;
  bool IsVertical() const { return _vertical; }

  // 1 is the top, or the right end.
  float VerticalPosition() const { return Position(1); }
  float HorizontalPosition() const { return Position(0); }
  void SetVerticalPosition(float position) { SetPosition(1, position); }
  void SetHorizontalPosition(float position) { SetPosition(0, position); }
  // At once, and no further than needed to see all of it.
  void ShowItem(RectTransform& item);

  float PreferredSize(int axis) override;
  void DragMayBegin(const PointerEvent& event) override;
  void DragBegan(const PointerEvent& event) override;
  void Dragged(const PointerEvent& event) override;
  void DragEnded(const PointerEvent& event) override;
  void Scrolled(const PointerEvent& event, float steps) override;
  void Update();
  void Disabled() override;

 protected:
  bool TakesPointersByNature() const override { return true; }

 private:
  bool Moves(int axis) const { return axis == 0 ? _horizontal : _vertical; }
  float Position(int axis) const;
  void SetPosition(int axis, float position);
  void Shift(int axis, float by);
  // How far the content has to move to fill the viewport again.
  float WayBack(int axis) const;

  Link<RectTransform> _content, _viewport;
  bool _vertical = true, _horizontal = false;

  bool _isDragged = false;
  glm::vec2 _grip{0};  // where the finger was on the viewport when the drag began, and the content's place then
  glm::vec2 _start{0};
  glm::vec2 _speed{0}, _before{0};
};

}  // namespace Engine
