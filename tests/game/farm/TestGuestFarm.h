#pragma once
#include "framework/ui/PanelHelper.h"
#include "framework/ui/PanelLoaderFromAddressedAssets.h"
#include "game/ads/GameAdsBridge.h"
#include "game/ads/GameAdsConfig.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/farm/animals/AnimalContainer.h"
#include "game/farm/animals/AnimalCountUpgradeTypeViewsConfig.h"
#include "game/farm/animals/AnimalYard.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/animals/AnimalsBindings.h"
#include "game/farm/animals/AnimalsConfig.h"
#include "game/farm/galleries/FarmGallery.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/hotel/HotelGallery.h"
#include "game/farm/hotel/HotelGalleryConfig.h"
#include "game/farm/purchase/PurchasableObjectBlockersHelper.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/farm/visitors/FarmTouristsManipulatorProvider.h"
#include "game/foundation/config/MoneyStackConfig.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "tests/game/farm/TestFarm.h"

namespace Tidewell {

// The fixture overwrites cached configuration files. As the first base class, this forgets them after all else is gone.
struct UnloadsAssets {
  ~UnloadsAssets() {
    Template::ForgetAll();
    Assets::Unload();
  }
};

// A FarmGallery with a well, a field and a hen yard, and a hotel with two homes, made from the shipped templates.
// Nothing is bought until a test says so. Water is Test/Pumpkin, the crop and the hens' food Test/Wheat, and the hens
// give Test/Gift.
//
// Hens: 1, then 3.9, then 9. They walk 10 seconds, eat 2 wheat in 3 seconds and drink 1 water in 2. Troughs hold 4,
// then 6. Collecting takes the player 1 second and others 2.
// Home1: 1 room for 10, then 3 for 20, then 2 for 30. Home2: 5 rooms, one more than there are bubbles. Each rest takes
// 5 seconds. Workers clean in 4 seconds, then 1. The queue's limit is 2 with Home1, and 9 with Home2.
class TestGuestFarm : private UnloadsAssets, public TestFarm {
 protected:
  static inline const std::string Food = "Test/Wheat", Water = "Test/Pumpkin", Egg = "Test/Gift";

  TestGuestFarm() {
    InstallAnimals(*container);
    container->BindInstance(Assets::Load<AnimalsConfig>("data/AnimalsConfig.json"));
    container->BindInstance(
        Assets::Load<AnimalCountUpgradeTypeViewsConfig>("data/AnimalCountUpgradeTypeViewsConfig.json"));
    container->BindInstance(Assets::Load<MoneyStackConfig>("data/MoneyStackConfig.json"));
    container->Bind<GoalsProfile>();
    container->Bind<PurchaseAreasRegister>();
    container->Bind<GlobalPurchaseAreaBoughtObservable>();
    container->Bind<PurchasableObjectBlockersHelper>();
    container->Bind<PurchaseAreaServicesLocator>();
    container->Bind<VisitorCharacterPositionManager>();
    container->Bind<FarmTouristsManipulatorProvider>();
    container->Bind<BuffsManager>();
    container->Bind<CommonConfig>();
    container->Bind<AdsInterWithTimerService>();
    container->Bind<GameAdsBridge>();
    container->BindInstance(_adsConfig);
    container->BindValue(moduleLifetime.Token());
    container->BindInstance(_panels);
    container->BindInstance(_warnings);
    container->BindInstance(_upgrades);
    Read(Objects, Assets::Load<PurchasableObjectsConfig>("data/farms/farm1/Objects.json"));
    Read(HotelConfig, Assets::Load<HotelGalleryConfig>("data/farms/farm1/Hotel.json"));
    SetFarmWork(0, 0);
  }
  ~TestGuestFarm() override { CloseFarm(); }

