#pragma once
#include "engine/core/OrderedMap.h"
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/foundation/config/PurchaseAreaConfig.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/interactive/purchase/IOpenPurchaseArea.h"

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class CancellablePlayerTrigger;
class CurrencyStorage;
class GameAdsBridge;
class GlobalPurchaseAreaBoughtObservable;
class OldPlayerProgressProfile;
class OldPurchaseAreaIndicator;
class PurchaseAreaExtrasFillManager;
class PurchaseAreasRegister;
class PurchaseAreasVfxController;
class VibrationBridge;

// Base class of the mall's purchase areas. While the player stands in the trigger, the price drains from the balance
// that he had on entry. The remaining price is saved under ProgressId(), so it can be paid in several visits, and stays
// 0 after the purchase.
//
// A subclass opens the area with InnerInitialize, SetInitialPrice, SubscribeToTriggerEvents and
// InternalActivatePurchasing, in any order, once its ProgressId() is known. An open area is in PurchaseAreasRegister.
class OldBasePurchaseArea : public Component, public IDisposable, public IOpenPurchaseArea {
 public:
  DECLARE_FIELDS(OldBasePurchaseArea);
  void Construct(CurrencyStorage& currencyStorage, AudioService& audioService, VibrationBridge& vibrationBridge,
                 GameAdsBridge& adsBridge, OldPlayerProgressProfile& progressProfile,
                 PurchaseAreasRegister& purchaseAreasRegister,
                 GlobalPurchaseAreaBoughtObservable& globalBoughtObservable, PurchaseAreasVfxController& vfxController,
                 PurchaseAreaExtrasFillManager* extrasFillManager);
  void Dispose() override {}

  virtual std::string ProgressId() const = 0;
  // Sets the full price. A saved remaining price stays; without one, the full price is saved as remaining.
  void SetInitialPrice(int price);
  // The full price.
  int InitializePrice() const { return _initialAreaPrice; }
  // The remaining price; -1 before SetInitialPrice.
  int CurrentPrice() const { return _currentAreaPrice; }
  ConsumableCurrencyTypes CurrencyType() const { return _currencyType; }

  // ProgressId() at the time the area was opened.
  const std::string& PurchasableObjectId() const override { return _registeredId; }
  SceneObject& AreaIndicator() const override;

 protected:
  virtual GameSounds MoneySpentSounds() const { return GameSounds::BuyElement; }
  // The saved remaining prices that ProgressId() is a key of.
  virtual OrderedMap<std::string, int>& ProgressCollection() const = 0;
  virtual void OnAreaBoughtInternal() = 0;
  virtual MoneyOperationMetaInfoModel GetMoneyOperationInfo() const = 0;
  // The object whose PlaceCaption the indicator shows.
  virtual const SceneObject& SoldObject() const { return Owner(); }

  // Records InitialPos().
  void InnerInitialize();
  void InternalActivatePurchasing();
  // Takes an area that was not bought off the register.
  void InternalDeactivatePurchasing();
  // Repeated calls do not subscribe twice.
  void SubscribeToTriggerEvents();
  void UnSubscribeFromTriggerEvents() { _playerEntered.Dispose(); }
  // Sets and shows the remaining price without saving it.
  void UpdateCurrentPrice(int price);
  // Completes the purchase. The global bought signal is not sent if `wasPriceZero`.
  void OnAreaBought(bool wasPriceZero);

  OldPlayerProgressProfile& Profile() const { return *_progressProfile; }
  PurchaseAreasVfxController& VfxController() const { return *_vfxController; }
  glm::vec3 InitialPos() const { return _initialPos; }

 private:
  Task<> StartWithdrawMoneyAsync(CancellationToken token);
  // Returns true if the price is fully paid. Returns normally if cancelled.
  Task<bool> WithdrawProcessAsync(CancellationToken token);
  void SaveAndShowPrice();
  // Offers to pay the rest with crystals or advertisements, until the player leaves.
  void OfferExtrasFill();

  ConfigRef<PurchaseAreaConfig> _areaConfig;
  Link<OldPurchaseAreaIndicator> _areaIndicator;
  Link<CancellablePlayerTrigger> _playerTrigger;
  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::Money;

  CurrencyStorage* _currencyStorage = nullptr;
  AudioService* _audioService = nullptr;
  VibrationBridge* _vibrationBridge = nullptr;
  GameAdsBridge* _adsBridge = nullptr;
  OldPlayerProgressProfile* _progressProfile = nullptr;
  PurchaseAreasRegister* _purchaseAreasRegister = nullptr;
  GlobalPurchaseAreaBoughtObservable* _globalBoughtObservable = nullptr;
  PurchaseAreasVfxController* _vfxController = nullptr;
  PurchaseAreaExtrasFillManager* _extrasFillManager = nullptr;  // optional

  int _initialAreaPrice = 0;
  int _currentAreaPrice = -1;
  bool _isActivatedPurchasing = false;
  std::string _registeredId;
  glm::vec3 _initialPos{0};
  Subscription _playerEntered;
  Subscription _playerExited;
};

}  // namespace Tidewell
