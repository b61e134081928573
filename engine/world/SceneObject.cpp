/*
 * Runs the lifecycle of scene objects and their components, and keeps the object tree with its
 * cached world matrices. Activity flows downwards: RefreshActive derives an object's state from
 * its parent's and passes a change on to RefreshRunning, which calls Enabled or Disabled. Awaken
 * has to come first, since a component cannot run before its Created call. Callbacks may change
 * the tree, so the methods that make them hold references and set their flags beforehand. Poses
 * are stored relative to the parent, and a world matrix is rebuilt when next asked for.
 */
#include "engine/world/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/world/Callback.h"
#include "engine/world/World.h"

namespace Engine {

// ---- components

void Component::SetEnabled(bool isEnabled) {
  if (_isEnabled == isEnabled) return;
  _isEnabled = isEnabled;
  RefreshRunning();
}

// Compares the wanted state with the current one, so it can follow any change and calls back only
// on a transition. `_isRunning` is set first, so that a SetEnabled inside the callback sees the
// new state.
void Component::RefreshRunning() {
  const bool shouldRun = _isEnabled && _isCreated && _owner->_isActiveInHierarchy && IsAlive();
  if (shouldRun == _isRunning) return;
  _isRunning = shouldRun;
  Ref<Component> keep(this);
  if (shouldRun) {
    World::Current().Join(*this);
    CallBack(*this, [](Component& component) { component.Enabled(); });
  } else {
    World::Current().Leave(*this);
    CallBack(*this, [](Component& component) { component.Disabled(); });
  }
}

// The order is Disabled, cancellation, Destroyed, and the component counts as alive until
// MarkGone. One that was never created gets neither callback.
void Component::End() {
  if (!IsAlive()) return;
  Ref<Component> keep(this);
  _isEnabled = false;
  RefreshRunning();
  if (_destroySource) _destroySource->Cancel();
  if (_isCreated) CallBack(*this, [](Component& component) { component.Destroyed(); });
  MarkGone();
}

CancellationToken Component::DestroyToken() {
  if (!_destroySource) {
    _destroySource = std::make_unique<CancellationSource>();
    // A token first requested after destruction is cancelled from the start, so that late tasks
    // stop too.
    if (!IsAlive()) _destroySource->Cancel();
  }
  return _destroySource->Token();
}

namespace {
std::map<std::string, const ComponentType*, std::less<>>& KnownComponents() {
  static std::map<std::string, const ComponentType*, std::less<>> known;
  return known;
}
}  // namespace

void ComponentRegister::AddType(const ComponentType& type) {
  // Adding the same class again changes nothing: emplace keeps the first entry and the types
  // compare equal.
  const auto [known, isNew] = KnownComponents().emplace(type.Name, &type);
  // Templates name components without their namespace, so the second class could never be reached.
  if (!isNew && *known->second->Type != *type.Type) throw std::logic_error("Two components are named " + type.Name);
}

const ComponentType* ComponentRegister::Find(std::string_view name) {
  auto found = KnownComponents().find(name);
  return found == KnownComponents().end() ? nullptr : found->second;
}

// ---- objects

SceneObject::SceneObject(std::string name) : _name(std::move(name)) {}

SceneObject::~SceneObject() {
  // A child may outlive its parent if a task still holds a reference to it.
  for (auto& child : _children) child->_parent = nullptr;
}

std::string SceneObject::Path() const { return (_parent ? _parent->Path() : std::string()) + "/" + _name; }

// Only the root's `_scene` is consulted; SetParent clears the pointer of an object that gets a
// parent.
Scene* SceneObject::GetScene() const {
  const SceneObject* root = this;
  while (root->_parent) root = root->_parent;
  return root->_scene;
}

bool SceneObject::IsUnder(const SceneObject& ancestor) const {
  for (const SceneObject* object = this; object; object = object->_parent)
    if (object == &ancestor) return true;
  return false;
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPose) {
  // IsUnder counts an object as under itself, so this refuses it as its own parent as well as any
  // longer loop.
  if (parent == _parent || !IsAlive() || (parent && (!parent->IsAlive() || parent->IsUnder(*this)))) return;
  Ref<SceneObject> keep(this);
  // Read before unlinking, because all three depend on the old parent.
  const glm::vec3 position = Position();
  const glm::quat rotation = Rotation();
  const glm::vec3 scale = WorldScale();
  Scene* scene = parent ? nullptr : GetScene();
  if (_parent)
    std::erase(_parent->_children, keep);
  else if (_scene)
    _scene->Forget(*this);
  _parent = parent;
  _scene = nullptr;
  if (parent) {
    parent->_children.push_back(keep);
  } else {
    if (!scene) scene = World::Current().ActiveScene();
    if (scene) scene->Adopt(keep);
  }
  // The setters below return early on equal values, so the change of parent must invalidate the
  // matrices itself.
  MarkMoved();
  if (keepWorldPose) {
    SetPosition(position);
    SetRotation(rotation);
    const glm::vec3 outer = parent ? parent->WorldScale() : glm::vec3(1);
    // World scale 2 under a parent of scale 4 becomes 0.5. The lower bound avoids dividing by a
    // zero scale.
    SetLocalScale(scale / glm::max(outer, glm::vec3(1e-6f)));
  }
  NotifyTreeChanged(keepWorldPose);
  RefreshActive();
  if (!_isAwake && (!parent || parent->_isAwake)) Awaken();
}

void SceneObject::NotifyTreeChanged(bool keepsPlace) {
  for (std::size_t i = 0; i < _components.size(); ++i)
    if (_components[i]->_isCreated)
      CallBack(*_components[i], [keepsPlace](Component& component) { component.TreeChanged(keepsPlace); });
}

std::size_t SceneObject::SiblingIndex() const {
  if (!_parent) return 0;
  auto& siblings = _parent->_children;
  for (std::size_t i = 0; i < siblings.size(); ++i)
    if (siblings[i].Get() == this) return i;
  return 0;
}

// `index` counts in the list without this object: moving A to 2 in A, B, C leaves B, C and then
// appends A. Larger values also mean the end.
void SceneObject::SetSiblingIndex(std::size_t index) {
  if (!_parent) return;
  auto& siblings = _parent->_children;
  Ref<SceneObject> keep(this);
  std::erase(siblings, keep);
  siblings.insert(siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size())), keep);
  NotifyTreeChanged(true);
}

