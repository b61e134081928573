/*
 * Scales a frame object up when the holder's product count leaves zero and back down when it
 * returns to zero. The frame starts at scale 0.
 */
#include "game/characters/carrying/CarryingFrame.h"

#include "engine/motion/Tween.h"
#include "game/characters/carrying/BaseProductsHolder.h"

namespace Tidewell {

void CarryingFrame::Created() {
  _frame->SetLocalScale(0);
  const auto isUsed = Owner().Get<BaseProductsHolder>()->ProductsCountObservable().AsStream().Select(
      [](std::size_t count) { return count > 0; });
  // Counts 0, 1, 2, 0 become false, true, false; the first is dropped, so Show runs only on a
  // change.
  _productsCountSubscription = isUsed.DistinctUntilChanged().Skip(1).Subscribe([this](bool isShown) { Show(isShown); });
}

void CarryingFrame::Show(bool isShown) {
  constexpr float Seconds = 0.15f;
  // Ends a running scale tween first, or two would drive the scale at once.
  Tween::KillAll(*_frame);
  Tween::Scale(*_frame, isShown ? 1.0f : 0.0f, Seconds);
}

}  // namespace Tidewell
