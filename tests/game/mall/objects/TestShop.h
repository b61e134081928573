/*
 * Fixture for tests of shop objects. It binds the services they resolve, stands in as the parent
 * they ask for configs, pools and saves, and offers helpers that write an object as JSON, bring
 * characters to it and move the clock. Text from ObjectText goes through Build to become a scene
 * object, and Add also initializes it against this parent. Characters then interact either through
 * a direct call or, for the player, by being moved into the object's zone, and the results show up
 * in the saves, the problems and the recorded events.
 */
#pragma once
#include "engine/core/Format.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/PanelLoaderFromAddressedAssets.h"
#include "game/ads/GameAdsBridge.h"
#include "game/ads/GameAdsConfig.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/config/MoneyStackConfig.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/config/CommonShopObjectsConfig.h"
#include "game/mall/objects/BaseShopObject.h"
#include "game/mall/objects/ShopObjectsBindings.h"
#include "game/mall/purchase/PurchaseAreasVfxConfig.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "tests/framework/services/ads/TestAdsService.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {

// TestYard as the parent of shop objects, which tests author in place. Wheat costs 3 and a pumpkin 15; the shop's price
// coefficient is 1.5. "Test/Gift" serves as trash and as a packed box. A product's flight takes less than `Flight`.
class TestShop : public TestYard, public IShopObjectParent {
 protected:
  // An id is the "_name" of the product list and the "_id" of the product, joined by a slash. A
  // test that reads another list under another name has to use other ids.
  static inline const std::string Wheat = "Test/Wheat", Pumpkin = "Test/Pumpkin", Gift = "Test/Gift";
  static constexpr double Flight = 0.5;
  // Far outside the one-unit zones that tests place at the origin and five units from it, so
  // whoever stands here touches no object.
  static constexpr glm::vec3 Aside{15, 0, 15};

