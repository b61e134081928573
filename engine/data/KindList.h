#pragma once
#include "engine/data/DataType.h"

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace Engine {

// The classes that a polymorphic field of type B may hold. Data can name only these in "$type":
//
//   class BaseCondition {
//    public:
//     virtual ~BaseCondition() = default;
//     static const Engine::KindList<BaseCondition>& Kinds();
//   };
//
//   const Engine::KindList<BaseCondition>& BaseCondition::Kinds() {   // in a source file that knows them all
//     static const auto kinds = Engine::KindList<BaseCondition>::Of<LevelCondition, AllOfCondition>();
//     return kinds;
//   }
template <class B>
class KindList {
 public:
  template <class... Kinds>
  static KindList Of() {
    KindList list;
    (list.Add<Kinds>(), ...);
    return list;
  }
  template <class Kind>
  void Add();

  // Creates the class of that name; null if it isn't in the list.
  std::unique_ptr<B> Make(std::string_view name) const {
    for (const Entry& entry : _entries) {
      if (entry.Name == name) return entry.Make();
    }
    return nullptr;
  }
  const DataType* TypeOf(const B& object) const {
    for (const Entry& entry : _entries) {
      if (*entry.Type == typeid(object)) return &entry.Table();
    }
    return nullptr;
  }
  // The names of the listed classes that derive from T.
  template <class T>
  std::vector<std::string> NamesFor() const {
    std::vector<std::string> names;
    for (const Entry& entry : _entries) {
      if (std::is_same_v<T, B> || dynamic_cast<T*>(entry.Make().get())) names.emplace_back(entry.Name);
    }
    return names;
  }

 private:
  struct Entry {
    std::string_view Name;
    const std::type_info* Type;
    DataTypeOf Table;
    std::unique_ptr<B> (*Make)();
  };
  std::vector<Entry> _entries;
};

}  // namespace Engine
