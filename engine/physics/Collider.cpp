#include "engine/physics/Collider.h"

#include "engine/physics/Physics.h"
#include "engine/world/World.h"

namespace Engine {

void Collider::DescribeFields(FieldList<Collider>& f) {
  FIELD(_shape);
  FIELD(_center);
  FIELD(_size).Tip("size of a box; a circle uses x as its diameter");
  FIELD(_isTrigger).Tip("reports moving colliders that overlap it and blocks nothing");
  FIELD(_isMoving).Tip("belongs to a moving character: triggers report it");
  FIELD(_layers).Tip("a trigger reports only colliders on these layers: \"all\", or a list such as \"1 3\"");
  FIELD(_isCoverable).Tip("a trigger also reports a player who only covers it, as the camera sees him");
}

namespace {
std::uint64_t lastNumber = 0;
}

Collider::Collider() : _number(++lastNumber) {}

void Collider::Enabled() { World::Current().GetPhysics().Add(*this); }
void Collider::Disabled() { World::Current().GetPhysics().Remove(*this); }

void Collider::Reregister(bool& role, bool value) {
  if (role == value) return;
  const bool isThere = IsActiveAndEnabled();
  if (isThere) World::Current().GetPhysics().Remove(*this);
  role = value;
  if (isThere && IsActiveAndEnabled()) World::Current().GetPhysics().Add(*this);
}

bool Collider::Refresh() {
  const glm::mat4& place = Owner().WorldMatrix();
  if (!_isStale && place == _place) return false;
  _isStale = false;
  _place = place;
  _footprint = Footprint::Of(place, _shape, _center, _size);
  return true;
}

}  // namespace Engine
