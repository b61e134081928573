#pragma once
#include "game/Game.h"

#include <typeindex>

namespace Tidewell {

// Factory that creates the runtime object for a config record, selected by the record's exact dynamic type. Subclasses
// register their pairs in the constructor. Instances need an Initialize(const Data&).
//
//   ConditionsFactory(Container& container) : BaseDataToInstanceFactory(container) {
//     Map<LevelsPassedConditionData, LevelsPassedCondition>();
//   }
template <class Data, class Instance>
class BaseDataToInstanceFactory {
 public:
  explicit BaseDataToInstanceFactory(Container& container) : _container(&container) {}

  // Logs an error and returns null for an unregistered record type.
  Ref<Instance> TryCreate(const Data& data) const {
    auto found = _dataToInstanceMap.find(typeid(data));
    if (found == _dataToInstanceMap.end()) {
      Log::Error("Cannot create " + TypeName<Instance>() + " from config " + TypeName(typeid(data)) + "!");
      return nullptr;
    }
    Ref<Instance> instance = found->second(*_container);
    instance->Initialize(data);
    return instance;
  }

  bool CanCreate(const Data& data) const { return _dataToInstanceMap.contains(typeid(data)); }

 protected:
  template <class Kind, class Made>
  void Map() {
    static_assert(std::is_base_of_v<Data, Kind> && std::is_base_of_v<Instance, Made>);
    _dataToInstanceMap[typeid(Kind)] = [](Container& container) -> Ref<Instance> {
      return container.template Create<Made>();
    };
  }

 private:
  Container* _container;
  std::unordered_map<std::type_index, Ref<Instance> (*)(Container&)> _dataToInstanceMap;
};

}  // namespace Tidewell
