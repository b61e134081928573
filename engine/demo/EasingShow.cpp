#include "engine/demo/EasingShow.h"

namespace Engine {

void EasingShow::DescribeFields(FieldList<EasingShow>& f) {
  FIELD(_way).Tip("offset at the far end");
  FIELD(_turn).Tip("rotation at the far end, in degrees around each axis");
  FIELD(_scale).Range(0, 100).Tip("scale at the far end");
  FIELD(_seconds).Range(0.01, 1000);
  FIELD(_ease);
  FIELD(_name).Tip("shows the easing's name");
}

void EasingShow::Started() {
  if (_name) _name->SetText(EnumName(_ease));
  auto& object = Owner();
  if (_way != glm::vec3(0)) Tween::MoveLocal(object, object.LocalPosition() + _way, _seconds).SetEase(_ease).SetYoyo();
  if (_turn != glm::vec3(0)) Tween::RotateLocal(object, _turn, _seconds).From(glm::vec3(0)).SetEase(_ease).SetYoyo();
  if (_scale != 1) Tween::Scale(object, _scale, _seconds).SetEase(_ease).SetYoyo();
}

}  // namespace Engine
