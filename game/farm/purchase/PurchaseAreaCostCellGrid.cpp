/*
 * Fills a row of cells with the parts of a price, currencies first and products after them.
 * Initialize stores the sources and assigns the icons once; UpdateView then refreshes the amounts
 * from the saved remaining price, hides paid cells and refits the row. Both passes number the
 * cells with one running index, so a cell's icon and amount match only while the saved maps and
 * the runtime price list their parts in the same order.
 */
#include "game/farm/purchase/PurchaseAreaCostCellGrid.h"

#include "engine/ui/RectTransform.h"
#include "framework/core/util/CoreLogger.h"
#include "game/farm/purchase/PurchaseAreaCostCell.h"
#include "game/farm/purchase/PurchaseAreaProfileData.h"
#include "game/farm/purchase/PurchaseAreaRuntimeCostData.h"
#include "game/foundation/config/ProductsConfig.h"

namespace Tidewell {

void PurchaseAreaCostCellGrid::DescribeFields(FieldList<PurchaseAreaCostCellGrid>& f) {
  FIELD(_costCells).Required().Tip("one for each currency and product of the largest price");
  FIELD(_currencyViewsConfig);
  FIELD(_widthPerExtraCell).Range(0, 2).Tip("room that each further cell needs, as a share of the row's width");
}

// Keeps pointers to all three arguments, so they must outlive the later updates. UpdateView must
// not run before this.
void PurchaseAreaCostCellGrid::Initialize(const PurchaseAreaProfileData& profileData,
                                          const PurchaseAreaRuntimeCostData& costData,
                                          const ProductsConfig& productsConfig) {
  _profileData = &profileData;
  _costData = &costData;
  _productsConfig = &productsConfig;
  InitViews();
}

void PurchaseAreaCostCellGrid::InitViews() {
  // Hiding every cell first keeps those beyond the end of the price hidden.
  for (auto& cell : _costCells) cell->Owner().SetActive(false);
  std::size_t index = 0;
  for (auto& [currency, amount] : _profileData->CurrentCurrencyCosts) {
    auto* cell = FindCell(index++);
    // Stops at the first missing cell, so a grid that is too short logs one error and not one for
    // each part.
    if (!cell) return;
    const auto* view = _currencyViewsConfig->GetCurrencyItemViewData(currency);
    cell->SetView(view ? view->Icon : "");
    cell->Owner().SetActive(true);
  }
  for (auto& [product, amount] : _profileData->CurrentProductsCost) {
    auto* cell = FindCell(index++);
    if (!cell) return;
    if (const auto* info = _productsConfig->TryGetProductInfoById(product)) cell->SetView(info->Icon);
    cell->Owner().SetActive(true);
  }
}

void PurchaseAreaCostCellGrid::UpdateView() {
  std::size_t index = 0;
  // Walks the full price and looks up what is left of each part. A paid part still takes its
  // index, so the cells after it keep their icons.
  for (auto& [currency, amount] : _costData->GetCurrencyCosts())
    ShowCost(index++, _profileData->CurrentCurrencyCosts.Find(currency));
  for (auto& [product, amount] : _costData->GetProductsCosts())
    ShowCost(index++, _profileData->CurrentProductsCost.Find(product));
  FitRow();
}

// Lays the row out wider and scales it down by the same factor, so that no amount is cut off.
void PurchaseAreaCostCellGrid::FitRow() {
  auto* row = Owner().Get<RectTransform>();
  if (!row) return;
  const auto shown = std::ranges::count_if(_costCells, [](auto& cell) { return cell->Owner().IsActive(); });
  // With no cell shown, shown - 1 is -1, and max keeps the factor at 1.
  const float factor = 1 + _widthPerExtraCell * std::max(0.0f, static_cast<float>(shown - 1));
  // Dividing by the previous factor undoes the last widening, so repeated calls don't add up. At
  // 0.5 per extra cell, three cells give factor 2 and turn width 100 into 200; with two left,
  // factor 1.5 gives 200 * 1.5 / 2 = 150.
  row->SetSize({row->Size().x * factor / std::exchange(_rowFactor, factor), row->Size().y});
  Owner().SetLocalScale(1 / factor);
}

void PurchaseAreaCostCellGrid::ShowCost(std::size_t index, const int* amount) {
  // Returns silently, unlike FindCell, so a short grid doesn't log on every update.
  if (index >= _costCells.size()) return;
  PurchaseAreaCostCell& cell = *_costCells[index];
  // A part missing from the saved price is treated like a paid one: both hide the cell.
  const bool isLeft = amount && *amount > 0;
  cell.Owner().SetActive(isLeft);
  if (isLeft) cell.SetCost(*amount);
}

PurchaseAreaCostCell* PurchaseAreaCostCellGrid::FindCell(std::size_t index) const {
  if (index < _costCells.size()) return _costCells[index].Get();
  CoreLogger::LogError("PurchaseAreaCostCellGrid",
                       Format("{0} has no cell for part {1} of its price", Owner().Path(), index + 1));
  return nullptr;
}

}  // namespace Tidewell