// Empty names and "." are skipped, so "/a//b" equals "a/b" and an empty path returns this object.
// ".." above a root gives null.
SceneObject* SceneObject::Find(std::string_view path) {
  SceneObject* at = this;
  while (!path.empty() && at) {
    const auto slash = path.find('/');
    const auto name = path.substr(0, slash);
    path = slash == path.npos ? std::string_view() : path.substr(slash + 1);
    if (name.empty() || name == ".") continue;
    if (name == "..") {
      at = at->_parent;
      continue;
    }
    SceneObject* next = nullptr;
    for (auto& child : at->_children) {
      if (child->_name != name || !child->IsAlive()) continue;
      next = child.Get();
      break;
    }
    at = next;
  }
  return at;
}

void SceneObject::SetActive(bool isActive) {
  if (_isActive == isActive) return;
  _isActive = isActive;
  RefreshActive();
}

void SceneObject::RefreshActive() {
  // A root needs a scene to be active; a child needs an active parent. An unchanged result ends
  // the descent, as the children depend on nothing else above them.
  const bool isActive =
      _isActive && IsAlive() && _isAwake && (_parent ? _parent->_isActiveInHierarchy : _scene != nullptr);
  if (isActive == _isActiveInHierarchy) return;
  _isActiveInHierarchy = isActive;
  Ref<SceneObject> keep(this);
  // Index loops, because callbacks may add or remove components and children, or change the active state again.
  for (std::size_t i = 0; i < _components.size() && _isActiveInHierarchy == isActive; ++i)
    _components[i]->RefreshRunning();
  for (std::size_t i = 0; i < _children.size() && _isActiveInHierarchy == isActive; ++i) {
    Ref<SceneObject> child = _children[i];
    child->RefreshActive();
  }
}

