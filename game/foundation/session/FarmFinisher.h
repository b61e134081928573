#pragma once
#include "game/Game.h"

namespace Tidewell {

class FarmLevelsConfigProviderService;
class GameplayToken;
class PlayerProgressProfile;

// Ends a farm for good.
class FarmFinisher : public Object {
 public:
  void Construct(PlayerProgressProfile& playerProgressProfile, GameplayToken& gameplayToken,
                 FarmLevelsConfigProviderService& levelConfigs);
  // Stays, and tells the log, if this is the last one.
  void GoToNextFarm();

 private:
  PlayerProgressProfile* _playerProgressProfile = nullptr;
  GameplayToken* _gameplayToken = nullptr;
  FarmLevelsConfigProviderService* _levelConfigs = nullptr;
};

}  // namespace Tidewell
