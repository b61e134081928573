#pragma once
#include <optional>

#include "engine/draw/Painter.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

// Base class of UI components that draw or are hit-tested in their rectangle. Several on one object are drawn in
// component order.
class Graphic : public Component {
 public:
  FIELDS(Graphic) {
    FIELD(_alpha).Range(0, 1);
    FIELD(_takesPointers).Tip("is hit by touches; default: boxes yes, others only with a pointer handler");
  }

  RectTransform& GetRect() const;

  float Alpha() const { return _alpha; }
  void SetAlpha(float alpha) { _alpha = std::clamp(alpha, 0.0f, 1.0f); }
  // Sets the filled fraction, 0 to 1. Ignored by graphics that cannot be partly filled.
  virtual void SetFillAmount(float /*amount*/) {}

  bool TakesPointers() const { return _takesPointers ? *_takesPointers : TakesPointersByDefault(); }
  // Additional hit test for a point inside the rectangle; false lets the touch pass through.
  virtual bool AcceptsPointer(glm::vec2 /*screenPoint*/) const { return true; }

  // `place` is the rectangle relative to its pivot, y down.
  virtual void Paint(Painter& /*painter*/, const Rect& /*place*/) {}

 protected:
  virtual bool TakesPointersByDefault() const;

 private:
  float _alpha = 1;
  std::optional<bool> _takesPointers;
  mutable RectTransform* _rect = nullptr;
};

}  // namespace Engine