void SceneObject::Awaken() {
  if (!IsAlive()) return;
  Ref<SceneObject> keep(this);
  // All Created calls precede all Enabled calls, so that Enabled can rely on the other components of the tree.
  std::vector<Ref<SceneObject>> tree{keep};
  // The list grows while it is walked, which puts parents before their children.
  for (std::size_t i = 0; i < tree.size(); ++i) {
    for (auto& child : tree[i]->_children) tree.push_back(child);
    tree[i]->_isAwake = true;
  }
  for (auto& object : tree) {
    for (std::size_t i = 0; i < object->_components.size(); ++i) {
      Ref<Component> component = object->_components[i];
      // A component added by an earlier Created call already got its own in AddComponent, as the
      // object was marked awake above.
      if (component->_isCreated) continue;
      component->_isCreated = true;
      CallBack(*component, [](Component& created) { created.Created(); });
    }
  }
  // This descends from the top; the loop after it returns at once for objects whose state is
  // already right.
  RefreshActive();
  for (auto& object : tree) object->RefreshActive();
}

// `type` must be a concrete class, since abstract ones have no Make. The constructor cannot use
// Owner(), which is set afterwards. On an awake object Created runs before the caller gets the
// component, otherwise it waits for Awaken.
Component& SceneObject::AddComponent(const ComponentType& type) {
  TaskScope::Enter enter(GetScope());
  Ref<Component> component = type.Make();
  component->_owner = this;
  component->_type = &type;
  _components.push_back(component);
  if (_isAwake) {
    component->_isCreated = true;
    CallBack(*component, [](Component& created) { created.Created(); });
    component->RefreshRunning();
  }
  return *component;
}

void SceneObject::Destroy() {
  if (!IsAlive()) return;
  World::Current().DestroyLater(*this);
}

void SceneObject::DestroyNow() {
  if (!IsAlive()) return;
  Ref<SceneObject> keep(this);
  // Ends before unlinking, so that the callbacks can still use Path() and GetScene().
  End();
  if (_parent)
    std::erase(_parent->_children, keep);
  else if (_scene)
    _scene->Forget(*this);
  _parent = nullptr;
  _scene = nullptr;
}

void SceneObject::End() {
  if (!IsAlive()) return;
  Ref<SceneObject> keep(this);
  _isActive = false;
  // Disables the whole active tree, before any Destroyed call in it.
  RefreshActive();
  // Taking the last child each time tolerates callbacks that add or remove children. `_parent`
  // stays set during the child's End for the sake of its callbacks.
  while (!_children.empty()) {
    Ref<SceneObject> child = _children.back();
    _children.pop_back();
    child->End();
    child->_parent = nullptr;
  }
  for (std::size_t i = 0; i < _components.size(); ++i) _components[i]->End();
  MarkGone();
  _destroyed.Send();
  // Done only now, because a component holding its owner while the owner holds it would keep both
  // in memory.
  for (auto& component : _components) component->_destroyedOwner = this;
  World::Current().KeepUntilEndOfFrame(std::move(_components));
}

// ---- transform

void SceneObject::MarkMoved() {
  // Everything below a marked object is marked already: WorldMatrix refreshes all ancestors before
  // it clears an object's own flag.
  if (_hasMoved) return;
  _hasMoved = true;
  for (auto& child : _children) child->MarkMoved();
}

