/*
 * Dresses shop objects from shared data: a colour inherited from a parent, shelf positions for
 * products, and the icon and samples of the product sold. The components work independently, and
 * the optional parts are skipped when they are not linked.
 */
#include "game/mall/look/ShopLook.h"

#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Image.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/mall/objects/BaseShopObject.h"

namespace Tidewell {

void ShopColorTint::Enabled() {
  const ShopColor* color = Owner().GetInParents<ShopColor>();
  ModelView* view = Owner().Get<ModelView>();
  if (color && view) view->SetTint(color->Value());
}

// The number of products already held picks the place of the next one. With 4 places and 6
// products, it goes to place 2 of layer 1, raised by one _layerHeight. Without places the base
// class decides, which also avoids dividing by zero.
glm::vec3 ProductsRack::GetSpawnedProductPosition() const {
  if (_places.empty()) return ProductsStack::GetSpawnedProductPosition();
  const auto count = static_cast<std::size_t>(ProductsCount());
  const auto layer = static_cast<float>(count / _places.size());
  return ProductsRoot().ToWorld(_places[count % _places.size()] + glm::vec3(0, layer * _layerHeight, 0));
}

void ProductDisplay::DescribeFields(FieldList<ProductDisplay>& f) {
  FIELD(_object).Required();
  FIELD(_icon).Tip("gets the product's icon");
  FIELD(_samplesRoot).Tip("gets one product at each of _samplePlaces, for show only");
  FIELD(_samplePlaces);
}

void ProductDisplay::Construct(Container& container, ILevelConfigs& configs) {
  _container = &container;
  _configs = &configs;
}

// An unknown product leaves the icon unchanged and creates no samples.
void ProductDisplay::Started() {
  const ProductInfo* product = _configs->ProductsConfig().TryGetProductInfoById(_object->ProductId());
  if (!product) return;
  if (_icon) _icon->SetIcon(product->Icon);
  if (!_samplesRoot) return;
  for (const glm::vec3& place : _samplePlaces) {
    if (SceneObject* sample = product->GetProductPrefab().Instantiate(*_container, _samplesRoot.Get()))
      sample->SetLocalPosition(place);
  }
}

void ShownOnceUsable::DescribeFields(FieldList<ShownOnceUsable>& f) {
  FIELD(_object).Required();
  FIELD(_mark).Required();
}

// Polls until the object first becomes usable, then switches itself off, so the mark stays visible
// even if CanBeInteracted turns false later.
void ShownOnceUsable::Update() {
  _mark->SetActive(_object->CanBeInteracted);
  if (_object->CanBeInteracted) SetEnabled(false);
}

void AddShopLookComponents() {
  ComponentRegister::Add<ShopColor, ShopColorTint, ProductsRack, ProductDisplay, ShownOnceUsable>();
}

}  // namespace Tidewell
