#include "game/interactive/objects/ShopObjectExtensions.h"

#include "game/characters/carrying/BaseProductsHolder.h"

namespace Tidewell {

void ShopObjectExtensions::BounceOnProductReceivedOrTaken(Transform* modelRoot, Tween& lastTween,
                                                          const BaseProductsHolder& productHolderParticipant) {
  if (!modelRoot || lastTween.IsPlaying()) return;
  constexpr glm::vec3 Punch{0.15f};
  constexpr float ShareOfFlight = 0.9f;
  constexpr int Vibrato = 2;
  lastTween =
      Tween::PunchScale(*modelRoot, Punch, ShareOfFlight * productHolderParticipant.ProductAnimDuration(), Vibrato);
}

}  // namespace Tidewell
