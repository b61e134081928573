/*
 * Runs the camera show that strategies share: lock input, place the effect, fly to the target,
 * hold, clean up and fly back. FindNearest helps callers choose the target beforehand.
 */
#include "game/goals/showme/HighlightObjectShowMeFacade.h"

#include "engine/core/ScopeExit.h"
#include "engine/ui/widgets/Joystick.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/session/PlayerInputLock.h"

namespace Tidewell {

void HighlightObjectShowMeFacade::Construct(Container& container, ICamerasSpecification& camerasSpecification,
                                            Joystick* joystick) {
  _container = &container;
  _cameraController = camerasSpecification.CameraController();
  _joystick = joystick;
}

SceneObject* HighlightObjectShowMeFacade::FindNearest(const std::vector<SceneObject*>& candidates, glm::vec3 position) {
  // min_element keeps the first of equal minima, so walking backwards yields the last: distances
  // 5, 3, 3 give the third candidate.
  const auto nearest = std::ranges::min_element(
      candidates.rbegin(), candidates.rend(), {},
      [position](const SceneObject* candidate) { return glm::distance(candidate->Position(), position); });
  return nearest != candidates.rend() ? *nearest : nullptr;
}

Task<> HighlightObjectShowMeFacade::ShowCameraWithVfx(Ref<SceneObject> vfxPositionReference,
                                                      TemplateRef<SceneObject> vfxTemplate, float cameraDistance,
                                                      TimeSpan durationHoldFollowCameras, CancellationToken token,
                                                      glm::vec3 vfxOffset) {
  // Read once, before the first wait: the camera and effect do not follow a target that moves
  // later.
  const glm::vec3 target = vfxPositionReference->Position() + vfxOffset;
  // Lives until the coroutine ends, so input stays locked during the flight back too.
  const PlayerInputLock inputLock(_joystick.Get());
  // Weak, because the effect may be destroyed elsewhere during the waits.
  const Weak<SceneObject> vfx =
      vfxTemplate.Instantiate(*_container, nullptr, Place{target, vfxPositionReference->Rotation()});
  {
    // The inner scope makes this run before the flight back below, and also when a wait throws.
    const ScopeExit endHighlight([this, vfx] {
      if (vfx) vfx->Destroy();
      if (_cameraController) _cameraController->FocusToPlayer();
    });
    co_await _cameraController->FocusToPurchaseAreaTask(target, cameraDistance, token);
    co_await Seconds(durationHoldFollowCameras.TotalSeconds(), token);
  }
  co_await WasCancelled(_cameraController->FocusToPlayerAsync(token));
}

}  // namespace Tidewell
