#include "framework/services/purchases/local/LocalStoreCatalog.h"

namespace Zolt::Core {

void LocalStoreCatalog::Product::DescribeFields(FieldList<Product>& f) {
  FIELD(Id).Required().Tip("a ProductId of Configs/InAppConfig.json");
  FIELD(Title).Required();
  FIELD(Icon).Model();
  FIELD(Price).Required();
  FIELD(PriceText).Required().Tip("the price as the player sees it");
}

const LocalStoreCatalog::Product* LocalStoreCatalog::Find(const std::string& id) const {
  const auto found = std::ranges::find(Products, id, &Product::Id);
  return found == Products.end() ? nullptr : &*found;
}

}  // namespace Zolt::Core
