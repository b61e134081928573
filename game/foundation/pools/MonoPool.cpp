/*
 * Reuses the instances of one template. Spawn takes an inactive instance or grows the pool, then
 * places, activates and notifies it; Despawn undoes this and destroys the oldest instances above
 * the limit. Inactive instances are owned here, while active ones are only tracked weakly, since
 * they can be destroyed along with their parents.
 */
#include "game/foundation/pools/MonoPool.h"

#include "game/foundation/pools/IMonoPoolable.h"

namespace Tidewell {
namespace {

// Cancelled tasks finish one update later. Until then they hold a reference and could still modify the object.
bool IsAtRest(const SceneObject& object, int owners) {
  // Any reference beyond the expected owners means that something still uses the object.
  // Components and children have one owner each; the root's number is passed in because the pool
  // holds it as well.
  return object.ReferenceCount() == owners &&
         std::all_of(object.Components().begin(), object.Components().end(),
                     [](auto& component) { return component->ReferenceCount() == 1; }) &&
         std::all_of(object.Children().begin(), object.Children().end(),
                     [](auto& child) { return IsAtRest(*child, 1); });
}

IMonoPoolable& Poolable(const SceneObject& object) { return *object.Get<IMonoPoolable>(); }

}  // namespace

MonoPool::MonoPool(Container& container, const Template& source, SceneObject& parent, MemoryPoolSettings settings)
    : _container(&container),
      _source(&source),
      _originalParent(New<SceneObject>("[" + source.Name() + "_pool]")),
      _settings(settings) {
  _originalParent->SetParent(&parent, false);
  Grow(_settings.InitialSize);
}

SceneObject& MonoPool::Spawn(SceneObject* parent, std::optional<Place> place) {
  Ref<SceneObject> instance = TakeInactive();
  if (!instance) {
    // Doubles the pool: with 4 instances in use, 4 more are created. The minimum of 1 matters when
    // no instance is left. New instances have a settled frame of 0, so the second attempt finds
    // one.
    Grow(std::max(TotalCount(), 1));
    instance = TakeInactive();
  }
  _active.emplace_back(instance);
  // Without a parent the instance stays under the pool's own object.
  if (parent) instance->SetParent(parent, false);
  if (place) {
    instance->SetPosition(place->Position);
    instance->SetRotation(place->Rotation);
  }
  instance->SetActive(true);
  Poolable(*instance).OnSpawned(*this);
  return *instance;
}

void MonoPool::Despawn(SceneObject& instance) {
  auto found = std::find(_active.begin(), _active.end(), Weak(instance));
  if (found == _active.end()) return Log::Error(instance.Path() + " was returned to its pool, but isn't out of it");
  // Keeps the object alive while it changes parents, since the list of active instances holds no
  // ownership.
  Ref<SceneObject> keep(&instance);
  _active.erase(found);
  Poolable(instance).OnDeSpawned();
  instance.SetActive(false);
  instance.SetParent(_originalParent.Get(), false);
  // An instance returned in frame 100 is reusable from frame 102 without a check; before that,
  // only if it is found at rest.
  _inactive.push_back({std::move(keep), Time::Frame() + 2});
  while (InactiveCount() > _settings.MaxSize) DestroyOldest();
}

void MonoPool::Clear() {
  while (!_inactive.empty()) DestroyOldest();
}

int MonoPool::TotalCount() const {
  return InactiveCount() +
         static_cast<int>(std::count_if(_active.begin(), _active.end(), [](auto& instance) { return bool(instance); }));
}

void MonoPool::Grow(int count) {
  std::erase_if(_active, [](auto& instance) { return !instance; });  // destroyed along with their parents
  for (int i = 0; i < count; ++i) {
    Ref<SceneObject> instance = _source->Instantiate(*_container, _originalParent.Get(), {}, false);
    Poolable(*instance).OnCreated();
    _inactive.push_back({std::move(instance)});
  }
}

Ref<SceneObject> MonoPool::TakeInactive() {
  constexpr int Owners = 2;  // the parent and this pool
  for (auto instance = _inactive.rbegin(); instance != _inactive.rend(); ++instance) {
    if (Time::Frame() < instance->SettledAtFrame && !IsAtRest(*instance->Instance, Owners)) continue;
    Ref<SceneObject> taken = std::move(instance->Instance);
    // A reverse iterator's base is one element further on, so stepping once first makes it point
    // at the taken entry itself.
    _inactive.erase(std::next(instance).base());
    return taken;
  }
  return nullptr;
}

void MonoPool::DestroyOldest() {
  // Returned instances are appended, so the front is the one that has been unused longest.
  Ref<SceneObject> instance = std::move(_inactive.front().Instance);
  _inactive.erase(_inactive.begin());
  Poolable(*instance).OnDestroyed();
  instance->Destroy();
}

}  // namespace Tidewell
