#include "game/app/installers/GameInstaller.h"

#include "framework/services/notifications/NotificationsService.h"
#include "game/ads/AdsBindings.h"
#include "game/app/Gameplay.h"
#include "game/characters/CharactersBindings.h"
#include "game/conditions/ConditionsBindings.h"
#include "game/economy/boosts/BoostsBindings.h"
#include "game/economy/stats/StatsBindings.h"
#include "game/farm/FarmBindings.h"
#include "game/farm/cheats/CheatsBindings.h"
#include "game/foundation/FoundationBindings.h"
#include "game/foundation/session/IGameHud.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/goals/GoalsBindings.h"
#include "game/goals/showme/ShowMeBindings.h"
#include "game/interactive/InteractiveBindings.h"
#include "game/tutorials/TutorialsBindings.h"
#include "game/ui/GameUiBindings.h"

namespace Tidewell {

void BaseGameInstaller::DescribeFields(FieldList<BaseGameInstaller>& f) {
  FIELD(_camerasDistributor).Required();
  FIELD(_joystick).Required();
}

void BaseGameInstaller::InstallShared(Container& container) {
  container.BindInstance(*_camerasDistributor);
  container.BindInstance(*_joystick);
  InstallConditions(container);
  InstallGoals(container);
  InstallShowMe(container);
  InstallInteractive(container);
  InstallCharacters(container);
  InstallFoundation(container);
  InstallAds(container);
  InstallGameUi(container);
  InstallTutorials(container);
}

void GameInstaller::InstallBindings(Container& container) {
  InstallShared(container);
  InstallFarm(container);
  container.Bind<Gameplay>();
  InstallCheats(container);
  InstallBoosts(container);
  InstallStats(container);
}

}  // namespace Tidewell
