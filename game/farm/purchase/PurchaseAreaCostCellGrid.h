#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/config/CurrencyViewsConfig.h"

namespace Tidewell {

class ProductsConfig;
class PurchaseAreaCostCell;
struct PurchaseAreaProfileData;
class PurchaseAreaRuntimeCostData;

// Shows a remaining price, one cell for each currency and then each product. A fully paid cell is hidden.
class PurchaseAreaCostCellGrid : public Component {
 public:
  DECLARE_FIELDS(PurchaseAreaCostCellGrid);
  void Initialize(const PurchaseAreaProfileData& profileData, const PurchaseAreaRuntimeCostData& costData,
                  const ProductsConfig& productsConfig);
  std::size_t CellsCount() const { return _costCells.size(); }
  void InitViews();
  void UpdateView();

 private:
  // Logs an error and returns null if `index` is out of range.
  PurchaseAreaCostCell* FindCell(std::size_t index) const;
  void FitRow();
  void ShowCost(std::size_t index, const int* amount);

  std::vector<Link<PurchaseAreaCostCell>> _costCells;
  ConfigRef<CurrencyViewsConfig> _currencyViewsConfig;
  float _widthPerExtraCell = 0;
  float _rowFactor = 1;  // by which the row is widened now
  const PurchaseAreaProfileData* _profileData = nullptr;
  const PurchaseAreaRuntimeCostData* _costData = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
};

}  // namespace Tidewell
