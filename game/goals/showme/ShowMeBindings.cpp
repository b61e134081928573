/*
 * Hooks the show-me feature into the game with one function for each kind of set-up. The message
 * bubble goes into the shared component register, the facade and the factory into the given
 * container, and the config type into the given asset list.
 */
#include "game/goals/showme/ShowMeBindings.h"

#include "engine/ui/widgets/Joystick.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/goals/showme/GoalsShowMeConfig.h"
#include "game/goals/showme/GoalsShowMeFactory.h"
#include "game/goals/showme/HighlightObjectShowMeFacade.h"
#include "game/goals/showme/ShowMeMessageView.h"

namespace Tidewell {

void AddShowMeComponents() { ComponentRegister::Add<ShowMeMessageView>(); }

void InstallShowMe(Container& container) {
  container.Bind<HighlightObjectShowMeFacade>();
  container.Bind<GoalsShowMeFactory>();
}

void ListShowMeConfigs(ConfigAssets assets) { assets.Add<GoalsShowMeConfig>(); }

}  // namespace Tidewell
