#pragma once
#include "framework/core/app/Service.h"
#include "framework/debug/menu/IDebugEntry.h"
#include "framework/services/purchases/PurchaseResults.h"

namespace Zolt::Core {

class AnalyticsService;
class CommonProfile;
class FullscreenSpinner;
struct GoogleReceipt;
class InAppConfig;
class NetworkService;
template <class TPanel>
class PanelLoader;
class Popup;
class ProductsFetcher;
class ProfileService;
class PurchaseHandler;

// The only way into the platform's store: registers the catalogue, fetches prices, buys and restores. It grants nothing
// itself; confirmed purchases go to PurchaseHandler, whatever the caller of PurchaseAsync saw. A transaction is
// completed only after the profile is saved with its id, so a purchase is neither lost nor granted twice.
// The service is Ready before the store has answered. Time-outs are in scaled seconds. Failures and cancellation are
// results, not exceptions.
class PurchaseService : public Service, public IStoreListener, public IDebugEntry {
 public:
  class ResetPurchasesLocker;
  using PurchaseCallback = std::function<void(const PurchaseOutcome&)>;
  static constexpr float DefaultTimeout = 10;

  PurchaseService();
  ~PurchaseService() override;
  std::vector<RequireService> Requirements() const override;
  // The three popups are looked up in `container` and are optional.
  void Construct(Container& container, IStoreSdk& sdk, InAppConfig& inappConfig, CommonProfile& commonProfile,
                 ProfileService& profileService, NetworkService& networkService, PurchaseHandler& purchaseHandler,
                 FullscreenSpinner& spinner, AnalyticsService& analytics);

  bool IsReady() const { return static_cast<bool>(_fetcher); }
  bool HasProducts(const std::string& productId) const { return FindProduct(productId) != nullptr; }
  bool HasProducts(const ProductDef& product) const { return HasProducts(product.Id); }
  // Sent for every purchase that reached the handlers.
  const Subject<PurchaseOutcome>& OnPurchaseFinished() const { return _onPurchaseFinished; }

  // Also retries a failed store connection.
  Task<PurchaseLoadResult> FetchProductsAsync(ProductDef product, float timeout = DefaultTimeout,
                                              CancellationToken token = {});
  Task<PurchaseLoadResult> FetchProductsAsync(std::vector<ProductDef> products, float timeout = DefaultTimeout,
                                              CancellationToken token = {});
  // False, with -1 or an empty text, while the store does not know the product.
  bool TryGetProductPrice(const ProductDef& product, Decimal& price) const;
  bool TryGetProductPriceString(const ProductDef& product, std::string& price) const;
  // Wait for the store without a time limit. Give -1 or an empty text if it does not sell the product.
  Task<Decimal> TryGetProductPriceAsync(ProductDef product);
  Task<std::string> TryGetProductPriceStringAsync(ProductDef product);

  // Gives the first outcome. Cancelling `token` after the purchase has started only suppresses the `Timeout` outcome.
  Task<PurchaseOutcome> PurchaseAsync(ProductDef product, std::string placement = {}, float timeout = DefaultTimeout,
                                      CancellationToken token = {});
  // `callback` is called twice if the store answers after the time-out.
  void Purchase(ProductDef product, std::string placement = {}, PurchaseCallback callback = {},
                float timeout = DefaultTimeout, CancellationToken token = {});
  Task<RestorePurchasesResult> RestorePurchase();

  // Logs an error and returns nothing for a receipt that is malformed or from an unsupported store.
  std::optional<GoogleReceipt> ParseTransactionReceipt(const std::string& receipt) const;

  void OnInitialized() override;
  void OnInitializeFailed(InitializationFailureReason reason, const std::string& message) override;
  PurchaseProcessingResult ProcessPurchase(const StoreProduct& product) override;
  void OnPurchaseFailed(const std::string& productId, PurchaseFailureReason reason,
                        const std::string& message) override;

  std::string Name() const override { return "InApps Purchases"; }
  bool Foldable() const override { return false; }
  float SortingWeight() const override { return 0.5f; }
  DebugEntryResult Draw(Prefs& prefs) override;

 protected:
  Task<> InitializeAsync() override;

 private:
  // A purchase that has been sent to the store.
  struct InitiatedPurchase {
    PurchaseCallback Callback;
    bool IsAnswered = false;
  };

  // ---- PurchaseService.cpp: connection, fetching and prices
  static bool IsResetInProgress(const CommonProfile& profile);
  Task<> LoadPurchaseService(std::vector<ProductDef> products);
  void CompleteInitialization(PurchaseLoadResult result);
  const StoreProduct* FindProduct(const std::string& id) const;
  std::optional<PurchaseLoadResult> CheckBeforeFetch(std::uint32_t operationId,
                                                     const std::vector<ProductDef>& products) const;
  Task<PurchaseLoadResult> InternalFetchProductsAsync(std::uint32_t operationId, std::vector<ProductDef> products,
                                                      float timeout, CancellationToken token);
  Task<PurchaseLoadResult> Reconnect(std::uint32_t operationId, std::vector<ProductDef> products, float timeout,
                                     CancellationToken token);
  Task<bool> WaitForProduct(ProductDef product);

  // ---- PurchaseServiceBuying.cpp
  Task<> InternalPurchase(ProductDef product, std::string placement, PurchaseCallback callback, float timeout,
                          CancellationToken token);
  Task<> InitiatePurchase(ProductDef product, std::string placement, PurchaseCallback callback, float timeout,
                          CancellationToken token);
  void LogPurchaseEvents(const ProductDef& definition, const StoreProduct& product);
  PurchaseInfo TakePurchaseInfo(const StoreProduct& product);
  void RememberNonConsumable(const std::string& productId);
  void AnswerCaller(const std::string& productId, const PurchaseOutcome& outcome);
  Task<> ShowPopup(PanelLoader<Popup>* loader);

  // ---- PurchaseServiceRestore.cpp
  Task<RestorePurchasesResult> RestoreTransactions(std::uint32_t operationId, IRestoreExtension* extension);

  IStoreSdk* _sdk = nullptr;
  InAppConfig* _inappConfig = nullptr;
  CommonProfile* _commonProfile = nullptr;
  ProfileService* _profileService = nullptr;
  NetworkService* _networkService = nullptr;
  PurchaseHandler* _purchaseHandler = nullptr;
  FullscreenSpinner* _spinner = nullptr;
  AnalyticsService* _analytics = nullptr;
  PanelLoader<Popup>* _successfulRestorePanel = nullptr;
  PanelLoader<Popup>* _nothingRestorePanel = nullptr;
  PanelLoader<Popup>* _purchaseFailedPanel = nullptr;

  // These three are by product id.
  std::map<std::string, std::shared_ptr<InitiatedPurchase>> _purchaseCallbacks;
  std::map<std::string, std::string> _productNamesMap;
  std::map<std::string, std::vector<PayoutDefinition>> _purchasePayoutOverride;
  Ref<ProductsFetcher> _fetcher;  // set once the store has initialized
  std::uint32_t _operationIdCounter = 0;
  std::string _purchasePlacement;
  bool _purchasingIsBusy = false;
  std::optional<Completion<PurchaseLoadResult>> _initializationPromise;  // set while an initialization runs
  PurchaseLoadResult _lastLoadResult = PurchaseLoadResult::Unknown;
  double _nextAttemptForPrices = 0;  // shared, because every price on the screen waits for the same connection
  Subject<PurchaseOutcome> _onPurchaseFinished;
};

}  // namespace Zolt::Core
