#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

class CurrencyStorage;
class GameConditionsController;

// What the steps on its object and below ask for. Once it is done, they complete without showing anything, or in the
// middle of their wait. While it is too dear, they don't begin.
class TutorialTask : public Component {
 public:
  FIELDS(TutorialTask) {
    FIELD(_doneWhen);
    FIELD(_price).NonNegative().Tip("the steps wait until the player has this much money");
  }
  void Construct(GameConditionsController& conditions, CurrencyStorage& currencyStorage);

  // Calls `action` when `_doneWhen` is met, which may be during this call.
  [[nodiscard]] Subscription WhenDone(std::function<void()> action) const;
  bool IsTooDear() const;

 private:
  std::unique_ptr<BaseStaticConditionData> _doneWhen;
  int _price = 0;

  GameConditionsController* _conditions = nullptr;
  const CurrencyStorage* _currencyStorage = nullptr;
};

}  // namespace Tidewell
