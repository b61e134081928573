#pragma once
#include "framework/services/ads/AdsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/gardens/FarmGardenStatesFactory.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "tests/framework/services/ads/TestAdsService.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {

// TestYard with the services that farm objects need. `Aside` is a position outside all triggers.
class TestFarm : public TestYard {
 protected:
  TestFarm() {
    container->Bind<CurrencyProfile>();
    container->Bind<PlayerProgressProfile>();
    container->Bind<CurrencyStorage>();
    container->Bind<FarmConditionKinds>();
    container->Bind<GameConditionsController>();
    container->Bind<TestAdsService>();
    container->Bind<StorageProviderHelper>();
    container->Bind<FarmGardenStatesFactory>();
    container->BindInstance(viewsConfig);
    container->Bind<DefaultGalleryUpgradeElementViewProvider>();
  }
  // Saved count of the storage owned by the object `id`.
  int InPileOf(const std::string& id) {
    return container->Get<PlayerProgressProfile>().InteractiveObjectsFillStates[id + "_storage"];
  }
  static constexpr glm::vec3 Aside{12, 0, 12};

 private:
  GalleryUpgradeTypeViewsConfig viewsConfig;
};

}  // namespace Tidewell
