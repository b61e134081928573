#pragma once
#include "engine/world/Template.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/conditions/HexConditionData.h"

namespace Tidewell {

class BrokenHexBubble;

// One kind of breakdown.
struct MapHexBreakdownConfigModel {
  FIELDS(MapHexBreakdownConfigModel) {
    CONFIG_FIELD(BreakHexType).Required();
    CONFIG_FIELD(RepairCurrencyType);
    CONFIG_FIELD(DefaultRepairCost).Range(0, 1e6);
    CONFIG_FIELD(ActivateCondition).Required();
    CONFIG_FIELD(ActivityWeight).Range(1, 1000);
    CONFIG_FIELD(RewardCurrencyType);
    CONFIG_FIELD(RewardAmount).Range(0, 1e6);
  }
  HexType BreakHexType = HexType::Road;
  ConsumableCurrencyTypes RepairCurrencyType = ConsumableCurrencyTypes::Coins;
  int DefaultRepairCost = 0;  // scaled by the repair coefficient of the hex's area
  HexesBoughtCountConditionData ActivateCondition;
  int ActivityWeight = 1;
  ConsumableCurrencyTypes RewardCurrencyType = ConsumableCurrencyTypes::Meta;
  int RewardAmount = 0;
};

// The random events of the map.
struct MapActivitiesConfig {
  DECLARE_FIELDS(MapActivitiesConfig);
  float SecondsFromSessionStart = 0;   // counted from each opening of the map
  float SecondsBetweenActivities = 0;  // counted from the end of the previous one
  TemplateRef<BrokenHexBubble> HexIsBrokenBubblePrefab;
  std::vector<MapHexBreakdownConfigModel> HexBreakdownSettings;

  // Logs an error and returns null if the kind has no entry.
  const MapHexBreakdownConfigModel* TryGetBreakDownSettings(HexType hexType) const;
};

}  // namespace Tidewell
