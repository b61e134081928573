#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

// Footprint of the built object, in world units.
enum class CreateObjectVfxType {
  None = 0,
  _2X2 = 1,
  _3_5X2 = 2,
  _3X3 = 3,
  _4X3 = 4,
  _4X4 = 5,
  _6X3 = 6,
  _9X5 = 7,
  Cashier = 8,
};
ENUM_NAMES(CreateObjectVfxType, None, _2X2, _3_5X2, _3X3, _4X3, _4X4, _6X3, _9X5, Cashier)

class CreateObjectVfxConfigData {
 public:
  FIELDS(CreateObjectVfxConfigData);
  CreateObjectVfxType Type() const { return _type; }
  const TemplateRef<SceneObject>& CreateObjectVfxPrefab() const { return _createObjectVfxPrefab; }

 private:
  CreateObjectVfxType _type = CreateObjectVfxType::None;
  TemplateRef<SceneObject> _createObjectVfxPrefab;
};

// Effects for paying, completing a purchase and building.
class PurchaseAreasVfxConfig {
 public:
  FIELDS(PurchaseAreasVfxConfig);
  const TemplateRef<SceneObject>& MoneyPaymentVfxPrefab() const { return _moneyPaymentVfxPrefab; }
  const TemplateRef<SceneObject>& MetaPaymentVfxPrefab() const { return _metaPaymentVfxPrefab; }
  const TemplateRef<SceneObject>& SuccessVfxPrefab() const { return _successVfxPrefab; }
  const TemplateRef<SceneObject>& CreateShopVfxPrefab() const { return _createShopVfxPrefab; }
  const glm::vec3& PaymentVfxOffset() const { return _paymentVfxOffset; }
  const std::vector<CreateObjectVfxConfigData>& CreateObjectVfxData() const { return _createObjectVfxData; }

 private:
  std::string FindMistake() const;

  TemplateRef<SceneObject> _moneyPaymentVfxPrefab;
  TemplateRef<SceneObject> _metaPaymentVfxPrefab;
  TemplateRef<SceneObject> _successVfxPrefab;
  TemplateRef<SceneObject> _createShopVfxPrefab;
  glm::vec3 _paymentVfxOffset{0};
  std::vector<CreateObjectVfxConfigData> _createObjectVfxData;
};

}  // namespace Tidewell
