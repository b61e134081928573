#pragma once
#include "game/characters/npc/IVisitorStandAccessoriesController.h"
#include "game/characters/npc/VisitorStandAccessoryObject.h"

namespace Tidewell {

class VisitorStandAccessoryRoot {
 public:
  FIELDS(VisitorStandAccessoryRoot);
  VisitorStandAccessoryRootType RootType() const { return _rootType; }
  SceneObject* Transform() const { return _transform.Get(); }

 private:
  VisitorStandAccessoryRootType _rootType = VisitorStandAccessoryRootType::Default;
  Link<SceneObject> _transform;
};

class VisitorStandAccessoriesController : public Component, public IVisitorStandAccessoriesController {
 public:
  FIELDS(VisitorStandAccessoriesController);
  void Construct(Container& container) { _container = &container; }
  void Initialize() {}
  void Dispose() { ClearAllVFx(); }

  void TryAddAccessoryFromStand(const TemplateRef<SceneObject>& accessory) override;
  void ClearAllVFx();

 private:
  SceneObject& FindRoot(VisitorStandAccessoryRootType type) const;

  std::vector<VisitorStandAccessoryRoot> _accessoryRoots;
  Link<SceneObject> _defaultAccessoryRoot;
  std::vector<Weak<SceneObject>> _activeAccessories;
  Container* _container = nullptr;
};

}  // namespace Tidewell
