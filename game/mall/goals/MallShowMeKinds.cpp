#include "game/mall/goals/MallShowMeKinds.h"

#include "engine/core/ScopeExit.h"
#include "engine/ui/widgets/Joystick.h"
#include "framework/ui/PanelLoader.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/stats/IPlayerUpgradesInfoProvider.h"
#include "game/foundation/session/PlayerInputLock.h"
#include "game/goals/showme/GoalsShowMeConfig.h"
#include "game/goals/showme/HighlightObjectShowMeFacade.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/hud/OldGameScreen.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/stock/Stock.h"

namespace Tidewell {
namespace {

using Targets = std::vector<SceneObject*>;

// Flies the camera to the one of FindTargets() that is nearest to the player.
template <class TConditionData>
class MallPlaceShowMeStrategy : public BaseGoalShowMeStrategy<TConditionData> {
 public:
  void Construct(GoalsShowMeConfig& config, Mall::LevelDecorator& levelDecorator, OldPlayerProgressProfile& progress,
                 ILazyPlayerInstanceProvider& playerProvider, HighlightObjectShowMeFacade& facade) {
    _showMeConfig = &config;
    _levelDecorator = &levelDecorator;
    _progress = &progress;
    _playerProvider = &playerProvider;
    _facade = &facade;
  }
  bool CanShowShowMe() override { return !FindTargets().empty(); }

 protected:
  virtual Targets FindTargets() const = 0;

  Task<> ShowNearest(TemplateRef<SceneObject> vfxTemplate, float cameraDistance, CancellationToken token) {
    const glm::vec3 player = _playerProvider->PlayerInstance()->CurrentPosition();
    if (SceneObject* target = HighlightObjectShowMeFacade::FindNearest(FindTargets(), player))
      co_await _facade->ShowCameraWithVfx(target, vfxTemplate, cameraDistance,
                                          _showMeConfig->DurationHoldFollowCameras(), token);
  }
  const Shop* FindShop(ShopTypes type) const {
    for (const Shop* shop : _levelDecorator->Shops())
      if (shop->Type() == type) return shop;
    return nullptr;
  }
  static Targets IfOpen(const OpenPopupZone& zone) {
    return zone.IsActiveAndEnabled() ? Targets{&zone.Owner()} : Targets{};
  }

  const GoalsShowMeConfig* _showMeConfig = nullptr;
  const Mall::LevelDecorator* _levelDecorator = nullptr;
  const OldPlayerProgressProfile* _progress = nullptr;

 private:
  const ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  HighlightObjectShowMeFacade* _facade = nullptr;
};

class UpgradeStaffShowMeStrategy : public MallPlaceShowMeStrategy<IStaffConditionData> {
 public:
  using Config = StaffShowMeConfig;
  std::string GetMessage() override { return GetConfig().MessageWhenShowMeUnavailable; }
  Task<> ShowAsync(CancellationToken token) override {
    return ShowNearest(GetConfig().StaffAreaHighlightVfxTemplate, GetConfig().CameraDistance, token);
  }

 private:
  const Config& GetConfig() const { return _showMeConfig->UpgradeStaffConfig; }
  Targets FindTargets() const override {
    const Shop* shop = FindShop(Data()->ShopType());
    return shop ? IfOpen(shop->OpenStaffArea()) : Targets{};
  }
};

class AnyManagersLevelStaffShowMeStrategy : public MallPlaceShowMeStrategy<AnyManagersLevelConditionData> {
 public:
  using Config = StaffShowMeConfig;
  std::string GetMessage() override { return GetConfig().MessageWhenShowMeUnavailable; }
  Task<> ShowAsync(CancellationToken token) override {
    return ShowNearest(GetConfig().StaffAreaHighlightVfxTemplate, GetConfig().CameraDistance, token);
  }

