#pragma once
#include "framework/services/AdsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/CurrencyStorage.h"
#include "game/farm/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/FarmComponents.h"
#include "game/farm/FarmGardenStatesFactory.h"
#include "game/farm/PlayerProgressProfile.h"
#include "game/farm/StorageProviderHelper.h"
#include "game/foundation/CurrencyProfile.h"
#include "game/foundation/FoundationComponents.h"
#include "game/interactive/InteractiveComponents.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {

// A yard on which what stands on a farm can work. The player can step aside.
class TestFarm : public TestYard {
 protected:
  TestFarm() {
    AddFoundationComponents();
    AddInteractiveComponents();
    AddFarmComponents();
    container->Bind<CurrencyProfile>();
    container->Bind<PlayerProgressProfile>();
    container->Bind<CurrencyStorage>();
    container->Bind<GameConditionsController>();
    container->Bind<AdsService>();
    container->Bind<StorageProviderHelper>();
    container->Bind<FarmGardenStatesFactory>();
    container->BindInstance(viewsConfig);
    container->Bind<DefaultGalleryUpgradeElementViewProvider>();
  }
  // What lies in a pile, by the id of whoever fills it.
  int InPileOf(const std::string& id) {
    return container->Get<PlayerProgressProfile>().InteractiveObjectsFillStates[id + "_storage"];
  }
  static constexpr glm::vec3 Aside{12, 0, 12};

 private:
  GalleryUpgradeTypeViewsConfig viewsConfig;
};

}  // namespace Tidewell
