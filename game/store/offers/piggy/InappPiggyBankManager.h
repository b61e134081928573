#pragma once
#include "framework/core/app/IBeginable.h"
#include "framework/services/purchases/Products.h"
#include "game/Game.h"

namespace Zolt::Core {
class InAppConfig;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

class GameConditionsController;
class GlobalPurchaseAreaBoughtObservable;
struct InappPiggyBankConfig;
class InappPiggyBankHudButton;
class InappPiggyBankPopup;
struct InappPiggyBankProfileData;
class InappPiggyBankPurchaseHandler;
class InappShopProfile;
class InGameTimer;
class NoIntersectingScreensTracker;
class OfferAnalytics;
class OldGameScreen;
class ProductBuyer;
class UniqueActivitiesManager;

// Runs the piggy bank while its module is loaded. The bank opens once per save, fills with each purchase area bought
// and each event resolved, and can be bought when it is full. It closes for good when it is bought or its lifetime
// ends. It stays closed if its product is missing or pays out no crystals.
class InappPiggyBankManager : public Object, public IInitializable, public IBeginable, public IDisposable {
 public:
  void Construct(InappPiggyBankConfig& config, InappPiggyBankPurchaseHandler& purchaseHandler, InAppConfig& inAppConfig,
                 InappShopProfile& profile, ProductBuyer& buyer, GameConditionsController& conditionsController,
                 UniqueActivitiesManager& activitiesManager, InGameTimer& inGameTimer,
                 PanelLoader<OldGameScreen>& gameScreenLoader, PanelLoader<InappPiggyBankPopup>& popupLoader,
                 GlobalPurchaseAreaBoughtObservable& purchaseAreaBoughtObservable, OfferAnalytics& analytics,
                 NoIntersectingScreensTracker& noIntersectingScreensTracker);
  void Initialize() override;
  void Begin() override;
  void Dispose() override;

 private:
  bool IsOpen() const;
  bool CacheProductData();
  void ActivateNewPiggyBank();
  void StartPiggyBankLogic();
  void StopPiggyBankLogic();
  void TryFillPiggyBank(int delta);
  void LogNewPiggyBankActivation();

  InappPiggyBankHudButton* HudButton() const;
  void UpdateHudButton();
  void ShowPopupWhenScreenIsFree();
  Task<> ShowPiggyBankPopup();
  Task<> BuyPiggyBank();

  const InappPiggyBankConfig* _config = nullptr;
  InAppConfig* _inAppConfig = nullptr;
  InappPiggyBankProfileData* _profileData = nullptr;
  ProductBuyer* _buyer = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  UniqueActivitiesManager* _activitiesManager = nullptr;
  InGameTimer* _inGameTimer = nullptr;
  PanelLoader<OldGameScreen>* _gameScreenLoader = nullptr;
  PanelLoader<InappPiggyBankPopup>* _popupLoader = nullptr;
  GlobalPurchaseAreaBoughtObservable* _purchaseAreaBoughtObservable = nullptr;
  OfferAnalytics* _analytics = nullptr;
  InappPiggyBankPurchaseHandler* _purchaseHandler = nullptr;
  NoIntersectingScreensTracker* _noIntersectingScreensTracker = nullptr;

  std::optional<ProductConfigModel> _product;  // a copy, because the catalogue can be edited or reloaded in play
  int _productCrystalsReward = 0;              // the capacity
  Subscriptions _lifecycleDisposables;
  std::optional<Subscriptions> _logicDisposables;  // set while the countdown runs
};

}  // namespace Tidewell
