#include "game/metamap/ui/MapScreen.h"

#include "game/foundation/session/GameModules.h"

namespace Tidewell {

void MapScreen::DescribeFields(FieldList<MapScreen>& f) {
  f.Base<Panel>();
  FIELD(_goToMallButton).Required();
}

void MapScreen::Initialize() {
  Panel::Initialize();
  Disposers() += _goToMallButton->Clicked().Subscribe([this] { _moduleToken->Finish(MapResult::GoToMall); });
}

}  // namespace Tidewell
