#include "engine/view/Camera.h"

#include "engine/ui/Screen.h"

namespace Engine {

void Camera::DescribeFields(FieldList<Camera>& f) {
  FIELD(_renderType);
  FIELD(_fieldOfView).Range(1, 170).Tip("vertical, in degrees");
  FIELD(_orthographicSize).Range(0, 1000).Tip("half the visible height; 0 for perspective");
  FIELD(_near).Range(0.01, 1000);
  FIELD(_far).Range(0.1, 10000);
  FIELD(_depth).Tip("base cameras are drawn in ascending order of depth");
  FIELD(_clearsDepth);
  FIELD(_cullingMask).Tip("one bit for each layer");
}

namespace {
std::vector<Camera*> cameras;  // the enabled cameras, oldest first
}

void Camera::Enabled() { cameras.push_back(this); }
void Camera::Disabled() { std::erase(cameras, this); }

CameraView Camera::View() const {
  CameraView view;
  view.Position = Owner().Position();
  view.Rotation = Owner().Rotation();
  view.FieldOfView = _fieldOfView;
  view.OrthographicSize = _orthographicSize;
  view.Near = _near;
  view.Far = _far;
  view.ClearDepth = _clearsDepth;
  view.Layers = _cullingMask;
  return view;
}

float Camera::Aspect() {
  const glm::vec2 size = Screen::Size();
  return size.x / std::max(1.0f, size.y);
}

glm::mat4 Camera::WorldToClip() const {
  const CameraView view = View();
  return view.ProjectionMatrix(Aspect()) * view.ViewMatrix();
}

glm::vec3 Camera::WorldToViewport(glm::vec3 point) const { return View().WorldToViewport(point, Aspect()); }

glm::vec3 Camera::WorldToScreen(glm::vec3 point) const { return WorldToViewport(point) * glm::vec3(Screen::Size(), 1); }

glm::vec3 Camera::ScreenToWorld(glm::vec3 place) const {
  return View().ViewportToWorld(place / glm::vec3(Screen::Size(), 1), Aspect());
}

std::vector<Camera*> Camera::InDrawingOrder() {
  std::vector<Camera*> bases;
  for (auto* camera : cameras)
    if (camera->IsScreenBase()) bases.push_back(camera);
  std::stable_sort(bases.begin(), bases.end(), [](auto* a, auto* b) { return a->_depth < b->_depth; });
  std::vector<Camera*> order;
  for (auto* base : bases) {
    order.push_back(base);
    for (auto& overlay : base->_stack)
      if (overlay && overlay->IsActiveAndEnabled()) order.push_back(overlay.Get());
  }
  return order;
}

std::vector<Camera*> Camera::WithTargets() {
  std::vector<Camera*> found;
  for (auto* camera : cameras)
    if (camera->_targetTexture) found.push_back(camera);
  return found;
}

Camera* Camera::Main() {
  Camera* main = nullptr;
  for (auto* camera : cameras)
    if (camera->IsScreenBase() && (!main || camera->_depth >= main->_depth)) main = camera;
  return main;
}

}  // namespace Engine
