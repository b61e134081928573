#pragma once
#include "game/Game.h"

namespace Tidewell {

// Restarts an effect by deactivating and activating its object. The effect is hidden until the first SpawnVfx().
class ManufactureVfxPlayer : public Component {
 public:
  FIELDS(ManufactureVfxPlayer) { FIELD(_vfxObject).Required(); }
  void Created() override { _vfxObject->SetActive(false); }

  void SpawnVfx();

 private:
  Link<SceneObject> _vfxObject;
};

}  // namespace Tidewell
