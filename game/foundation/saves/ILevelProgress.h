#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"
#include "game/foundation/saves/PlayedTimeInfo.h"
#include "game/foundation/saves/PlayerUpgradesSaveData.h"

namespace Tidewell {

// The saved progress of the current level that shared features read and write. Each mode binds exactly one save section
// that implements it; the references stay valid as long as that section.
struct ILevelProgress {
  virtual ~ILevelProgress() = default;

  // Uncollected money, by the id of its CurrencyStack.
  virtual OrderedMap<std::string, int>& GetMoneyStackProgress() = 0;
  // When each running boost began.
  virtual OrderedMap<BuffType, DateTime>& GetBuffTimers() = 0;
  virtual PlayerUpgradesSaveData& GetPlayerUpgradesSaveData() = 0;
  virtual std::optional<glm::vec3>& GetLastPlayerPosition() = 0;
  // When each unbought purchase area first went on sale, by its id.
  virtual OrderedMap<std::string, DateTime>& GetPurchaseAreaOpeningTimes() = 0;
  // When the current level was opened.
  virtual PlayedTimeInfo& GetLocationPlayedTimeInfo() = 0;

  // True from the moment the player finishes a level until the sections have been cleared for the next one.
  virtual bool IsLevelFinished() const = 0;
  virtual void SetLevelFinished(bool isFinished) = 0;
};

}  // namespace Tidewell
