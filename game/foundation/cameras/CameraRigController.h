#pragma once
#include "game/Game.h"
#include "game/foundation/cameras/CameraRigBrain.h"
#include "game/foundation/cameras/VirtualCamera.h"

namespace Tidewell {

// Switches the level's camera between following the player and focusing on a position. The returned tasks complete when
// the blend ends; cancellation throws Cancelled.
class CameraRigController : public Component {
 public:
  DECLARE_FIELDS(CameraRigController);
  void Created() override;

  bool IsBlending() const { return _rigBrain->IsBlending(); }

  void FocusToPlayer();
  Task<> FocusToPlayerAsync(CancellationToken cancel);
  void SetPlayerTarget(Component& player);
  // `multiplier` scales the default distance.
  void UpdatePlayerCamDistance(float multiplier);

  void FocusToShopPreview(glm::vec3 position);
  Task<> FocusToShopPreviewAsync(glm::vec3 position, CancellationToken cancel);
  void FocusToStockGate(glm::vec3 position, float multiplier);
  Task<> FocusToStockGateAsync(glm::vec3 position, float multiplier, CancellationToken cancel);
  void FocusToStockPreview(glm::vec3 position);
  void FocusToTutorialObject(glm::vec3 position);
  // These two do nothing and return normally if the token is already cancelled.
  Task<> FocusToTutorialObjectAsyncTask(glm::vec3 position, CancellationToken cancel);
  Task<> FocusToPurchaseAreaTask(glm::vec3 position, float distance, CancellationToken cancel);

 private:
  void FocusToObject(glm::vec3 position, glm::vec3 offset, float distance);
  Task<> GetCameraTransitionTask(CancellationToken cancel);

  Link<CameraRigBrain> _rigBrain;
  Link<VirtualCamera> _playerCamera;
  Link<VirtualCamera> _simpleFocusCamera;
  float _defaultCameraToPlayerDistance = 40;
  glm::vec3 _shopPreviewPositionOffset{0};
  float _shopPreviewCameraDistance = 40;
  glm::vec3 _stockPreviewPositionOffset{0};
  float _stockPreviewCameraDistance = 40;
  glm::vec3 _tutorialObjectPositionOffset{0};
  float _tutorialObjectCameraDistance = 40;
};

}  // namespace Tidewell