const glm::mat4& SceneObject::WorldMatrix() const {
  if (_hasMoved) {
    // Scaling the columns of the rotation and then setting the translation gives translation *
    // rotation * scale without matrix products.
    glm::mat4 local = glm::mat4_cast(_rotation);
    local[0] *= _scale.x;
    local[1] *= _scale.y;
    local[2] *= _scale.z;
    local[3] = glm::vec4(_position, 1);
    _worldMatrix = _parent ? _parent->WorldMatrix() * local : local;
    _hasMoved = false;
  }
  return _worldMatrix;
}

void SceneObject::SetLocalPosition(glm::vec3 position) {
  if (position == _position) return;
  _position = position;
  MarkMoved();
}
void SceneObject::SetLocalRotation(glm::quat rotation) {
  if (rotation == _rotation) return;
  _rotation = rotation;
  MarkMoved();
}
void SceneObject::SetLocalScale(glm::vec3 scale) {
  if (scale == _scale) return;
  _scale = scale;
  MarkMoved();
}

glm::quat SceneObject::Rotation() const { return _parent ? _parent->Rotation() * _rotation : _rotation; }
glm::vec3 SceneObject::WorldScale() const { return _parent ? _parent->WorldScale() * _scale : _scale; }

// Needs an invertible world matrix, so no axis may have scale 0 here or in an ancestor.
glm::vec3 SceneObject::ToLocal(glm::vec3 world) const {
  return glm::vec3(glm::inverse(WorldMatrix()) * glm::vec4(world, 1));
}
void SceneObject::SetPosition(glm::vec3 position) { SetLocalPosition(_parent ? _parent->ToLocal(position) : position); }
void SceneObject::SetRotation(glm::quat rotation) {
  SetLocalRotation(_parent ? glm::inverse(_parent->Rotation()) * rotation : rotation);
}

namespace {
// (cos, sin) of half the angle with the given cosine and sine. Avoids trigonometric calls, because every walking
// character needs this in every frame.
glm::vec2 HalfOf(float cosine, float sine) {
  // Each branch takes the root of the larger half value and divides by it, so the divisor stays
  // away from 0. For 90 degrees, (0, 1) gives (0.707, 0.707); for 180 degrees, (-1, 0) gives (0,
  // 1).
  if (cosine >= 0) {
    const float half = std::sqrt((1 + cosine) / 2);
    return {half, sine / (2 * half)};
  }
  const float half = std::copysign(std::sqrt((1 - cosine) / 2), sine);
  return {sine / (2 * half), half};
}
}  // namespace

// Turns +Z towards `direction` without roll, as yaw around Y times pitch around X. (1, 0, 0) gives
// w = y = 0.707, a quarter turn around Y. A zero direction gives no rotation, and a vertical one
// has no yaw.
glm::quat LookRotation(glm::vec3 direction) {
  const float length = glm::length(direction);
  if (length < 1e-6f) return {1, 0, 0, 0};
  direction /= length;
  const float level = glm::length(glm::vec2(direction.x, direction.z));
  const glm::vec2 yaw = level > 1e-6f ? HalfOf(direction.z / level, direction.x / level) : glm::vec2(1, 0);
  const glm::vec2 pitch = HalfOf(level, -direction.y);
  return {yaw.x * pitch.x, yaw.x * pitch.y, yaw.y * pitch.x, -yaw.y * pitch.y};
}

glm::quat RotateTowards(glm::quat from, glm::quat to, float maxDegrees) {
  // The dot product is the cosine of half the angle. Its sign is dropped because q and -q are the
  // same rotation, and min keeps rounding errors out of acos.
  const float cosine = std::min(1.0f, std::abs(glm::dot(from, to)));
  if (cosine >= 0.9999999f) return to;
  const float angle = glm::degrees(2 * std::acos(cosine));
  if (angle <= maxDegrees || angle < 1e-3f) return to;
  // With 90 degrees to go and `maxDegrees` 30, this covers a third of the way.
  return glm::slerp(from, to, maxDegrees / angle);
}

}  // namespace Engine
