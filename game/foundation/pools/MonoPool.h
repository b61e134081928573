#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

struct IMonoPoolable;

struct MemoryPoolSettings {
  int InitialSize = 4;
  int MaxSize = 16;  // of those that wait
};

// Objects of one template. Those that wait are asleep below the pool's own object; the last one returned goes first.
class MonoPool : public Object {
 public:
  MonoPool(Container& container, const Template& source, SceneObject& parent, MemoryPoolSettings settings);

  // Without a place it stands where its parent puts it.
  SceneObject& Spawn(SceneObject* parent, std::optional<Place> place);
  void Despawn(SceneObject& instance);
  // Destroys those that wait.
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
  std::vector<Ref<SceneObject>> _inactive;
  std::vector<Weak<SceneObject>> _active;
};

}  // namespace Tidewell
