#pragma once
#include <vector>

#include "engine/physics/Collider.h"

namespace Engine {

// Who stands in which trigger.
class Physics {
 public:
  void Add(Collider& collider);
  // Ends the contacts of a collider inside the call, on both sides.
  void Remove(Collider& collider);
  // Compares who overlaps now with who did before, and reports the difference: exits before entries.
  void Contacts();
  static bool Overlap(const Collider& a, const Collider& b);

 private:
  struct Contact {
    Weak<Collider> trigger, visitor;
  };
  static void Report(Collider& trigger, Collider& visitor, bool isInside);

  std::vector<Collider*> _triggers;
  std::vector<Collider*> _moving;
  std::vector<Contact> _contacts;
};

}  // namespace Engine
