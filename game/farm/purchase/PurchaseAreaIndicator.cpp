/*
 * Drives the board of a purchase area: the grid of remaining costs, an optional gauge of the paid
 * share and an optional preview. Construct must run before Initialize, which passes the products
 * configuration on to the grid. Initialize records the full price as the gauge's base, and each
 * UpdateView then redraws from the same profile data and adds a short punch.
 */
#include "game/farm/purchase/PurchaseAreaIndicator.h"

#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/purchase/PurchaseAreaCostCellGrid.h"
#include "game/farm/purchase/PurchaseAreaProfileData.h"
#include "game/farm/purchase/PurchaseAreaRuntimeCostData.h"
#include "game/interactive/objects/PlaceCaption.h"
#include "game/interactive/purchase/NodeGauge.h"

namespace Tidewell {

void PurchaseAreaIndicator::DescribeFields(FieldList<PurchaseAreaIndicator>& f) {
  FIELD(_purchaseAreaCostCellGrid).Name("purchaseAreaCostCellGrid").Required();
  FIELD(_paidShare).Tip("gauge of the share already paid");
  FIELD(_preview).Tip("shows what the price buys");
}

void PurchaseAreaIndicator::Construct(FarmLevelsConfigProviderService& levelConfigs) {
  _productsConfig = &levelConfigs.ProductsConfig();
}

void PurchaseAreaIndicator::Initialize(const PurchaseAreaProfileData& profileData,
                                       const PurchaseAreaRuntimeCostData& costData) {
  _profileData = &profileData;
  if (_preview) _preview->Show(Owner());
  // A temporary profile built from the runtime price holds the full price, whatever has been paid
  // in the real one.
  _wholeCost = PurchaseAreaProfileData(costData).RemainingCost();
  _purchaseAreaCostCellGrid->Initialize(profileData, costData, *_productsConfig);
  ShowPaidShare();
  _purchaseAreaCostCellGrid->UpdateView();
}

void PurchaseAreaIndicator::UpdateView() {
  _purchaseAreaCostCellGrid->UpdateView();
  ShowPaidShare();
  // The punch strength is taken from the current scale, which a running punch may have altered, so
  // a new one waits until the last has ended. The grid is updated first because that can change
  // its scale.
  if (!_punch.IsPlaying())
    _punch = Tween::PunchScale(_purchaseAreaCostCellGrid->Owner(),
                               _purchaseAreaCostCellGrid->Owner().LocalScale() * 0.12f, 0.2f, 1);
}

void PurchaseAreaIndicator::ShowPaidShare() {
  // A price that scales to zero has no share to show and would divide by zero below.
  if (!_paidShare || _wholeCost < 1) return;
  // Two products beside a lot of money would leave no gap that one sees.
  constexpr float LeastGap = 0.1f;
  const int left = _profileData->RemainingCost();
  const float gap = static_cast<float>(left) / static_cast<float>(_wholeCost);
  // With 20 of 1000 left, the gap of 0.02 is raised to 0.1 and the gauge shows 0.9. It reaches 1
  // only when nothing is left.
  _paidShare->SetShare(1 - (left > 0 ? std::max(gap, LeastGap) : 0));
}

}  // namespace Tidewell
