/*
 * Connects a stock hex to its saved progress, its upgrade controller and its popup. Construct
 * looks up the hex's index and profile entry, the change to the bought state builds the controller
 * from them, and a click then opens the popup on that controller.
 */
#include "game/metamap/hexes/StockHex.h"

#include "framework/ui/PanelLoader.h"
#include "game/metamap/grid/HexContinent.h"
#include "game/metamap/hexes/StockHexUpgradeController.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "game/metamap/ui/HexUpgradePopups.h"

namespace Tidewell {

void StockHex::DescribeFields(FieldList<StockHex>& f) {
  f.Base<BaseUpgradableHex>();
  FIELD(_stockConfig).Required();
}

void StockHex::Construct(HexContinent& hexContinent, MetaMapProgressProfile& profile,
                         PanelLoader<StockHexUpgradePopup>& popupLoader) {
  // The index has to be known first, because it selects the profile entry.
  _uniqueIndex = hexContinent.GetUniqueIndexPerHexType(*this);
  _profileData = &profile.GetStockHexProfileData(_uniqueIndex);
  _popupLoader = &popupLoader;
}

void StockHex::Dispose() {
  BaseUpgradableHex::Dispose();
  // A hex that was never bought has no controller to dispose.
  if (_upgradeController) _upgradeController->Dispose();
}

const StockHexUpgradesConfig& StockHex::StockConfig() const { return *_stockConfig; }

void StockHex::OnStateUpdatedInternal(HexState newState) {
  // Other states need no controller, since only a bought hex can be upgraded.
  if (newState != HexState::Bought) return;
  _upgradeController = New<StockHexUpgradeController>(*_currencyStorage, *_commonProfile, *_analyticsService,
                                                      *_stockConfig, *_profileData, _uniqueIndex);
  FollowUpgrades(*_upgradeController);
}

void StockHex::OnClickedInBoughtStateInternal() { ShowUpgradePopupAsync(_popupLoader, _upgradeController).Forget(); }

}  // namespace Tidewell
