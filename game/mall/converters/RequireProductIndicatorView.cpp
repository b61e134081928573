#include "game/mall/converters/RequireProductIndicatorView.h"

#include "engine/ui/widgets/Image.h"
#include "game/foundation/config/ProductsConfig.h"

namespace Tidewell {

void RequireProductIndicatorView::DescribeFields(FieldList<RequireProductIndicatorView>& f) {
  FIELD(_cameraRotationConfig);
  FIELD(_indicatorRoot).Required();
  FIELD(_productIcon).Required();
}

void RequireProductIndicatorView::Started() { Owner().SetRotation(_cameraRotationConfig->Rotation()); }

void RequireProductIndicatorView::ShowRequireProductIndicator(const std::string& productId) {
  if (const ProductInfo* product = _productsConfig->TryGetProductInfoById(productId))
    _productIcon->SetIcon(product->Icon);
  _indicatorRoot->SetActive(true);
}

}  // namespace Tidewell
