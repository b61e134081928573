#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

struct CoefficientByShopOrder {
  FIELDS(CoefficientByShopOrder) {
    CONFIG_FIELD(ShopOrder);
    CONFIG_FIELD(Coefficient).NonNegative();
  }
  BuyShopZoneId ShopOrder = BuyShopZoneId::None;
  float Coefficient = 0;
};

// How prices rise from plot to plot. The configurations of shops, staff and shop levels refer to one such file, and
// state a coefficient of their own only for a plot that deviates.
struct PlotCoefficients {
  FIELDS(PlotCoefficients) { CONFIG_FIELD(Coefficients).Required(); }
  std::vector<CoefficientByShopOrder> Coefficients;

  // Null if the plot has none.
  const float* Find(BuyShopZoneId plot) const {
    const auto found = std::ranges::find(Coefficients, plot, &CoefficientByShopOrder::ShopOrder);
    return found != Coefficients.end() ? &found->Coefficient : nullptr;
  }
};

}  // namespace Tidewell
