#include "game/foundation/FarmFinisher.h"

#include "game/farm/PlayerProgressProfile.h"
#include "game/foundation/GameModules.h"

namespace Tidewell {

void FarmFinisher::Construct(PlayerProgressProfile& playerProgressProfile, GameplayToken& gameplayToken) {
  _playerProgressProfile = &playerProgressProfile;
  _gameplayToken = &gameplayToken;
}

void FarmFinisher::GoToNextFarm() {
  _playerProgressProfile->GoToNextLevel = true;
  _gameplayToken->Finish(GameplayResult::GoToNextFarm);
}

}  // namespace Tidewell
