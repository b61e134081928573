/*
 * Tracks which triggers the moving colliders are in, tells both objects when that changes, and
 * answers spatial queries. Solids and triggers are stored in a grid, which Refresh() brings up to
 * date with their transforms. Contacts() builds a sorted list of overlaps, compares it with the
 * previous one and passes the differences to Tell(). Each grid search takes a new number from
 * _search and marks the colliders it has handled, because one collider can lie in several cells.
 * The walkable ground is kept apart from this and rebuilt on demand.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/WalkableGround.h"
#include "engine/world/Callback.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

// Inserts into a sorted vector. Returns false if the item is already present.
template <class Item, class Before>
bool Insert(std::vector<Item>& sorted, const Item& item, Before isBefore) {
  auto place = std::lower_bound(sorted.begin(), sorted.end(), item, isBefore);
  if (place != sorted.end() && *place == item) return false;
  sorted.insert(place, item);
  return true;
}

ColliderGrid::Box BoxAround(const Footprint& footprint) {
  return ColliderGrid::Box::Around(footprint.Center, footprint.Reach());
}

}  // namespace

// Holds strong references, because a trigger callback may destroy either object.
struct Physics::Report {
  explicit Report(const Contact& contact)
      : Pair(contact),
        Visitor(contact.Visitor),
        Trigger(contact.Trigger),
        VisitorOwner(&Visitor->Owner()),
        TriggerOwner(&Trigger->Owner()) {}
  Contact Pair;
  Ref<Collider> Visitor, Trigger;
  Ref<SceneObject> VisitorOwner, TriggerOwner;
};

// Follows creation numbers rather than addresses, so the order of callbacks doesn't depend on
// memory layout.
bool Physics::IsBefore(const Contact& a, const Contact& b) {
  if (a.Visitor != b.Visitor) return a.Visitor->_number < b.Visitor->_number;
  return a.Trigger->_number < b.Trigger->_number;
}

// ---- registration

void Physics::Add(Collider& collider) {
  auto isOlder = [](const Collider* a, const Collider* b) { return a->_number < b->_number; };
  if (collider._isMoving) Insert(_moving, &collider, isOlder);
  // A moving trigger is in both lists: it visits other triggers and can itself be visited. A
  // moving collider that is no trigger stays out of the grid.
  if (!collider._isMoving || collider._isTrigger) {
    if (!Insert(_placed, &collider, isOlder)) return;
    // The result doesn't matter here: the collider needs a grid entry even if its footprint is
    // unchanged since an earlier registration.
    collider.Refresh();
    collider._box = BoxAround(collider._footprint);
    _grid.Add(collider, collider._box);
  }
}

void Physics::Remove(Collider& collider) {
  std::erase(_moving, &collider);
  if (std::erase(_placed, &collider)) _grid.Remove(collider, collider._box);
  // Callbacks may add or remove colliders, so the contacts leave the list before the first call.
  // This also keeps them from being ended twice.
  std::vector<Report> ended;
  std::erase_if(_contacts, [&](const Contact& contact) {
    if (contact.Trigger != &collider && contact.Visitor != &collider) return false;
    ended.emplace_back(contact);
    return true;
  });
  for (auto& report : ended) Tell(report, false);
}

void Physics::Place(Collider& collider) {
  if (!collider.Refresh()) return;
  // The entry must be removed under its old box before _box changes, or it would remain in cells
  // that the new box doesn't cover.
  _grid.Remove(collider, collider._box);
  collider._box = BoxAround(collider._footprint);
  _grid.Add(collider, collider._box);
}

void Physics::Refresh() {
  for (auto* collider : _placed) Place(*collider);
}

// ---- contacts

bool Physics::IsReported(const Collider& trigger, const Collider& visitor, const Footprint& contactArea) {
  // Reads the trigger's cached footprint, so Refresh() must have run before.
  if (!trigger._isTrigger || !trigger._footprint.Overlaps(contactArea)) return false;
  if (&trigger.Owner() == &visitor.Owner() || !trigger._layers.Has(visitor.Layer())) return false;
  // Two moving triggers meet once, not twice.
  return !trigger._isMoving || !visitor._isTrigger || trigger._number < visitor._number;
}

void Physics::FindContacts(Collider& visitor, std::vector<Contact>& into) {
  const std::size_t first = into.size();
  const Footprint contactArea = visitor.ContactArea();
  ++_search;
  _grid.ForEach(BoxAround(contactArea), [&](Collider& trigger) {
    if (trigger._lastSearch == _search) return;
    trigger._lastSearch = _search;
    if (IsReported(trigger, visitor, contactArea)) into.push_back({&visitor, &trigger});
  });
  // Only the part added for this visitor is sorted. Contacts() goes through visitors in creation
  // order, so the whole list is sorted too.
  if (into.size() > first + 1) std::sort(into.begin() + static_cast<std::ptrdiff_t>(first), into.end(), IsBefore);
}

bool Physics::IsThere(const Contact& contact) const {
  return std::binary_search(_contacts.begin(), _contacts.end(), contact, IsBefore);
}

void Physics::Contacts() {
  Refresh();
  _current.clear();
  for (auto* visitor : _moving) {
    visitor->Refresh();
    FindContacts(*visitor, _current);
  }

  // Callbacks may end contacts or destroy objects, so collect all changes before calling any.
  std::vector<Report> ended, begun;
  // Merges two sorted lists: if A and B were there before and B and C are now, A ends, B stays
  // without a report and C begins.
  auto before = _contacts.begin();
  auto now = _current.begin();
  while (before != _contacts.end() || now != _current.end()) {
    if (now == _current.end() || (before != _contacts.end() && IsBefore(*before, *now)))
      ended.emplace_back(*before++);
    else if (before == _contacts.end() || IsBefore(*now, *before))
      begun.emplace_back(*now++);
    else
      ++before, ++now;
  }
  // An earlier callback may have ended this contact through Remove(), which has already reported
  // the exit; then erase() finds nothing.
  for (auto& report : ended)
    if (std::erase(_contacts, report.Pair)) Tell(report, false);
  for (auto& report : begun) {
    // A callback may have disabled either collider. Its Remove() is over by now, so it couldn't
    // end a contact that is inserted here.
    if (!report.Visitor->IsActiveAndEnabled() || !report.Trigger->IsActiveAndEnabled()) continue;
    // Inserted before the calls, because Tell() stops if the contact isn't listed, and Remove()
    // can report an exit only for listed contacts.
    Insert(_contacts, report.Pair, IsBefore);
    Tell(report, true);
  }
}

void Physics::Tell(const Report& report, bool isInside) {
  // Each pair is an object to tell and the collider it is told about: the trigger's object hears
  // of the visitor, and the reverse.
  const std::pair<SceneObject*, Collider*> sides[] = {{report.TriggerOwner.Get(), report.Visitor.Get()},
                                                      {report.VisitorOwner.Get(), report.Trigger.Get()}};
  for (auto [owner, other] : sides) {
    const auto components = owner->Components();
    for (auto& component : components) {
      // An earlier TriggerEntered may have ended the contact; don't report the entry after its exit.
      if (isInside && !IsThere(report.Pair)) return;
      if (!component->IsAlive()) continue;
      CallBack(*component, [isInside, other = other](Component& told) {
        isInside ? told.TriggerEntered(*other) : told.TriggerExited(*other);
      });
    }
  }
}

// ---- queries

std::vector<Collider*> Physics::InCircle(glm::vec3 center, float radius, LayerMask layers) {
  Refresh();
  std::vector<Collider*> found;
  const glm::vec2 middle{center.x, center.z};
  auto look = [&](Collider& collider) {
    glm::vec2 away;
    // The distance is negative inside, so radius 0 finds the colliders that contain or touch the
    // point.
    if (layers.Has(collider.Layer()) && collider._footprint.Distance(middle, away) <= radius)
      found.push_back(&collider);
  };
  ++_search;
  _grid.ForEach(ColliderGrid::Box::Around(middle, glm::vec2(radius)), [&](Collider& collider) {
    if (collider._lastSearch == _search) return;
    collider._lastSearch = _search;
    look(collider);
  });
  for (auto* collider : _moving) {
    // Moving triggers are in the grid and were handled above; looking again would list them twice.
    if (collider->_isTrigger) continue;
    collider->Refresh();
    look(*collider);
  }
  std::sort(found.begin(), found.end(), [](Collider* a, Collider* b) { return a->_number < b->_number; });
  return found;
}

std::vector<Footprint> Physics::SolidsAround(glm::vec2 center, float radius) {
  std::vector<Footprint> found;
  ++_search;
  _grid.ForEach(ColliderGrid::Box::Around(center, glm::vec2(radius)), [&](Collider& collider) {
    if (collider._lastSearch == _search || !collider.IsSolid()) return;
    collider._lastSearch = _search;
    // Computed from the present transform, whereas the search uses the grid bounds of the last
    // refresh.
    found.push_back(collider.GetFootprint());
  });
  return found;
}

// ---- the ground

void Physics::Add(WalkableGround& ground) {
  _grounds.push_back(&ground);
  _isGroundStale = true;
}

void Physics::Remove(WalkableGround& ground) {
  std::erase(_grounds, &ground);
  _isGroundStale = true;
}

// Rebuilds the plan only if a piece was added, removed, resized or moved, so its Version() stays
// the same while the ground does.
const GroundPlan& Physics::Ground() {
  for (auto* ground : _grounds) {
    const glm::mat4& place = ground->Owner().WorldMatrix();
    // The loop doesn't stop at the first change: each stored matrix must be updated, or the next
    // call would rebuild the plan again.
    _isGroundStale |= ground->_isStale || place != ground->_place;
    ground->_isStale = false;
    ground->_place = place;
  }
  if (std::exchange(_isGroundStale, false)) {
    std::vector<GroundPlan::Piece> pieces;
    for (auto* ground : _grounds) pieces.push_back(ground->GetPiece());
    _ground.SetPieces(std::move(pieces));
  }
  return _ground;
}

}  // namespace Engine
