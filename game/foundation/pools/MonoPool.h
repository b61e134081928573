#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

struct IMonoPoolable;

struct MemoryPoolSettings {
  int InitialSize = 4;
  int MaxSize = 16;  // limit on inactive instances
};

// Object pool for one template. Inactive instances are deactivated children of the pool's object, reused last in, first
// out.
class MonoPool : public Object {
 public:
  MonoPool(Container& container, const Template& source, SceneObject& parent, MemoryPoolSettings settings);

  // Without `place` the instance keeps its local transform.
  SceneObject& Spawn(SceneObject* parent, std::optional<Place> place);
  void Despawn(SceneObject& instance);
  // Destroys the inactive instances.
  void Clear();

  int InactiveCount() const { return static_cast<int>(_inactive.size()); }
  int TotalCount() const;

 private:
  void Grow(int count);
  Ref<SceneObject> TakeInactive();
  void DestroyOldest();

  Container* _container;
  const Template* _source;
  Ref<SceneObject> _originalParent;
  MemoryPoolSettings _settings;
  struct InactiveInstance {
    Ref<SceneObject> Instance;
    std::int64_t SettledAtFrame = 0;  // by then the tasks cancelled at its return have unwound
  };
  std::vector<InactiveInstance> _inactive;
  std::vector<Weak<SceneObject>> _active;
};

}  // namespace Tidewell
