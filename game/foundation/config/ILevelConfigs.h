#pragma once

namespace Tidewell {

class BaseGoalsConfig;
struct PlayerUpgradesConfig;
class ProductsConfig;

// The configuration of the current level that shared features read. Each mode binds one implementation in the boot
// container. The records live as long as the program; the getters throw if the level has no configuration.
struct ILevelConfigs {
  virtual ~ILevelConfigs() = default;
  virtual const Tidewell::ProductsConfig& ProductsConfig() const = 0;
  virtual const Tidewell::PlayerUpgradesConfig& PlayerUpgradesConfig() const = 0;
  virtual const BaseGoalsConfig& GoalsConfig() const = 0;
  // True if a level is configured after the one that the player has reached.
  virtual bool HasNextLevel() const = 0;
};

}  // namespace Tidewell
