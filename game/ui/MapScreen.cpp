/*
 * Ends the map module with GoToMall when the player clicks the mall button.
 */
#include "game/ui/MapScreen.h"

#include "game/foundation/GameModules.h"

namespace Tidewell {

void MapScreen::Initialize() {
  Panel::Initialize();
  Disposers() += _goToMallButton->Clicked().Subscribe([this] { _moduleToken->Finish(MapResult::GoToMall); });
}

}  // namespace Tidewell
