#include "engine/world/World.h"

#include "engine/core/FrameLoop.h"
#include "engine/core/Time.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "engine/world/Callback.h"
#include "engine/world/SceneContext.h"
#include "engine/world/Template.h"

namespace Engine {
namespace {
World* currentWorld = nullptr;
}

// ---- scenes

Scene::Scene(std::string name, Container* parent) : _name(name), _container(New<Container>(std::move(name), parent)) {}

Ref<SceneObject> Scene::Create(std::string name) {
  TaskScope::Enter enter(&_container->GetTaskScope());
  auto object = New<SceneObject>(std::move(name));
  Adopt(object);
  object->Awaken();
  return object;
}

void Scene::Adopt(Ref<SceneObject> root) {
  root->_scene = this;
  _roots.push_back(std::move(root));
}

void Scene::Forget(SceneObject& root) {
  root._scene = nullptr;
  std::erase_if(_roots, [&](auto& one) { return one.Get() == &root; });
}

void Scene::Close() {
  _container->Close();
  while (!_roots.empty()) {
    Ref<SceneObject> root = _roots.back();
    root->DestroyNow();
    if (!_roots.empty() && _roots.back() == root) _roots.pop_back();
  }
}

SceneObject* Scene::Find(std::string_view path) const {
  if (path.starts_with('/')) path.remove_prefix(1);
  const auto slash = path.find('/');
  for (auto& root : _roots) {
    if (root->Name() != path.substr(0, slash)) continue;
    if (auto* found = slash == path.npos ? root.Get() : root->Find(path.substr(slash + 1))) return found;
  }
  return nullptr;
}

// ---- the world

World::World()
    : _physics(std::make_unique<Physics>()),
      _navigation(std::make_unique<Navigation>(*_physics)),
      _before(std::exchange(currentWorld, this)) {}

World::~World() {
  while (!_scenes.empty()) RemoveScene(*_scenes.back());
  EndFrame();
  currentWorld = _before;
}

World& World::Current() { return *currentWorld; }

Ref<Scene> World::AddScene(std::string name) {
  Container* parent = _scenes.empty() ? nullptr : &_scenes.front()->GetContainer();
  auto scene = New<Scene>(std::move(name), parent);
  _scenes.push_back(scene);
  _active = scene;
  return scene;
}

Ref<Scene> World::LoadScene(const std::string& name) {
  const Template* content = Template::Find("scenes/" + name);
  if (!content) return {};
  auto scene = AddScene(name);
  TaskScope::Enter enter(&scene->GetContainer().GetTaskScope());
  auto roots = content->BuildRoots();
  for (auto& root : roots) scene->Adopt(root);
  const bool hasContext = scene->FindFirst<SceneContext>() != nullptr;
  if (!hasContext)
    for (auto& root : roots) InjectTree(scene->GetContainer(), *root);
  for (std::size_t i = 0; i < roots.size(); ++i)
    if (!hasContext || content->IsEarly(i)) roots[i]->Awaken();
  return scene;
}

void Scene::Awaken() {
  const auto roots = _roots;
  for (auto& root : roots)
    if (!root->_isAwake) root->Awaken();
}

void World::RemoveScene(Scene& scene) {
  Ref<Scene> keep(&scene);
  scene.Close();
  std::erase(_scenes, keep);
  if (_active == keep) _active = _scenes.empty() ? Ref<Scene>() : _scenes.front();
}

int World::ObjectCount() const {
  int count = 0;
  for (auto& scene : _scenes) count += static_cast<int>(scene->FindAll<Component>().size());
  return count;
}

// ---- callbacks

void World::Calls::Remove(Component& component) {
  for (auto& one : Components)
    if (one == &component) one = nullptr;
}

void World::Calls::Run(void (*ComponentType::*callback)(Component&)) {
  ++Walks;
  const std::size_t count = Components.size();  // components added during the loop run from the next frame
  for (std::size_t i = 0; i < count; ++i) {
    Component* component = Components[i];
    if (!component) continue;
    CallBack(*component, component->GetType().*callback);
  }
  if (--Walks == 0) std::erase(Components, nullptr);
}

void World::Join(Component& component) {
  const auto& type = component.GetType();
  if (type.Update) _updates.Components.push_back(&component);
  if (type.LateUpdate) _lateUpdates.Components.push_back(&component);
  if (type.PhysicsStep) _physicsSteps.Components.push_back(&component);
  if (!component._isStarted) _toStart.emplace_back(&component);
}

void World::Leave(Component& component) {
  const auto& type = component.GetType();
  if (type.Update) _updates.Remove(component);
  if (type.LateUpdate) _lateUpdates.Remove(component);
  if (type.PhysicsStep) _physicsSteps.Remove(component);
}

// ---- one frame

void World::StepPhysics() {
  _physicsSteps.Run(&ComponentType::PhysicsStep);
  FrameLoop::Get().EveryPhysicsStep.Send();
}

void World::Update() {
  FrameLoop::Get().Update.Run();
  FrameLoop::Get().EveryUpdate.Send();
  for (std::size_t i = 0; i < _toStart.size(); ++i) {
    Component* component = _toStart[i].Get();
    if (!component || component->_isStarted || !component->_isRunning) continue;
    component->_isStarted = true;
    CallBack(*component, [](Component& started) { started.Started(); });
  }
  _toStart.clear();
  _updates.Run(&ComponentType::Update);
  for (std::size_t i = 0; i < _systems.size(); ++i) Attempt("a system of the world", _systems[i]);
  FrameLoop::Get().EndOfUpdate.Run();
}

void World::Contacts() { _physics->Contacts(); }

void World::LateUpdate() {
  _lateUpdates.Run(&ComponentType::LateUpdate);
  FrameLoop::Get().EveryLateUpdate.Send();
}

void World::EndFrame() {
  FrameLoop::Get().EndOfFrame.Run();
  for (std::size_t i = 0; i < _toDestroy.size(); ++i)
    if (auto* object = _toDestroy[i].Get()) object->DestroyNow();
  _toDestroy.clear();
  _destroyedComponents.clear();
  _navigation->Update();
}

void World::KeepUntilEndOfFrame(std::vector<Ref<Component>> components) {
  for (auto& component : components) _destroyedComponents.push_back(std::move(component));
}

void World::Advance(float seconds) {
  Time::Advance(seconds);
  AdvanceFrame();
}

void World::AdvanceFrame() {
  _physicsTime += Time::Delta();
  while (_physicsTime >= Time::PhysicsStep) {
    _physicsTime -= Time::PhysicsStep;
    StepPhysics();
  }
  Update();
  Contacts();
  LateUpdate();
  EndFrame();
}

}  // namespace Engine
