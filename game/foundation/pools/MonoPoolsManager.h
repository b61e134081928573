#pragma once
#include "game/foundation/pools/MonoPool.h"

namespace Tidewell {

// Creates one MonoPool per template on demand. Belongs to a module; the pooled objects are destroyed with it.
//
//   VisitorCharacter* visitor = _pools->Spawn(_template, gate.Position(), gate.Rotation());
//   ...
//   visitor->DeSpawn();
//
// A class can override the pool sizes: static constexpr MemoryPoolSettings PoolSettings{7, 28};
class MonoPoolsManager : public Object, public IDisposable {
 public:
  void Construct(Container& container);
  void Dispose() override;

  // Returns null if the template is missing or its root has no T.
  template <class T>
  T* Spawn(const TemplateRef<T>& source, SceneObject* parent = nullptr) {
    return SpawnAt(source, parent, std::nullopt);
  }
  template <class T>
  T* Spawn(const TemplateRef<T>& source, glm::vec3 position, glm::quat rotation, SceneObject* parent = nullptr) {
    return SpawnAt(source, parent, Place{position, rotation});
  }
  template <class T>
  void Despawn(const TemplateRef<T>& source, T& instance) {
    if (MonoPool* pool = FindPool(source)) pool->Despawn(instance.Owner());
  }
  // Creates the pool's initial instances now, to avoid a hitch on the first spawn.
  template <class T>
  void TryPreparePoolForPrefab(const TemplateRef<T>& source) {
    FindPool(source);
  }

 private:
  template <class T>
  T* SpawnAt(const TemplateRef<T>& source, SceneObject* parent, std::optional<Place> place) {
    MonoPool* pool = FindPool(source);
    return pool ? pool->Spawn(parent, place).template Get<T>() : nullptr;
  }
  template <class T>
  MonoPool* FindPool(const TemplateRef<T>& source) {
    if constexpr (requires { T::PoolSettings; })
      return FindPool(source.Get(), T::PoolSettings);
    else
      return FindPool(source.Get(), {});
  }
  MonoPool* FindPool(const Template* source, MemoryPoolSettings settings);

  Container* _container = nullptr;
  Ref<SceneObject> _poolsRoot;
  std::unordered_map<const Template*, Ref<MonoPool>> _poolsDict;
};

}  // namespace Tidewell
