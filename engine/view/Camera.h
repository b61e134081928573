#pragma once
#include "engine/core/EnumNames.h"
#include "engine/view/CameraView.h"
#include "engine/world/SceneObject.h"

namespace Engine {

struct RenderTexture;

enum class CameraRenderType { Base, Overlay };
ENUM_NAMES(CameraRenderType, Base, Overlay)

// Camera component, positioned by its scene object. Base cameras are drawn in ascending order of depth, each followed
// by the overlay cameras in its Stack().
class Camera : public Component {
 public:
  DECLARE_FIELDS(Camera);

  CameraRenderType RenderType() const { return _renderType; }
  void SetRenderType(CameraRenderType type) { _renderType = type; }
  // May hold the same camera twice.
  std::vector<Weak<Camera>>& Stack() { return _stack; }
  float FieldOfView() const { return _fieldOfView; }
  void SetFieldOfView(float degrees) { _fieldOfView = degrees; }
  float OrthographicSize() const { return _orthographicSize; }
  void SetOrthographicSize(float size) { _orthographicSize = size; }
  void SetClearDepth(bool clears) { _clearsDepth = clears; }
  std::uint32_t CullingMask() const { return _cullingMask; }
  void SetCullingMask(std::uint32_t mask) { _cullingMask = mask; }
  int Depth() const { return _depth; }
  // A camera with a target draws into that texture, and not to the screen.
  const std::shared_ptr<RenderTexture>& TargetTexture() const { return _targetTexture; }
  void SetTargetTexture(std::shared_ptr<RenderTexture> texture) { _targetTexture = std::move(texture); }

  CameraView View() const;
  static float Aspect();  // the screen's width divided by its height
  glm::mat4 WorldToClip() const;
  // Screen pixels, y up; z is the distance along the view direction, negative behind the camera.
  glm::vec3 WorldToScreen(glm::vec3 point) const;
  glm::vec3 ScreenToWorld(glm::vec3 place) const;
  glm::vec3 WorldToViewport(glm::vec3 point) const;

  // The enabled base cameras, each followed by the enabled cameras of its stack.
  static std::vector<Camera*> InDrawingOrder();
  // The enabled base camera with the highest depth, or null.
  static Camera* Main();
  // The enabled cameras that have a target texture.
  static std::vector<Camera*> WithTargets();

  void Enabled() override;
  void Disabled() override;

 private:
  bool IsScreenBase() const { return _renderType == CameraRenderType::Base && !_targetTexture; }

  CameraRenderType _renderType = CameraRenderType::Base;
  float _fieldOfView = 30;
  float _orthographicSize = 0;
  float _near = 1, _far = 150;
  int _depth = 0;
  bool _clearsDepth = true;
  std::uint32_t _cullingMask = ~0u;
  std::vector<Weak<Camera>> _stack;
  std::shared_ptr<RenderTexture> _targetTexture;
};

}  // namespace Engine
