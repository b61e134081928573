#include "game/farm/FarmComponents.h"

#include "game/farm/GameScreen.h"
#include "game/farm/GoalsPopup.h"
#include "game/farm/Level.h"

namespace Tidewell {

void AddFarmComponents() { ComponentRegister::Add<GameScreen, GoalsPopup, Level>(); }

}  // namespace Tidewell
