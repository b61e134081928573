#pragma once
#include "engine/core/OrderedMap.h"
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/saves/ILevelDataProfile.h"
#include "game/foundation/saves/PlayedTimeInfo.h"

namespace Tidewell {

// Save section with the goals' counters and states. Moving to the next farm or mall clears all but CollectedBuffs.
class GoalsProfile : public ProfileSection, public ILevelDataProfile {
 public:
  PROFILE_SECTION(GoalsProfile);
  void ClearLevelData() override;

  // Both count from 0 on each farm.
  Property<int>& GetAccumulatedCurrencyRx(ConsumableCurrencyTypes type) { return AccumulatedCurrencies[type]; }
  Property<int>& GetClientServedRx(const std::string& galleryId) { return ClientsServedByGallery[galleryId]; }

  Property<int> CollectedBuffs;                                 // over all farms
  OrderedMap<std::string, PlayedTimeInfo> ActiveGoalsTimeInfo;  // activation time by goal id
  ReactiveList<std::string> GoalsReadyTakeRewards;
  ReactiveList<std::string> GoalsTakedRewards;
  OrderedMap<std::string, Property<int>> ClientsServedByGallery;
  OrderedMap<ConsumableCurrencyTypes, Property<int>> AccumulatedCurrencies;
};

}  // namespace Tidewell
