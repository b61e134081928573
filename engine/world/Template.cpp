#include "engine/world/Template.h"

#include "engine/data/Assets.h"
#include "engine/data/JsonText.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

struct KnownTemplate {
  Ref<Template> made;
  bool isRead = false;  // what stands in it is what the file says
  bool isThere = false;
};
std::map<std::string, KnownTemplate>& Known() {
  static std::map<std::string, KnownTemplate> known;
  return known;
}

void Complain(Problems& problems, const JsonValue& at, std::string where, std::string what) {
  problems.push_back({at.File(), at.Line(), std::move(where), std::move(what)});
}

std::string FileOf(const std::string& address) { return address + ".json"; }

// Puts the differences on top of the base, and the bases of children under the children.
JsonValue Expand(const JsonValue& text, Problems& problems, int depth) {
  constexpr int DeepestBase = 16;
  JsonValue result(JsonValue::Kind::Object);
  if (const auto* base = text.Find("base"); base && !base->IsNull()) {
    if (depth > DeepestBase) {
      Complain(problems, *base, "base", "this template is, over some steps, its own base");
    } else if (auto content = Assets::Read(FileOf(base->Text()), problems)) {
      result = Expand(JsonValue::Parse(*content, FileOf(base->Text()), problems), problems, depth + 1);
    }
  }
  JsonValue own = text;
  own.Remove("base");
  JsonValue children(JsonValue::Kind::Object);
  if (auto* inherited = result.Find("children")) children = *inherited;
  if (auto* given = own.Find("children")) {
    for (auto& child : given->Items()) {
      if (child.IsNull()) {
        children.Remove(child.Key());
        continue;
      }
      const JsonValue expanded = Expand(child, problems, depth + 1);
      if (auto* inherited = children.Find(child.Key()); inherited && !child.Find("base"))
        inherited->Merge(expanded);
      else
        children.Set(child.Key(), expanded);
    }
  }
  own.Remove("children");
  result.Merge(own);
  result.Set("children", std::move(children));
  return result;
}

void* FieldsIn(Component& component, const ComponentType& type) {
  return reinterpret_cast<char*>(&component) + type.fieldsOffset;
}

void ForEachLink(const DataType& type, void* value, const std::string& where,
                 const std::function<void(const DataType&, void*, const std::string&)>& visit) {
  switch (type.kind) {
    case DataKind::Link: return visit(type, value, where);
    case DataKind::Record:
      for (auto& field : type.fields) ForEachLink(field.type(), field.In(value), where + "." + field.name, visit);
      return;
    case DataKind::List:
    case DataKind::Optional:
      for (std::size_t i = 0; i < type.count(value); ++i)
        ForEachLink(type.item(), type.at(value, i), where + "[" + std::to_string(i) + "]", visit);
      return;
    case DataKind::OneOf:
      if (auto* actual = type.actual(value)) ForEachLink(*actual, type.at(value, 0), where, visit);
      return;
    case DataKind::Map:
      type.forEach(value, [&](const void*, void* item) { ForEachLink(type.item(), item, where, visit); });
      return;
    default: return;
  }
}

bool HoldsLinks(const DataType& type, int depth = 0) {
  if (type.kind == DataKind::Link || type.kind == DataKind::OneOf) return true;
  if (depth > 8) return true;  // a record that may hold itself: looking at each instance is safe
  for (auto& field : type.fields)
    if (HoldsLinks(field.type(), depth + 1)) return true;
  return type.item && type.kind != DataKind::Observable && HoldsLinks(type.item(), depth + 1);
}

}  // namespace

bool Template::Exists(const std::string& address) { return Assets::Exists(FileOf(address)); }

const Template* Template::Find(const std::string& address) {
  KnownTemplate& known = Known()[address];
  if (!known.isRead) {
    TaskScope::Enter enter(TaskScope::Program());
    Problems problems;
    Ref<Template> made;
    if (auto text = Assets::Read(FileOf(address), problems)) made = FromText(*text, address, problems);
    for (auto& problem : problems) Log::Error(problem.ToText());
    known.isRead = true;
    known.isThere = static_cast<bool>(made);
    if (known.made && made)
      known.made->_root = std::move(made->_root);
    else if (made)
      known.made = made;
  }
  return known.isThere ? known.made.Get() : nullptr;
}

Problems Template::Check(const std::string& address) {
  Problems problems;
  if (auto text = Assets::Read(FileOf(address), problems)) {
    auto made = FromText(*text, address, problems);
    auto object = Build(made->_root);
    Connect(*object, *object, made->_root, &problems);
  }
  return problems;
}

// The templates themselves stay where they are: configuration, which outlives every game, refers to them.
void Template::ForgetAll() {
  for (auto& [address, known] : Known()) {
    known.isRead = false;
    if (known.made) known.made->_example = nullptr;
  }
}

Ref<Template> Template::FromText(std::string_view text, const std::string& name, Problems& problems) {
  auto made = New<Template>();
  made->_address = name;
  const JsonValue tree = Expand(JsonValue::Parse(text, FileOf(name), problems), problems, 0);
  made->_root.name = name.substr(name.rfind('/') + 1);
  Compile(tree, made->_root, problems);
  return made;
}

std::string Template::Name() const { return _root.name; }

