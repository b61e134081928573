#include "engine/view/CameraView.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {

CameraView CameraView::LookingAt(glm::vec3 target, float distance, float above, float around) {
  CameraView view;
  view.Rotation = glm::angleAxis(glm::radians(around), glm::vec3(0, 1, 0)) *
                  glm::angleAxis(glm::radians(above), glm::vec3(1, 0, 0));
  view.Position = target - view.Rotation * glm::vec3(0, 0, distance);
  return view;
}

glm::mat4 CameraView::ViewMatrix() const {
  return glm::mat4_cast(glm::conjugate(Rotation)) * glm::translate(glm::mat4(1), -Position);
}

glm::mat4 CameraView::ProjectionMatrix(float aspect) const {
  if (OrthographicSize > 0)
    return glm::orthoLH_NO(-OrthographicSize * aspect, OrthographicSize * aspect, -OrthographicSize, OrthographicSize,
                           Near, Far);
  return glm::perspectiveLH_NO(glm::radians(FieldOfView), aspect, Near, Far);
}

glm::vec3 CameraView::WorldToViewport(glm::vec3 point, float aspect) const {
  const glm::vec3 seen = glm::conjugate(Rotation) * (point - Position);
  const float half = OrthographicSize > 0 ? OrthographicSize : seen.z * std::tan(glm::radians(FieldOfView) / 2);
  if (half == 0) return {0.5f, 0.5f, seen.z};  // avoids dividing by zero in the camera's own plane
  return {0.5f + seen.x / (2 * half * aspect), 0.5f + seen.y / (2 * half), seen.z};
}

glm::vec3 CameraView::ViewportToWorld(glm::vec3 place, float aspect) const {
  const float half = OrthographicSize > 0 ? OrthographicSize : place.z * std::tan(glm::radians(FieldOfView) / 2);
  return Position + Rotation * glm::vec3((place.x - 0.5f) * 2 * half * aspect, (place.y - 0.5f) * 2 * half, place.z);
}

glm::vec3 CameraView::ViewportToPlane(glm::vec2 place, float height, float aspect) const {
  const glm::vec3 from = ViewportToWorld({place, Near}, aspect), to = ViewportToWorld({place, Far}, aspect);
  const float fall = from.y - to.y;
  return glm::mix(from, to, fall > 1e-4f ? glm::clamp((from.y - height) / fall, 0.f, 1.f) : 1.f);
}

}  // namespace Engine
