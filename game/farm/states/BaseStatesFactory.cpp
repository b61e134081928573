/*
 * Looks up the runtime type of the data in the subclass's map, creates the matching state and runs
 * its Initialize, so a caller receives either null or a state that already has its context and
 * data.
 */
#include "game/farm/states/BaseStatesFactory.h"

namespace Tidewell {

Ref<IState> BaseStatesFactory::TryCreate(IStatesContext& context, const IStateData& stateData) const {
  const InstanceMap& map = DataToInstanceMap();
  const auto found = map.find(typeid(stateData));
  if (found == map.end()) {
    Log::Error("Cannot create state instance from config " + TypeName(typeid(stateData)) + "!");
    return nullptr;
  }
  Ref<IState> state = found->second(*_container);
  state->Initialize(context, stateData);
  return state;
}

}  // namespace Tidewell
