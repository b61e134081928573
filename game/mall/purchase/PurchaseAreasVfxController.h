#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/mall/purchase/PurchaseAreasVfxConfig.h"

namespace Tidewell {

// Owns one instance of each purchase effect. Showing an effect moves and restarts it. Positions are in world space.
// Effects without a template are skipped, and so is everything before Initialize and after Dispose.
class PurchaseAreasVfxController : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(Container& container, PurchaseAreasVfxConfig& config);
  void Initialize() override;
  void Dispose() override;

  // Meta has its own effect; all other currencies share one.
  void ShowPaymentVfx(ConsumableCurrencyTypes currency, glm::vec3 position);
  void HidePaymentVfx(ConsumableCurrencyTypes currency);
  void ShowSuccessVfx(glm::vec3 position);
  void ShowCreateShopVfx(glm::vec3 position, glm::quat rotation);
  // Does nothing for None. Logs an error for a type that is not configured.
  void ShowCreateObjectVfx(glm::vec3 position, glm::quat rotation, CreateObjectVfxType type);

 private:
  SceneObject* InstantiateHidden(const TemplateRef<SceneObject>& source);
  SceneObject* PaymentVfx(ConsumableCurrencyTypes currency) const;

  Container* _container = nullptr;
  const PurchaseAreasVfxConfig* _config = nullptr;
  Weak<SceneObject> _vfxRoot;
  Weak<SceneObject> _moneyPaymentVfx;
  Weak<SceneObject> _metaPaymentVfx;
  Weak<SceneObject> _successVfx;
  Weak<SceneObject> _createShopVfx;
  std::map<CreateObjectVfxType, Weak<SceneObject>> _createObjectVfxByType;
};

}  // namespace Tidewell
