#pragma once
#include "engine/physics/Collider.h"
#include "engine/physics/GroundPlan.h"

#include <vector>

namespace Engine {

class WalkableGround;

// The world's 2D collision system: trigger contacts, overlap queries and the walkable ground. It doesn't own the
// components, which add and remove themselves.
class Physics {
 public:
  void Add(Collider& collider);
  // Ends the collider's contacts synchronously, calling TriggerExited on both objects.
  void Remove(Collider& collider);
  void Add(WalkableGround& ground);
  void Remove(WalkableGround& ground);

  // Finds the current overlaps and reports the changes since the last call, exits before entries.
  void Contacts();
  static bool Overlap(const Collider& a, const Collider& b) { return a.GetFootprint().Overlaps(b.GetFootprint()); }

  // Colliders at a point or in a circle, in creation order. Heights are ignored.
  std::vector<Collider*> At(glm::vec3 point, LayerMask layers = {}) { return InCircle(point, 0, layers); }
  std::vector<Collider*> InCircle(glm::vec3 center, float radius, LayerMask layers = {});
  // Footprints of the solid colliders whose bounds are near the circle.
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
  static bool IsReported(const Collider& trigger, const Collider& visitor, const Footprint& contactArea);
  void Refresh();
  void Place(Collider& collider);
  void FindContacts(Collider& visitor, std::vector<Contact>& into);
  bool IsThere(const Contact& contact) const;
  void Tell(const Report& report, bool isInside);

  // All sorted by creation order.
  std::vector<Collider*> _placed;  // triggers and solids, which are stored in _grid
  std::vector<Collider*> _moving;
  std::vector<Contact> _contacts;
  std::vector<Contact> _current;  // scratch buffer of Contacts()
  ColliderGrid _grid;
  std::uint32_t _search = 0;

  std::vector<WalkableGround*> _grounds;
  bool _isGroundStale = false;
  GroundPlan _ground;
};

}  // namespace Engine
