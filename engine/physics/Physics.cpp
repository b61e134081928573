#include "engine/physics/Physics.h"

#include "engine/world/World.h"

namespace Engine {

void Collider::Enabled() { World::Current().GetPhysics().Add(*this); }
void Collider::Disabled() { World::Current().GetPhysics().Remove(*this); }
void Collider::SetSize(glm::vec3 size) { _size = size; }

void Physics::Add(Collider& collider) {
  if (collider.IsTrigger()) _triggers.push_back(&collider);
  if (collider.IsMoving()) _moving.push_back(&collider);
}

void Physics::Remove(Collider& collider) {
  std::erase(_triggers, &collider);
  std::erase(_moving, &collider);
  std::vector<Contact> ended;
  std::erase_if(_contacts, [&](const Contact& contact) {
    if (contact.trigger.Get() != &collider && contact.visitor.Get() != &collider) return false;
    ended.push_back(contact);
    return true;
  });
  for (auto& contact : ended)
    if (contact.trigger && contact.visitor) Report(*contact.trigger, *contact.visitor, false);
}

void Physics::Report(Collider& trigger, Collider& visitor, bool isInside) {
  for (auto [self, other] : {std::pair{&trigger, &visitor}, std::pair{&visitor, &trigger}}) {
    const auto components = self->Owner().Components();
    for (auto& component : components) {
      if (!component->IsAlive()) continue;
      if (isInside) component->TriggerEntered(*other);
      else component->TriggerExited(*other);
    }
  }
}

void Physics::Contacts() {
  std::vector<Contact> now, ended, begun;
  for (auto* trigger : _triggers)
    for (auto* visitor : _moving)
      if (trigger != visitor && &trigger->Owner() != &visitor->Owner() && Overlap(*trigger, *visitor))
        now.push_back({trigger, visitor});
  auto isIn = [](const std::vector<Contact>& list, const Contact& contact) {
    return std::any_of(list.begin(), list.end(), [&](const Contact& one) {
      return one.trigger == contact.trigger && one.visitor == contact.visitor;
    });
  };
  for (auto& contact : _contacts)
    if (!isIn(now, contact)) ended.push_back(contact);
  for (auto& contact : now)
    if (!isIn(_contacts, contact)) begun.push_back(contact);
  for (auto& contact : ended) {
    std::erase_if(_contacts, [&](auto& one) { return one.trigger == contact.trigger && one.visitor == contact.visitor; });
    if (contact.trigger && contact.visitor) Report(*contact.trigger, *contact.visitor, false);
  }
  for (auto& contact : begun) {
    // A callback before this one may have switched either of them off.
    if (!contact.trigger || !contact.visitor) continue;
    if (!contact.trigger->IsActiveAndEnabled() || !contact.visitor->IsActiveAndEnabled()) continue;
    _contacts.push_back(contact);
    Report(*contact.trigger, *contact.visitor, true);
  }
}

bool Physics::Overlap(const Collider& a, const Collider& b) {
  const glm::vec3 distance = glm::abs(a.Center() - b.Center());
  const glm::vec3 reach = (a.Size() * a.Owner().WorldScale() + b.Size() * b.Owner().WorldScale()) * 0.5f;
  return distance.x <= reach.x && distance.z <= reach.z && distance.y <= reach.y;
}

}  // namespace Engine
