/*
 * Declares the component that shows one indicator at a time under a common root, with ShowOnly as
 * the shared path of the public Show methods.
 */
#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/motion/Tween.h"
#include "game/Game.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Engine {
class Image;
}

namespace Tidewell {

class ProductsConfig;

// The bubble above a visitor: the wanted product, a warning, or dissatisfaction.
class VisitorNeedsIndicatorController : public Component {
 public:
  DECLARE_FIELDS(VisitorNeedsIndicatorController);
  void Initialize(const ProductsConfig& productsConfig);
  void Dispose() {}

  void ShowOneProduct(const std::string& productId);
  void ShowWarning(ShopTypes type);
  void ShowWarningByProductId(const std::string& productId);
  void ShowDissatisfied();
  // Reads the scene object instead of a separate flag, so it needs the link to be set and follows
  // each hide by itself.
  bool IsDissatisfied() const { return _dissatisfiedRoot->IsActive(); }
  void HideAllIndicatorRoots();
  void HideAllIndicatorsRootsAnimated();

 private:
  void ShowOnly(SceneObject& indicatorRoot);
  void ShowWarningRoot();

  ConfigRef<VisitorIndicatorsAnimationConfig> _animationConfig;
  Link<Image> _singleNeedSprite;
  Link<SceneObject> _singleNeedRoot;
  Link<SceneObject> _warningRoot;
  Link<SceneObject> _dissatisfiedRoot;
  Link<SceneObject> _root;
  // Not owned. Set by Initialize, which must run before ShowOneProduct.
  const ProductsConfig* _productsConfig = nullptr;
  // The opening or closing animation of the dissatisfied root, whichever started last.
  Tween _scaling;
};

}  // namespace Tidewell
