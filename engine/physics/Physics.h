#pragma once
#include "engine/physics/Collider.h"
#include "engine/physics/GroundPlan.h"

#include <vector>

namespace Engine {

class WalkableGround;

// Who stands in which trigger, what lies where, and how far the ground reaches.
class Physics {
 public:
  void Add(Collider& collider);
  // Ends the contacts of a collider inside the call, on both sides.
  void Remove(Collider& collider);
  void Add(WalkableGround& ground);
  void Remove(WalkableGround& ground);

  // Compares who overlaps now with who did before, and reports the difference: exits before entries.
  void Contacts();
  static bool Overlap(const Collider& a, const Collider& b) { return a.GetFootprint().Overlaps(b.GetFootprint()); }

  // What lies there, in the order of creation. Seen from above: heights don't count.
  std::vector<Collider*> At(glm::vec3 point, LayerMask layers = {}) { return InCircle(point, 0, layers); }
  std::vector<Collider*> InCircle(glm::vec3 center, float radius, LayerMask layers = {});
  // What stands in the way there.
  std::vector<Footprint> SolidsAround(glm::vec2 center, float radius);

  const GroundPlan& Ground();

 private:
  struct Contact {
    Collider* Visitor;
    Collider* Trigger;
    bool operator==(const Contact&) const = default;
  };
  struct Report;
  static bool IsBefore(const Contact& a, const Contact& b);
  static bool IsReported(const Collider& trigger, const Collider& visitor);
  void Refresh();
  void Place(Collider& collider);
  void FindContacts(Collider& visitor, std::vector<Contact>& into);
  bool IsThere(const Contact& contact) const;
  void Tell(const Report& report, bool isInside);

  // All in the order of creation.
  std::vector<Collider*> _placed;  // triggers and solid ones, which the grid knows
  std::vector<Collider*> _moving;
  std::vector<Contact> _contacts;
  std::vector<Contact> _current;  // kept for its memory
  ColliderGrid _grid;
  std::uint32_t _search = 0;

  std::vector<WalkableGround*> _grounds;
  bool _isGroundStale = false;
  GroundPlan _ground;
};

}  // namespace Engine
