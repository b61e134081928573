#include "game/economy/boosts/BoostsBindings.h"

#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/economy/boosts/BuffsManager.h"

namespace Tidewell {

void AddBoostsComponents() { ComponentRegister::Add<BuffSpawnPoint>(); }

void InstallBoosts(Container& container) { container.Bind<BuffsManager>(); }

}  // namespace Tidewell
