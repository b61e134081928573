#pragma once
#include "engine/data/ConfigRef.h"
#include "framework/ui/PanelLoader.h"
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/interactive/converters/IProductsConverterAnimationController.h"
#include "game/mall/converters/BaseConverterObject.h"
#include "game/mall/converters/ConverterUpgradeController.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/objects/PackingBox.h"

namespace Tidewell {

class BaseProductSource;
class BoxTypeAccessibilityService;
class CancellablePlayerTrigger;
class CashierAnimationController;
class ContainersLoadZone;
struct ConverterPreviewConfigData;
class ConverterProductSource;
class OldPurchaseArea;
class PackingTableConverterUpgradeIndicatorView;
class PackingTableConverterUpgradePopup;
class PlayerCharacter;
struct PlayerVisit;
class RequireProductIndicatorView;
class ShopManagerCharacter;
struct StockConfig;

// Packs the products in its containers into boxes while the player stands at it or, once its automation area is bought,
// by itself. A box that was begun is finished without the player. It makes nothing while the game is closed.
class PackingTableConverter : public BaseConverterObject, public IProductsConverterAnimationController {
 public:
  // A source of an input product that belongs to the table.
  struct InnerGeneratorMapping {
    DECLARE_FIELDS(InnerGeneratorMapping);
    std::string orderId;
    Link<BaseProductSource> generator;
  };

  DECLARE_FIELDS(PackingTableConverter);
  void Construct(Container& container, PackingBox::Factory& packingBoxFactory, AnalyticsService& analyticsService,
                 PackingTableProductConverterUpgradeController::Factory& packingTableConverterUpgradeControllerFactory,
                 Tidewell::PackingTableManager::Factory& packingTableManagerFactory,
                 PanelLoader<PackingTableConverterUpgradePopup>& upgradePopupLoader,
                 BoxTypeAccessibilityService& boxAccessibilityService,
                 OldMallConfigsProviderService& mallConfigsProvider, CommonProfile& commonProfile);

  // Null before Initialize, which throws std::runtime_error if the table has no manager card.
  Tidewell::PackingTableManager* PackingTableManager() const { return _packingTableManager.Get(); }
  // True once the table has a packer.
  bool IsAutomated() const;
  using BaseConverterObject::Recipe;
  const std::string& OutcomeProductId() const { return Recipe().OutcomeProduct().ProductId; }
  // The sources start with that of the boxes.
  std::vector<BaseShopObject*> GetConverterShopObjects(ShopElementType elementType) const override;
  void PlayProductionAnimation(TimeSpan targetTime, CancellationToken token) override;
  void PlayCooldownEffect() override;

 private:
  TimeSpan DefaultProductionTime() const override { return _upgradeController->State().CurrentTimerSeconds; }
  IProductsConverterOutcomeZone& OutcomeZone() override;
  IProductsConverterLoadZone& LoadZone() override;
  IProductsConverterAnimationController& AnimationController() override { return *this; }
  bool ShouldCalculateOfflineConversion() const override { return false; }
  IRequireProductIndicatorView* RequireProductIndicatorView() override;
  bool CheckStartConversionExtraCondition() const override { return _playerCharacter || IsAutomated(); }
  void InitializeInternal(const std::string& orderId, const std::string& progressId,
                          IShopObjectParent& shopObjectParent) override;
  void DisposeInternal() override;
  Task<> OnUpgradeZoneEntered() override;
  void OnConversionProcessStateChanged(bool isInProcess) override;
  void ShowUpgradeZone(bool value) override;

  void InitializeManager(const std::string& orderId);
  void OnPlayerEntered(const PlayerVisit& visit);
  bool HasRoomForBox() const;
  void OnPlayerExited();
  void AnimatePlayer(bool isPacking);
  void OnAutomated();
  void OnConverterUpgraded();
  void TryLogPlayerActionEvent();
  // Only shows the packing; the strategy decides when the box is added. On cancellation the box stays where it is.
  Task<> PlayProductionAnimationAsync(float seconds, CancellationToken token);
  Task<> FlyToOutcome(Ref<PackingBox> box, CancellationToken token);

  Link<ConverterProductSource> _outcomeZone;
  Link<ContainersLoadZone> _loadZone;
  Link<Tidewell::RequireProductIndicatorView> _requireProductIndicatorView;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<OldPurchaseArea> _automatePurchaseArea;
  Link<CashierAnimationController> _cashierAnimationController;
  bool _enableInteractionAnimationForPlayer = false;
  CharacterNonFixedTimeInteractionData _playerInteractionData;
  TemplateRef<PackingBox> _packingBoxTemplate;
  Link<SceneObject> _packingBoxPos;
  ConfigRef<ProductsStackAnimationConfig> _animationConfig;
  std::vector<InnerGeneratorMapping> _innerGenerators;
  ConfigRef<PackingTableConverterUpgradesConfig> _upgradesConfig;
  Link<PackingTableConverterUpgradeIndicatorView> _upgradeIndicatorView;
  TemplateRef<ShopManagerCharacter> _tableManagerCharacterTemplate;
  Link<SceneObject> _tableManagerSpawnRoot;

  Container* _container = nullptr;
  const PackingBox::Factory* _packingBoxFactory = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  BoxTypeAccessibilityService* _boxAccessibilityService = nullptr;
  PanelLoader<PackingTableConverterUpgradePopup>* _upgradePopupLoader = nullptr;
  Tidewell::PackingTableManager::Factory* _packingTableManagerFactory = nullptr;
  PackingTableProductConverterUpgradeController::Factory* _upgradeControllerFactory = nullptr;
  const StockConfig* _stockConfig = nullptr;
  const CommonProfile* _commonProfile = nullptr;

  const ProductsConfig* _productsConfig = nullptr;
  const ConverterPreviewConfigData* _previewModel = nullptr;
  Ref<Tidewell::PackingTableManager> _packingTableManager;
  Ref<PackingTableProductConverterUpgradeController> _upgradeController;
  Weak<PlayerCharacter> _playerCharacter;  // while it stands at the table
  int _itemsProducedByPlayer = 0;          // since the last analytics event
  Subscriptions _triggerSubscriptions;
};

}  // namespace Tidewell
