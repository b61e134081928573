#pragma once
#include "game/Game.h"

namespace Tidewell {

class FarmLevelsConfigProviderService;
class ProductsConfig;
class PurchaseAreaCostCellGrid;
struct PurchaseAreaProfileData;
class PurchaseAreaRuntimeCostData;

// The board on a purchase area: what is left to pay.
class PurchaseAreaIndicator : public Component {
 public:
  FIELDS(PurchaseAreaIndicator);
  void Construct(FarmLevelsConfigProviderService& levelConfigs);
  // Both have to stay for as long as it is updated.
  void Initialize(const PurchaseAreaProfileData& profileData, const PurchaseAreaRuntimeCostData& costData);
  void UpdateView();

 private:
  Link<PurchaseAreaCostCellGrid> _purchaseAreaCostCellGrid;
  const ProductsConfig* _productsConfig = nullptr;
};

}  // namespace Tidewell
