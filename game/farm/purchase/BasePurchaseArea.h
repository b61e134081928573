#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/farm/galleries/GalleryType.h"
#include "game/farm/purchase/PurchaseAreaRuntimeCostData.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/foundation/config/PurchaseAreaConfig.h"
#include "game/interactive/purchase/IOpenPurchaseArea.h"

namespace Engine {
class Particles;
}

namespace Tidewell {

class BaseProductsHolder;
class CancellablePlayerTrigger;
class PlayerCharacter;
struct PurchasableObjectConfigModel;
class PurchaseAreaIndicator;
struct PurchaseAreaProfileData;
class PurchaseAreaServicesLocator;

// Base class of the ground areas that sell a farm object. The player pays by standing in the trigger: currencies first,
// then carried products. Each stop takes at most what he had on entry. The remaining price is saved. The area's owner
// observes IsPurchased() and initializes the object.
class BasePurchaseArea : public Component, public IDisposable, public IOpenPurchaseArea {
 public:
  DECLARE_FIELDS(BasePurchaseArea);

  // Call once. If already bought, sets IsPurchased at once, without effects or analytics.
  void Initialize(const PurchaseAreaServicesLocator& servicesLocator, float priceCoef, GalleryType galleryType);
  void Dispose() override {}

  const Property<bool>& IsPurchased() const { return _isPurchased; }
  // Whether it is for sale, and the balance covers all the money that is still owed.
  bool CanBePaid() const;
  // Id of the object in PurchasableObjectsConfig and in saves.
  const std::string& PurchasableObjectId() const override { return _purchasableObjectId; }
  // The object that shows the price.
  SceneObject& AreaIndicator() const override;

 protected:
  virtual GameSounds MoneySpentSounds() const { return GameSounds::BuyElement; }
  // Hides the area until its blocking purchases and condition are complete.
  virtual void SetBlockedState();
  virtual void SetActivePurchasingState();
  virtual void SetCompletedPurchaseState();

 private:
  // Called when the blockers complete during play; animates the area in.
  void Open();
  void ShowState(bool isForSale, bool isPurchased);
  Task<> StartWithdrawMoneyAsync(Ref<PlayerCharacter> player, CancellationToken token);
  // Returns true if the price is fully paid. Returns normally if cancelled.
  Task<bool> WithdrawProcessAsync(Ref<PlayerCharacter> player, CancellationToken token);
  Task<> WithdrawCurrencyAsync(Ref<PlayerCharacter> player, ConsumableCurrencyTypes currency, CancellationToken token);
  Task<> WithdrawProductAsync(Ref<BaseProductsHolder> productsHolder, std::string productId, CancellationToken token);
  void ShowMoneyFlying(const PlayerCharacter& player);
  bool CanWithdrawAnyResource(const BaseProductsHolder& productsHolder) const;
  void OnAreaBought();
  void OnAreaBoughtSilent();
  void AddToBoughtObjects();
  MoneyOperationMetaInfoModel GetMoneyOperationInfo() const;
  void SendAreaBoughtAnalytics() const;

  static constexpr float PocketHeight = 0.9f;

  std::string _purchasableObjectId;
  ConfigRef<PurchaseAreaConfig> _areaConfig;
  // The default paths are those of templates/farm/PurchaseArea.
  Link<PurchaseAreaIndicator> _areaIndicator{"ForSale/Board"};
  Link<SceneObject> _productsFlyPoint{"ForSale/Board"};
  Link<CancellablePlayerTrigger> _playerTrigger{"ForSale/Zone"};
  Link<SceneObject> _blockedStateObject;
  Link<SceneObject> _activePurchasingStateObject{"ForSale"};
  Link<SceneObject> _completedPurchaseStateObject{"Bought"};
  Link<Particles> _completedPurchaseParticlesObject{"Coins"};
  Link<Particles> _moneyParticles{"ForSale/Board/Money"};

  const PurchaseAreaServicesLocator* _servicesLocator = nullptr;
  const PurchasableObjectConfigModel* _config = nullptr;
  std::optional<PurchaseAreaRuntimeCostData> _costData;
  PurchaseAreaProfileData* _profileData = nullptr;  // owned by PlayerProgressProfile; null once bought
  glm::vec3 _initialPos{0};
  GalleryType _galleryType = GalleryType::None;
  Property<bool> _isPurchased;
  Subscription _playerEntered;
};

}  // namespace Tidewell