  TestShop() {
    Read(Products(), R"({ "_name": "Test",
      "_costCoefficientsByShopOrder": [{ "_shopZoneId": "Second", "_coefficient": 1.5 }], "_products": [
      { "_id": "Wheat", "_cost": 3, "_icon": "WheatSheaf", "_prefabVariants": ["templates/products/Wheat"] },
      { "_id": "Pumpkin", "_cost": 15, "_icon": "Pumpkin", "_prefabVariants": ["templates/products/Pumpkin"] },
      { "_id": "Gift", "_icon": "Star", "_isReturnable": false, "_prefabVariants": ["templates/products/Wheat"] }] })");
    container->BindInstance(Assets::Load<MoneyStackConfig>("data/MoneyStackConfig.json"));
    container->BindInstance(Assets::Load<PurchaseAreasVfxConfig>("data/mall/PurchaseAreasVfxConfig.json"));
    container->BindInstance(_adsConfig);
    container->BindInstance(_panels);
    container->BindInstance(_warnings);
    container->Bind<CurrencyProfile>();
    container->Bind<OldPlayerProgressProfile>();
    container->Bind<CurrencyStorage>();
    container->Bind<CommonConfig>();
    container->Bind<TestAdsService>();
    container->Bind<AdsInterWithTimerService>();
    container->Bind<GameAdsBridge>();
    container->Bind<PurchaseAreasRegister>();
    container->Bind<GlobalPurchaseAreaBoughtObservable>();
    InstallShopObjects(*container);
    _logged = container->Get<AnalyticsService>().Events().Subscribe(
        [this](const AnalyticsEvent* event) { events.push_back(event->ToString()); });
  }
  // Closes the container while the configs and panels bound to it still exist, since a
  // destructor's body runs before the members are destroyed.
  ~TestShop() override { container->Close(); }

  const CommonShopObjectsConfig& ShopObjectsConfig() const override {
    return Assets::Load<CommonShopObjectsConfig>("data/mall/CommonShopObjectsConfig.json");
  }
  MonoPoolsManager& PoolsManager() const override { return container->Get<MonoPoolsManager>(); }
  ShopTypes Type() const override { return ShopTypes::Burger; }
  // Has to match the "_shopZoneId" of the coefficient in the constructor. With another zone the
  // 1.5 would not apply, and the amounts expected at the cash box would be wrong.
  BuyShopZoneId ShopZoneId() const override { return BuyShopZoneId::Second; }
  OldPlayerProgressProfile& ProgressProfile() const override { return container->Get<OldPlayerProgressProfile>(); }
  const Tidewell::ProductsConfig& ProductsConfig() const override { return Products(); }
  // Built objects become children of this root, so tests can count its children to see whether an
  // object has put something beside itself.
  SceneObject& Transform() const override { return *_root; }

  template <class T>
  static void Read(T& record, std::string_view text) {
    // Each mistake fails the test but does not stop it, so one run reports them all.
    for (auto& mistake : ReadJson(text, record, JsonMode::Replace)) ADD_FAILURE() << mistake.ToText();
  }
  SceneObject& Build(const std::string& text, glm::vec3 position = glm::vec3(0)) {
    Problems mistakes;
    // The templates are kept for as long as the fixture lives, beside the objects made from them.
    _templates.push_back(Template::FromText(text, "object", mistakes));
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    return *_templates.back()->Instantiate(*container, _root.Get(), Place{position});
  }
  // The text of a shop object with a trigger, a model, a stack for three and two slots. `fields` and `children` end
  // with a comma.
  static std::string ObjectText(const std::string& type, const std::string& fields, const std::string& children = "") {
    // The fixed fields point at the children below by name. Zone is both the trigger and the place
    // to interact from, and it sits at the object's own position, so moving the player to that
    // position puts him inside. Stack, Counter and the two slots are present even when no field
    // refers to them.
    return R"({ "components": { ")" + type + R"(": { )" + fields + R"( "_modelRootObject": "Look",
      "_playerTrigger": "Zone", "_visitorInteractionPoint": "Zone", "_workerInteractionPoint": "Zone" } },
      "children": { )" +
           children + R"( "Look": {}, "1": { "position": [1, 0, 0] }, "2": { "position": [2, 0, 0] },
        "Counter": { "base": "templates/ui/CountSign" },
        "Zone": { "components": { "Collider": { "_size": [1, 1, 1] }, "CancellablePlayerTrigger": {} } },
        "Stack": { "children": { "Max": {} }, "components": { "ProductsStack": { "_productsRoot": ".",
          "_maxIndicator": "Max", "_defaultMaxProductsCapacity": 3 } } } } })";
  }
  // An initialized shop object whose progress id is `id`.
  template <class T>
  T& Add(const std::string& id, const std::string& fields, glm::vec3 position = glm::vec3(0),
         const std::string& children = "") {
    // The type name writes the component into the text, and the same type fetches it back.
    // Initialize runs before Add returns, so a test must set a saved fill beforehand.
    T& object = *Build(ObjectText(T::TypeName, fields, children), position).template Get<T>();
    object.Initialize(*this, id);
    return object;
  }
  // Fields for ObjectText.
  static inline const std::string OfWheat = R"("_productId": "Test/Wheat",)";
  static inline const std::string WithStack = R"("_productsStack": "Stack",)";
  // Two slots mean a capacity of two, against three for WithStack.
  static inline const std::string WithSlots = R"("_productObjects": ["1", "2"], "_capacityCounter": "Counter",)";
  static inline const std::string OneSecondVisit = R"("_visitorInteractionData": { "_ignoreCarryObjectState": true,
    "_clipData": { "_interactionTimeSeconds": 1, "_interactionClip": "PersonClips:Take" } },)";
  // Lasts one second like OneSecondVisit, but dirtable objects read a list, "_clipsData", where
  // the others read a single "_clipData". The two texts cannot be swapped.
  static inline const std::string UsedForOneSecond = R"("_trashProductId": "Test/Gift", "_visitorInteractionData": {
    "_ignoreCarryObjectState": true,
    "_clipsData": [{ "_interactionTimeSeconds": 1, "_interactionClip": "PersonClips:Take" }] },)";

  // Whatever the visitor carries is also set as what he needs, so a visitor with goods has already
  // finished shopping and can go to the cash box.
  VisitorCharacter& AddVisitor(const std::vector<std::string>& carried = {}) {
    auto& visitor = *container->Get<VisitorCharacter::Factory>().SpawnCharacter(
        TemplateRef<VisitorCharacter>("templates/characters/VisitorGirl"), *_root, *_root, {});
    for (const std::string& productId : carried) visitor.ProductsHolder().AddProduct(productId);
    visitor.SetNeededProducts(carried);
    return visitor;
  }
  WorkerCharacter& AddWorkerWith(const std::string& productId, int count) {
    WorkerCharacter& worker = AddWorker(Aside);
    // The capacity is raised before the products are added, so that up to five fit.
    worker.SetMaxProductsCapacity(5);
    for (int i = 0; i < count; ++i) worker.ProductsHolder().AddProduct(productId);
    return worker;
  }
  // Waits 1 + 2 * 0.5 = 2 seconds: the one-second interaction and a flight on either side of it.
  // An object with a longer interaction would not be finished by then.
  void Serve(BaseShopObject& object, VisitorCharacter& visitor) {
    object.InteractWithVisitor(&visitor, {}).Forget();
    Advance(1 + 2 * Flight);
  }
  void MovePlayer(glm::vec3 position) {
    Player().Owner().SetPosition(position);
    // The position jumps, and the triggers need a few frames to notice who has come or gone.
    Advance(3 * Frame);
  }
  PlayerCharacter& Player() {
    // The player is created on first use and put aside at once, so asking for him does not set off
    // an object at the origin.
    if (!_player) (_player = &AddPlayer())->Owner().SetPosition(Aside);
    return *_player;
  }
  // Creates the entry if there is none, which is how a test prepares the save of an object it has
  // yet to build.
  Property<int>& SavedFill(const std::string& id) { return ProgressProfile().ShopObjectFillStates[id].CurrentFill; }
  CurrencyStorage& Currencies() { return container->Get<CurrencyStorage>(); }
  void Earn(int amount, ConsumableCurrencyTypes type = ConsumableCurrencyTypes::Money) {
    Currencies().AddCurrency(type, amount, {"test", "purse"});
  }

  // The fixture has no sounds, so each one that is played logs an error.
  std::vector<std::string> ProblemsExceptSounds() const {
    auto others = problems;
    // Filters a copy, so the fixture's own list keeps the lines about sounds.
    std::erase_if(others, [](const std::string& line) { return line.find("There is no sound") != line.npos; });
    return others;
  }

  // The analytics events as text, in the order in which they were sent.
  std::vector<std::string> events;

 private:
  Ref<SceneObject> _root = scene->Create("shop");
  std::vector<Ref<Template>> _templates;
  PlayerCharacter* _player = nullptr;
  GameAdsConfig _adsConfig;
  Ref<PanelHelper> _panels = New<PanelHelper>();
  Ref<PanelLoader<InterstitialTimerPopup>> _warnings = New<PanelLoaderFromAddressedAssets<InterstitialTimerPopup>>(
      TemplateRef<InterstitialTimerPopup>(), PanelParentType::Game, PanelOptions::None);
  // Declared after the events it writes to, so it is destroyed before them and cannot append to a
  // list that is gone.
  Subscription _logged;
};

}  // namespace Tidewell