 private:
  const Config& GetConfig() const { return _showMeConfig->AnyManagersLevelStaffShowMeConfig; }
  Targets FindTargets() const override {
    Targets areas;
    for (const Shop* shop : _levelDecorator->Shops())
      std::ranges::copy(IfOpen(shop->OpenStaffArea()), std::back_inserter(areas));
    return areas;
  }
};

class ShopLevelRangeShowMeStrategy : public MallPlaceShowMeStrategy<ShopLevelRangeConditionData> {
 public:
  using Config = ShopLevelRangeShowMeConfig;
  std::string GetMessage() override {
    if (!FindShop(Data()->ShopType())) return GetConfig().MessageWhenShopDontBuild;
    if (!IsShopComplete()) return GetConfig().MessageWhenShopDontFullCompleted;
    CoreLogger::LogError("ShopLevelRangeShowMeStrategy", "Not allow case for message");
    return {};
  }
  Task<> ShowAsync(CancellationToken token) override {
    return ShowNearest(GetConfig().StaffAreaHighlightVfxTemplate, GetConfig().CameraDistance, token);
  }

 private:
  const Config& GetConfig() const { return _showMeConfig->ShopLevelRangeShowMeConfig; }
  bool IsShopComplete() const { return _progress->FullyUpgradedShops.Contains(Data()->ShopType()); }
  Targets FindTargets() const override {
    const Shop* shop = FindShop(Data()->ShopType());
    return shop && IsShopComplete() ? IfOpen(shop->OpenShopLevelUpgradeArea()) : Targets{};
  }
};

// Shows the nearest pile of the currency: a cash box's for Money, an open gate's for Meta.
class CurrencyAccumulatedShowMeStrategy : public MallPlaceShowMeStrategy<CurrencyAccumulatedConditionData> {
 public:
  using Config = CurrencyAccumulatedShowMeConfig;
  void Initialize(const IConditionData& data) override {
    MallPlaceShowMeStrategy::Initialize(data);
    if (Data() && !Is(ConsumableCurrencyTypes::Money) && !Is(ConsumableCurrencyTypes::Meta)) LogUnsupportedCurrency();
  }
  std::string GetMessage() override {
    if (Is(ConsumableCurrencyTypes::Money)) return GetConfig().SoftCurrencyMessageWhenShowMeUnavailable;
    if (Is(ConsumableCurrencyTypes::Meta)) return GetConfig().MetaCurrencyMessageWhenShowMeUnavailable;
    LogUnsupportedCurrency();
    return {};
  }
  Task<> ShowAsync(CancellationToken token) override {
    return ShowNearest(GetConfig().CashboxAreaHighlightVfxTemplate, GetConfig().CameraDistance, token);
  }

 private:
  const Config& GetConfig() const { return _showMeConfig->CurrencyAccumulatedShowMeConfig; }
  bool Is(ConsumableCurrencyTypes currency) const { return Data()->TypeCurrency() == currency; }
  void LogUnsupportedCurrency() const {
    CoreLogger::LogError("CurrencyAccumulatedShowMeStrategy",
                         Format("Not supported currency type '{0}'", Data()->TypeCurrency()));
  }
  Targets FindTargets() const override {
    if (Is(ConsumableCurrencyTypes::Money)) return FindCashBoxes();
    if (Is(ConsumableCurrencyTypes::Meta)) return FindGates();
    return {};
  }
  Targets FindCashBoxes() const {
    Targets piles;
    for (const Shop* shop : _levelDecorator->Shops())
      for (const BaseShopObject* object : shop->GetPurchasedShopObjects(ShopElementType::Cashbox))
        if (const auto* cashBox = dynamic_cast<const OldCashBox*>(object))
          piles.push_back(&cashBox->MoneyStackTransform());
    return piles;
  }
  Targets FindGates() const {
    Targets piles;
    if (const Stock* stock = _levelDecorator->FindStock()) {
      for (const auto& gate : stock->GateOrderControllers()) {
        if (!gate->IsOpenGate()) continue;
        SceneObject* pile = gate->FindRewardPlace();
        piles.push_back(pile ? pile : &gate->Owner());
      }
    }
    return piles;
  }
};

// Shows the first open purchase area of the shop.
class FullyBuildingShopShowMeStrategy : public MallPlaceShowMeStrategy<FullyBuildingShopObjectsConditionData> {
 public:
  using Super = MallPlaceShowMeStrategy;
  using Config = FullyBuildingShopShowMeConfig;
  void Construct(PurchaseAreasRegister& areas) { _purchaseAreasRegister = &areas; }

