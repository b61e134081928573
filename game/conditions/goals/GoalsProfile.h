#pragma once
#include "engine/core/OrderedMap.h"
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/saves/ILevelDataProfile.h"
#include "game/foundation/saves/PlayedTimeInfo.h"

namespace Tidewell {

// What the goals of a farm count, and which of them are reached.
class GoalsProfile : public ProfileSection, public ILevelDataProfile {
 public:
  PROFILE_SECTION(GoalsProfile);
  void ClearLevelData() override;

  // Both counted on this farm, from 0.
  Property<int>& GetAccumulatedCurrencyRx(ConsumableCurrencyTypes type) { return AccumulatedCurrencies[type]; }
  Property<int>& GetClientServedRx(const std::string& galleryId) { return ClientsServedByGallery[galleryId]; }

  Property<int> CollectedBuffs;                                 // on all farms
  OrderedMap<std::string, PlayedTimeInfo> ActiveGoalsTimeInfo;  // when somebody began to work at a goal
  ReactiveList<std::string> GoalsReadyTakeRewards;
  ReactiveList<std::string> GoalsTakedRewards;
  OrderedMap<std::string, Property<int>> ClientsServedByGallery;
  OrderedMap<ConsumableCurrencyTypes, Property<int>> AccumulatedCurrencies;
};

}  // namespace Tidewell
