#pragma once
#include "game/Game.h"

namespace Engine {
class CanvasGroup;
}

namespace Tidewell {

class PurchaseAreasRegister;
class WorldToUIConverter;

// To be called every frame for a screen element that may lie over the level, such as an arrow. Fades it to translucent
// while it covers the price of an open purchase area, and back. The element's size is that of `marker`'s RectTransform.
void FadeOverPrices(CanvasGroup& marker, const PurchaseAreasRegister& areas, const WorldToUIConverter& converter);

}  // namespace Tidewell
