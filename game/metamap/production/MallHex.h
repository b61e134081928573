#pragma once
#include "engine/data/ConfigRef.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/production/BaseCurrenciesProducerHex.h"

namespace Zolt::Core {
class AnalyticsService;
}

namespace Tidewell {

class CurrenciesProducerHexUpgradesConfig;
class HexArea;
struct IHexCurrenciesProductionController;
struct IReadOnlyCondition;
class MapArguments;
class MultipleHexCurrenciesIndicatorView;
class SingleHexCurrencyIndicatorView;

// Mall hex i stands for level i + 1 of the game. It produces Coins; once that level is passed it looks finished and
// also produces Meta and Money. Its upgrades never wait for a condition.
class MallHex : public BaseCurrenciesProducerHex {
 public:
  using Super = BaseCurrenciesProducerHex;
  DECLARE_FIELDS(MallHex);
  void Construct(MapArguments& mapArguments);

  HexType Type() const override { return HexType::Mall; }
  void Initialize(HexArea& parentArea, AnalyticsService& analyticsService, int hexCost) override;
  const CurrenciesProducerHexUpgradesConfig& UpgradesConfig() const override;
  Ref<IReadOnlyCondition> TryGetConditionForRangeUpgrade(int /*rangeIndex*/) override { return nullptr; }

 protected:
  void OnStateUpdatedInternal(HexState newState) override;
  Ref<IHexCurrenciesProductionController> GetHexCurrenciesProductionControllerInstance() override;

 private:
  bool IsLevelPassed() const { return HexUniqueIndex() < _currentMallIndex; }

  ConfigRef<CurrenciesProducerHexUpgradesConfig> _upgradesConfig;
  Link<SingleHexCurrencyIndicatorView> _singleIndicatorView;
  Link<MultipleHexCurrenciesIndicatorView> _multipleIndicatorView;
  std::string _mallCompletedMesh;
  int _currentMallIndex = 0;
};

}  // namespace Tidewell
