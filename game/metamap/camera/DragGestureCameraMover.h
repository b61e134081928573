#pragma once
#include "game/metamap/camera/DragGestureDetector.h"

namespace Engine {
struct PointerEvent;
}

namespace Tidewell {

struct CameraControlsConfig;
class CameraPositionController;
class CameraZoomController;
class WorldToUIConverter;

// Pans the camera with one finger: the drag moves a target, and the camera follows it with a critically damped spring.
// A second finger stops the panning until all fingers are lifted.
class DragGestureCameraMover : public Object, public IDragGestureListener, public ITickable {
 public:
  void Construct(CameraZoomController& zoomController, CameraPositionController& positionController,
                 WorldToUIConverter& worldToUIConverter, const CameraControlsConfig& config);

  bool OnPress() override;
  void OnDragStart(const PointerEvent& eventData) override;
  void OnDrag(const PointerEvent& eventData) override;
  void OnDragEnd(const PointerEvent& eventData) override;
  void Tick() override;

 private:
  CameraZoomController* _camZoomController = nullptr;
  CameraPositionController* _camPositionController = nullptr;
  WorldToUIConverter* _worldToUIConverter = nullptr;
  float _dragSmoothTime = 0;

  int _activePointers = 0;
  glm::vec2 _previousDragPos{0};
  // Set during a one-finger drag. Not clamped, so a drag past the border must be undone before the camera moves again.
  std::optional<glm::vec3> _camRawTargetPos;
  std::optional<glm::vec3> _camTargetPos;
  glm::vec3 _lastCameraPos{0};
  glm::vec3 _dragVelocity{0};
};

}  // namespace Tidewell
