#pragma once
#include <optional>

#include "engine/draw/Painter.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

// Something to see, or at least to touch, in a rectangle. An object may have several; they are drawn in their order.
class Graphic : public Component {
 public:
  FIELDS(Graphic);

  RectTransform& GetRect() const;

  float Alpha() const { return _alpha; }
  void SetAlpha(float alpha) { _alpha = std::clamp(alpha, 0.0f, 1.0f); }
  // How much of it there is, from 0 to 1, for what can fill up.
  virtual void SetFillAmount(float /*amount*/) {}

  bool TakesPointers() const { return _takesPointers ? *_takesPointers : TakesPointersByNature(); }
  void SetTakesPointers(bool takes) { _takesPointers = takes; }
  // Has the last word on a touch inside the rectangle; false lets it through to what lies behind.
  virtual bool AcceptsPointer(glm::vec2 /*screenPoint*/) const { return true; }

  // The place has its origin in the pivot, y down.
  virtual void Paint(Painter& /*painter*/, const Rect& /*place*/) {}

 protected:
  virtual bool TakesPointersByNature() const;

 private:
  float _alpha = 1;
  std::optional<bool> _takesPointers;
  mutable RectTransform* _rect = nullptr;
};

}  // namespace Engine
