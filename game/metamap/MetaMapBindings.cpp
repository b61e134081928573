#include "game/metamap/MetaMapBindings.h"

#include "framework/ui/PanelLoader.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/session/GameModules.h"
#include "game/metamap/MetaMapModuleManager.h"
#include "game/metamap/conditions/HexConditionData.h"
#include "game/metamap/ui/MapScreen.h"

namespace Tidewell {

void AddMetaMapComponents() {
  ComponentRegister::Add<MapScreen>();
  BaseStaticConditionData::AddKinds<HexesBoughtCountConditionData>();
}

void InstallMetaMap(Container& container) { container.Bind<MetaMapModuleManager>().NonLazy(); }

}  // namespace Tidewell
