#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

class BaseProductsHolder;

struct ShopObjectExtensions {
  // A pile, a shelf or a trough answers when something is put there or taken away. The caller keeps the last bounce:
  // they don't overlap. It lasts a little less than the product flies to the hands or from them.
  static void BounceOnProductReceivedOrTaken(Transform* modelRoot, Tween& lastTween,
                                             const BaseProductsHolder& productHolderParticipant);
};

}  // namespace Tidewell
