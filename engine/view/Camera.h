#pragma once
#include "engine/core/EnumNames.h"
#include "engine/view/CameraView.h"
#include "engine/world/SceneObject.h"

namespace Engine {

enum class CameraRenderType { Base, Overlay };
ENUM_NAMES(CameraRenderType, Base, Overlay)

// Sees the world from its scene object. Base cameras draw a picture, lowest depth first; the overlay cameras in their
// stack are drawn over it.
class Camera : public Component {
 public:
  FIELDS(Camera);

  CameraRenderType RenderType() const { return _renderType; }
  void SetRenderType(CameraRenderType type) { _renderType = type; }
  // May hold the same camera twice.
  std::vector<Weak<Camera>>& Stack() { return _stack; }
  float FieldOfView() const { return _fieldOfView; }
  void SetFieldOfView(float degrees) { _fieldOfView = degrees; }
  float OrthographicSize() const { return _orthographicSize; }
  void SetOrthographicSize(float size) { _orthographicSize = size; }
  bool ClearsDepth() const { return _clearsDepth; }
  void SetClearDepth(bool clears) { _clearsDepth = clears; }
  std::uint32_t CullingMask() const { return _cullingMask; }
  void SetCullingMask(std::uint32_t mask) { _cullingMask = mask; }
  int Depth() const { return _depth; }

  CameraView View() const;
  static float Aspect();  // of the screen, width by height
  glm::mat4 WorldToClip() const;
  // Pixels of the screen, y up; z is the distance along the line of sight, negative behind the camera.
  glm::vec3 WorldToScreen(glm::vec3 point) const;
  glm::vec3 ScreenToWorld(glm::vec3 place) const;
  glm::vec3 WorldToViewport(glm::vec3 point) const;

  // What is drawn now: the base cameras that are switched on, each with its stack behind it.
  static std::vector<Camera*> InDrawingOrder();
  // The last base camera drawn: the one that shows the world. Null if there is none.
  static Camera* Main();

  void Enabled() override;
  void Disabled() override;

 private:
  CameraRenderType _renderType = CameraRenderType::Base;
  float _fieldOfView = 30;
  float _orthographicSize = 0;
  float _near = 1, _far = 150;
  int _depth = 0;
  bool _clearsDepth = true;
  std::uint32_t _cullingMask = ~0u;
  std::vector<Weak<Camera>> _stack;
};

}  // namespace Engine
