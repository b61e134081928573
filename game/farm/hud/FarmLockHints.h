#pragma once
#include "game/Game.h"
#include "game/ui/hud/ILockHints.h"

namespace Tidewell {

class GameConditionsController;
class LevelDecorator;

// Words the farm's conditions. A purchase is named by the PlaceCaption of its area on the open farm.
class FarmLockHints : public Object, public ILockHints {
 public:
  void Construct(LevelDecorator& levelDecorator, GameConditionsController& conditionsController);

  std::string GetHint(const BaseStaticConditionData& condition) const override;

 private:
  // Empty if the object is bought, or not sold on this farm.
  std::string GetPurchaseHint(const std::string& purchasableObjectId) const;

  const LevelDecorator* _levelDecorator = nullptr;
  GameConditionsController* _conditionsController = nullptr;
};

}  // namespace Tidewell
