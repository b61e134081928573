#include "game/interactive/zones/RingAroundMark.h"

#include "engine/physics/Physics.h"
#include "engine/world/World.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/interactive/objects/CurrencyStack.h"

namespace Tidewell {

void RingAroundMark::Update() {
  constexpr float SearchRadius = 1;           // a mark may lie before what it belongs to
  constexpr float Growth = 1.3f, Gap = 0.1f;  // encloses a box up to its corners
  constexpr float LargestGap = 0.3f;
  const glm::vec3 place = Owner().Parent()->Position();
  std::optional<Footprint> mark;
  float nearest = std::numeric_limits<float>::max();
  for (const Collider* collider : World::Current().GetPhysics().InCircle(place, SearchRadius)) {
    const SceneObject& owner = collider->Owner();
    if (!owner.Get<CancellablePlayerTrigger>() && !owner.Get<CurrencyStack>()) continue;
    const Footprint print = collider->GetFootprint();
    glm::vec2 away;
    const float distance = print.Distance({place.x, place.z}, away);
    if (distance < nearest) nearest = distance, mark = print;
  }
  if (!mark) return;
  const glm::vec2 radius = glm::min(mark->Reach() * Growth + Gap, mark->Reach() + LargestGap);
  Owner().SetPosition({mark->Center.x, Owner().Position().y, mark->Center.y});
  Owner().SetRotation(glm::identity<glm::quat>());
  Owner().SetLocalScale({radius.x, 1, radius.y});
}

}  // namespace Tidewell
