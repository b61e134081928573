#include "engine/ui/Graphic.h"

namespace Engine {

RectTransform& Graphic::GetRect() const {
  if (!_rect) _rect = &Owner().GetOrAdd<RectTransform>();
  return *_rect;
}

bool Graphic::TakesPointersByNature() const { return GetRect().GetParts().handlesPointers; }

}  // namespace Engine
