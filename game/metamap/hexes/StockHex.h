/*
 * A hex type whose levels are sold by a separate controller, which reads its prices from the
 * config and keeps its progress in the player's profile. Construct has to run before the first
 * state update, because the controller is made from the values it stores. Others can watch the
 * level through the const controller pointer but cannot buy through it.
 */
#pragma once
#include "engine/data/ConfigRef.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/hexes/BaseUpgradableHex.h"

namespace Zolt::Core {
template <class TPanel>
class PanelLoader;
}

namespace Tidewell {

class HexContinent;
class MetaMapProgressProfile;
struct StockHexProfileDataNew;
class StockHexUpgradeController;
class StockHexUpgradePopup;
struct StockHexUpgradesConfig;

// Produces nothing. Its level decides which level ranges the shop hexes of its region may start.
class StockHex : public BaseUpgradableHex {
 public:
  using Super = BaseUpgradableHex;
  DECLARE_FIELDS(StockHex);
  void Construct(HexContinent& hexContinent, MetaMapProgressProfile& profile,
                 PanelLoader<StockHexUpgradePopup>& popupLoader);

  HexType Type() const override { return HexType::Stock; }
  void Dispose() override;

  int UniqueIndex() const { return _uniqueIndex; }
  const StockHexUpgradesConfig& StockConfig() const;
  // Null until the hex is bought.
  const StockHexUpgradeController* UpgradeController() const { return _upgradeController.Get(); }

 protected:
  void OnStateUpdatedInternal(HexState newState) override;
  void OnClickedInBoughtStateInternal() override;

 private:
  ConfigRef<StockHexUpgradesConfig> _stockConfig;

  // Picks the profile entry and also this hex's cost coefficient.
  int _uniqueIndex = 0;
  // Not owned: the entry belongs to the profile and must outlive this hex.
  StockHexProfileDataNew* _profileData = nullptr;
  PanelLoader<StockHexUpgradePopup>* _popupLoader = nullptr;
  Ref<StockHexUpgradeController> _upgradeController;
};

}  // namespace Tidewell
