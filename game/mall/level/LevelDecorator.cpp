/*
 * Turns the saved progress into a standing mall and keeps the list of its zones. Construct() picks
 * the layout for the level. Begin() first drops saved shops that cannot be restored, then creates
 * the environment and the zones, sets up the entrance, and initializes stands and stocks in a
 * second pass. Paying for the entrance runs OnEntrancePurchased(), which records the open door
 * before it tells the listeners. Shops(), FindStock() and the level's accessors read what Begin()
 * has created.
 */
#include "game/mall/level/LevelDecorator.h"

#include <set>
#include <stdexcept>

#include "engine/world/TemplatePreload.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/characters/player/PlayerSpawner.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/saves/GameAnalyticsProfile.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/level/Level.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/stock/StockPurchaseAreas.h"

namespace Tidewell::Mall {
namespace {

// A saved shop that cannot be restored would block its plot, or its kind in the choice of shops, for good. Without the
// record, the plot is offered again; its payment and the shop's progress are saved separately and stay.
void ForgetShopsThatCannotStand(ReactiveList<ShopProgressModel>& built, const OldMallConfigsProviderService& configs) {
  const MallShopsConfig& shops = configs.ShopsConfig();
  const auto& plots = configs.BuyShopZonesConfig().ZonesModels;
  const auto exists = [&](const ShopProgressModel& shop) {
    // The warehouse is not looked up among the plots; its record is tested by the type of this
    // mall's stock instead.
    if (shop.PointId == BuyShopZoneId::Storage) return shop.ShopType == shops.ThisMallStockType;
    return std::ranges::count(plots, shop.PointId, &BuyShopZoneModel::ID) > 0 && shops.TryGetShopByType(shop.ShopType);
  };
  std::set<BuyShopZoneId> takenPlots;
  std::set<ShopTypes> takenTypes;
  // The index moves only when a record is kept, since RemoveAt() brings the next one to the same
  // place.
  for (std::size_t i = 0; i < built.Count();) {
    const ShopProgressModel shop = built[i];
    // The type is claimed last, so that a rejected record doesn't use it up. Given A in plot 1, B
    // in plot 1 and B in plot 2, the second record fails on the taken plot before B is inserted,
    // and the third is kept.
    if (exists(shop) && !takenPlots.contains(shop.PointId) && takenTypes.insert(shop.ShopType).second) {
      takenPlots.insert(shop.PointId);
      ++i;
    } else {
      CoreLogger::LogError("LevelDecorator",
                           Format("Cannot restore shop {0} in zone {1}", shop.ShopType, shop.PointId));
      built.RemoveAt(i);
    }
  }
}

// Reading a shop's template when it is bought would stall a frame.
void PreloadUnbuiltShops(const ReactiveList<ShopProgressModel>& built, const MallShopsConfig& shops) {
  for (const ShopConfigModel* shop : shops.Shops())
    if (std::ranges::count(built, shop->Type, &ShopProgressModel::ShopType) == 0)
      LoadTemplateAhead(shop->Prefab.Address());
}

}  // namespace

void LevelDecorator::Construct(Container& container, MallLevelsConfig& levelsConfig, CommonProfile& commonProfile,
                               OldMallConfigsProviderService& mallConfigsProvider, const GameplayArguments& arguments,
                               OldPlayerProgressProfile& progressProfile, AnalyticsService& analyticsService,
                               GameAnalyticsProfile& gameAnalyticsProfile, PlayerSpawner& playerSpawner) {
  _container = &container;
  _commonProfile = &commonProfile;
  _progressProfile = &progressProfile;
  _analyticsService = &analyticsService;
  _gameAnalyticsProfile = &gameAnalyticsProfile;
  _playerSpawner = &playerSpawner;
  _mallEntranceSettings = &mallConfigsProvider.ShopsConfig().MallEntranceSettings;
  _levelNumber = arguments.LevelNumber();
  _mall = levelsConfig.GetMallZonesModelByLevel(_levelNumber);
  // The same fallback as in OldMallConfigsProviderService.
  if (!_mall) _mall = levelsConfig.GetMallZonesModelByLevel(levelsConfig.LevelsCount());
  // Reached only when the last level has no layout either.
  if (!_mall) throw std::runtime_error(Format("Mall {0} doesn't exist", _levelNumber));
}

void LevelDecorator::Begin() {
  const auto& configs = _container->Get<OldMallConfigsProviderService>();
  // Comes before the preload, so a dropped shop counts as unbuilt there and its template is loaded
  // ahead too.
  ForgetShopsThatCannotStand(_progressProfile->CurrentBuiltShops, configs);
  PreloadUnbuiltShops(_progressProfile->CurrentBuiltShops, configs.ShopsConfig());
  _level = _container->Create<Level::Factory>(_mall->Environment)->Create();
  for (const MallZonePrefabModel& zoneModel : _mall->Zones) CreateMallZone(zoneModel);
  SetUpEntrance();
  // A second pass, so that all zones are in the list and the entrance is ready before a stand or a
  // stock is initialized.
  for (const auto& zone : _createdZones) {
    zone->InitializeStands();
    zone->InitializeStocks();
  }
  // From the closed door, the closest spawn point lies inside, where the player could not reach the entrance's price.
  if (!_progressProfile->IsEntranceUnlocked) _progressProfile->LastPlayerPosition.reset();
  _playerSpawner->SpawnPlayer(_level->PlayerCharacterPrefab(), _level->DefaultPlayerSpawnPos().Position(),
                              &_level->Owner());
  LogLocationOpen();
}

void LevelDecorator::Dispose() {
  // The list holds weak references, so a zone that is already gone is skipped.
  for (const auto& zone : _createdZones)
    if (zone) zone->Dispose();
  _createdZones.Clear();
  if (_level) _level->Dispose();
  _entrancePurchasedDisposable.Dispose();
}

std::vector<Shop*> LevelDecorator::Shops() const {
  std::vector<Shop*> shops;
  for (const auto& zone : _createdZones)
    for (const auto& [plot, shop] : zone->ActiveShops())
      if (shop) shops.push_back(shop.Get());
  return shops;
}

Stock* LevelDecorator::FindStock() const {
  // Takes the first zone whose stock area is bought; zones without such an area are passed over.
  for (const auto& zone : _createdZones)
    if (const StockPurchaseArea* area = zone->StockPurchaseArea(); area && area->IsPurchased())
      return area->StockInstance();
  return nullptr;
}

glm::vec3 LevelDecorator::DefaultExitPoint() const { return _level->DefaultExitPoint(); }

ThiefCharacter& LevelDecorator::ThiefCharacter() const { return _level->ThiefCharacter(); }

const std::vector<Link<SceneObject>>& LevelDecorator::ThiefStartPoints() const { return _level->ThiefStartPoints(); }

MallZone& LevelDecorator::CreateMallZone(const MallZonePrefabModel& zoneModel) {
  MallZone& zone =
      _container->Create<MallZone::Factory>()->Create(zoneModel.Prefab, _level->MallZonesParent(), zoneModel.Position);
  // Added first, so that code run by Initialize() can already find the zone and its shops through
  // RxCreatedZones().
  _createdZones.Add(zone);
  zone.Initialize();
  return zone;
}

void LevelDecorator::SetUpEntrance() {
  const bool isUnlocked = _progressProfile->IsEntranceUnlocked;
  CurrencyStack& pile = _level->MallEntrance().EntranceMoneyStack();
  pile.Initialize("None", "collect first cash", _mallEntranceSettings->MallEntranceStartMoney);
  // The pile lies there only while the door is closed; with an open door it is initialized but
  // hidden.
  pile.Owner().SetActive(!isUnlocked);
  OldPurchaseArea& area = _level->MallEntrance().EntrancePurchaseArea();
  area.Initialize(isUnlocked, "None_EntranceZone");
  area.SetInitialPrice(_mallEntranceSettings->MallEntranceUnlockCost);
  // A door saved as open needs no subscription; otherwise OnEntrancePurchased() could show the
  // effect and log the purchase again.
  if (isUnlocked) return;
  _entrancePurchasedDisposable = WhenTrue(area.IsPurchased(), [this] { OnEntrancePurchased(); });
}

void LevelDecorator::OnEntrancePurchased() {
  const MallEntrance& entrance = _level->MallEntrance();
  entrance.EntranceUnlockedVfx().SetActive(true);
  // Set before the signal, so a listener that reads the profile finds the door open.
  _progressProfile->IsEntranceUnlocked = true;
  _entranceUnlocked.Send();
  _analyticsService->LogEvent(ItemPurchasedEvent("Shop", "Mall", "EntranceZone",
                                                 entrance.EntrancePurchaseArea().Owner().Position(),
                                                 _commonProfile->LevelNumber()));
}

void LevelDecorator::LogLocationOpen() {
  // A location is logged only when it exceeds the highest one so far: with LastOpenedLocation at
  // 2, level 2 returns here, while level 3 stores 3 and is logged.
  if (_levelNumber <= _gameAnalyticsProfile->LastOpenedLocation) return;
  _gameAnalyticsProfile->LastOpenedLocation = _levelNumber;
  _analyticsService->LogEvent(LocationOpenEvent(std::to_string(_levelNumber)));
}

}  // namespace Tidewell::Mall
