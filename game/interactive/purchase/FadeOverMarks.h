#pragma once
#include "game/Game.h"

namespace Engine {
class CanvasGroup;
}

namespace Tidewell {

class PlayerCharacter;
class PurchaseAreasRegister;
class WorldToUIConverter;

// To be called every frame for a screen element that circles the player, such as an arrow. Fades it to translucent
// while it covers the price of an open purchase area, a notice over the player's head or a mark on the ground, which he
// may be using, and back; `isSecondary` fades it wherever it is. The element's size is that of `marker`'s RectTransform.
void FadeOverMarks(CanvasGroup& marker, const PlayerCharacter& player, const PurchaseAreasRegister& areas,
                   const WorldToUIConverter& converter, bool isSecondary);

// The same for an element that must stay plain to see: fades it only while it covers the price that the player stands
// on, which has risen in front of him.
void FadeOverPayment(CanvasGroup& marker, const PurchaseAreasRegister& areas, const WorldToUIConverter& converter);

}  // namespace Tidewell
