#include "framework/services/purchases/PurchaseService.h"

#include "framework/core/app/BaseApp.h"
#include "framework/core/app/BuildInfo.h"
#include "framework/core/config/ConfigService.h"
#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/core/util/AwaitableExtensions.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/ProductsFetcher.h"
#include "framework/ui/PanelLoader.h"

namespace Zolt::Core {
namespace {
constexpr const char* SdkName = "IStoreSdk";
}

PurchaseService::PurchaseService() = default;
PurchaseService::~PurchaseService() = default;

std::vector<RequireService> PurchaseService::Requirements() const {
  return {RequireService::Of<ProfileService>(), RequireService::Of<ConfigService>(),
          RequireService::Of<NetworkService>()};
}

void PurchaseService::Construct(Container& container, IStoreSdk& sdk, InAppConfig& inappConfig,
                                CommonProfile& commonProfile, ProfileService& profileService,
                                NetworkService& networkService, PurchaseHandler& purchaseHandler,
                                FullscreenSpinner& spinner, AnalyticsService& analytics) {
  _sdk = &sdk;
  _inappConfig = &inappConfig;
  _commonProfile = &commonProfile;
  _profileService = &profileService;
  _networkService = &networkService;
  _purchaseHandler = &purchaseHandler;
  _spinner = &spinner;
  _analytics = &analytics;
  _successfulRestorePanel = container.TryGet<PanelLoader<Popup>>(BaseApp::SUCCESSFUL_RESTORE_ID);
  _nothingRestorePanel = container.TryGet<PanelLoader<Popup>>(BaseApp::NOTHING_RESTORE_ID);
  _purchaseFailedPanel = container.TryGet<PanelLoader<Popup>>(BaseApp::PURCHASE_FAILED_ID);
}

// ---- the store connection

Task<> PurchaseService::InitializeAsync() {
  std::vector<ProductDef> products;
  for (const ProductConfigModel& model : _inappConfig->InappProducts) products.push_back(model.ToProductDef());
  LoadPurchaseService(std::move(products)).Forget();
  return {};
}

// Nothing ever clears the flag, so a release build must not honour one that a development build has saved.
bool PurchaseService::IsResetInProgress(const CommonProfile& profile) {
  return profile.ResetPurchasesInProgress && BuildInfo::Type() == BuildType::Development;
}

Task<> PurchaseService::LoadPurchaseService(std::vector<ProductDef> products) {
  if (_initializationPromise) {
    Log("There is another initialization in process. Just wait for it ...");
    co_await *_initializationPromise;
    co_return;
  }
  Completion<PurchaseLoadResult> promise = _initializationPromise.emplace();
  _lastLoadResult = PurchaseLoadResult::Unknown;
  Log(Format("Prepare products catalog an add all products ({0}): {1}", products.size(), JoinIds(products)));
  std::vector<StoreProductDefinition> definitions;
  for (const ProductDef& product : products)
    definitions.push_back(
        {product.Id, IsResetInProgress(*_commonProfile) ? ProductType::Consumable : product.Type, product.Payouts});
  try {
    Log("Start the initialization of the store");
    _sdk->Initialize(std::move(definitions), this);
  } catch (const std::exception& failure) {
    LogException(failure);
    promise.TrySet(PurchaseLoadResult::Unknown);
  }
  Log("Waiting for internal initialization");
  _lastLoadResult = co_await promise;
  Log(Format("Internal initialization finished. Result: {0}", _lastLoadResult));
  _initializationPromise.reset();
}

void PurchaseService::OnInitialized() {
  Log("Store initialization succeeded");
  if (!_fetcher) _fetcher = New<ProductsFetcher>(*_sdk);
  CompleteInitialization(PurchaseLoadResult::Success);
}

void PurchaseService::OnInitializeFailed(InitializationFailureReason reason, const std::string& message) {
  LogError(Format(message.empty() ? "Store initialization failed with reason {0}"
                                  : "Store initialization failed with reason {0}. More details about error {1}",
                  reason, message));
  _fetcher = nullptr;
  CompleteInitialization(static_cast<PurchaseLoadResult>(reason));
}

void PurchaseService::CompleteInitialization(PurchaseLoadResult result) {
  // A copy, because the first waiter resets the member.
  if (auto promise = _initializationPromise) promise->TrySet(result);
}

const StoreProduct* PurchaseService::FindProduct(const std::string& id) const {
  return IsReady() ? _sdk->FindProduct(id) : nullptr;
}

// ---- fetching

Task<PurchaseLoadResult> PurchaseService::FetchProductsAsync(ProductDef product, float timeout,
                                                             CancellationToken token) {
  return FetchProductsAsync(std::vector{std::move(product)}, timeout, std::move(token));
}

Task<PurchaseLoadResult> PurchaseService::FetchProductsAsync(std::vector<ProductDef> products, float timeout,
                                                             CancellationToken token) {
  const std::uint32_t id = _operationIdCounter++;
  Log(Format("[FETCH {0}] Getting products information. Count: {1}; {2}", id, products.size(), JoinIds(products)));
  if (const auto result = CheckBeforeFetch(id, products)) co_return *result;
  try {
    co_return co_await InternalFetchProductsAsync(id, std::move(products), timeout, std::move(token));
  } catch (const std::exception& failure) {
    LogException(failure);
    LogWarning(
        Format("[FETCH {0}] Products fetching failed with exception. See console logs for more information", id));
    co_return PurchaseLoadResult::Unknown;
  }
}

Task<PurchaseLoadResult> PurchaseService::InternalFetchProductsAsync(std::uint32_t id, std::vector<ProductDef> products,
                                                                     float timeout, CancellationToken token) {
  const double deadline = Time::Now() + timeout;
  if (!_sdk->IsCoreInitialized()) {
    Log(Format("[FETCH {0}] Initialize {1} before use {2}", id, "online services", SdkName));
    co_await _sdk->InitializeCoreAsync();
  }
  if (!IsReady()) {
    const PurchaseLoadResult connection = co_await Reconnect(id, products, timeout, token);
    if (connection != PurchaseLoadResult::Success) co_return connection;
  }
  const auto remaining = static_cast<float>(deadline - Time::Now());
  if (remaining <= 0) {
    LogWarning(Format("[FETCH {0}] Timeout for products fetching.", id));
    co_return PurchaseLoadResult::Timeout;
  }

  Log(Format("[FETCH {0}] Call {1}.{2} and wait for result", id, "ProductsFetcher", "FetchProductsAsync"));
  const PurchaseLoadResult result = co_await _fetcher->FetchProductsAsync(id, products, remaining, token);
  Log(Format("[FETCH {0}] Call {1}.{2} finished with result: {3}", id, "ProductsFetcher", "FetchProductsAsync",
             result));
  if (result != PurchaseLoadResult::Success) co_return result;
  std::erase_if(products, [this](const ProductDef& product) { return HasProducts(product); });
  if (products.empty()) co_return PurchaseLoadResult::Success;
  LogError(Format("[FETCH {0}] Information about some products not found after fetch: {1}", id, JoinIds(products)));
  co_return PurchaseLoadResult::ProductNotFound;
}

// Returns the result of a fetch that needs no request, or nothing if the fetch must go on.
std::optional<PurchaseLoadResult> PurchaseService::CheckBeforeFetch(std::uint32_t operationId,
                                                                    const std::vector<ProductDef>& products) const {
  if (products.empty()) {
    Log(Format("[FETCH {0}] There is no products to fetch", operationId));
    return PurchaseLoadResult::EmptyProductsCollection;
  }
  if (std::ranges::all_of(products, [this](const ProductDef& product) { return HasProducts(product); })) {
    Log(Format("[FETCH {0}] All products already fetched", operationId));
    return PurchaseLoadResult::Success;
  }
  if (!_networkService->IsNetworkReachable()) {
    Log(Format("[FETCH {0}] There is no internet - can't fetch new products", operationId));
    return PurchaseLoadResult::NoInternet;
  }
  if (_purchasingIsBusy) {
    LogError(
        Format("[FETCH {0}] It is not possible to fetch product information when restoring or purchasing in progress",
               operationId));
    return PurchaseLoadResult::PurchasingIsBusy;
  }
  return std::nullopt;
}

Task<PurchaseLoadResult> PurchaseService::Reconnect(std::uint32_t operationId, std::vector<ProductDef> products,
                                                    float timeout, CancellationToken token) {
  Log(Format("[FETCH {0}] {1} isn't ready yet - try to initialize it with timeout {2}s", operationId, SdkName,
             timeout));
  CancellationSource local(token);
  const double deadline = Time::Now() + timeout;
  const Task<> attempts =
      AwaitableExtensions::RepeatWhile([this, products] { return LoadPurchaseService(products); },
                                       [this] { return IsReady(); }, local, New<ExponentialBackoff>(1000, 64000));
  co_await WaitUntil([&] { return IsReady() || token.IsCancelled() || Time::Now() >= deadline; });
  local.Cancel();
  if (IsReady()) co_return PurchaseLoadResult::Success;
  if (token.IsCancelled()) {
    LogWarning(Format("[FETCH {0}] Products fetching was canceled", operationId));
    co_return PurchaseLoadResult::Canceled;
  }
  const bool hasReason = _lastLoadResult < PurchaseLoadResult::Unknown;
  const PurchaseLoadResult result = hasReason ? _lastLoadResult : PurchaseLoadResult::Timeout;
  LogWarning(Format("[FETCH {0}] Failed initialize purchasing service during {1} seconds. Error: {2}", operationId,
                    timeout, result));
  co_return result;
}

// ---- prices

bool PurchaseService::TryGetProductPrice(const ProductDef& product, Decimal& price) const {
  const StoreProduct* known = FindProduct(product.Id);
  price = known ? known->LocalizedPrice : Decimal(-1);
  return known != nullptr;
}

bool PurchaseService::TryGetProductPriceString(const ProductDef& product, std::string& price) const {
  const StoreProduct* known = FindProduct(product.Id);
  price = known ? known->LocalizedPriceString : std::string();
  return known != nullptr;
}

Task<Decimal> PurchaseService::TryGetProductPriceAsync(ProductDef product) {
  Decimal price = -1;
  if (co_await WaitForProduct(product)) TryGetProductPrice(product, price);
  co_return price;
}

Task<std::string> PurchaseService::TryGetProductPriceStringAsync(ProductDef product) {
  std::string price;
  if (co_await WaitForProduct(product)) TryGetProductPriceString(product, price);
  co_return price;
}

Task<bool> PurchaseService::WaitForProduct(ProductDef product) {
  // Only a fetch retries a failed connection. Without one here, a game started offline would never show a price.
  while (!IsReady()) {
    if (_networkService->IsNetworkReachable() && !_initializationPromise && Time::Now() >= _nextAttemptForPrices) {
      _nextAttemptForPrices = Time::Now() + DefaultTimeout;
      co_await FetchProductsAsync(product);
    }
    if (!IsReady()) co_await NextFrame();
  }
  if (!HasProducts(product)) co_await FetchProductsAsync(product);
  if (HasProducts(product)) co_return true;
  LogError("No such product found even after fetch/ Product id = " + product.Id);
  co_return false;
}

}  // namespace Zolt::Core
