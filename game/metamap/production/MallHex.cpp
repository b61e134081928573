/*
 * Makes a mall hex look and produce differently depending on whether its game level has been
 * passed. Construct() stores the index of the current level, and IsLevelPassed() compares the
 * hex's own index with it. That answer picks the decor mesh of a bought hex, and the indicator and
 * controller used for production.
 */
#include "game/metamap/production/MallHex.h"

#include "framework/services/analytics/AnalyticsService.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/session/GameModules.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/hexes/BaseUpgradableHex.h"
#include "game/metamap/hexes/HexMeshControllers.h"
#include "game/metamap/production/CurrenciesProducerHexUpgradesConfig.h"
#include "game/metamap/production/HexProductionControllers.h"
#include "game/metamap/ui/HexIndicatorViews.h"

namespace Tidewell {

void MallHex::DescribeFields(FieldList<MallHex>& f) {
  f.Base<BaseUpgradableHex>();
  FIELD(_upgradesConfig).Required();
  FIELD(_singleIndicatorView).Required();
  FIELD(_multipleIndicatorView).Required();
  FIELD(_mallCompletedMesh).Required().Model().Tip("the decor once the level is passed");
}

// Level numbers start at 1 and hex indices at 0. At level 5 the index is 4, so hex 3 counts as
// passed and hex 4 does not.
void MallHex::Construct(MapArguments& mapArguments) { _currentMallIndex = mapArguments.MallLevelNumber() - 1; }

void MallHex::Initialize(HexArea& parentArea, AnalyticsService& analyticsService, int hexCost) {
  BaseCurrenciesProducerHex::Initialize(parentArea, analyticsService, hexCost);
  // Both indicators start hidden, because only one of them will be handed to the production
  // controller.
  _singleIndicatorView->Owner().SetActive(false);
  _multipleIndicatorView->Owner().SetActive(false);
}

const CurrenciesProducerHexUpgradesConfig& MallHex::UpgradesConfig() const { return *_upgradesConfig; }

void MallHex::OnStateUpdatedInternal(HexState newState) {
  BaseCurrenciesProducerHex::OnStateUpdatedInternal(newState);
  if (newState == HexState::Bought && IsLevelPassed()) MeshController().SetBoughtDecorMesh(_mallCompletedMesh);
}

Ref<IHexCurrenciesProductionController> MallHex::GetHexCurrenciesProductionControllerInstance() {
  using enum ConsumableCurrencyTypes;
  // The order matters: the controllers are initialized in this order and share one saved start
  // time, so Meta takes the credit for the time away, even if its production is 0.
  if (IsLevelPassed())
    return New<MultipleHexCurrenciesProductionController>(*_multipleIndicatorView, std::vector{Meta, Money, Coins});
  return New<SingleHexCurrencyProductionController>(Coins, *_singleIndicatorView);
}

}  // namespace Tidewell
