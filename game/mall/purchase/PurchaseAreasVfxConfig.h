/*
 * Pairs each purchase event with an effect template, and each kind of built object with its own
 * effect. FindMistake is registered as a check beside the fields.
 */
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
  // Names an object and not a size, unlike the values before it.
  Cashier = 8,
};
// Repeats the enum by hand, so a new value has to be entered in both places.
ENUM_NAMES(CreateObjectVfxType, None, _2X2, _3_5X2, _3X3, _4X3, _4X4, _6X3, _9X5, Cashier)

struct CreateObjectVfxConfigData {
  FIELDS(CreateObjectVfxConfigData) {
    CONFIG_FIELD(Type);
    CONFIG_FIELD(CreateObjectVfxPrefab);
  }
  CreateObjectVfxType Type = CreateObjectVfxType::None;
  TemplateRef<SceneObject> CreateObjectVfxPrefab;
};

// Effects for paying, completing a purchase and building.
struct PurchaseAreasVfxConfig {
  FIELDS(PurchaseAreasVfxConfig) {
    CONFIG_FIELD(MoneyPaymentVfxPrefab);
    CONFIG_FIELD(MetaPaymentVfxPrefab);
    CONFIG_FIELD(SuccessVfxPrefab);
    CONFIG_FIELD(CreateShopVfxPrefab);
    CONFIG_FIELD(PaymentVfxOffset);
    CONFIG_FIELD(CreateObjectVfxData);
    f.Check(&PurchaseAreasVfxConfig::FindMistake);
  }
  TemplateRef<SceneObject> MoneyPaymentVfxPrefab;
  TemplateRef<SceneObject> MetaPaymentVfxPrefab;
  TemplateRef<SceneObject> SuccessVfxPrefab;
  TemplateRef<SceneObject> CreateShopVfxPrefab;
  // Added to the position of payment effects only; the other effects appear exactly where they are
  // requested.
  glm::vec3 PaymentVfxOffset{0};
  std::vector<CreateObjectVfxConfigData> CreateObjectVfxData;

  std::string FindMistake() const;
};

}  // namespace Tidewell
