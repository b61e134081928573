#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ILevelConfigs;
class GameplayToken;
struct ILevelProgress;

// Ends a farm for good.
class FarmFinisher : public Object {
 public:
  void Construct(ILevelProgress& levelProgress, GameplayToken& gameplayToken, ILevelConfigs& levelConfigs);
  // Stays, and tells the log, if this is the last one.
  void GoToNextFarm();

 private:
  ILevelProgress* _levelProgress = nullptr;
  GameplayToken* _gameplayToken = nullptr;
  ILevelConfigs* _levelConfigs = nullptr;
};

}  // namespace Tidewell
