#pragma once
#include <memory>
#include <string>
#include <typeinfo>

#include "engine/container/Container.h"
#include "engine/core/Object.h"
#include "engine/core/Task.h"
#include "engine/data/Fields.h"

namespace Engine {

class Collider;
class Component;
class SceneObject;

// Run-time description of a component class: factory, reflected fields, injection and per-frame callbacks.
struct ComponentType {
  std::string Name;
  const std::type_info* Type = nullptr;
  const DataType* Fields = nullptr;  // null if the class has no FIELDS
  std::size_t FieldsOffset = 0;
  Ref<Component> (*Make)() = nullptr;
  void (*Inject)(Container&, Component&) = nullptr;
  void (*Update)(Component&) = nullptr;
  void (*LateUpdate)(Component&) = nullptr;
  void (*PhysicsStep)(Component&) = nullptr;
};

// Base class of behaviour attached to a SceneObject, which owns it. Lifecycle: fields and links are deserialized,
// Construct (base first), Created, Enabled, Started (before its first Update), updates, Disabled, Destroyed.
class Component : public Object {
 public:
  // Valid as long as this component is in memory. After its destruction the owner is an empty, detached object.
  SceneObject& Owner() const { return *_owner; }
  const ComponentType& GetType() const { return *_type; }

  bool IsEnabled() const { return _isEnabled; }
  void SetEnabled(bool isEnabled);
  bool IsActiveAndEnabled() const { return _isRunning; }

  // Cancelled when this component is destroyed.
  CancellationToken DestroyToken();
  // Runs a task of this component in the background, and cancels it when the component is destroyed:
  // `StartTask(ServeVisitors());`. Tasks of other objects that it awaits keep running.
  template <class T>
  void StartTask(Task<T> task) {
    if (!task.IsDone()) std::move(task).CancelWith(DestroyToken()).Forget();
  }

  virtual void Created() {}
  virtual void Enabled() {}
  virtual void Started() {}
  virtual void Disabled() {}
  virtual void Destroyed() {}
  // The owner's parent or sibling index has changed. `keepsPlace`: its world pose was preserved.
  virtual void TreeChanged(bool /*keepsPlace*/) {}
  // Trigger contacts between a collider of the owner and `other`.
  virtual void TriggerEntered(Collider& /*other*/) {}
  virtual void TriggerExited(Collider& /*other*/) {}
  // Deliberately not virtual: only classes that declare their own are put on the per-frame lists.
  void Update() {}
  void LateUpdate() {}
  void PhysicsStep() {}

 private:
  friend class SceneObject;
  friend class World;
  void RefreshRunning();
  void End();

  SceneObject* _owner = nullptr;
  Ref<Object> _destroyedOwner;  // keeps `_owner` in memory for tasks that outlive it
  const ComponentType* _type = nullptr;
  std::unique_ptr<CancellationSource> _destroySource;
  bool _isEnabled = true;
  bool _isRunning = false;
  bool _isCreated = false;
  bool _isStarted = false;
};

namespace Detail {
template <class T>
ComponentType MakeComponentType() {
  ComponentType made;
  made.Type = &typeid(T);
  made.Name = TypeName<T>();
  if constexpr (requires { typename T::FieldsOwner; }) {
    using Owner = typename T::FieldsOwner;
    made.Fields = &Fields::Of<Owner>();
    constexpr std::uintptr_t Somewhere = 1 << 20;
    auto* component = static_cast<Component*>(reinterpret_cast<T*>(Somewhere));
    made.FieldsOffset = reinterpret_cast<std::uintptr_t>(static_cast<Owner*>(reinterpret_cast<T*>(Somewhere))) -
                        reinterpret_cast<std::uintptr_t>(component);
  }
  if constexpr (!std::is_abstract_v<T>) {
    made.Make = []() -> Ref<Component> { return New<T>(); };
    made.Inject = [](Container& container, Component& component) { container.Inject(static_cast<T&>(component)); };
  }
  if constexpr (!std::is_same_v<decltype(&T::Update), void (Component::*)()>)
    made.Update = [](Component& component) { static_cast<T&>(component).Update(); };
  if constexpr (!std::is_same_v<decltype(&T::LateUpdate), void (Component::*)()>)
    made.LateUpdate = [](Component& component) { static_cast<T&>(component).LateUpdate(); };
  if constexpr (!std::is_same_v<decltype(&T::PhysicsStep), void (Component::*)()>)
    made.PhysicsStep = [](Component& component) { static_cast<T&>(component).PhysicsStep(); };
  return made;
}
}  // namespace Detail

template <class T>
const ComponentType& ComponentTypeOf() {
  static const ComponentType type = Detail::MakeComponentType<T>();
  return type;
}

// Registry of the component classes that scenes and templates may use, by class name without namespace.
class ComponentRegister {
 public:
  template <class... Types>
  static void Add() {
    (AddType(ComponentTypeOf<Types>()), ...);
  }
  static const ComponentType* Find(std::string_view name);

 private:
  static void AddType(const ComponentType& type);
};

}  // namespace Engine
