#pragma once
#include "framework/core/config/ConfigSection.h"
#include "framework/services/purchases/Products.h"

namespace Zolt::Core {

// The catalogue of in-app products.
class InAppConfig : public ConfigSection {
 public:
  CONFIG_SECTION(InAppConfig);
  // The first entry with exactly this name, or null.
  const ProductConfigModel* GetModelByProductName(const std::string& productName) const;

  float PurchasesRestoreTimeout = 2.5f;
  std::vector<ProductConfigModel> InappProducts;
};

}  // namespace Zolt::Core
