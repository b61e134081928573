#include "game/foundation/session/FarmFinisher.h"

#include "framework/core/util/CoreLogger.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/session/GameModules.h"

namespace Tidewell {

void FarmFinisher::Construct(PlayerProgressProfile& playerProgressProfile, GameplayToken& gameplayToken,
                             FarmLevelsConfigProviderService& levelConfigs) {
  _playerProgressProfile = &playerProgressProfile;
  _gameplayToken = &gameplayToken;
  _levelConfigs = &levelConfigs;
}

void FarmFinisher::GoToNextFarm() {
  if (!_levelConfigs->HasNextFarm()) return CoreLogger::LogError("FarmFinisher", "There is no farm after this one");
  _playerProgressProfile->GoToNextLevel = true;
  _gameplayToken->Finish(GameplayResult::GoToNextFarm);
}

}  // namespace Tidewell
