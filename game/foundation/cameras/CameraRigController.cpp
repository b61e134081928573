/*
 * Chooses between two virtual cameras, one following the player and one parked at a point, by
 * giving the wanted one priority 1 and the other 0. CameraRigBrain reacts to the change at once
 * and starts the blend, so a task requested right afterwards can read its duration. The preview,
 * gate, tutorial and purchase methods differ only in the offset and distance they pass to
 * FocusToObject().
 */
#include "game/foundation/cameras/CameraRigController.h"

namespace Tidewell {

void CameraRigController::DescribeFields(FieldList<CameraRigController>& f) {
  FIELD(_rigBrain).Required();
  FIELD(_playerCamera).Required();
  FIELD(_simpleFocusCamera).Required();
  FIELD(_defaultCameraToPlayerDistance).Range(1, 140);
  FIELD(_shopPreviewPositionOffset);
  FIELD(_shopPreviewCameraDistance).Range(1, 140);
  FIELD(_stockPreviewPositionOffset);
  FIELD(_stockPreviewCameraDistance).Range(1, 140);
  FIELD(_tutorialObjectPositionOffset);
  FIELD(_tutorialObjectCameraDistance).Range(1, 140);
}

void CameraRigController::Created() { FocusToPlayer(); }

// Raising one camera before lowering the other makes a tie at 1, in which the brain keeps the live
// camera; the second call then starts a single blend.
void CameraRigController::FocusToPlayer() {
  _playerCamera->SetPriority(1);
  _simpleFocusCamera->SetPriority(0);
}

// Not a coroutine itself, so the focus changes during the call, even with a cancelled token.
Task<> CameraRigController::FocusToPlayerAsync(CancellationToken cancel) {
  FocusToPlayer();
  return GetCameraTransitionTask(std::move(cancel));
}

void CameraRigController::SetPlayerTarget(Component& player) {
  // Must precede SetTarget(), which snaps the camera to its pose using this distance.
  _playerCamera->SetDistance(_defaultCameraToPlayerDistance);
  _playerCamera->SetTarget(&player.Owner());
}

void CameraRigController::UpdatePlayerCamDistance(float multiplier) {
  // Scales the default, not the current distance, so repeated calls don't accumulate: with a
  // default of 40, 1.5 gives 60 each time.
  _playerCamera->SetDistance(_defaultCameraToPlayerDistance * multiplier);
}

void CameraRigController::FocusToShopPreview(glm::vec3 position) {
  FocusToObject(position, _shopPreviewPositionOffset, _shopPreviewCameraDistance);
}
Task<> CameraRigController::FocusToShopPreviewAsync(glm::vec3 position, CancellationToken cancel) {
  FocusToShopPreview(position);
  return GetCameraTransitionTask(std::move(cancel));
}

void CameraRigController::FocusToStockGate(glm::vec3 position, float multiplier) {
  FocusToObject(position, {}, _defaultCameraToPlayerDistance * multiplier);
}
Task<> CameraRigController::FocusToStockGateAsync(glm::vec3 position, float multiplier, CancellationToken cancel) {
  FocusToStockGate(position, multiplier);
  return GetCameraTransitionTask(std::move(cancel));
}

void CameraRigController::FocusToStockPreview(glm::vec3 position) {
  FocusToObject(position, _stockPreviewPositionOffset, _stockPreviewCameraDistance);
}

void CameraRigController::FocusToTutorialObject(glm::vec3 position) {
  FocusToObject(position, _tutorialObjectPositionOffset, _tutorialObjectCameraDistance);
}
Task<> CameraRigController::FocusToTutorialObjectAsyncTask(glm::vec3 position, CancellationToken cancel) {
  if (cancel.IsCancelled()) return {};
  FocusToTutorialObject(position);
  return GetCameraTransitionTask(std::move(cancel));
}

Task<> CameraRigController::FocusToPurchaseAreaTask(glm::vec3 position, float distance, CancellationToken cancel) {
  if (cancel.IsCancelled()) return {};
  FocusToObject(position, {}, distance);
  return GetCameraTransitionTask(std::move(cancel));
}

void CameraRigController::FocusToObject(glm::vec3 position, glm::vec3 offset, float distance) {
  // Placed before the priorities change, because the brain measures the distance to this camera to
  // set the blend's length. If this camera is already live, no new blend starts.
  _simpleFocusCamera->LookAt(position + offset, distance);
  _playerCamera->SetPriority(0);
  _simpleFocusCamera->SetPriority(1);
}

Task<> CameraRigController::GetCameraTransitionTask(CancellationToken cancel) {
  // Without a blend the task completes without waiting. Otherwise it waits for the blend's total
  // duration, which is the time left when the blend has just begun.
  if (IsBlending()) co_await Seconds(_rigBrain->ActiveBlendDuration(), std::move(cancel));
}

}  // namespace Tidewell
