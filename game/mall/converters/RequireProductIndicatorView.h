#pragma once
#include "engine/data/ConfigRef.h"
#include "game/foundation/cameras/LookAtCameraConfig.h"
#include "game/interactive/converters/IRequireProductIndicatorView.h"

namespace Engine {
class Image;
}

namespace Tidewell {

// A bubble with the icon of the input product that a converter lacks.
class RequireProductIndicatorView : public Component, public IRequireProductIndicatorView {
 public:
  DECLARE_FIELDS(RequireProductIndicatorView);
  void Started() override;

  void Initialize(const ProductsConfig& productsConfig) override { _productsConfig = &productsConfig; }
  // An unknown product leaves the previous icon in place.
  void ShowRequireProductIndicator(const std::string& productId) override;
  void HideRequireProductIndicator() override { _indicatorRoot->SetActive(false); }

 private:
  ConfigRef<LookAtCameraConfig> _cameraRotationConfig;
  Link<SceneObject> _indicatorRoot;
  Link<Image> _productIcon;
  const ProductsConfig* _productsConfig = nullptr;
};

}  // namespace Tidewell
