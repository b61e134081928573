#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

class CurrencyStorage;
class GameConditionsController;
class GoalsProfile;

// Says when the steps on its object and below need not be asked for, or cannot be. LinearTutorial completes them
// without showing anything, or in the middle of their wait, as soon as IsDone(), and holds them back while IsTooDear().
class TutorialTask : public Component {
 public:
  FIELDS(TutorialTask) {
    FIELD(_doneWhen);
    FIELD(_leadsTo).Tip("objects with later steps; once nothing is left to do there, this task isn't needed either");
    FIELD(_currency);
    FIELD(_price).NonNegative().Tip("the steps are not shown to a player who has less");
  }
  void Construct(GameConditionsController& conditions, CurrencyStorage& currencyStorage);

  // True if `_doneWhen` holds, or if nothing is left to wait for on all the objects that `_leadsTo` names.
  virtual bool IsDone() const;
  bool IsTooDear() const;

 protected:
  // The steps are not shown to a player who has less.
  virtual int Price() const { return _price; }

 private:
  // True if what the waiting steps on `object` wait for is so already, or if its own task is done.
  bool HasNothingToWaitFor(const SceneObject& object) const;

  std::unique_ptr<BaseStaticConditionData> _doneWhen;
  std::vector<Link<SceneObject>> _leadsTo;
  ConsumableCurrencyTypes _currency = ConsumableCurrencyTypes::Money;
  int _price = 0;

  GameConditionsController* _conditions = nullptr;
  const CurrencyStorage* _currencyStorage = nullptr;
};

// The task of taking the reward of a goal. Done once any has been taken on this level.
class TakeRewardTutorialTask : public TutorialTask {
 public:
  using Super = TutorialTask;
  void Construct(GoalsProfile& goals) { _goals = &goals; }
  bool IsDone() const override;

 private:
  const GoalsProfile* _goals = nullptr;
};

}  // namespace Tidewell
