// PurchaseService: buying a product and processing the store's answer.
#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/analytics/FrameworkEvents.h"
#include "framework/services/purchases/GoogleReceipt.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/PurchaseHandler.h"
#include "framework/services/purchases/PurchaseService.h"
#include "framework/ui/PanelLoader.h"

namespace Zolt::Core {

Task<PurchaseOutcome> PurchaseService::PurchaseAsync(ProductDef product, std::string placement, float timeout,
                                                     CancellationToken token) {
  Completion<PurchaseOutcome> first;
  Purchase(
      std::move(product), std::move(placement),
      [first](const PurchaseOutcome& outcome) mutable { first.TrySet(outcome); }, timeout, std::move(token));
  co_return co_await first;
}

void PurchaseService::Purchase(ProductDef product, std::string placement, PurchaseCallback callback, float timeout,
                               CancellationToken token) {
  PurchaseCallback complete = [this, product, callback = std::move(callback)](const PurchaseOutcome& outcome) {
    if (callback) callback(outcome);
    if (outcome.Succeeded()) LogPurchaseEvents(product, *outcome.Product);
  };
  InternalPurchase(std::move(product), std::move(placement), std::move(complete), timeout, std::move(token)).Forget();
}

Task<> PurchaseService::InternalPurchase(ProductDef product, std::string placement, PurchaseCallback callback,
                                         float timeout, CancellationToken token) {
  const std::uint32_t id = _operationIdCounter++;
  Log(Format("[PURCHASE {0}] Begin purchasing of product: {1}", id, product.Id));
  if (!HasProducts(product)) {
    Log(Format("[PURCHASE {0}] Fetch products before purchase", id));
    const PurchaseLoadResult fetch = co_await FetchProductsAsync(product, timeout, token);
    if (fetch != PurchaseLoadResult::Success) {
      LogError(Format("[PURCHASE {0}] Failed to fetch information about product {1}: {2}. Can't continue purchasing",
                      id, product.Id, fetch));
      co_return callback(PurchaseOutcome(fetch, placement));
    }
    Log(Format("[PURCHASE {0}] Products fetching finished successfully", id));
  }
  if (!_networkService->IsNetworkReachable()) {
    Log(Format("[PURCHASE {0}] Can't process purchase because there is no internet", id));
    co_return callback(PurchaseOutcome(PurchaseLoadResult::NoInternet, placement));
  }
  const StoreProduct* known = FindProduct(product.Id);
  if (!known) {
    LogError(
        Format("[PURCHASE {0}] Even after successful fetch information about product {1} it still unavailable. "
               "Can't continue purchasing",
               id, product.Id));
    co_return callback(PurchaseOutcome(PurchaseLoadResult::ProductNotFound, placement));
  }
  if (known->Definition.Type == ProductType::NonConsumable && !known->Receipt.empty()) {
    Log(Format("[PURCHASE {0}] The product is {1} and it already bought. Don't need to buy it again", id,
               known->Definition.Type));
    co_return callback(PurchaseOutcome(*known, placement));
  }
  Log(Format("[PURCHASE {0}] Initiate purchase of product {1} using {2}.{3}", id, product.Id, "IStoreSdk",
             "InitiatePurchase"));
  co_await InitiatePurchase(std::move(product), std::move(placement), std::move(callback), timeout, std::move(token));
}

Task<> PurchaseService::InitiatePurchase(ProductDef product, std::string placement, PurchaseCallback callback,
                                         float timeout, CancellationToken token) {
  _purchasingIsBusy = true;
  _purchasePlacement = placement;
  const auto purchase = std::make_shared<InitiatedPurchase>(InitiatedPurchase{std::move(callback)});
  _purchaseCallbacks[product.Id] = purchase;
  _productNamesMap.try_emplace(product.Id, product.ProductName);
  _purchasePayoutOverride[product.Id] = product.Payouts;
  const double deadline = Time::Now() + timeout;
  try {
    _sdk->InitiatePurchase(product.Id);
  } catch (const std::exception& failure) {  // the caller keeps the input blocked until it has an outcome
    OnPurchaseFailed(product.Id, PurchaseFailureReason::Unknown, failure.what());
  }

  // The wait ignores `token`: even for a caller that has cancelled, a silent store must not block fetches for ever.
  co_await WaitUntil([&] { return purchase->IsAnswered || Time::Now() >= deadline; });
  if (purchase->IsAnswered) co_return;
  _purchasingIsBusy = false;
  // The callback stays registered for a late answer. A purchase that a newer one has replaced never gets one, so it
  // ends here in any case.
  const auto registered = _purchaseCallbacks.find(product.Id);
  const bool isReplaced = registered == _purchaseCallbacks.end() || registered->second != purchase;
  if (isReplaced || !token.IsCancelled()) purchase->Callback(PurchaseOutcome(PurchaseLoadResult::Timeout, placement));
}

std::optional<GoogleReceipt> PurchaseService::ParseTransactionReceipt(const std::string& receipt) const {
  std::string error;
  auto parsed = GoogleReceipt::Parse(receipt, error);
  if (!parsed) LogError(error);
  return parsed;
}

void PurchaseService::LogPurchaseEvents(const ProductDef& definition, const StoreProduct& product) {
  const auto receipt = ParseTransactionReceipt(product.Receipt);
  if (!receipt) return;
  _analytics->LogEvent(InappPurchaseEvent(definition.ProductName, product.LocalizedPrice, definition.PaymentType,
                                          receipt->CurrencyCode, receipt->Price, product.Definition.Id,
                                          receipt->OrderId));
  _analytics->LogEvent(InappPurchaseEventAF(definition.ProductName, product.LocalizedPrice, definition.PaymentType,
                                            receipt->CurrencyCode, receipt->Price, product.Definition.Id,
                                            receipt->OrderId));
}

// ---- the store's answers

PurchaseProcessingResult PurchaseService::ProcessPurchase(const StoreProduct& product) {
  const PurchaseOutcome outcome(product, _purchasePlacement);  // a copy: the callers below may call the SDK
  const std::string& id = outcome.Product->Definition.Id;
  const bool isNonConsumable = product.Definition.Type == ProductType::NonConsumable;
  Log(Format("{0}.{1} called for product {2} ({3})", "IStoreListener", "ProcessPurchase", id, product.Definition.Type));
  const auto save = [this] {
    _profileService->Save();
    return _profileService->HasLastSaveFailed() ? PurchaseProcessingResult::Pending
                                                : PurchaseProcessingResult::Complete;
  };

  // The store delivers a transaction again if the game ended between the save and the answer.
  const bool isRepeated =
      !product.TransactionId.empty() && !_commonProfile->AcceptedReceipts.insert(product.TransactionId).second;
  if (isRepeated && !isNonConsumable) {
    Log("Skip the repeated transaction " + product.TransactionId);
    return save();  // the earlier save may have failed
  }

  const PurchaseInfo info = TakePurchaseInfo(product);
  if (!isRepeated && !(isNonConsumable && _commonProfile->BoughtNonConsumables.contains(id))) {
    _purchaseHandler->ApplyPurchase(info);
    _onPurchaseFinished.Send(outcome);
  }
  if (isNonConsumable) RememberNonConsumable(id);
  _commonProfile->PurchasesCounter = _commonProfile->PurchasesCounter + 1;
  const PurchaseProcessingResult result = save();
  AnswerCaller(id, outcome);
  return result;
}

// A product that is in neither the names map nor the catalogue is named by its id.
PurchaseInfo PurchaseService::TakePurchaseInfo(const StoreProduct& product) {
  const std::string& id = product.Definition.Id;
  const auto& catalogue = _inappConfig->InappProducts;
  const auto model = std::ranges::find(catalogue, id, &ProductConfigModel::ProductId);
  PurchaseInfo info{_purchasePlacement,
                    product.Definition.Type,
                    model == catalogue.end() ? id : model->ProductName,
                    id,
                    product.LocalizedPrice,
                    product.IsoCurrencyCode,
                    product.Definition.Payouts};
  if (const auto name = _productNamesMap.find(id); name != _productNamesMap.end() && !name->second.empty())
    info.ProductName = name->second;
  if (auto payouts = _purchasePayoutOverride.extract(id))
    info.Payout = std::move(payouts.mapped());
  else if (info.Payout.empty() && model != catalogue.end())  // a fetch registers products without their payouts
    info.Payout = model->ToProductDef().Payouts;
  return info;
}

void PurchaseService::RememberNonConsumable(const std::string& productId) {
  Log("Add product to BoughtNonConsumables collection");
  _commonProfile->BoughtNonConsumables.insert(productId);
  std::string ids;
  for (const std::string& id : _commonProfile->BoughtNonConsumables) ids += (ids.empty() ? "" : ", ") + id;
  Log(Format("All bought non consumables: {0}", ids));
}

void PurchaseService::OnPurchaseFailed(const std::string& productId, PurchaseFailureReason reason,
                                       const std::string& message) {
  Log(Format("Failed to purchase {0}.\nReason: {1}.", productId, reason) +
      (message.empty() ? "" : Format("\nError message: {0}.", message)));
  _purchasePayoutOverride.erase(productId);
  AnswerCaller(productId, PurchaseOutcome(reason, _purchasePlacement));
  if (_purchaseFailedPanel && _purchaseFailedPanel->State().Get() == PanelLoaderState::Unloaded)
    ShowPopup(_purchaseFailedPanel).Forget();
}

// Resets the state before the callback, which may start the next purchase.
void PurchaseService::AnswerCaller(const std::string& productId, const PurchaseOutcome& outcome) {
  _purchasePlacement.clear();
  const auto entry = _purchaseCallbacks.extract(productId);
  if (!entry) return;
  entry.mapped()->IsAnswered = true;
  _purchasingIsBusy = false;
  entry.mapped()->Callback(outcome);
}

Task<> PurchaseService::ShowPopup(PanelLoader<Popup>* loader) {
  if (!loader) co_return;
  const Ref<Popup> popup = co_await loader->LoadPanel();
  co_await popup->ShowAndWaitForHideAsync();
}

}  // namespace Zolt::Core
