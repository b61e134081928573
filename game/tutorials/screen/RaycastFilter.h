#pragma once
#include "engine/core/Reactive.h"
#include "engine/input/PointerHandlers.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"
#include "game/foundation/cameras/WorldToUIConverter.h"

namespace Tidewell {

// Draws nothing, but takes the touches on its rectangle.
class EmptyClickCatcher : public Graphic {
 public:
  FIELDS(EmptyClickCatcher) { f.Base<Graphic>(); }

 protected:
  bool TakesPointersByDefault() const override { return true; }
};

// Takes the touches on its rectangle that are inside, or outside, a mask rectangle, and lets the others through.
class RaycastFilter : public EmptyClickCatcher, public IClickHandler {
 public:
  enum class FilterMode { BlockRaycastsInsideMask = 0, BlockRaycastsOutsideMask = 1 };
  static constexpr FilterMode DEFAULT_FILTER_MODE = FilterMode::BlockRaycastsInsideMask;

  FIELDS(RaycastFilter) {
    f.Base<EmptyClickCatcher>();
    FIELD(_maskTransform).Required();
  }
  void UpdateFilterArea(const ClickArea& area, FilterMode mode);
  // Restores the mask as authored, and the default mode.
  void ResetFilterArea();
  bool AcceptsPointer(glm::vec2 screenPoint) const override;
  void PointerClicked(const PointerEvent&) override { _tapBlocked.Send(); }
  const Signal& TapBlocked() const { return _tapBlocked; }

 private:
  struct Placement {
    glm::vec2 Position;  // anchored, so that it survives a change of the window's size
    glm::vec2 Size;
  };

  Link<RectTransform> _maskTransform;
  std::optional<Placement> _default;  // empty until the mask is first moved
  FilterMode _filterMode = DEFAULT_FILTER_MODE;
  Signal _tapBlocked;
};

}  // namespace Tidewell
