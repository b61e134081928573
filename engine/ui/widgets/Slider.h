#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/widgets/ProgressBar.h"

namespace Engine {

// A ProgressBar whose value is set by pressing or dragging.
class Slider : public ProgressBar, public IPressHandler, public IDragHandler {
 public:
  FIELDS(Slider) {
    f.Base<ProgressBar>();
    FIELD(_knob);
    FIELD(_isInteractable);
    FIELD(_wholeNumbers);
  }

  void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }

  void PointerDown(const PointerEvent& event) override { Follow(event); }
  void PointerUp(const PointerEvent&) override {}
  void DragBegan(const PointerEvent&) override {}
  void Dragged(const PointerEvent& event) override { Follow(event); }
  void DragEnded(const PointerEvent&) override {}

 protected:
  void Show() override;

 private:
  void Follow(const PointerEvent& event);

  Link<RectTransform> _knob;
  bool _isInteractable = true;
  bool _wholeNumbers = false;
};

}  // namespace Engine
