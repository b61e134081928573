/*
 * Instantiates accessories under the matching root of a visitor and destroys them together when
 * the visitor is cleared.
 */
#include "game/characters/npc/VisitorStandAccessoriesController.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void VisitorStandAccessoriesController::TryAddAccessoryFromStand(const TemplateRef<SceneObject>& accessory) {
  auto type = VisitorStandAccessoryRootType::Default;
  // The marker is read from the template, because the parent must be known before the instance is
  // created. Without a marker the accessory is still added, at the Default root.
  if (const auto* marker = accessory ? accessory.Get()->Example<VisitorStandAccessoryObject>() : nullptr)
    type = marker->RootType();
  else
    CoreLogger::LogError("VisitorStandAccessoriesController",
                         accessory.Address() + " has no VisitorStandAccessoryObject: it doesn't say where it is worn");
  if (auto* worn = accessory.Instantiate(*_container, &FindRoot(type))) _activeAccessories.emplace_back(worn);
}

SceneObject& VisitorStandAccessoriesController::FindRoot(VisitorStandAccessoryRootType type) const {
  // The first entry of a type wins. A type without an entry falls back to the default root.
  for (auto& root : _accessoryRoots) {
    if (root.RootType == type) return *root.Transform;
  }
  CoreLogger::LogError(
      "VisitorStandAccessoriesController",
      "Cannot find root transform for " + EnumName(type) + " root type of accessory object, returning default root");
  return *_defaultAccessoryRoot;
}

void VisitorStandAccessoriesController::ClearAllVFx() {
  for (auto& accessory : _activeAccessories) {
    // An accessory may already have been destroyed elsewhere, which leaves its weak reference
    // empty.
    if (accessory) accessory->Destroy();
  }
  _activeAccessories.clear();
}

}  // namespace Tidewell
