#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ILevelConfigs;
class GameplayToken;
struct ILevelProgress;

// Ends the current level (a farm or a mall) permanently and starts the next one.
class FarmFinisher : public Object {
 public:
  void Construct(ILevelProgress& levelProgress, GameplayToken& gameplayToken, ILevelConfigs& levelConfigs);
  // Logs an error and does nothing on the last level.
  void GoToNextFarm();

 private:
  ILevelProgress* _levelProgress = nullptr;
  GameplayToken* _gameplayToken = nullptr;
  ILevelConfigs* _levelConfigs = nullptr;
};

}  // namespace Tidewell
