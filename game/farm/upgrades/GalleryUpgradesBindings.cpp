/*
 * Hooks the gallery upgrades feature into three separate parts of game setup. One function
 * registers its scene components, one puts the default row view provider and the row factory into
 * the container, and one adds the view config to the config assets. They do not call one another
 * or share state, so this code sets no order between them.
 */
#include "game/farm/upgrades/GalleryUpgradesBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradeElementView.h"
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"
#include "game/farm/upgrades/GalleryUpgradesIndicatorView.h"
#include "game/farm/upgrades/GalleryUpgradesParticlesView.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/session/ProfilesMediator.h"

namespace Tidewell {

void AddGalleryUpgradesComponents() {
  ComponentRegister::Add<GalleryUpgradeElementView, GalleryUpgradesIndicatorView, GalleryUpgradesParticlesView,
                         GalleryUpgradesPopup>();
}

void InstallGalleryUpgrades(Container& container) {
  container.Bind<DefaultGalleryUpgradeElementViewProvider>();
  container.Bind<GalleryUpgradeElementView::Factory>();
}

void ListGalleryUpgradesConfigs(ConfigAssets assets) { assets.Add<GalleryUpgradeTypeViewsConfig>(); }

}  // namespace Tidewell
