/*
 * Creates the purchase effects once, up front, and replays them on request. Initialize places the
 * instances under one root object, the Show methods move and restart them through Restart, and
 * Dispose destroys the root. The instances are held weakly, so a request for one that is gone does
 * nothing.
 */
#include "game/mall/purchase/PurchaseAreasVfxController.h"

#include "engine/world/World.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {
namespace {

constexpr const char* LogKey = "PurchaseAreasVfxController";

// Switching the effect off and on again starts it anew even if it is still playing. It is moved
// while inactive, so it does not show at the old place. Without a rotation it keeps the one it
// has.
void Restart(SceneObject* effect, glm::vec3 position, std::optional<glm::quat> rotation = {}) {
  if (!effect) return;
  effect->SetActive(false);
  effect->SetPosition(position);
  if (rotation) effect->SetRotation(*rotation);
  effect->SetActive(true);
}

}  // namespace

void PurchaseAreasVfxController::Construct(Container& container, PurchaseAreasVfxConfig& config) {
  _container = &container;
  _config = &config;
}

void PurchaseAreasVfxController::Initialize() {
  _vfxRoot = World::Current().ActiveScene()->Create("[purchase_areas_vfx_root]").Get();
  _moneyPaymentVfx = InstantiateHidden(_config->MoneyPaymentVfxPrefab);
  _metaPaymentVfx = InstantiateHidden(_config->MetaPaymentVfxPrefab);
  _successVfx = InstantiateHidden(_config->SuccessVfxPrefab);
  _createShopVfx = InstantiateHidden(_config->CreateShopVfxPrefab);
  for (const CreateObjectVfxConfigData& data : _config->CreateObjectVfxData)
    _createObjectVfxByType[data.Type] = InstantiateHidden(data.CreateObjectVfxPrefab);
}

void PurchaseAreasVfxController::Dispose() {
  _createObjectVfxByType.clear();
  // The member is emptied before the root is destroyed, so a second Dispose finds nothing to do.
  if (auto root = std::exchange(_vfxRoot, nullptr)) root->Destroy();
}

SceneObject* PurchaseAreasVfxController::InstantiateHidden(const TemplateRef<SceneObject>& source) {
  return source.Instantiate(*_container, _vfxRoot.Get(), {}, false);
}

SceneObject* PurchaseAreasVfxController::PaymentVfx(ConsumableCurrencyTypes currency) const {
  return (currency == ConsumableCurrencyTypes::Meta ? _metaPaymentVfx : _moneyPaymentVfx).Get();
}

void PurchaseAreasVfxController::ShowPaymentVfx(ConsumableCurrencyTypes currency, glm::vec3 position) {
  Restart(PaymentVfx(currency), position + _config->PaymentVfxOffset);
}

void PurchaseAreasVfxController::HidePaymentVfx(ConsumableCurrencyTypes currency) {
  if (SceneObject* effect = PaymentVfx(currency)) effect->SetActive(false);
}

void PurchaseAreasVfxController::ShowSuccessVfx(glm::vec3 position) { Restart(_successVfx.Get(), position); }

void PurchaseAreasVfxController::ShowCreateShopVfx(glm::vec3 position, glm::quat rotation) {
  Restart(_createShopVfx.Get(), position, rotation);
}

void PurchaseAreasVfxController::ShowCreateObjectVfx(glm::vec3 position, glm::quat rotation, CreateObjectVfxType type) {
  // The root is tested because the map is empty before Initialize and after Dispose; the search
  // below would then report a configured type as missing.
  if (type == CreateObjectVfxType::None || !_vfxRoot) return;
  const auto found = _createObjectVfxByType.find(type);
  if (found == _createObjectVfxByType.end())
    return CoreLogger::LogError(LogKey,
                                "Cannot find create object vfx instance with " + EnumName(type) + " size type!");
  Restart(found->second.Get(), position, rotation);
}

}  // namespace Tidewell
