#include "framework/services/purchases/InAppConfig.h"

namespace Zolt::Core {

void InAppConfig::DescribeFields(FieldList<InAppConfig>& f) {
  FIELD(PurchasesRestoreTimeout).Range(0, 600).Tip("seconds to wait for restored purchases");
  FIELD(InappProducts);
}

const ProductConfigModel* InAppConfig::GetModelByProductName(const std::string& productName) const {
  const auto found = std::ranges::find(InappProducts, productName, &ProductConfigModel::ProductName);
  return found == InappProducts.end() ? nullptr : &*found;
}

}  // namespace Zolt::Core
