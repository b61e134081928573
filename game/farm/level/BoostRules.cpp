/*
 * Passes each boost's condition to the farm's check, which tests it in Finish, and reports at once
 * the boosts that the farm's spawn points can never produce.
 */
#include "engine/data/Assets.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/farm/level/FarmCheck.h"

namespace Tidewell {

void CheckBoosts(FarmCheck& check) {
  const BuffConfig& config = Assets::Load<BuffConfig>("data/BuffConfig.json");
  // The check keeps the condition's address, so the config must stay loaded until Finish.
  for (const ConcreteBuffConfigModel& buff : config.Buffs)
    check.ExpectSharedCondition(buff.ConditionInfo.get(), Format("the {0} boost", buff.Type));
  for (const std::string& mistake : config.FindBoostsThatNeverAppear(check.Components<BuffSpawnPoint>()))
    check.Report(mistake);
}

}  // namespace Tidewell
