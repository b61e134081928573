#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutElement.h"

namespace Engine {

// Scrolls content inside a viewport by drag or wheel, with inertia and elastic ends. The content must be an unrotated,
// unscaled child of the viewport. With a ContentFitter the view grows with its content, up to the fitter's limit.
class ScrollView : public Graphic, public ILayoutContent, public IDragHandler, public IScrollHandler {
 public:
  FIELDS(ScrollView) {
    f.Base<Graphic>();
    FIELD(_content).Required();
    FIELD(_viewport).Tip("default: this object's rectangle");
    FIELD(_vertical);
    FIELD(_horizontal);
  }

  RectTransform* Content() const { return _content.Get(); }
  RectTransform& Viewport() const;
  bool IsVertical() const { return _vertical; }

  // Normalized scroll positions, 0 to 1; 1 is the top or the right end.
  float VerticalPosition() const { return Position(1); }
  void SetVerticalPosition(float position) { SetPosition(1, position); }
  // Scrolls, without animation, by the least distance that makes `item` fully visible.
  void ShowItem(RectTransform& item);

  float PreferredSize(int axis) override;
  bool DragMayBegin(const PointerEvent& event) override;
  void DragBegan(const PointerEvent& event) override;
  void Dragged(const PointerEvent& event) override;
  void DragEnded(const PointerEvent& event) override;
  void Scrolled(const PointerEvent& event, float steps) override;
  void Update();
  void Disabled() override;

 protected:
  bool TakesPointersByDefault() const override { return true; }

 private:
  bool Moves(int axis) const { return axis == 0 ? _horizontal : _vertical; }
  float Position(int axis) const;
  glm::vec2 SpeedOfDrag() const;
  void SetPosition(int axis, float position);
  void Shift(int axis, float by);
  // The offset that brings overscrolled content back into range; 0 if it is in range.
  float OverscrollCorrection(int axis) const;

  Link<RectTransform> _content, _viewport;
  bool _vertical = true, _horizontal = false;

  bool _isDragged = false;
  int _touch = 0;      // which drags: the latest that has begun to
  glm::vec2 _grip{0};  // pointer position at the start of the drag; _start is the content's position then
  glm::vec2 _start{0};
  glm::vec2 _speed{0}, _before{0};
};

}  // namespace Engine
