/*
 * Ends the current farm in favour of the next one, by marking the player's progress and finishing
 * the gameplay module. QuillmoorApp then reads the result and opens the mall again.
 */
#include "game/foundation/FarmFinisher.h"

#include "framework/core/CoreLogger.h"
#include "game/farm/FarmLevelsConfigProviderService.h"
#include "game/farm/PlayerProgressProfile.h"
#include "game/foundation/GameModules.h"

namespace Tidewell {

void FarmFinisher::Construct(PlayerProgressProfile& playerProgressProfile, GameplayToken& gameplayToken,
                             FarmLevelsConfigProviderService& levelConfigs) {
  _playerProgressProfile = &playerProgressProfile;
  _gameplayToken = &gameplayToken;
  _levelConfigs = &levelConfigs;
}

void FarmFinisher::GoToNextFarm() {
  if (!_levelConfigs->HasNextFarm()) return CoreLogger::LogError("FarmFinisher", "There is no farm after this one");
  // Set before Finish, so that code which reacts to the end of the module already finds the mark
  // in the profile.
  _playerProgressProfile->GoToNextLevel = true;
  _gameplayToken->Finish(GameplayResult::GoToNextFarm);
}

}  // namespace Tidewell