  bool CanShowShowMe() override { return IsBuilt(); }
  std::string GetMessage() override { return GetConfig().MessageWhenShowMeUnavailable; }
  Task<> ShowAsync(CancellationToken token) override {
    constexpr const char* Tag = "FullyBuildingShopShowMeStrategy";
    const ShopTypes type = Data()->ShopType();
    if (!IsBuilt())
      CoreLogger::LogError(Tag, Format("Target Shop '{0}' does not exist in progress", type));
    else if (FindTargets().empty())
      CoreLogger::LogError(Tag, Format("Target Shop '{0}' does not have target purchase area of'{1}'", type, type));
    else
      return ShowNearest(GetConfig().VfxTemplate, GetConfig().CameraDistance, token);
    return {};
  }

 private:
  const Config& GetConfig() const { return _showMeConfig->FullyBuildingShopShowMeConfig; }
  bool IsBuilt() const {
    const auto& built = _progress->CurrentBuiltShops;
    return std::ranges::find(built, Data()->ShopType(), &ShopProgressModel::ShopType) != built.end();
  }
  Targets FindTargets() const override {
    for (const auto& [id, area] : _purchaseAreasRegister->ActivatePurchasingPurchaseAreas())
      if (area && id.find(EnumName(Data()->ShopType())) != id.npos) return {&area->AreaIndicator()};
    return {};
  }

  const PurchaseAreasRegister* _purchaseAreasRegister = nullptr;
};

// Highlights the player's button on the heads-up screen, with input blocked.
class UpgradePlayerCharacterShowMeStrategy : public BaseGoalShowMeStrategy<UpgradePlayerCharacterConditionData> {
 public:
  using Config = UpgradePlayerCharacterShowMeConfig;
  void Construct(Container& container, GoalsShowMeConfig& config, PanelLoader<OldGameScreen>& screenLoader,
                 IPlayerUpgradesInfoProvider& upgradesInfo, Joystick* joystick) {
    _container = &container;
    _config = &config.UpgradePlayerCharacterConfig;
    _screenLoader = &screenLoader;
    _upgradesInfo = &upgradesInfo;
    _joystick = joystick;
  }
  bool CanShowShowMe() override { return _upgradesInfo->RxCanShowUpgrades(); }
  std::string GetMessage() override { return _config->MessageWhenShowMeUnavailable; }
  Task<> ShowAsync(CancellationToken token) override {
    const OldGameScreen* screen = _screenLoader->GetPanel();
    if (!screen) co_return;
    SceneObject& place = screen->HighlightUpgradePlayerCharacterVfxRoot();
    const Weak<SceneObject> vfx = _config->VfxTemplate.Instantiate(*_container, &place);
    const PlayerInputLock lock(_joystick);
    const ScopeExit removeVfx([&vfx] {
      if (vfx) vfx->Destroy();
    });
    co_await Seconds(_config->DurationShowHighlight, token);
  }

 private:
  Container* _container = nullptr;
  const Config* _config = nullptr;
  PanelLoader<OldGameScreen>* _screenLoader = nullptr;
  const IPlayerUpgradesInfoProvider* _upgradesInfo = nullptr;
  Joystick* _joystick = nullptr;
};

}  // namespace

void MallShowMeKinds::AddTo(GoalsShowMeFactory& factory) const {
  factory.Map<UpgradeStaffConditionData, UpgradeStaffShowMeStrategy>();
  factory.Map<ShopLevelRangeConditionData, ShopLevelRangeShowMeStrategy>();
  factory.Map<SumUpgradeStaffConditionData, UpgradeStaffShowMeStrategy>();
  factory.Map<AnyManagersLevelConditionData, AnyManagersLevelStaffShowMeStrategy>();
  factory.Map<CurrencyAccumulatedConditionData, CurrencyAccumulatedShowMeStrategy>();
  factory.Map<FullyBuildingShopObjectsConditionData, FullyBuildingShopShowMeStrategy>();
  factory.Map<UpgradePlayerCharacterConditionData, UpgradePlayerCharacterShowMeStrategy>();
}

}  // namespace Tidewell
