#include "engine/ui/Graphic.h"

namespace Engine {

void Graphic::DescribeFields(FieldList<Graphic>& f) {
  FIELD(_alpha).Range(0, 1);
  FIELD(_takesPointers).Tip("is hit by touches; default: boxes yes, others only with a pointer handler");
}

RectTransform& Graphic::GetRect() const {
  if (!_rect) _rect = &Owner().GetOrAdd<RectTransform>();
  return *_rect;
}

bool Graphic::TakesPointersByDefault() const { return GetRect().GetParts().HandlesPointers; }

}  // namespace Engine