  void SetFarmWork(int actions, int tries) {
    Read(Format(R"({{ "_aiConfigData": {{ "_actionsCount": {0}, "_perActionTriesCount": {1} }},)", actions, tries) +
             FarmConfig,
         Assets::Load<FarmGalleryConfig>("data/farms/farm1/Gallery.json"));
  }
  // Call before OpenFarm.
  void Own(std::initializer_list<const char*> names) {
    for (const char* name : names) progress.RxBoughtObjects.Add(std::string("Test/") + name);
  }
  void OpenFarm(bool startsFarmGallery = true) {
    Problems mistakes;
    if (!_template) _template = Template::FromText(Layout, "farm", mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    root = _template->Instantiate(*container);
    farm = root->GetInChildren<FarmGallery>();
    hotel = root->GetInChildren<HotelGallery>();
    yard = root->GetInChildren<AnimalYard>();
    if (startsFarmGallery) farm->Initialize();
    hotel->Initialize();
  }
  void CloseFarm() {
    if (!root) return;
    farm->Dispose();
    hotel->Dispose();
    std::exchange(root, nullptr)->DestroyNow();
    Advance(2 * Frame);
  }

  Property<int>& Fill(const std::string& id) { return progress.InteractiveObjectsFillStates["Test/" + id]; }
  void Upgrade(const std::string& galleryId, GalleryUpgradeType type, int level) {
    (*progress.GalleriesProgress.Find(galleryId))->UpgradesProgress[type] = level;
  }
  // Returns the seconds that it took, or fails the test.
  template <class Condition>
  double AdvanceUntil(Condition isMet, double atMost = 120) {
    const double start = Time::Now();
    while (!isMet() && Time::Now() < start + atMost) Advance(Frame);
    EXPECT_TRUE(isMet()) << "not within " << atMost << " seconds";
    return Time::Now() - start;
  }

  PlayerProgressProfile& progress = container->Get<PlayerProgressProfile>();
  CancellationSource moduleLifetime;
  Ref<SceneObject> root;
  FarmGallery* farm = nullptr;
  HotelGallery* hotel = nullptr;
  AnimalYard* yard = nullptr;

 private:
  template <class T>
  static void Read(const std::string& text, T& record) {
    record = T();
    for (auto& mistake : ReadJson(text, record, JsonMode::Authored)) ADD_FAILURE() << mistake.ToText();
  }

  static constexpr const char* Objects = R"({ "_name": "Test", "_objects": [
    { "_name": "Well", "_costData": { "_currencyCosts": [{ "_currencyType": "Money", "_amount": 1 }] } },
    { "_name": "Field", "_costData": { "_currencyCosts": [{ "_currencyType": "Money", "_amount": 1 }] } },
    { "_name": "Yard", "_costData": { "_currencyCosts": [{ "_currencyType": "Money", "_amount": 1 }] } },
    { "_name": "Home1", "_costData": { "_currencyCosts": [{ "_currencyType": "Money", "_amount": 1 }] } },
    { "_name": "Home2", "_costData": { "_currencyCosts": [{ "_currencyType": "Money", "_amount": 1 }] } }] })";

  static constexpr const char* FarmConfig = R"(
    "_waterGeneratorConfigData": { "_outcomeProductId": "Test/Pumpkin", "_automationTimeSeconds": 0 },
    "_plantConfigs": [{ "_gardenId": "Test/Field", "_plantConfig": "data/farms/plants/Wheat.json" }],
    "_gardenZones": [{ "_id": "Test/Field", "_gardenZoneProductId": "Test/Wheat", "_upgradesConfigData": {
      "_statsStartValues": [{ "_upgradeType": "FarmGardensCount", "_startValue": 1 },
                            { "_upgradeType": "FarmGardenGrowthTime", "_startValue": 1000 },
                            { "_upgradeType": "FarmGardenInteractionTime", "_startValue": 1 }],
      "_statsUpgradeValues": [{ "_upgradeType": "FarmGardensCount" }] } }],
    "_waterContainerFilledMesh": "TroughWater",
    "_animalStatesData": [
      { "$type": "AnimalWalkingStateData", "_stateName": "Walk" },
      { "$type": "AnimalEatingStateData", "_stateName": "Eat", "_requiredProductCount": 2, "_eatingTimeSeconds": 3 },
      { "$type": "AnimalDrinkingStateData", "_stateName": "Drink", "_requiredProductCount": 1, "_eatingTimeSeconds": 2 },
      { "$type": "AnimalCollectResourceStateData", "_stateName": "Collect",
        "_npcInteractionAnimationData": { "_clipData": { "_interactionTimeSeconds": 2, "_interactionClip": "PersonClips:Take" } },
        "_playerInteractionAnimationData": { "_clipData": { "_interactionTimeSeconds": 1, "_interactionClip": "PersonClips:Take" } } }],
    "_animalYards": [{ "_id": "Test/Yard", "_requireFoodProductId": "Test/Wheat", "_producedProductId": "Test/Gift",
      "_animalId": "Hen", "_foodContainerFilledMesh": "TroughGrain", "_upgradesConfigData": {
      "_statsStartValues": [{ "_upgradeType": "AnimalYardAnimalsCount", "_startValue": 1 },
                            { "_upgradeType": "AnimalYardFoodContainersCapacity", "_startValue": 4 },
                            { "_upgradeType": "AnimalYardAnimalsWalkTime", "_startValue": 10 }],
      "_statsUpgradeValues": [
        { "_upgradeType": "AnimalYardAnimalsCount",
          "_upgradeValues": [{ "_upgradeValue": 3.9, "_coinsPrice": 1 }, { "_upgradeValue": 9, "_coinsPrice": 1 }] },
        { "_upgradeType": "AnimalYardFoodContainersCapacity", "_upgradeValues": [{ "_upgradeValue": 6, "_coinsPrice": 1 }] }] } }] })";

  static constexpr const char* HotelConfig = R"({
    "_visitorsSpawnQueueInfo": [
      { "IncrementVisitorsCount": 2, "ConditionData": { "$type": "PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "Test/Home1" } },
      { "IncrementVisitorsCount": 7, "ConditionData": { "$type": "PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "Test/Home2" } }],
    "_upgradesConfigData": {
      "_statsStartValues": [{ "_upgradeType": "WorkersCount", "_startValue": 0 }, { "_upgradeType": "WorkersCapacity", "_startValue": 1 },
                            { "_upgradeType": "WorkersSpeed", "_startValue": 3 },
                            { "_upgradeType": "HotelHomesWorkerDurationCleaning", "_startValue": 4 }],
      "_statsUpgradeValues": [
        { "_upgradeType": "WorkersCount", "_upgradeValues": [{ "_upgradeValue": 1, "_coinsPrice": 1 }, { "_upgradeValue": 2, "_coinsPrice": 1 }] },
        { "_upgradeType": "HotelHomesWorkerDurationCleaning", "_upgradeValues": [{ "_upgradeValue": 1, "_coinsPrice": 1 }] }] },
    "_homes": [
      { "_homeId": "Test/Home1", "_minDurationStayVisitorAfterCashBox": 5, "_maxDurationStayVisitorAfterCashBox": 5,
        "_minDurationStayVisitorAfterFarm": 5, "_maxDurationStayVisitorAfterFarm": 5,
        "_homeUpgradeLevelsByIndex": [
          { "_homeMesh": "HotelHome1", "_colliderSize": [2.9, 2, 2.2], "_countRooms": 1, "_pricePerRoomForVisitor": 10 },
          { "_homeMesh": "HotelHome2", "_colliderSize": [3.5, 2, 2.2], "_countRooms": 3, "_pricePerRoomForVisitor": 20 },
          { "_homeMesh": "HotelHome3", "_colliderSize": [3.7, 2, 2.2], "_countRooms": 2, "_pricePerRoomForVisitor": 30 }],
        "_upgradesConfigData": {
          "_statsStartValues": [{ "_upgradeType": "HotelHomeLevelIndex", "_startValue": 0 }],
          "_statsUpgradeValues": [{ "_upgradeType": "HotelHomeLevelIndex",
            "_upgradeValues": [{ "_upgradeValue": 1, "_coinsPrice": 1 }, { "_upgradeValue": 7, "_coinsPrice": 1 }] }] } },
      { "_homeId": "Test/Home2", "_minDurationStayVisitorAfterCashBox": 5, "_maxDurationStayVisitorAfterCashBox": 5,
        "_minDurationStayVisitorAfterFarm": 5, "_maxDurationStayVisitorAfterFarm": 5,
        "_homeUpgradeLevelsByIndex": [
          { "_homeMesh": "HotelHome3", "_colliderSize": [3.7, 2, 2.2], "_countRooms": 5, "_pricePerRoomForVisitor": 100 }] }] })";

  static constexpr const char* Layout = R"({ "children": {
    "Farm": {
      "components": { "FarmGallery": { "_waterGeneratorAreas": ["Well"], "_gardenZoneAreas": ["Field"], "_animalYardAreas": ["Yard"] } },
      "children": {
        "Well": { "base": "templates/farm/WellArea", "position": [-6, 0, -9],
                  "components": { "FarmWaterGeneratorPurchaseArea": { "_purchasableObjectId": "Test/Well" } } },
        "Field": { "base": "templates/farm/FieldArea", "position": [4, 0, -8],
                   "components": { "FarmGardenZonePurchaseArea": { "_purchasableObjectId": "Test/Field" } } },
        "Yard": { "base": "templates/animals/HenYardArea", "position": [-5, 0, -1],
                  "components": { "AnimalYardPurchaseArea": { "_purchasableObjectId": "Test/Yard" } } } } },
    "Hotel": { "base": "templates/hotel/Hotel", "position": [0, 0, 8],
      "components": { "HotelGallery": { "_homes": [{ "_purchaseArea": "Home1", "_interactObject": "Home1/Bought/Home" },
                                                   { "_purchaseArea": "Home2", "_interactObject": "Home2/Bought/Home" }] } },
      "children": {
        "Home1": { "base": "templates/hotel/HomeArea", "position": [-4.6, 0, 0.9],
                   "components": { "InteractiveObjectPurchaseArea": { "_purchasableObjectId": "Test/Home1" } } },
        "Home2": { "base": "templates/hotel/HomeArea", "position": [4.6, 0, 0.9],
                   "components": { "InteractiveObjectPurchaseArea": { "_purchasableObjectId": "Test/Home2" } } } } } } })";

  Ref<Template> _template;
  GameAdsConfig _adsConfig;
  Ref<PanelHelper> _panels = New<PanelHelper>();
  Ref<PanelLoader<InterstitialTimerPopup>> _warnings = New<PanelLoaderFromAddressedAssets<InterstitialTimerPopup>>(
      TemplateRef<InterstitialTimerPopup>(), PanelParentType::Game, PanelOptions::None);
  Ref<PanelLoader<GalleryUpgradesPopup>> _upgrades = New<PanelLoaderFromAddressedAssets<GalleryUpgradesPopup>>(
      TemplateRef<GalleryUpgradesPopup>(), PanelParentType::Game, PanelOptions::None);
};

}  // namespace Tidewell
