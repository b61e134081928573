#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/JsonValue.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// A position and a rotation.
struct Place {
  glm::vec3 Position{0};
  glm::quat Rotation{1, 0, 0, 0};
};

// A tree of scene objects described by a JSON file under assets/, from which instances are created. It may inherit from
// a base template and override only what differs:
//
//   {
//     "base": "templates/market/Stall",                   // or none
//     "position": [0, 0, 2], "rotation": 90, "scale": 1.2, "active": true, "layer": 3,
//     "components": { "Collider": { "_size": [2, 1, 1] }, "ModelView": null },   // null: the base's one is left out
//     "children": { "Board": { "base": "templates/ui/PriceBoard", "position": [0, 1, 0] } }
//   }
//
// A second component of the same class is named "Collider 2". Link fields hold paths: "Board/Label" (descendant),
// "../Desk" (sibling), "/Board" (from the template's root), "." (the object itself).
// Templates are parsed once and cached. All fields, links and injections of an instance are done before any Created.
class Template : public Object {
 public:
  // Logs and returns null if the file is missing or unreadable. Lesser errors are logged and the bad entry skipped.
  static const Template* Find(const std::string& address);
  static bool Exists(const std::string& address);
  // Returns all errors in the template, for the data checker.
  static Problems Check(const std::string& address);
  static Ref<Template> FromText(std::string_view text, const std::string& name, Problems& problems);
  static void ForgetAll();
  // Frees the parsed data of every template that was not instantiated since the previous call.
  static void ReleaseUnused();
  // Frees the parsed data; the next use reads the file again. Instances and examples stay valid.
  void Unload() const;

  const std::string& Address() const { return _address; }
  std::string Name() const;
  // A component of a cached instance that is never injected or awakened, for reading authored values. Null if the root
  // has no T.
  template <class T>
  T* Example() const {
    return GetExample().template Get<T>();
  }
  template <class T>
  T* ExampleInChildren() const {
    return GetExample().template GetInChildren<T>();
  }

  // `scope` defaults to the container's task scope; pass another if the instance will outlive the container.
  Ref<SceneObject> Instantiate(Container& container, SceneObject* parent = nullptr, std::optional<Place> pose = {},
                               bool isActive = true, TaskScope* scope = nullptr) const;
  // For loading scenes: builds the root's children without injecting or awakening them.
  std::vector<Ref<SceneObject>> BuildRoots() const;
  bool IsEarly(std::size_t root) const;

 private:
  struct ComponentNode {
    const ComponentType* Type;
    JsonValue Fields;
    bool HasLinks = false;
  };
  struct Node {
    std::string Name;
    Place Pose;
    glm::vec3 Scale{1};
    bool IsActive = true;
    bool IsEarly = false;
    int Layer = 0;
    std::vector<ComponentNode> Components;
    std::vector<Node> Children;
  };
  static void Compile(const JsonValue& text, Node& node, Problems& problems);
  static Ref<SceneObject> Build(const Node& node);
  static void Connect(SceneObject& root, SceneObject& object, const Node& node, Problems* problems);
  SceneObject& GetExample() const;
  const Node& Root() const;

  std::string _address;
  mutable Node _root;
  mutable bool _isReleased = false;
  mutable bool _wasUsed = false;
  mutable Ref<SceneObject> _example;
};

// Injects every component of `root` and its descendants.
void InjectTree(Container& container, SceneObject& root);

// A serializable reference to a template whose root has a T, e.g. "templates/characters/Player". Loaded on first use.
// TemplateRef<SceneObject> accepts any template.
template <class T>
class TemplateRef {
 public:
  TemplateRef() = default;
  explicit TemplateRef(std::string address) : _address(std::move(address)) {}
  static bool Parse(std::string_view text, TemplateRef& into) {
    into._address = text;
    into._template = nullptr;
    return text.empty() || Template::Exists(into._address);
  }
  std::string ToText() const { return _address; }

  const std::string& Address() const { return _address; }
  bool IsEmpty() const { return _address.empty(); }
  explicit operator bool() const { return Get() != nullptr; }
  const Template* Get() const {
    if (!_template && !_address.empty()) _template = Template::Find(_address);
    return _template;
  }
  // The component with its authored values; see Template::Example().
  const T* Example() const { return Get() ? Get()->template Example<T>() : nullptr; }
  // Null if the template is missing.
  T* Instantiate(Container& container, SceneObject* parent = nullptr, std::optional<Place> pose = {},
                 bool isActive = true) const {
    if (!Get()) return nullptr;
    auto object = Get()->Instantiate(container, parent, pose, isActive);
    if constexpr (std::is_same_v<T, SceneObject>)
      return object.Get();
    else
      return object->template Get<T>();
  }
  friend bool operator==(const TemplateRef& a, const TemplateRef& b) { return a._address == b._address; }
  friend bool operator<(const TemplateRef& a, const TemplateRef& b) { return a._address < b._address; }

 private:
  std::string _address;
  mutable const Template* _template = nullptr;
};

template <class T>
inline constexpr const char* WrittenName<TemplateRef<T>> = "template that exists";

}  // namespace Engine
