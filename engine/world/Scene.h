#pragma once
#include <string>
#include <vector>

#include "engine/world/SceneObject.h"

namespace Engine {

// A set of root objects that are loaded and destroyed together, with their dependency-injection container. The first
// scene's container is the parent of all later scenes' containers.
class Scene : public Object {
 public:
  Scene(std::string name, Container* parent);
  ~Scene() override { Close(); }

  Container& GetContainer() { return *_container; }

  const std::string& Name() const { return _name; }
  const std::vector<Ref<SceneObject>>& Roots() const { return _roots; }

  Ref<SceneObject> Create(std::string name);
  void Adopt(Ref<SceneObject> root);
  void Forget(SceneObject& root);
  // Closes the container (cancelling its tasks and disposing its objects), then destroys the scene's objects.
  void Close();
  // Calls Created and Enabled in the root objects that are not awake yet.
  void Awaken();

  // In depth-first order.
  template <class T>
  std::vector<T*> FindAll(bool includeInactive = true) const {
    std::vector<T*> found;
    for (auto& root : _roots) root->CollectInChildren(found, includeInactive);
    return found;
  }
  template <class T>
  T* FindFirst(bool includeInactive = true) const {
    for (auto& root : _roots)
      if (T* found = root->GetInChildren<T>(includeInactive)) return found;
    return nullptr;
  }
  SceneObject* Find(std::string_view path) const;

 private:
  std::string _name;
  Ref<Container> _container;
  std::vector<Ref<SceneObject>> _roots;
};

}  // namespace Engine