void Template::Compile(const JsonValue& text, Node& node, Problems& problems) {
  const auto vector = [&](const JsonValue& value, glm::vec3 otherwise) {
    for (auto& problem : ReadJson(value, otherwise, JsonMode::Authored)) problems.push_back(problem);
    return otherwise;
  };
  for (auto& member : text.Items()) {
    const std::string& key = member.Key();
    if (key == "position") {
      node.pose.position = vector(member, {});
    } else if (key == "rotation") {
      const glm::vec3 angles = member.IsNumber() ? glm::vec3(0, member.ToNumber(), 0) : vector(member, {});
      node.pose.rotation = glm::quat(glm::radians(angles));
    } else if (key == "scale") {
      node.scale = member.IsNumber() ? glm::vec3(static_cast<float>(member.ToNumber())) : vector(member, {});
    } else if (key == "active") {
      node.isActive = member.ToBool(true);
    } else if (key == "early") {
      node.isEarly = member.ToBool();
    } else if (key == "layer") {
      node.layer = static_cast<int>(member.ToInteger());
    } else if (key == "name") {
      node.name = member.Text();
    } else if (key == "components") {
      for (auto& component : member.Items()) {
        if (component.IsNull()) continue;
        const auto typeName = component.Key().substr(0, component.Key().find(' '));
        const auto* type = ComponentRegister::Find(typeName);
        if (!type || !type->make) {
          Complain(problems, component, node.name, "there is no component \"" + typeName + "\"");
          continue;
        }
        if (!type->fields && !component.Items().empty()) {
          Complain(problems, component, node.name, typeName + " has no fields to set");
          continue;
        }
        // Mistakes are told once, here, and not for every object that is made.
        if (type->fields) {
          Ref<Component> trial = type->make();
          for (auto& problem : ReadJson(component, *type->fields, FieldsIn(*trial, *type), JsonMode::Authored)) {
            problems.push_back(problem);
            problems.back().where = node.name + "/" + typeName + (problem.where.empty() ? "" : "." + problem.where);
          }
        }
        node.components.push_back({type, component, type->fields && HoldsLinks(*type->fields)});
      }
    } else if (key == "children") {
      for (auto& child : member.Items()) {
        auto& inner = node.children.emplace_back();
        inner.name = child.Key();
        Compile(child, inner, problems);
      }
    } else {
      Complain(problems, member, key, "an object has no such property");
    }
  }
}

Ref<SceneObject> Template::Build(const Node& node) {
  auto object = New<SceneObject>(node.name);
  object->_position = node.pose.position;
  object->_rotation = node.pose.rotation;
  object->_scale = node.scale;
  object->_isActive = node.isActive;
  object->_layer = node.layer;
  for (auto& part : node.components) {
    auto& component = object->AddComponent(*part.type);
    if (!part.fields.Items().empty())
      ReadJson(part.fields, *part.type->fields, FieldsIn(component, *part.type), JsonMode::Authored);
  }
  for (auto& child : node.children) {
    auto made = Build(child);
    made->_parent = object.Get();
    object->_children.push_back(std::move(made));
  }
  return object;
}

void Template::Connect(SceneObject& root, SceneObject& object, const Node& node, Problems* problems) {
  for (std::size_t i = 0; i < node.components.size(); ++i) {
    if (!node.components[i].hasLinks) continue;
    auto& component = *object.Components()[i];
    const auto& type = *node.components[i].type;
    ForEachLink(*type.fields, FieldsIn(component, type), type.name,
                [&](const DataType& linkType, void* link, const std::string& where) {
                  const std::string path = linkType.toText(link);
                  if (path.empty()) return;
                  SceneObject* target =
                      path[0] == '/' ? root.Find(std::string_view(path).substr(1)) : object.Find(path);
                  bool isConnected = target && linkType.connect(link, target);
                  for (std::size_t j = 0; target && !isConnected && j < target->Components().size(); ++j)
                    isConnected = linkType.connect(link, target->Components()[j].Get());
                  if (!isConnected && problems)
                    Complain(*problems, node.components[i].fields, node.name + "/" + where,
                             target ? "\"" + path + "\" is not what this field wants" : "there is no \"" + path + "\"");
                });
  }
  for (std::size_t i = 0; i < node.children.size(); ++i)
    Connect(root, *object.Children()[i], node.children[i], problems);
}

Ref<SceneObject> Template::Instantiate(Container& container, SceneObject* parent, std::optional<Place> pose,
                                       bool isActive, TaskScope* scope) const {
  TaskScope::Enter enter(scope ? scope : &container.GetTaskScope());
  auto object = Build(_root);
  Connect(*object, *object, _root, nullptr);
  if (!isActive) object->_isActive = false;
  InjectTree(container, *object);
  object->SetParent(parent, false);
  if (!parent && !object->GetScene()) World::Current().ActiveScene()->Adopt(object);
  if (pose) {
    object->SetPosition(pose->position);
    object->SetRotation(pose->rotation);
  }
  if (!object->_isAwake && (!parent || parent->_isAwake)) object->Awaken();
  return object;
}

std::vector<Ref<SceneObject>> Template::BuildRoots() const {
  auto object = Build(_root);
  Connect(*object, *object, _root, nullptr);
  std::vector<Ref<SceneObject>> roots = object->_children;
  object->_children.clear();
  for (auto& root : roots) root->_parent = nullptr;
  return roots;
}

bool Template::IsEarly(std::size_t root) const { return _root.children[root].isEarly; }

SceneObject& Template::GetExample() const {
  if (!_example) {
    TaskScope::Enter enter(TaskScope::Program());
    _example = Build(_root);
    Connect(*_example, *_example, _root, nullptr);
  }
  return *_example;
}

void InjectTree(Container& container, SceneObject& root) {
  for (std::size_t i = 0; i < root.Components().size(); ++i) {
    Ref<Component> component = root.Components()[i];
    component->GetType().inject(container, *component);
  }
  for (std::size_t i = 0; i < root.Children().size(); ++i) InjectTree(container, *Ref<SceneObject>(root.Children()[i]));
}

}  // namespace Engine
