#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/config/CurrencyViewsConfig.h"

namespace Tidewell {

class ProductsConfig;
class PurchaseAreaCostCell;
struct PurchaseAreaProfileData;
class PurchaseAreaRuntimeCostData;

// One cell for each part of a price: currencies first, then goods. A cell goes when its part is paid.
class PurchaseAreaCostCellGrid : public Component {
 public:
  FIELDS(PurchaseAreaCostCellGrid);
  void Initialize(const PurchaseAreaProfileData& profileData, const PurchaseAreaRuntimeCostData& costData,
                  const ProductsConfig& productsConfig);
  void InitViews();
  void UpdateView();

 private:
  // Null, and told to the log, for more parts than there are cells.
  PurchaseAreaCostCell* FindCell(std::size_t index) const;
  void ShowCost(std::size_t index, const int* amount);

  std::vector<Link<PurchaseAreaCostCell>> _costCells;
  ConfigRef<CurrencyViewsConfig> _currencyViewsConfig;
  const PurchaseAreaProfileData* _profileData = nullptr;
  const PurchaseAreaRuntimeCostData* _costData = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
};

}  // namespace Tidewell
