#include "engine/world/Template.h"

#include "engine/data/Assets.h"
#include "engine/data/DataVisitor.h"
#include "engine/data/JsonText.h"
#include "engine/data/ProblemLog.h"
#include "engine/world/TemplatePreload.h"
#include "engine/world/World.h"

#include <future>

namespace Engine {
namespace {

// A template's file with its bases merged in.
struct MergedFile {
  std::optional<JsonValue> Tree;  // nullopt if the file can't be read
  Problems Errors;
};

struct KnownTemplate {
  Ref<Template> Made;
  bool IsRead = false;  // false: the file has to be read (again)
  bool IsThere = false;
  bool IsInMemory = false;              // read, and not released since
  std::optional<MergedFile> Preloaded;  // until the next use
};
std::map<std::string, KnownTemplate>& Known() {
  static std::map<std::string, KnownTemplate> known;
  return known;
}

void Complain(Problems& problems, const JsonValue& at, std::string where, std::string what) {
  problems.push_back({at.File(), at.Line(), std::move(where), std::move(what)});
}

// The JSON of the field at `place`, or the closest one around it. The fields of one component may be from several files.
const JsonValue& FindField(const JsonValue& component, const DataPlace& place) {
  if (!place.Outer) return component;
  const JsonValue& outer = FindField(component, *place.Outer);
  if (place.IsIndex) return place.Index < outer.Items().size() ? outer.Items()[place.Index] : outer;
  const JsonValue* found = outer.Find(place.Name);
  return found ? *found : outer;
}

std::string FileOf(const std::string& address) { return address + ".json"; }

JsonValue& MemberObject(JsonValue& parent, const std::string& key) {
  if (JsonValue* member = parent.Find(key); member && !member->IsNull()) return *member;
  parent.Set(key, JsonValue(JsonValue::Kind::Object));
  return *parent.Find(key);
}

void ApplyComponents(JsonValue& components, const JsonValue& overrides, Problems& problems) {
  for (JsonValue component : overrides.Items()) {
    const std::string key = component.Key();
    if (const JsonValue* base = component.Find("base")) {
      // Renaming keeps its place among the components, which is the order of their callbacks.
      if (!components.Rename(base->Text(), key))
        Complain(problems, *base, key, "there is no inherited component \"" + base->Text() + "\"");
      component.Remove("base");
    }
    if (JsonValue* present = components.Find(key))
      present->Merge(component);
    else
      components.Set(key, std::move(component));
  }
}

// The state of merging one template. A shop names the same bases many times; each is parsed once.
struct Merging {
  Problems& Errors;
  std::map<std::string, std::optional<JsonValue>> Bases;

