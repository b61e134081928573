/*
 * Joins the show-me feature to the program through three hooks: one registers its message view as
 * a component, one binds its facade and its factory in the container, and one adds its config type
 * to the assets.
 */
#include "game/conditions/showme/ShowMeBindings.h"

#include "engine/ui/widgets/Joystick.h"
#include "game/conditions/showme/GoalsShowMeConfig.h"
#include "game/conditions/showme/GoalsShowMeFactory.h"
#include "game/conditions/showme/HighlightObjectShowMeFacade.h"
#include "game/conditions/showme/ShowMeMessageView.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/config/ConfigAssets.h"

namespace Tidewell {

void AddShowMeComponents() { ComponentRegister::Add<ShowMeMessageView>(); }

void InstallShowMe(Container& container) {
  container.Bind<HighlightObjectShowMeFacade>();
  container.Bind<GoalsShowMeFactory>();
}

void ListShowMeConfigs(ConfigAssets assets) { assets.Add<GoalsShowMeConfig>(); }

}  // namespace Tidewell
