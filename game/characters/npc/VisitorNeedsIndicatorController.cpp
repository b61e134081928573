/*
 * Switches the indicators above a visitor and animates the dissatisfied one. The Show methods go
 * through ShowOnly, which first hides everything, so at most one indicator is visible. The running
 * scale animation is kept in _scaling and killed before the indicators change, so that it can't
 * act on a later one.
 */
#include "game/characters/npc/VisitorNeedsIndicatorController.h"

#include "engine/host/Build.h"
#include "engine/ui/widgets/Image.h"
#include "framework/core/util/CoreLogger.h"
#include "game/foundation/config/ProductsConfig.h"

namespace Tidewell {

void VisitorNeedsIndicatorController::DescribeFields(FieldList<VisitorNeedsIndicatorController>& f) {
  FIELD(_animationConfig);
  FIELD(_singleNeedSprite).Required();
  FIELD(_singleNeedRoot).Required();
  FIELD(_warningRoot).Required();
  FIELD(_dissatisfiedRoot).Required();
  FIELD(_root).Required();
}

void VisitorNeedsIndicatorController::Initialize(const ProductsConfig& productsConfig) {
  _productsConfig = &productsConfig;
  HideAllIndicatorRoots();
}

void VisitorNeedsIndicatorController::ShowOnly(SceneObject& indicatorRoot) {
  HideAllIndicatorRoots();
  _root->SetActive(true);
  indicatorRoot.SetActive(true);
}

// An id without product info still opens the bubble and leaves its icon unchanged.
void VisitorNeedsIndicatorController::ShowOneProduct(const std::string& productId) {
  ShowOnly(*_singleNeedRoot);
  if (const ProductInfo* product = _productsConfig->TryGetProductInfoById(productId))
    _singleNeedSprite->SetIcon(product->Icon);
}

void VisitorNeedsIndicatorController::ShowWarning(ShopTypes) { ShowWarningRoot(); }

void VisitorNeedsIndicatorController::ShowWarningByProductId(const std::string&) { ShowWarningRoot(); }

void VisitorNeedsIndicatorController::ShowWarningRoot() {
  // Warnings are part of ordinary play, so the line would flood a player's terminal.
  if (!Build::IsRelease()) CoreLogger::LogError("VisitorNeedsIndicatorController", "Not implemented properly");
  ShowOnly(*_warningRoot);
}

void VisitorNeedsIndicatorController::ShowDissatisfied() {
  // Has to come before the tween is created, since it kills whatever _scaling holds.
  ShowOnly(*_dissatisfiedRoot);
  _scaling = Tween::Scale(*_dissatisfiedRoot, _animationConfig->ScaleTo, _animationConfig->ScaleDuration)
                 .From(_animationConfig->ScaleFrom)
                 .SetEase(_animationConfig->ScaleEase);
}

void VisitorNeedsIndicatorController::HideAllIndicatorRoots() {
  _scaling.Kill();
  // The children are touched only while the common root exists.
  if (!_root) return;
  for (auto* indicatorRoot : {&_singleNeedRoot, &_warningRoot, &_dissatisfiedRoot}) (*indicatorRoot)->SetActive(false);
  _root->SetActive(false);
}

void VisitorNeedsIndicatorController::HideAllIndicatorsRootsAnimated() {
  // Only the dissatisfied indicator has a closing animation; the others vanish at once.
  if (!IsDissatisfied()) return HideAllIndicatorRoots();
  _scaling.Kill();
  // Plays the opening backwards, from ScaleTo to ScaleFrom. The roots stay active until it
  // completes.
  _scaling = Tween::Scale(*_dissatisfiedRoot, _animationConfig->ScaleFrom, _animationConfig->ScaleDuration)
                 .From(_animationConfig->ScaleTo)
                 .SetEase(_animationConfig->ScaleEaseBack)
                 .OnComplete([this] { HideAllIndicatorRoots(); });
}

}  // namespace Tidewell
