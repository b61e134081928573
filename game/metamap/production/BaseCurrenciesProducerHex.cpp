/*
 * Runs a currency-producing hex from injection through purchase to taps and upgrades. Construct()
 * looks up the hex's number and saved record, and OnStateUpdatedInternal() builds the upgrade and
 * production controllers around that same record once the hex is bought. Until then both
 * controllers are null, which the tap handler and Dispose() allow for. Taps go to the production
 * controller first and reach the upgrade popup only when nothing can be collected.
 */
#include "game/metamap/production/BaseCurrenciesProducerHex.h"

#include "framework/ui/PanelLoader.h"
#include "game/ads/GameAdsBridge.h"
#include "game/economy/currency/IIncomeBonusProvider.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/saves/PlayerExpLevel.h"
#include "game/metamap/grid/HexContinent.h"
#include "game/metamap/production/CurrenciesProducerHexProfileDataFactory.h"
#include "game/metamap/production/CurrenciesProducerHexUpgradesConfig.h"
#include "game/metamap/production/HexProductionControllers.h"
#include "game/metamap/roads/HexWorkStatusController.h"
#include "game/metamap/ui/HexUpgradePopups.h"

namespace Tidewell {

void BaseCurrenciesProducerHex::Construct(HexContinent& hexContinent, PlayerExpLevel& playerExpLevel,
                                          PanelLoader<CoinsProducerHexUpgradePopup>& popupLoader,
                                          CurrenciesProducerHexProfileDataFactory& profileDataFactory,
                                          IIncomeBonusProvider* monthlyCardManager) {
  // The index comes first because both the analytics id and the saved record are derived from it.
  // The third mall hex, counted from zero, has index 2 and an id ending in _hex_2.
  _hexUniqueIndex = hexContinent.GetUniqueIndexPerHexType(*this);
  _analyticsId = Format("{0}_hex_{1}", Type(), _hexUniqueIndex);
  _popupLoader = &popupLoader;
  _monthlyCardManager = monthlyCardManager;
  _playerExpLevel = &playerExpLevel;
  // Can be null for a hex type the factory does not support, in which case the hex never gets its
  // controllers.
  _profileData = profileDataFactory.GetCurrenciesProducerHexProfileData(UpgradesConfig(), Type(), _hexUniqueIndex);
}

void BaseCurrenciesProducerHex::Dispose() {
  BaseUpgradableHex::Dispose();
  // Either controller is missing if the hex was never bought, hence the checks.
  if (_upgradeController) _upgradeController->Dispose();
  if (_productionController) _productionController->Dispose();
}

void BaseCurrenciesProducerHex::OnStateUpdatedInternal(HexState newState) {
  if (newState != HexState::Bought || !_profileData) return;
  // Both controllers work on the same profile record. Creating the upgrade controller first lets
  // its constructor bring the saved range and level indices into bounds before production is
  // initialized.
  _upgradeController =
      New<CurrenciesProducerHexUpgradeController>(_hexUniqueIndex, _analyticsId, *_commonProfile, *_currencyStorage,
                                                  *_profileData, UpgradesConfig(), *this, *_analyticsService);
  _productionController = GetHexCurrenciesProductionControllerInstance();
  _productionController->Initialize({.AnalyticsId = _analyticsId,
                                     .CurrencyStorage = _currencyStorage,
                                     .AudioService = _audioService,
                                     .MonthlyCardManager = _monthlyCardManager,
                                     .PlayerExpLevel = _playerExpLevel,
                                     .ProfileData = _profileData,
                                     .CanWork = &WorkStatusController().CanWork(),
                                     .ProductionTimeSeconds = UpgradesConfig().ProductionTimeSeconds},
                                    [this] { ShowAdBeforeCollectCurrencies(); });
  // Comes last because OnHexUpgraded() uses the production controller without a null check.
  FollowUpgrades(*_upgradeController);
}

void BaseCurrenciesProducerHex::OnClickedInBoughtStateInternal() {
  // Covers a bought hex whose profile record was missing, so that a tap does nothing.
  if (!_productionController) return;
  if (_productionController->CanCollectCurrencies())
    _productionController->CollectCurrencies();
  else
    ShowUpgradePopupAsync(_popupLoader, _upgradeController).Forget();
}

// The upgrade controller changes capacities only when a key level completes a range. Usual levels
// raise just the coin production, so they do not need a restart here.
void BaseCurrenciesProducerHex::OnHexUpgraded(bool isNewRangeReached) {
  BaseUpgradableHex::OnHexUpgraded(isNewRangeReached);
  // The raised capacities let a full hex produce again.
  if (isNewRangeReached) _productionController->TryStartProduction();
}

// Passed to the production controller as a callback that captures this hex. The analytics id tells
// the ad request which hex was collected from.
void BaseCurrenciesProducerHex::ShowAdBeforeCollectCurrencies() {
  _adsBridge->ShowInter({.Origin = AdsOrigins::CURRENCY_COLLECTED_FROM_HEX, .Item = _analyticsId});
}

}  // namespace Tidewell
