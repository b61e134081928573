#pragma once
#include "game/Game.h"
#include "game/ui/hud/BaseLockHints.h"

namespace Tidewell {

class FarmLevelsConfigProviderService;
class GoalsProfile;
class LevelDecorator;

// Words the farm's conditions. A purchase is named by the PlaceCaption of its area on the open farm.
class FarmLockHints : public BaseLockHints {
 public:
  using Super = BaseLockHints;
  void Construct(LevelDecorator& levelDecorator, FarmLevelsConfigProviderService& farmConfigs, GoalsProfile& goals);

 private:
  std::string GetModeHint(const BaseStaticConditionData& condition) const override;
  // Empty if the object is bought, or not sold on this farm.
  std::string GetPurchaseHint(const std::string& purchasableObjectId) const;

  const LevelDecorator* _levelDecorator = nullptr;
  const FarmLevelsConfigProviderService* _farmConfigs = nullptr;
  GoalsProfile* _goals = nullptr;
};

}  // namespace Tidewell
