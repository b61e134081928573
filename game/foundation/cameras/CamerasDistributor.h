/*
 * Gives other code the level's world camera and rig controller through two narrow interfaces, and
 * turns billboards towards the camera. Blending state is passed on from the controller, which asks
 * the CameraRigBrain.
 */
#pragma once
#include "engine/view/Camera.h"
#include "game/Game.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/cameras/ICamerasSpecification.h"

namespace Tidewell {

// Provides the level's cameras for injection, and rotates the LookAtCamera listeners in LateUpdate.
class CamerasDistributor : public Component, public ICamerasSpecification, public ICameraStateProvider {
 public:
  FIELDS(CamerasDistributor) {
    FIELD(_worldCamera).Required();
    FIELD(_cameraController).Required();
  }
  void LateUpdate();

  CameraRigController& CameraController() const override { return *_cameraController; }
  void AddLookAtCameraListener(LookAtCamera& listener) override;
  void RemoveLookAtCameraListener(LookAtCamera& listener) override;

  Camera& WorldCamera() const override { return *_worldCamera; }
  bool IsBlending() const override { return _cameraController->IsBlending(); }

 private:
  Link<Camera> _worldCamera;
  Link<CameraRigController> _cameraController;
  // Not owned: a listener must be removed before it is destroyed, since LateUpdate() dereferences
  // every entry. Duplicates aren't filtered here; LookAtCamera's own flag prevents them.
  std::vector<LookAtCamera*> _lookAtCameraListeners;
};

}  // namespace Tidewell
