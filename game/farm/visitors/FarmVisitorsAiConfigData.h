#pragma once
#include "game/Game.h"

namespace Tidewell {

// How much a hotel visitor works on the farm during one stay.
class FarmVisitorsAiConfigData {
 public:
  FIELDS(FarmVisitorsAiConfigData);
  int ActionsCount() const { return _actionsCount; }
  int PerActionTriesCount() const { return _perActionTriesCount; }

 private:
  int _actionsCount = 0;
  int _perActionTriesCount = 0;
};

}  // namespace Tidewell
