/*
 * Entering and leaving both go through Show, which keeps the count, label and tint in step.
 */
#include "engine/demo/StepPlate.h"

#include "engine/demo/SoundButton.h"
#include "engine/motion/Tween.h"

namespace Engine {

void StepPlate::TriggerEntered(Collider&) {
  Show(_standing + 1);
  SoundButton::Play(_sound);
  Tween::KillAll(_plate->Owner());
  // A punch killed midway would leave its scale behind.
  _plate->Owner().SetLocalScale(1);
  Tween::PunchScale(_plate->Owner(), glm::vec3(0.2f), 0.4f, 3, 0.5f);
}

void StepPlate::Show(int standing) {
  _standing = standing;
  _count->SetText("{0}", _standing);
  _plate->SetTint(_standing ? _color : Color());
}

}  // namespace Engine
