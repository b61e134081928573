#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// The products that LocalStoreSdk sells; on a phone, the store's console holds this information.
struct LocalStoreCatalog {
  static constexpr const char* Address = "data/LocalStoreCatalog.json";

  struct Product {
    FIELDS(Product) {
      FIELD(Id).Required().Tip("a ProductId of Configs/InAppConfig.json");
      FIELD(Title).Required();
      FIELD(Icon).Model();
      FIELD(Price).Required();
      FIELD(PriceText).Required().Tip("the price as the player sees it");
    }
    std::string Id;
    std::string Title;
    std::string Icon;
    Decimal Price;
    std::string PriceText;
  };

  FIELDS(LocalStoreCatalog) {
    FIELD(Currency).Required().Tip("ISO 4217 code");
    FIELD(Products);
  }
  // Null if the product is not for sale.
  const Product* Find(const std::string& id) const;

  std::string Currency;
  std::vector<Product> Products;
};

}  // namespace Zolt::Core
