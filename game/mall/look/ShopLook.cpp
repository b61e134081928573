#include "game/mall/look/ShopLook.h"

#include "engine/motion/ModelView.h"

namespace Tidewell {

void ShopColor::DescribeFields(FieldList<ShopColor>& f) { FIELD(_color); }

void ShopColorTint::DescribeFields(FieldList<ShopColorTint>&) {}

void ShopColorTint::Enabled() {
  const ShopColor* color = Owner().GetInParents<ShopColor>();
  ModelView* view = Owner().Get<ModelView>();
  if (color && view) view->SetTint(color->Value());
}

void ProductsRack::DescribeFields(FieldList<ProductsRack>& f) {
  f.Base<ProductsStack>();
  FIELD(_places).Required().Tip("relative to _productsRoot, in the order of filling");
  FIELD(_layerHeight).Range(0, 10).Tip("for more products than places");
}

glm::vec3 ProductsRack::GetSpawnedProductPosition() const {
  if (_places.empty()) return ProductsStack::GetSpawnedProductPosition();
  const auto count = static_cast<std::size_t>(ProductsCount());
  const auto layer = static_cast<float>(count / _places.size());
  return ProductsRoot().ToWorld(_places[count % _places.size()] + glm::vec3(0, layer * _layerHeight, 0));
}

void AddShopLookComponents() { ComponentRegister::Add<ShopColor, ShopColorTint, ProductsRack>(); }

}  // namespace Tidewell
