#include "framework/services/purchases/local/LocalStoreSdk.h"

#include "engine/core/ScopeExit.h"
#include "engine/data/Assets.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/GoogleReceipt.h"
#include "framework/services/purchases/local/StoreSheet.h"

namespace Zolt::Core {
namespace {

constexpr const char* Tag = "LocalStoreSdk";

Seconds Latency() { return Seconds(0.2, {}, ClockKind::Unscaled); }

const LocalStoreCatalog& Catalog() { return Assets::Load<LocalStoreCatalog>(LocalStoreCatalog::Address); }

void AttachReceipt(StoreProduct& product, const std::string& transactionId) {
  product.TransactionId = transactionId;
  product.Receipt = GoogleReceipt{product.Definition.Id, transactionId, product.LocalizedPrice, product.IsoCurrencyCode}
                        .ToReceiptText();
}

}  // namespace

void LocalStoreSdk::Initialize(std::vector<StoreProductDefinition> products, Weak<IStoreListener> listener) {
  _listener = std::move(listener);
  Connect(std::move(products)).Forget();
}

Task<> LocalStoreSdk::Connect(std::vector<StoreProductDefinition> products) {
  co_await Latency();
  if (!_listener) co_return;
  try {
    _ledger = LocalStoreLedger::Read();
  } catch (const std::exception& failure) {
    co_return _listener->OnInitializeFailed(InitializationFailureReason::PurchasingUnavailable, failure.what());
  }
  Register(products);
  _listener->OnInitialized();
}

void LocalStoreSdk::FetchAdditionalProducts(std::vector<StoreProductDefinition> products,
                                            std::function<void()> succeeded, FetchFailed) {
  Fetch(std::move(products), std::move(succeeded)).Forget();
}

Task<> LocalStoreSdk::Fetch(std::vector<StoreProductDefinition> products, std::function<void()> succeeded) {
  co_await Latency();
  Register(products);
  succeeded();
}

void LocalStoreSdk::Register(const std::vector<StoreProductDefinition>& products) {
  for (const StoreProductDefinition& definition : products) {
    const LocalStoreCatalog::Product* offered = Catalog().Find(definition.Id);
    if (!offered || _products.contains(definition.Id)) continue;
    StoreProduct& product = _products[definition.Id];
    product = {definition, offered->Price, offered->PriceText, Catalog().Currency};
    for (const LocalStoreLedger::Transaction& transaction : _ledger.Transactions()) {
      if (transaction.ProductId != definition.Id) continue;
      if (definition.Type == ProductType::NonConsumable) AttachReceipt(product, transaction.Id);
      if (!transaction.IsCompleted) Deliver(transaction).Forget();
    }
  }
}

const StoreProduct* LocalStoreSdk::FindProduct(const std::string& id) const {
  const auto found = _products.find(id);
  return found == _products.end() ? nullptr : &found->second;
}

Task<> LocalStoreSdk::Sell(std::string id) {
  const auto refuse = [&](PurchaseFailureReason reason, const std::string& message = {}) {
    if (_listener) _listener->OnPurchaseFailed(id, reason, message);
  };
  if (!_products.contains(id)) co_return refuse(PurchaseFailureReason::ProductUnavailable);
  const bool hasPending = std::ranges::any_of(_ledger.Transactions(), [&](const auto& transaction) {
    return transaction.ProductId == id && !transaction.IsCompleted;
  });
  if (_isAsking || hasPending) co_return refuse(PurchaseFailureReason::ExistingPurchasePending);

  LocalStoreLedger::Transaction transaction;
  try {
    if (!co_await AskPlayer(id)) co_return refuse(PurchaseFailureReason::UserCancelled);
    transaction = _ledger.AddPending(id);
  } catch (const std::exception& failure) {
    co_return refuse(PurchaseFailureReason::Unknown, failure.what());
  }
  CoreLogger::Log(Tag, "Transaction is pending: " + id);
  co_await Deliver(std::move(transaction));
}

Task<bool> LocalStoreSdk::AskPlayer(std::string id) {
  _isAsking = true;
  const ScopeExit stopAsking([this] { _isAsking = false; });
  const Ref<StoreSheet> sheet =
      PlatformWindow::Instantiate(*_container, "templates/local/StoreSheet").Get<StoreSheet>();
  if (!sheet) throw std::runtime_error("The template has no StoreSheet");
  sheet->SetProduct(*Catalog().Find(id));
  co_return co_await sheet->ShowAndWaitForResult() == PopupResult::Ok;
}

Task<> LocalStoreSdk::Deliver(LocalStoreLedger::Transaction transaction) {
  co_await Latency();
  if (!_listener) co_return;
  StoreProduct product = _products.at(transaction.ProductId);
  AttachReceipt(product, transaction.Id);
  if (product.Definition.Type == ProductType::NonConsumable) _products[transaction.ProductId] = product;
  if (_listener->ProcessPurchase(product) != PurchaseProcessingResult::Complete) co_return;
  co_await Latency();
  _ledger.Complete(transaction.Id);
  CoreLogger::Log(Tag, "Transaction is complete: " + transaction.ProductId);
}

}  // namespace Zolt::Core
