/*
 * Keeps RxCanUpgrade equal to "a price is set and the balance covers it", recomputing it when the
 * price is set or the Meta balance changes. Subclasses set the price, call Pay() and then announce
 * the result with ReportUpgrade(); neither of these two changes the price, so the subclass must
 * set the next one itself.
 */
#include "game/metamap/hexes/BaseHexUpgradeController.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/ResourceChangeInfo.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"

namespace Tidewell {

BaseHexUpgradeController::BaseHexUpgradeController(std::string analyticsId, CommonProfile& commonProfile,
                                                   CurrencyStorage& currencyStorage, AnalyticsService& analyticsService)
    : _analyticsId(std::move(analyticsId)),
      _commonProfile(commonProfile),
      _currencyStorage(currencyStorage),
      _analyticsService(analyticsService) {
  _currencyDisposable = currencyStorage.RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    if (change.Type() == UPGRADE_CURRENCY_TYPE) UpdateUpgradeAvailability();
  });
}

void BaseHexUpgradeController::Dispose() {
  _currencyDisposable.Dispose();
  _rxCanUpgrade.Dispose();
  _obsUpgraded.Dispose();
}

void BaseHexUpgradeController::SetPrice(std::optional<int> price) {
  _price = price;
  UpdateUpgradeAvailability();
}

// Without a price the result is false and the balance is not consulted, which also keeps the empty
// optional from being dereferenced.
void BaseHexUpgradeController::UpdateUpgradeAvailability() {
  _rxCanUpgrade = _price && _currencyStorage.HasEnoughCurrency(UPGRADE_CURRENCY_TYPE, *_price);
}

// value() throws if no price is set.
void BaseHexUpgradeController::Pay() {
  _currencyStorage.RemoveCurrencyAsync(UPGRADE_CURRENCY_TYPE, _price.value(), {"Hex level up", _analyticsId}).Forget();
}

void BaseHexUpgradeController::ReportUpgrade(int level, bool isNewRangeReached) {
  _analyticsService.LogEvent(UpgradeEntityEvent(
      "global_map", _analyticsId, "shop_upgrade", level,
      CurrencyTypeToAnalyticsStringConverter::GetCurrencyTypeAsAnalyticsString(UPGRADE_CURRENCY_TYPE),
      _commonProfile.LevelNumber()));
  // Sent after the event is logged. The flag travels on to the subscribers, who can tell a key
  // level from an ordinary one by it.
  _obsUpgraded.Send(isNewRangeReached);
}

}  // namespace Tidewell
