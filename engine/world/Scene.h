#pragma once
#include <string>
#include <vector>

#include "engine/world/SceneObject.h"

namespace Engine {

// Objects that come and go together, and the container that serves them. One scene is there from the start; further ones
// are added and removed. Their containers ask the first one's for what they don't have.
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
  // Ends the scene's tasks, disposes what its container made, then destroys its objects.
  void Close();
  // Wakes what still sleeps.
  void Awaken();

  // In the order of the tree, depth first.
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
