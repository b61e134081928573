/*
 * Keeps a collider registered with the world's Physics while it is enabled, and caches its
 * footprint until its shape or its object's matrix changes.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Physics.h"
#include "engine/world/World.h"

namespace Engine {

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
  // Remove() calls TriggerExited, which may have disabled the collider meanwhile, so its state is
  // asked again.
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
