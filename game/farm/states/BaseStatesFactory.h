#pragma once
#include "game/farm/states/IState.h"

#include <typeindex>

namespace Tidewell {

// Creates states through the container, chosen by the exact dynamic type of their data:
//
//   const InstanceMap& FarmGardenStatesFactory::DataToInstanceMap() const {
//     static const InstanceMap map{Pair<FarmGardenSeedStateData, FarmGardenSeedState>(), ...};
//     return map;
//   }
class BaseStatesFactory : public Object {
 public:
  void Construct(Container& container) { _container = &container; }

  // Logs an error and returns null for a data type that is not in the map.
  Ref<IState> TryCreate(IStatesContext& context, const IStateData& stateData) const;

 protected:
  using InstanceMap = std::unordered_map<std::type_index, Ref<IState> (*)(Container&)>;
  virtual const InstanceMap& DataToInstanceMap() const = 0;

  template <class Data, class State>
  static InstanceMap::value_type Pair() {
    static_assert(std::is_base_of_v<IStateData, Data> && std::is_base_of_v<IState, State>);
    return {typeid(Data), [](Container& container) -> Ref<IState> { return container.Create<State>(); }};
  }

 private:
  Container* _container = nullptr;
};

}  // namespace Tidewell
