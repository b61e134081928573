/*
 * Plugs the advertisement feature into the game: one function registers its countdown popup as a
 * component type, the other binds GameAdsBridge into a container.
 */
#include "game/ads/AdsBindings.h"

#include "framework/ui/PanelHelper.h"
#include "framework/ui/PanelLoader.h"
#include "game/ads/GameAdsBridge.h"
#include "game/ads/GameAdsConfig.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/util/InGameTimer.h"

namespace Tidewell {

void AddAdsComponents() { ComponentRegister::Add<InterstitialTimerPopup>(); }

void InstallAds(Container& container) { container.Bind<GameAdsBridge>(); }

}  // namespace Tidewell
