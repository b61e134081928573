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

// What the world must know of a component's class.
struct ComponentType {
  std::string Name;
  const std::type_info* Type = nullptr;
  const DataType* Fields = nullptr;  // null: nothing to set in a template
  std::size_t FieldsOffset = 0;
  Ref<Component> (*Make)() = nullptr;
  void (*Inject)(Container&, Component&) = nullptr;
  void (*Update)(Component&) = nullptr;
  void (*LateUpdate)(Component&) = nullptr;
  void (*PhysicsStep)(Component&) = nullptr;
};

// A part of a scene object. Its life: fields and links are set, injection (Construct, base first), Created, Enabled,
// Started before its first frame, updates, Disabled, Destroyed.
class Component : public Object {
 public:
  SceneObject& Owner() const { return *_owner; }
  const ComponentType& GetType() const { return *_type; }

  bool IsEnabled() const { return _isEnabled; }
  void SetEnabled(bool isEnabled);
  bool IsActiveAndEnabled() const { return _isRunning; }

  // Cancelled when this component leaves the world.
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
  // The object has another parent, or another place among its siblings. `keepsPlace`: it stayed where it was in the world.
  virtual void TreeChanged(bool /*keepsPlace*/) {}
  // Contacts between a collider of this object and one of another.
  virtual void TriggerEntered(Collider& /*other*/) {}
  virtual void TriggerExited(Collider& /*other*/) {}
  // Not virtual: classes that declare their own are called every frame, the others cost nothing.
  void Update() {}
  void LateUpdate() {}
  void PhysicsStep() {}

 private:
  friend class SceneObject;
  friend class World;
  void RefreshRunning();
  void End();

  SceneObject* _owner = nullptr;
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

// The components that scenes and templates can name. Each folder has one function that adds its own.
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
