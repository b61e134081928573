/*
 * Declares the component that maps root types to scene objects on a visitor and keeps track of the
 * accessories it has attached there.
 */
#pragma once
#include "game/characters/npc/IVisitorStandAccessoriesController.h"
#include "game/characters/npc/VisitorStandAccessoryObject.h"

namespace Tidewell {

struct VisitorStandAccessoryRoot {
  FIELDS(VisitorStandAccessoryRoot) {
    CONFIG_FIELD(RootType);
    CONFIG_FIELD(Transform).Required();
  }
  VisitorStandAccessoryRootType RootType = VisitorStandAccessoryRootType::Default;
  Link<SceneObject> Transform;
};

class VisitorStandAccessoriesController : public Component, public IVisitorStandAccessoriesController {
 public:
  FIELDS(VisitorStandAccessoriesController) {
    FIELD(_accessoryRoots);
    FIELD(_defaultAccessoryRoot).Required();
  }
  // Must run before TryAddAccessoryFromStand, which instantiates through this container.
  void Construct(Container& container) { _container = &container; }
  void Initialize() {}
  void Dispose() { ClearAllVFx(); }

  void TryAddAccessoryFromStand(const TemplateRef<SceneObject>& accessory) override;
  void ClearAllVFx();

 private:
  SceneObject& FindRoot(VisitorStandAccessoryRootType type) const;

  std::vector<VisitorStandAccessoryRoot> _accessoryRoots;
  // Used for types that _accessoryRoots doesn't list, hence required.
  Link<SceneObject> _defaultAccessoryRoot;
  // Weak, so that an accessory destroyed elsewhere leaves no dangling pointer.
  std::vector<Weak<SceneObject>> _activeAccessories;
  Container* _container = nullptr;
};

}  // namespace Tidewell
