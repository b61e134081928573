/*
 * Keeps plain pointers to objects that it does not own. They are null until Construct has run, so
 * GoToNextFarm must come after it.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

class GameplayToken;
class PlayerProgressProfile;

// Ends a farm for good.
class FarmFinisher : public Object {
 public:
  void Construct(PlayerProgressProfile& playerProgressProfile, GameplayToken& gameplayToken);
  void GoToNextFarm();

 private:
  PlayerProgressProfile* _playerProgressProfile = nullptr;
  GameplayToken* _gameplayToken = nullptr;
};

}  // namespace Tidewell
