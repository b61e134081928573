/*
 * Moves a mask rectangle and decides by it which touches to take.
 */
#include "game/tutorials/screen/RaycastFilter.h"

namespace Tidewell {

void RaycastFilter::UpdateFilterArea(const ClickArea& area, FilterMode mode) {
  // Saved only once, or a second move would overwrite the authored placement.
  if (!_default) _default = {_maskTransform->AnchoredPosition(), _maskTransform->Size()};
  _maskTransform->Owner().SetPosition(area.Center);
  _maskTransform->SetSize(area.Size);
  _filterMode = mode;
}

void RaycastFilter::ResetFilterArea() {
  _filterMode = DEFAULT_FILTER_MODE;
  if (!_default) return;
  _maskTransform->SetAnchoredPosition(_default->Position);
  _maskTransform->SetSize(_default->Size);
}

bool RaycastFilter::AcceptsPointer(glm::vec2 screenPoint) const {
  const auto local = _maskTransform->ToLocal(screenPoint);
  const bool isInside = local && _maskTransform->Contains(*local);
  // Blocking inside takes touches when isInside is true, blocking outside when it is false. A
  // point without a local position counts as outside.
  return isInside != (_filterMode == FilterMode::BlockRaycastsOutsideMask);
}

}  // namespace Tidewell
