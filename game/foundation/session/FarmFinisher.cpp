/*
 * Marks the level finished in the progress and then finishes the gameplay token with GoToNextFarm.
 * Construct() must run first, because the pointers are used without a check.
 */
#include "game/foundation/session/FarmFinisher.h"

#include "framework/core/util/CoreLogger.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/session/GameModules.h"

namespace Tidewell {

void FarmFinisher::Construct(ILevelProgress& levelProgress, GameplayToken& gameplayToken, ILevelConfigs& levelConfigs) {
  _levelProgress = &levelProgress;
  _gameplayToken = &gameplayToken;
  _levelConfigs = &levelConfigs;
}

void FarmFinisher::GoToNextFarm() {
  if (!_levelConfigs->HasNextLevel()) return CoreLogger::LogError("FarmFinisher", "There is no farm after this one");
  // Recorded before the token is finished, since that ends the gameplay module. The check above
  // comes first so that the last level is never marked here.
  _levelProgress->SetLevelFinished(true);
  _gameplayToken->Finish(GameplayResult::GoToNextFarm);
}

}  // namespace Tidewell
