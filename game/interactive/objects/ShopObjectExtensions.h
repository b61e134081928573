#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

class BaseProductsHolder;
struct ShopObjectProfileData;

struct ShopObjectExtensions {
  // Bounces `modelRoot` for slightly less than the holder's product animation. Does nothing if `modelRoot` is null or
  // `lastTween`, which the caller stores, is still playing.
  static void BounceOnProductReceivedOrTaken(Transform* modelRoot, Tween& lastTween,
                                             const BaseProductsHolder& productHolderParticipant);
  // Fills `stack` anew with the saved number of products, and lowers that number to what the stack has taken.
  static void RestoreStack(BaseProductsHolder& stack, const std::string& productId, ShopObjectProfileData& fillState);
};

}  // namespace Tidewell
