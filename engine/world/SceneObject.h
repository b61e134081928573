#pragma once
#include <string>
#include <vector>

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>

#include "engine/core/Reactive.h"
#include "engine/world/Component.h"

namespace Engine {

class Scene;

// A node of the scene graph: name, transform, children and components. Owned by its parent or, as a root, by its scene.
// Left-handed coordinates: x right, y up, z forward. Angles are in degrees.
class SceneObject : public Object {
 public:
  explicit SceneObject(std::string name = "Object");
  ~SceneObject() override;

  const std::string& Name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }
  std::string Path() const;  // "/Farm/Well/Crank"
  int Layer() const { return _layer; }
  void SetLayer(int layer) { _layer = layer; }

  // ---- hierarchy
  Scene* GetScene() const;
  SceneObject* Parent() const { return _parent; }
  const std::vector<Ref<SceneObject>>& Children() const { return _children; }
  // Keeps the world pose if `keepWorldPose`, else the local pose. Does nothing if it would create a cycle.
  void SetParent(SceneObject* parent, bool keepWorldPose = true);
  void SetSiblingIndex(std::size_t index);
  std::size_t SiblingIndex() const;
  // Finds by relative path: "Board/Label"; "" is this object and ".." its parent. Null if there is none.
  SceneObject* Find(std::string_view path);
  bool IsUnder(const SceneObject& ancestor) const;

  // ---- activation and destruction
  bool IsActive() const { return _isActive; }
  bool IsActiveInHierarchy() const { return _isActiveInHierarchy; }
  // Synchronous: Enabled, Disabled and TriggerExited have been called when it returns.
  void SetActive(bool isActive);

  // Destroy() is deferred to the end of the frame; DestroyNow() is immediate. Both include the children.
  void Destroy();
  void DestroyNow();
  const Signal& WhenDestroyed() const { return _destroyed; }

  // ---- components
  template <class T>
  T& Add() {
    return static_cast<T&>(AddComponent(ComponentTypeOf<T>()));
  }
  // Also finds by base class or interface; null if there is none.
  template <class T>
  T* Get() const {
    for (auto& component : _components)
      if (auto* found = dynamic_cast<T*>(component.Get())) return found;
    return nullptr;
  }
  template <class T>
  T& GetOrAdd() {
    if (T* found = Get<T>()) return *found;
    return Add<T>();
  }
  template <class T>
  T* GetInParents() const {
    for (const SceneObject* object = this; object; object = object->_parent)
      if (T* found = object->Get<T>()) return found;
    return nullptr;
  }
  // Depth first, this object included.
  template <class T>
  T* GetInChildren(bool includeInactive = true) const {
    if (!includeInactive && !_isActive) return nullptr;
    if (T* found = Get<T>()) return found;
    for (auto& child : _children)
      if (T* found = child->template GetInChildren<T>(includeInactive)) return found;
    return nullptr;
  }
  template <class T>
  void CollectInChildren(std::vector<T*>& into, bool includeInactive = true) const {
    if (!includeInactive && !_isActive) return;
    for (auto& component : _components)
      if (auto* found = dynamic_cast<T*>(component.Get())) into.push_back(found);
    for (auto& child : _children) child->CollectInChildren(into, includeInactive);
  }
  template <class T>
  std::vector<T*> GetAllInChildren(bool includeInactive = true) const {
    std::vector<T*> found;
    CollectInChildren(found, includeInactive);
    return found;
  }
  Component& AddComponent(const ComponentType& type);
  const std::vector<Ref<Component>>& Components() const { return _components; }

  // ---- transform
  glm::vec3 LocalPosition() const { return _position; }
  glm::quat LocalRotation() const { return _rotation; }
  glm::vec3 LocalScale() const { return _scale; }
  void SetLocalPosition(glm::vec3 position);
  void SetLocalRotation(glm::quat rotation);
  void SetLocalScale(glm::vec3 scale);
  void SetLocalScale(float scale) { SetLocalScale(glm::vec3(scale)); }

  glm::vec3 Position() const { return glm::vec3(WorldMatrix()[3]); }
  glm::quat Rotation() const;
  glm::vec3 WorldScale() const;
  void SetPosition(glm::vec3 position);
  void SetRotation(glm::quat rotation);
  glm::vec3 Forward() const { return Rotation() * glm::vec3(0, 0, 1); }
  glm::vec3 Right() const { return Rotation() * glm::vec3(1, 0, 0); }
  glm::vec3 Up() const { return Rotation() * glm::vec3(0, 1, 0); }
  glm::vec3 ToWorld(glm::vec3 local) const { return glm::vec3(WorldMatrix() * glm::vec4(local, 1)); }
  glm::vec3 ToLocal(glm::vec3 world) const;
  const glm::mat4& WorldMatrix() const;

 private:
  friend class Component;
  friend class Scene;
  friend class World;
  friend class Template;
  void MarkMoved();
  void RefreshActive();
  void NotifyTreeChanged(bool keepsPlace);
  // Calls Created, then Enabled, in the whole subtree.
  void Awaken();
  void End();

  // The transform comes first and together: every walking character reads it several times a frame.
  SceneObject* _parent = nullptr;
  glm::vec3 _position{0};
  glm::quat _rotation{1, 0, 0, 0};
  glm::vec3 _scale{1};
  mutable bool _hasMoved = true;
  bool _isActive = true;
  bool _isActiveInHierarchy = false;
  bool _isAwake = false;
  int _layer = 0;
  mutable glm::mat4 _worldMatrix{1};
  std::vector<Ref<SceneObject>> _children;
  std::vector<Ref<Component>> _components;
  std::string _name;
  Scene* _scene = nullptr;  // set only on root objects
  Signal _destroyed;
};

// Alias for code that uses an object only for its position and rotation.
using Transform = SceneObject;

inline glm::quat Turned(float degreesAroundY) {
  return glm::angleAxis(glm::radians(degreesAroundY), glm::vec3(0, 1, 0));
}
// The rotation that points +z along `direction`, without roll. Identity for a zero vector.
glm::quat LookRotation(glm::vec3 direction);
// Rotates `from` towards `to` along the shortest arc, by at most `maxDegrees`.
glm::quat RotateTowards(glm::quat from, glm::quat to, float maxDegrees);

}  // namespace Engine
