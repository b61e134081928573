#include "game/farm/level/BoostRules.h"

#include "engine/data/Assets.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/farm/level/FarmCheck.h"

namespace Tidewell {

void CheckBoosts(FarmCheck& check) {
  const BuffConfig& config = Assets::Load<BuffConfig>("data/BuffConfig.json");
  for (const ConcreteBuffConfigModel& buff : config.Buffs) {
    const std::string user = Format("the {0} boost", buff.Type());
    check.ExpectSharedCondition(buff.ConditionInfo(), user);
    if (!config.TryGetBuffViewTemplate(buff.Type())) check.Report(user + " has no pickup template");
    const auto allowsIt = [&](const BuffSpawnPoint* point) {
      return std::ranges::count(point->PossibleBuffTypes(), buff.Type()) > 0;
    };
    if (std::ranges::none_of(check.Components<BuffSpawnPoint>(), allowsIt)) check.Report(user + " has no spawn point");
  }
}

}  // namespace Tidewell
