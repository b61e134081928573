#pragma once
#include "game/Game.h"

namespace Tidewell {

class CurrencyStorage;
class GoalsProfile;

// Adds every increase of a currency to GoalsProfile's accumulated totals.
class GoalListenerChangeCurrency : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(CurrencyStorage& currencyStorage, GoalsProfile& goalsProfile);
  void Initialize() override;
  void Dispose() override { _changes.Dispose(); }

 private:
  CurrencyStorage* _currencyStorage = nullptr;
  GoalsProfile* _goalsProfile = nullptr;
  Subscription _changes;
};

}  // namespace Tidewell
