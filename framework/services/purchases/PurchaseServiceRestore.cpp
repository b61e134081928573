// PurchaseService: restoring purchases.
#include "engine/core/ScopeExit.h"
#include "framework/core/network/NetworkService.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/PurchaseService.h"
#include "framework/services/sdk/PlatformInfo.h"
#include "framework/ui/system/FullscreenSpinner.h"

namespace Zolt::Core {
namespace {
constexpr const char* SdkName = "IStoreSdk";
constexpr const char* ExtensionName = "IRestoreExtension";
constexpr const char* OperationName = "RestoreTransactions";
constexpr double FailurePauseSeconds = 0.5;
}  // namespace

Task<RestorePurchasesResult> PurchaseService::RestorePurchase() {
  const std::uint32_t id = _operationIdCounter++;
  Log(Format("[RESTORE {0}] Restore purchases requested", id));
  if (const RuntimePlatform platform = PlatformInfo::Current().Platform; platform != RuntimePlatform::IPhonePlayer) {
    Log(Format("[RESTORE {0}] Platform {1} does not support purchases restoring", id, platform));
    co_return RestorePurchasesResult::NothingRestore;
  }
  if (!_networkService->IsNetworkReachable()) {
    LogWarning(Format("[RESTORE {0}] Can't restore purchases because there is no internet", id));
    co_return RestorePurchasesResult::NoInternet;
  }
  if (_initializationPromise) {
    Log(Format("[RESTORE {0}] There is initialization of {1} in progress - waiting", id, SdkName));
    co_await *_initializationPromise;
    Log(Format(
        "[RESTORE {0}] Initialization of {1} finished with result '{2}'. Continue purchasing restoring if possible", id,
        SdkName, _lastLoadResult));
  }
  if (!IsReady()) {
    LogWarning(Format("[RESTORE {0}] Can't restore purchases because store is not ready. Result of last try is '{1}'",
                      id, _lastLoadResult));
    co_return RestorePurchasesResult::StoreNotReady;
  }
  if (_purchasingIsBusy) {
    LogError(Format(
        "[RESTORE {0}] It is not possible to restore products - another restoring or purchasing in progress", id));
    co_return RestorePurchasesResult::PurchasingIsBusy;
  }
  Log(Format("[RESTORE {0}] Getting {1} from {2}", id, ExtensionName, SdkName));
  IRestoreExtension* extension = _sdk->RestoreExtension();
  if (!extension) {
    LogError(Format("[RESTORE {0}] Can't restore purchases because {1} not found in {2}", id, ExtensionName, SdkName));
    co_return RestorePurchasesResult::StoreError;
  }

  _purchasingIsBusy = true;
  const ScopeExit clearBusy([this] { _purchasingIsBusy = false; });
  const RestorePurchasesResult result = co_await RestoreTransactions(id, extension);
  if (result == RestorePurchasesResult::RestoreFail) co_return result;
  // The spinner is gone by now. It lies above the popups and would keep the player from closing this one.
  const bool isAnyRestored = result == RestorePurchasesResult::RestoreSuccessful;
  PanelLoader<Popup>* popup = isAnyRestored ? _successfulRestorePanel : _nothingRestorePanel;
  Log(Format(isAnyRestored ? "[RESTORE {0}] Some purchases were restored. Need show popup: {1}"
                           : "[RESTORE {0}] No product has been restored. Need show popup: {1}",
             id, popup != nullptr));
  co_await ShowPopup(popup);
  co_return result;
}

Task<RestorePurchasesResult> PurchaseService::RestoreTransactions(std::uint32_t operationId,
                                                                  IRestoreExtension* extension) {
  bool isAnyRestored = false;
  const Subscription listener = _onPurchaseFinished.Subscribe([&](const PurchaseOutcome& outcome) {
    Log(Format("[RESTORE {0}] Purchase of product {1} was restores", operationId, outcome.Product->Definition.Id));
    isAnyRestored = true;
  });
  Log(Format("[RESTORE {0}] Call {1}.{2} and wait for result.", operationId, ExtensionName, OperationName));
  const auto spin = co_await _spinner->ShowAsDisposable();
  const ScopeExit hideSpinner([spin] { spin->Dispose(); });

  Completion<std::optional<std::string>> answer;  // the store's message if it failed
  extension->RestoreTransactions([answer](bool isSuccess, const std::string& message) mutable {
    answer.TrySet(isSuccess ? std::nullopt : std::optional(message));
  });
  if (const auto error = co_await answer) {
    LogError(Format("[RESTORE {0}] Restore purchase completed with error: {1}", operationId, *error));
    Log(Format("[RESTORE {0}] {1}.{2} failed", operationId, ExtensionName, OperationName));
    co_await Seconds(FailurePauseSeconds);
    co_return RestorePurchasesResult::RestoreFail;
  }
  Log(Format("[RESTORE {0}] {1}.{2} finished successfully", operationId, ExtensionName, OperationName));
  Log(Format("[RESTORE {0}] Give store {1} seconds for restoration callbacks", operationId,
             _inappConfig->PurchasesRestoreTimeout));
  co_await Seconds(_inappConfig->PurchasesRestoreTimeout);
  co_return isAnyRestored ? RestorePurchasesResult::RestoreSuccessful : RestorePurchasesResult::NothingRestore;
}

}  // namespace Zolt::Core
