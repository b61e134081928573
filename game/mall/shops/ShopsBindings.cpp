/*
 * Registers the shop classes with ComponentRegister and binds what goes with them in a container.
 * AddShopsComponents names Shop, IceRunner and the shop kinds; InstallShops binds Shop::Factory
 * and IncomeModifier. The two functions share no state here, and neither calls the other.
 */
#include "game/mall/shops/ShopsBindings.h"

#include "framework/services/analytics/AnalyticsService.h"
#include "framework/ui/PanelLoader.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/characters/player/PlayerSpawner.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/IIncomeBonusProvider.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/mall/config/CommonShopObjectsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/level/SpawnerModel.h"
#include "game/mall/popups/LevelUpgradePopups.h"
#include "game/mall/popups/StaffPopups.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/shops/IceRunner.h"
#include "game/mall/shops/kinds/AttractionShops.h"
#include "game/mall/shops/kinds/CabinShops.h"
#include "game/mall/shops/kinds/PackerShops.h"
#include "game/mall/shops/kinds/ShelfShops.h"
#include "game/mall/shops/kinds/TableShops.h"
#include "game/mall/shops/kinds/TexasFoodCourtShop.h"
#include "game/mall/upgrades/ShopVfxPlayer.h"

namespace Tidewell {

void AddShopsComponents() {
  ComponentRegister::Add<Shop, IceRunner>();
  // A kind is listed under its own name even where it adds nothing to its base, as
  // AlaskaClothingShop adds nothing to WearShop. The family bases AttractionShop, CabinShop and
  // PackerShop are left out: their constructors are protected, so they cannot be created on their
  // own.
  ComponentRegister::Add<FoodShop, ZooShop, TexasFarmerShop, AlaskaSeafoodShop>();
  ComponentRegister::Add<WearShop, TexasClothesShop, AlaskaClothingShop, AlaskaIceRinkShop, CandyShop>();
  ComponentRegister::Add<BarShop, TexasBarShop, BurgerShop, AlaskaIceBarShop>();
  ComponentRegister::Add<GameShop, TexasSportShop, AlaskaMuseumShop, TexasEntertainmentShop, RestRoomShop>();
  ComponentRegister::Add<TexasMusicShop, TexasNasaShop, TexasPlantsShop, AlaskaLumberShop, AlaskaBigStoreShop>();
  ComponentRegister::Add<IkeaShop, AlaskaGoldMiningShop, TexasFoodCourtShop>();
}

void InstallShops(Container& container) {
  container.Bind<Shop::Factory>();
  container.Bind<IncomeModifier>();
}

}  // namespace Tidewell
