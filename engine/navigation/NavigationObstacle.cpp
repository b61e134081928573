/*
 * Registers obstacles with the world's navigation while they are enabled and works out the
 * footprint that it cuts from the mesh.
 */
#include "engine/navigation/NavigationObstacle.h"

#include "engine/navigation/Navigation.h"
#include "engine/physics/Collider.h"
#include "engine/world/World.h"

namespace Engine {

void NavigationObstacle::Enabled() { World::Current().GetNavigation().Add(*this); }
void NavigationObstacle::Disabled() { World::Current().GetNavigation().Remove(*this); }

void NavigationObstacle::HoldFootprint(bool isHeld) {
  // Cleared first, or GetFootprint() would return the old held footprint instead of the current
  // one.
  _heldFootprint.reset();
  if (isHeld) _heldFootprint = GetFootprint();
}

Footprint NavigationObstacle::GetFootprint() const {
  if (_heldFootprint) return *_heldFootprint;
  // The first solid collider decides. Without one, the zero size is used as it is.
  if (_size == glm::vec3(0))
    for (auto& component : Owner().Components())
      if (auto* collider = dynamic_cast<const Collider*>(component.Get()); collider && collider->IsSolid())
        return collider->GetFootprint();
  return Footprint::Of(Owner().WorldMatrix(), _shape, _center, _size);
}

}  // namespace Engine
