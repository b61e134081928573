/*
 * Gives shop objects a shared bounce and a way to refill a product stack from saved data.
 */
#include "game/interactive/objects/ShopObjectExtensions.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/interactive/objects/ShopObjectProfileData.h"

namespace Tidewell {

void ShopObjectExtensions::BounceOnProductReceivedOrTaken(Transform* modelRoot, Tween& lastTween,
                                                          const BaseProductsHolder& productHolderParticipant) {
  // A bounce started in the middle of another would take the distorted scale as its resting scale.
  if (!modelRoot || lastTween.IsPlaying()) return;
  constexpr glm::vec3 Punch{0.15f};
  constexpr float ShareOfFlight = 0.9f;
  constexpr int Vibrato = 2;
  lastTween =
      Tween::PunchScale(*modelRoot, Punch, ShareOfFlight * productHolderParticipant.ProductAnimDuration(), Vibrato);
}

void ShopObjectExtensions::RestoreStack(BaseProductsHolder& stack, const std::string& productId,
                                        ShopObjectProfileData& fillState) {
  // Cleared first, so that the loop counts from an empty stack.
  stack.ClearProducts();
  int restored = 0;
  while (restored < fillState.CurrentFill && stack.AddProduct(productId)) ++restored;
  // Written once, after the loop that reads it. With 8 saved and room for 5, this stores 5.
  fillState.CurrentFill = restored;
}

}  // namespace Tidewell
