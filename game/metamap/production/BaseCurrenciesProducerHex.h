#pragma once
#include "game/foundation/ids/HexType.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/hexes/BaseUpgradableHex.h"
#include "game/metamap/production/CurrenciesProducerHexUpgradeController.h"

namespace Zolt::Core {
template <class TPanel>
class PanelLoader;
}

namespace Tidewell {

class CoinsProducerHexUpgradePopup;
class CurrenciesProducerHexProfileDataFactory;
class CurrenciesProducerHexUpgradesConfig;
class CurrencyProducerHexProfileData;
class HexContinent;
struct IHexCurrenciesProductionController;
struct IIncomeBonusProvider;
struct PlayerExpLevel;

// A hex that fills up with currency once it is bought. A tap collects, or opens the upgrade popup if there is nothing
// to collect. Its saved record is created on injection, bought or not.
class BaseCurrenciesProducerHex : public BaseUpgradableHex, public ICurrenciesProducerHexUpgradeConditionProvider {
 public:
  using Super = BaseUpgradableHex;
  void Construct(HexContinent& hexContinent, PlayerExpLevel& playerExpLevel,
                 PanelLoader<CoinsProducerHexUpgradePopup>& popupLoader,
                 CurrenciesProducerHexProfileDataFactory& profileDataFactory, IIncomeBonusProvider* monthlyCardManager);
  void Dispose() override;

  int HexUniqueIndex() const { return _hexUniqueIndex; }
  virtual const CurrenciesProducerHexUpgradesConfig& UpgradesConfig() const = 0;
  // Null until the hex is bought.
  const CurrenciesProducerHexUpgradeController* UpgradeController() const { return _upgradeController.Get(); }

 protected:
  virtual Ref<IHexCurrenciesProductionController> GetHexCurrenciesProductionControllerInstance() = 0;

  void OnStateUpdatedInternal(HexState newState) override;
  void OnClickedInBoughtStateInternal() override;
  void OnHexUpgraded(bool isNewRangeReached) override;

 private:
  void ShowAdBeforeCollectCurrencies();

  int _hexUniqueIndex = 0;
  std::string _analyticsId;
  PanelLoader<CoinsProducerHexUpgradePopup>* _popupLoader = nullptr;
  IIncomeBonusProvider* _monthlyCardManager = nullptr;
  PlayerExpLevel* _playerExpLevel = nullptr;
  CurrencyProducerHexProfileData* _profileData = nullptr;
  Ref<CurrenciesProducerHexUpgradeController> _upgradeController;
  Ref<IHexCurrenciesProductionController> _productionController;
};

}  // namespace Tidewell
