/*
 * Finds the graphic's rectangle on first use, adding one if necessary, and caches it.
 */
#include "engine/ui/Graphic.h"

namespace Engine {

RectTransform& Graphic::GetRect() const {
  if (!_rect) _rect = &Owner().GetOrAdd<RectTransform>();
  return *_rect;
}

bool Graphic::TakesPointersByDefault() const { return GetRect().GetParts().HandlesPointers; }

}  // namespace Engine
