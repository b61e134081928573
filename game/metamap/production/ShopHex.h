/*
 * Declares a producing hex that fills in the hooks of its base class: which config to use, which
 * controller produces, and what a level range must wait for.
 */
#pragma once
#include "engine/data/ConfigRef.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/production/BaseCurrenciesProducerHex.h"
#include "game/metamap/production/CurrenciesProducerHexUpgradesConfig.h"

namespace Zolt::Core {
class AnalyticsService;
}

namespace Tidewell {

class GameConditionsController;
class HexArea;
struct IHexCurrenciesProductionController;
struct IReadOnlyCondition;
class SingleHexCurrencyIndicatorView;

// Produces Coins. Each of its level ranges requires a level of its region's stock hex.
class ShopHex : public BaseCurrenciesProducerHex {
 public:
  using Super = BaseCurrenciesProducerHex;
  DECLARE_FIELDS(ShopHex);
  // Must run before the first request for a range condition, which uses the pointer unchecked. The
  // controller is not owned.
  void Construct(GameConditionsController& conditionsController) { _conditionsController = &conditionsController; }

  HexType Type() const override { return HexType::Shop; }
  void Initialize(HexArea& parentArea, AnalyticsService& analyticsService, int hexCost) override;
  // Narrows the return type of the base method, which needs the full definition of
  // ShopHexUpgradesConfig here; a forward declaration would not do.
  const ShopHexUpgradesConfig& UpgradesConfig() const override { return *_upgradesConfig; }
  // Null if the region has no stock hex.
  Ref<IReadOnlyCondition> TryGetConditionForRangeUpgrade(int rangeIndex) override;

 protected:
  Ref<IHexCurrenciesProductionController> GetHexCurrenciesProductionControllerInstance() override;

 private:
  ConfigRef<ShopHexUpgradesConfig> _upgradesConfig;
  Link<SingleHexCurrencyIndicatorView> _indicatorView;
  GameConditionsController* _conditionsController = nullptr;
};

}  // namespace Tidewell
