/*
 * Pays out a bought piggy bank and then shows it being opened. Grants recognises the purchase by a
 * marker in the product name, Grant adds the crystals and closes the saved record, and OnGranted
 * starts the popup. Grant has to come first, because it leaves the amount in _grantedCrystals for
 * OnGranted. The crystals are added silently, and their change is announced only when the popup's
 * task ends.
 */
#include "game/store/offers/piggy/InappPiggyBankPurchaseHandler.h"

#include "engine/core/Failure.h"
#include "engine/core/ScopeExit.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/InAppConfig.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/OfferAnalytics.h"
#include "game/store/common/ProductNameMarkers.h"
#include "game/store/common/Rewards.h"
#include "game/store/offers/OfferPanels.h"
#include "game/store/offers/piggy/InappPiggyBankConfig.h"
#include "game/store/offers/piggy/InappPiggyBankPopups.h"

namespace Tidewell {
namespace {

constexpr const char* Tag = "InappPiggyBankPurchaseHandler";
constexpr auto Crystals = ConsumableCurrencyTypes::Crystals;

}  // namespace

void InappPiggyBankPurchaseHandler::Construct(InAppConfig& inAppConfig, InappShopProfile& profile,
                                              InappPiggyBankConfig& config, CurrencyStorage& currencyStorage,
                                              OfferAnalytics& analytics,
                                              PanelLoader<InappPiggyBankOpenPopup>& popupLoader) {
  _inAppConfig = &inAppConfig;
  _profileData = &profile.PiggyBankProfileData;
  _config = &config;
  _currencyStorage = &currencyStorage;
  _analytics = &analytics;
  _popupLoader = &popupLoader;
}

bool InappPiggyBankPurchaseHandler::Grants(const std::string& productName) const {
  return ProductNameMarkers::Has(productName, ProductNameMarkers::PiggyBank);
}

void InappPiggyBankPurchaseHandler::Grant(const PurchaseInfo& purchase) {
  _grantedCrystals = Rewards::Of(purchase).FirstAmountOf(Crystals);
  // Without crystals there is only an error in the log. The purchase is still reported and the
  // bank still closes.
  if (_grantedCrystals > 0)
    Attempt("a payout", [&] {
      // Silent, so the counters do not jump before the bank has been opened on screen.
      // ShowPiggyBankOpenPopup announces the change later.
      _currencyStorage->AddCurrency(Crystals, _grantedCrystals, {"Buy Crystals in shop", purchase.ProductId},
                                    /*isSilent=*/true);
    });
  else
    CoreLogger::LogError(Tag, "No crystals are configured for " + purchase.ProductName);
  // Has to precede the reset below. The report reads the opening date and the completed flag, and
  // the assignment puts every field but IsCompleted back to its default.
  Attempt("the report of a bought piggy bank", [this] { LogPiggyBankPurchased(_grantedCrystals); });
  *_profileData = {.IsCompleted = true};
}

void InappPiggyBankPurchaseHandler::OnGranted(const PurchaseInfo&) {
  ShowPiggyBankOpenPopup(_grantedCrystals).Forget();
}

void InappPiggyBankPurchaseHandler::LogPiggyBankPurchased(int crystals) {
  const ProductConfigModel* product = _inAppConfig->GetModelByProductName(_config->ProductName);
  if (!product) return CoreLogger::LogError(Tag, "Cannot get product with name " + _config->ProductName);
  const auto& opened = _profileData->ActivatedDate;
  // Counts as active only if the bank had been opened and was not completed yet. A purchase
  // granted after the bank has closed is reported as inactive.
  _analytics->LogSlotComplete(
      ReportedOffer::PiggyBank(*product, /*isActive=*/opened && !_profileData->IsCompleted),
      _analytics->OnlySlotOf(*product, PiggyBankMetaData(product->Payouts, crystals, crystals, {})),
      OfferAnalytics::Duration(opened));
}

// Takes the amount by value because it may wait for many frames while an earlier popup uses the
// loader. If a grant of 100 is followed by one of 250, _grantedCrystals already holds 250, but the
// first popup still shows 100.
Task<> InappPiggyBankPurchaseHandler::ShowPiggyBankOpenPopup(int crystals) {
  // Also if the popup fails, or if the module ends while it is open.
  const ScopeExit publish([this] {
    // Comes before the signal, so listeners of OnPurchased run after the currency change has been
    // announced.
    _currencyStorage->FireCachedCurrencyChanges(Crystals);
    _onPurchased.Send();
  });
  while (IsInUse(*_popupLoader)) co_await NextFrame();
  const auto popup = co_await _popupLoader->LoadPanel();
  popup->Configure(crystals);
  co_await popup->ShowAndWaitForHideAsync();
}

}  // namespace Tidewell