  const JsonValue* FindBase(const std::string& address) {
    const auto [base, isNew] = Bases.try_emplace(address);
    if (isNew)
      if (const auto text = Assets::Read(FileOf(address), Errors))
        base->second = JsonValue::Parse(*text, FileOf(address), Errors);
    return base->second ? &*base->second : nullptr;
  }
};

void Apply(JsonValue& object, const JsonValue& overrides, Merging& merging, int depth);

// `path` is the name of a child, or leads through inherited children: "Bought/Field/Pile".
void ApplyChild(JsonValue& object, std::string_view path, const JsonValue& overrides, Merging& merging, int depth) {
  JsonValue& children = MemberObject(object, "children");
  const auto slash = path.find('/');
  const std::string name(path.substr(0, slash));
  if (slash != path.npos) {
    if (JsonValue* child = children.Find(name))
      return ApplyChild(*child, path.substr(slash + 1), overrides, merging, depth);
    return Complain(merging.Errors, overrides, overrides.Key(), "there is no \"" + name + "\"");
  }
  if (overrides.IsNull())
    children.Remove(name);
  else
    Apply(MemberObject(children, name), overrides, merging, depth);
}

// Merges `overrides` into the inherited `object`. A "base" replaces its components and children, but not its place.
void Apply(JsonValue& object, const JsonValue& overrides, Merging& merging, int depth) {
  constexpr int DeepestBase = 16;
  if (const auto* base = overrides.Find("base"); base && !base->IsNull()) {
    object.Remove("components");
    object.Remove("children");
    if (depth > DeepestBase) {
      Complain(merging.Errors, *base, "base", "this template is, over some steps, its own base");
    } else if (const JsonValue* inherited = merging.FindBase(base->Text())) {
      Apply(object, *inherited, merging, depth + 1);
    }
  }
  for (const JsonValue& member : overrides.Items()) {
    const std::string& key = member.Key();
    if (key == "children") {
      for (const JsonValue& child : member.Items()) ApplyChild(object, child.Key(), child, merging, depth);
    } else if (key == "components" && !member.IsNull()) {
      ApplyComponents(MemberObject(object, key), member, merging.Errors);
    } else if (key != "base" && key != "abstract") {
      if (JsonValue* present = object.Find(key))
        present->Merge(member);
      else
        object.Set(key, member);
    }
  }
}

JsonValue Merge(std::string_view text, const std::string& address, Problems& problems) {
  JsonValue tree(JsonValue::Kind::Object);
  Merging merging{problems};
  Apply(tree, JsonValue::Parse(text, FileOf(address), problems), merging, 0);
  return tree;
}

// Also runs on other threads.
MergedFile ReadMerged(const std::string& address) {
  MergedFile file;
  if (const auto text = Assets::Read(FileOf(address), file.Errors)) file.Tree = Merge(*text, address, file.Errors);
  return file;
}

MergedFile TakePreloadedOrRead(const std::string& address) {
  KnownTemplate& known = Known()[address];
  known.IsInMemory = true;
  std::optional<MergedFile> preloaded = std::exchange(known.Preloaded, std::nullopt);
  return preloaded ? std::move(*preloaded) : ReadMerged(address);
}

std::string NameOf(const std::string& address) { return address.substr(address.rfind('/') + 1); }

void* FieldsIn(Component& component, const ComponentType& type) {
  return reinterpret_cast<char*>(&component) + type.FieldsOffset;
}

bool HasRequiredField(const ComponentType& type) {
  return type.Fields && std::ranges::any_of(type.Fields->Fields, &Field::IsRequired);
}

bool HoldsLinks(const DataType& type, int depth = 0) {
  if (type.Kind == DataKind::Link || type.Kind == DataKind::OneOf) return true;
  if (depth > 8) return true;  // a recursive type: assume that it has links
  for (auto& field : type.Fields)
    if (HoldsLinks(field.Type(), depth + 1)) return true;
  return type.Item && type.Kind != DataKind::Observable && HoldsLinks(type.Item(), depth + 1);
}

}  // namespace

Task<> PreloadTemplate(InCallerScope, std::string address) {
  std::future<MergedFile> reading;
  if (!Known()[address].IsInMemory) reading = std::async(std::launch::async, ReadMerged, address);
  co_await NextFrame();
  KnownTemplate& known = Known()[address];
  if (reading.valid() && !known.IsInMemory) known.Preloaded = reading.get();
}

void LoadTemplateAhead(const std::string& address) {
  KnownTemplate& known = Known()[address];
  if (Template::Find(address) && !known.IsInMemory && !known.Preloaded) known.Preloaded = ReadMerged(address);
}

bool Template::Exists(const std::string& address) { return Assets::Exists(FileOf(address)); }

const Template* Template::Find(const std::string& address) {
  KnownTemplate& known = Known()[address];
  if (!known.IsRead) {
    TaskScope::Enter enter(TaskScope::Program());
    MergedFile file = TakePreloadedOrRead(address);
    if (file.Tree) {
      Node root{.Name = NameOf(address)};
      Compile(*file.Tree, root, file.Errors);
      if (!known.Made) known.Made = New<Template>();
      known.Made->_address = address;
      known.Made->_root = std::move(root);
      known.Made->_isReleased = false;
      known.Made->_wasUsed = true;  // or one that was loaded ahead would be released when the loading ends
    }
    LogAssetProblems(file.Errors);
    known.IsRead = true;
    known.IsThere = file.Tree.has_value();
  }
  return known.IsThere ? known.Made.Get() : nullptr;
}

Problems Template::Check(const std::string& address) {
  Problems problems;
  if (auto text = Assets::Read(FileOf(address), problems)) {
    Problems syntax;
    const JsonValue own = JsonValue::Parse(*text, FileOf(address), syntax);
    // An abstract template lacks required fields; it is checked as part of each template that completes it.
    if (const JsonValue* isAbstract = own.Find("abstract"); isAbstract && isAbstract->ToBool()) return syntax;
    auto made = FromText(*text, address, problems);
    auto object = Build(made->_root);
    Connect(*object, *object, made->_root, &problems);
  }
  return problems;
}

// Keep the Template objects: TemplateRefs in configuration, which outlives a restart, cache pointers to them.
void Template::ForgetAll() {
  for (auto& [address, known] : Known()) {
    known.IsRead = known.IsInMemory = false;
    known.Preloaded.reset();
    if (known.Made) known.Made->_example = nullptr;
  }
}

void Template::ReleaseUnused() {
  for (auto& [address, known] : Known())
    if (known.Made && !std::exchange(known.Made->_wasUsed, false)) known.Made->Unload();
}

void Template::Unload() const {
  _root = {.Name = std::move(_root.Name)};
  _isReleased = true;
  Known()[_address].IsInMemory = false;
}

const Template::Node& Template::Root() const {
  _wasUsed = true;
  if (std::exchange(_isReleased, false)) {
    const TaskScope::Enter enter(TaskScope::Program());
    MergedFile file = TakePreloadedOrRead(_address);
    if (file.Tree)
      Compile(*file.Tree, _root, file.Errors);  // Find has reported these errors
    else
      LogAssetProblems(file.Errors);
  }
  return _root;
}

Ref<Template> Template::FromText(std::string_view text, const std::string& name, Problems& problems) {
  auto made = New<Template>();
  made->_address = name;
  made->_root.Name = NameOf(name);
  Compile(Merge(text, name, problems), made->_root, problems);
  return made;
}

std::string Template::Name() const { return _root.Name; }

void Template::Compile(const JsonValue& text, Node& node, Problems& problems) {
  const auto vector = [&](const JsonValue& value, glm::vec3 otherwise) {
    for (auto& problem : ReadJson(value, otherwise, JsonMode::Authored)) problems.push_back(problem);
    return otherwise;
  };
  for (auto& member : text.Items()) {
    const std::string& key = member.Key();
    if (key == "position") {
      node.Pose.Position = vector(member, {});
    } else if (key == "rotation") {
      const glm::vec3 angles = member.IsNumber() ? glm::vec3(0, member.ToNumber(), 0) : vector(member, {});
      node.Pose.Rotation = glm::quat(glm::radians(angles));
    } else if (key == "scale") {
      node.Scale = member.IsNumber() ? glm::vec3(static_cast<float>(member.ToNumber())) : vector(member, {});
    } else if (key == "active") {
      node.IsActive = member.ToBool(true);
    } else if (key == "early") {
      node.IsEarly = member.ToBool();
    } else if (key == "layer") {
      node.Layer = static_cast<int>(member.ToInteger());
    } else if (key == "name") {
      node.Name = member.Text();
    } else if (key == "components") {
      for (auto& component : member.Items()) {
        if (component.IsNull()) continue;
        const auto typeName = component.Key().substr(0, component.Key().find(' '));
        const auto* type = ComponentRegister::Find(typeName);
        if (!type || !type->Make) {
          Complain(problems, component, "", "there is no component \"" + typeName + "\"");
          continue;
        }
        if (!type->Fields && !component.Items().empty()) {
          Complain(problems, component, "", typeName + " has no fields to set");
          continue;
        }
        // Report errors once here, rather than on every instantiation.
        if (type->Fields) {
          Ref<Component> trial = type->Make();
          for (auto& problem : ReadJson(component, *type->Fields, FieldsIn(*trial, *type), JsonMode::Authored)) {
            problems.push_back(problem);
            problems.back().Where = node.Name + "/" + typeName + (problem.Where.empty() ? "" : "." + problem.Where);
          }
        }
        node.Components.push_back({type, component, type->Fields && HoldsLinks(*type->Fields)});
      }
    } else if (key == "children") {
      for (auto& child : member.Items()) {
        auto& inner = node.Children.emplace_back();
        inner.Name = child.Key();
        Compile(child, inner, problems);
      }
    } else {
      Complain(problems, member, key, "an object has no such property");
    }
  }
}

Ref<SceneObject> Template::Build(const Node& node) {
  auto object = New<SceneObject>(node.Name);
  object->_position = node.Pose.Position;
  object->_rotation = node.Pose.Rotation;
  object->_scale = node.Scale;
  object->_isActive = node.IsActive;
  object->_layer = node.Layer;
  for (auto& part : node.Components) {
    auto& component = object->AddComponent(*part.Type);
    // Reading also marks a required link that is not given, so that it throws instead of being null.
    if (!part.Fields.Items().empty() || HasRequiredField(*part.Type))
      ReadJson(part.Fields, *part.Type->Fields, FieldsIn(component, *part.Type), JsonMode::Authored);
  }
  for (auto& child : node.Children) {
    auto made = Build(child);
    made->_parent = object.Get();
    object->_children.push_back(std::move(made));
  }
  return object;
}

void Template::Connect(SceneObject& root, SceneObject& object, const Node& node, Problems* problems) {
  for (std::size_t i = 0; i < node.Components.size(); ++i) {
    if (!node.Components[i].HasLinks) continue;
    auto& component = *object.Components()[i];
    const auto& type = *node.Components[i].Type;
    const auto connect = [&](const DataType& fieldType, void* link, const DataPlace& place) {
      if (fieldType.Kind != DataKind::Link) return;
      const std::string path = fieldType.ToText(link);
      if (path.empty()) return;
      SceneObject* target = path[0] == '/' ? root.Find(std::string_view(path).substr(1)) : object.Find(path);
      bool isConnected = target && fieldType.Connect(link, target);
      for (std::size_t j = 0; target && !isConnected && j < target->Components().size(); ++j)
        isConnected = fieldType.Connect(link, target->Components()[j].Get());
      if (!isConnected && problems)
        Complain(*problems, FindField(node.Components[i].Fields, place), node.Name + "/" + place.ToText(),
                 target ? "\"" + path + "\" is not what this field wants" : "there is no \"" + path + "\"");
    };
    VisitData(*type.Fields, FieldsIn(component, type), connect, {.Name = type.Name});
  }
  for (std::size_t i = 0; i < node.Children.size(); ++i)
    Connect(root, *object.Children()[i], node.Children[i], problems);
}

Ref<SceneObject> Template::Instantiate(Container& container, SceneObject* parent, std::optional<Place> pose,
                                       bool isActive, TaskScope* scope) const {
  TaskScope::Enter enter(scope ? scope : &container.GetTaskScope());
  auto object = Build(Root());
  Problems brokenLinks;
  Connect(*object, *object, _root, &brokenLinks);
  LogAssetProblems(brokenLinks);
  if (!isActive) object->_isActive = false;
  try {
    InjectTree(container, *object);
  } catch (...) {
    object->DestroyNow();  // components that are already injected may have started tasks, which use their owner
    throw;
  }
  object->SetParent(parent, false);
  if (!parent && !object->GetScene()) World::Current().ActiveScene()->Adopt(object);
  if (pose) {
    object->SetPosition(pose->Position);
    object->SetRotation(pose->Rotation);
  }
  if (!object->_isAwake && (!parent || parent->_isAwake)) object->Awaken();
  return object;
}

std::vector<Ref<SceneObject>> Template::BuildRoots() const {
  auto object = Build(Root());
  Problems brokenLinks;
  Connect(*object, *object, _root, &brokenLinks);
  LogAssetProblems(brokenLinks);
  std::vector<Ref<SceneObject>> roots = object->_children;
  object->_children.clear();
  for (auto& root : roots) root->_parent = nullptr;
  return roots;
}

bool Template::IsEarly(std::size_t root) const { return Root().Children[root].IsEarly; }

SceneObject& Template::GetExample() const {
  if (!_example) {
    TaskScope::Enter enter(TaskScope::Program());
    _example = Build(Root());
    Connect(*_example, *_example, _root, nullptr);
  }
  return *_example;
}

void InjectTree(Container& container, SceneObject& root) {
  for (std::size_t i = 0; i < root.Components().size(); ++i) {
    Ref<Component> component = root.Components()[i];
    component->GetType().Inject(container, *component);
  }
  for (std::size_t i = 0; i < root.Children().size(); ++i) InjectTree(container, *Ref<SceneObject>(root.Children()[i]));
}

}  // namespace Engine
