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
class PurchasableObjectConfigModel;
class PurchaseAreaIndicator;
struct PurchaseAreaProfileData;
class PurchaseAreaServicesLocator;

// A patch of ground that sells something of the farm. The player pays by standing on it: money first, then goods out of
// his hands. What is left to pay stays for the next visit. Whoever owns the area starts what it sells when IsPurchased
// becomes true.
class BasePurchaseArea : public Component, public IDisposable, public IOpenPurchaseArea {
 public:
  FIELDS(BasePurchaseArea);

  // Once, when the farm is there. What is bought already is so at once, and without any noise.
  void Initialize(const PurchaseAreaServicesLocator& servicesLocator, float priceCoef, GalleryType galleryType);
  void Dispose() override {}

  const Property<bool>& IsPurchased() const { return _isPurchased; }
  // What it sells, as saved games know it.
  const std::string& PurchasableObjectId() const override { return _purchasableObjectId; }
  // Where its price stands.
  SceneObject& AreaIndicator() const override;

 protected:
  virtual GameSounds MoneySpentSounds() const { return GameSounds::BuyElement; }
  // Something else has to be bought, or to happen, before.
  virtual void SetBlockedState();
  virtual void SetActivePurchasingState();
  virtual void SetCompletedPurchaseState();

 private:
  // What it sells has become available while the player is here.
  void Open();
  void ShowState(bool isForSale, bool isPurchased);
  Task<> StartWithdrawMoneyAsync(Ref<PlayerCharacter> player, CancellationToken token);
  // True if nothing is left to pay.
  Task<bool> WithdrawProcessAsync(Ref<PlayerCharacter> player, CancellationToken token);
  Task<> WithdrawCurrencyAsync(ConsumableCurrencyTypes currency, CancellationToken token);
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
  Link<PurchaseAreaIndicator> _areaIndicator;
  Link<SceneObject> _productsFlyPoint;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<SceneObject> _activePurchasingStateObject;
  Link<SceneObject> _completedPurchaseStateObject;
  Link<Particles> _completedPurchaseParticlesObject;
  Link<Particles> _moneyParticles;

  const PurchaseAreaServicesLocator* _servicesLocator = nullptr;
  const PurchasableObjectConfigModel* _config = nullptr;
  std::optional<PurchaseAreaRuntimeCostData> _costData;
  PurchaseAreaProfileData* _profileData = nullptr;  // in the saved progress; null once all is paid
  glm::vec3 _initialPos{0};
  GalleryType _galleryType = GalleryType::None;
  Property<bool> _isPurchased;
  Subscription _playerEntered;
};

}  // namespace Tidewell
