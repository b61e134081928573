#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

class FarmLevelsConfigProviderService;
class NodeGauge;
class PlaceCaptionView;
class ProductsConfig;
class PurchaseAreaCostCellGrid;
struct PurchaseAreaProfileData;
class PurchaseAreaRuntimeCostData;

// Shows the remaining price of a purchase area, and what it buys.
class PurchaseAreaIndicator : public Component {
 public:
  DECLARE_FIELDS(PurchaseAreaIndicator);
  void Construct(FarmLevelsConfigProviderService& levelConfigs);
  // Both arguments must outlive all later UpdateView calls.
  void Initialize(const PurchaseAreaProfileData& profileData, const PurchaseAreaRuntimeCostData& costData);
  void UpdateView();

 private:
  void ShowPaidShare();

  Link<PurchaseAreaCostCellGrid> _purchaseAreaCostCellGrid;
  Link<NodeGauge> _paidShare;
  Link<PlaceCaptionView> _preview;

  const ProductsConfig* _productsConfig = nullptr;
  const PurchaseAreaProfileData* _profileData = nullptr;
  std::int64_t _wholeCost = 0;
  Tween _punch;
};

}  // namespace Tidewell
