#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/JsonValue.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// Where something stands and how it is turned.
struct Place {
  glm::vec3 Position{0};
  glm::quat Rotation{1, 0, 0, 0};
};

// A tree of scene objects written down in a text under assets/. It may start from another template and state only what
// differs:
//
//   {
//     "base": "templates/market/Stall",                   // or none
//     "position": [0, 0, 2], "rotation": 90, "scale": 1.2, "active": true, "layer": 3,
//     "components": { "Collider": { "_size": [2, 1, 1] }, "ModelView": null },   // null: the base's one is left out
//     "children": { "Board": { "base": "templates/ui/PriceBoard", "position": [0, 1, 0] } }
//   }
//
// A second component of the same class is written "Collider 2". Fields of type Link hold paths: "Board/Label" below the
// object itself, "../Desk" beside it, "/Board" from the template's root, "." for the object itself.
// A template is read once; the objects made from it are complete (fields, links, injection) before any of them is told.
class Template : public Object {
 public:
  // Null, with one line in the log, if the file is missing or is no template. Smaller mistakes are logged and passed over.
  static const Template* Find(const std::string& address);
  static bool Exists(const std::string& address);
  // Everything that is wrong with it, for the data checker.
  static Problems Check(const std::string& address);
  static Ref<Template> FromText(std::string_view text, const std::string& name, Problems& problems);
  static void ForgetAll();

  const std::string& Address() const { return _address; }
  std::string Name() const;
  // A live example that never joins the world, to read its settings from. Null if the root has no such component.
  template <class T>
  T* Example() const {
    return GetExample().template Get<T>();
  }
  template <class T>
  T* ExampleInChildren() const {
    return GetExample().template GetInChildren<T>();
  }

  // The scope is the container's, unless the object will outlive that.
  Ref<SceneObject> Instantiate(Container& container, SceneObject* parent = nullptr, std::optional<Place> pose = {},
                               bool isActive = true, TaskScope* scope = nullptr) const;
  // For scenes, which have no container yet: builds the objects below the root and leaves them asleep.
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

  std::string _address;
  Node _root;
  mutable Ref<SceneObject> _example;
};

// Lets a container give every component below an object what it needs.
void InjectTree(Container& container, SceneObject& root);

// A field that names a template whose root has a T: "templates/characters/Player". TemplateRef<SceneObject> takes any.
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
  // Settings of the component as the template gives them.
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
