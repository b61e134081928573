#include "engine/data/Assets.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/ResourceChangeInfo.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/farm/Ledger.h"

namespace Tidewell {

namespace {

// Walks to pickups that it can pay for without an advertisement. The Farmer pays in the popup.
class BoostsRoutine : public Routine {
 public:
  using Routine::Routine;

  bool Work(Urgency urgency) override {
    if (urgency != Urgency::Urgent) return false;
    for (auto* pickup : _view.All<BuffView>()) {
      const auto& cost = Assets::Load<BuffConfig>("data/BuffConfig.json").GetBuffModel(pickup->Type())->CurrencyCost;
      if (cost.CurrencyType != ConsumableCurrencyTypes::None &&
          _view.Purse->HasEnoughCurrency(cost.CurrencyType, cost.Amount) && _farmer.Stand(*pickup, "takes a boost"))
        return true;
    }
    return false;
  }
};

// Books the prize of the money boost, which the purse got just before. It follows from the prices at the time of the
// offer, and those may rise while the popup is open. Boosts are expected to cost another currency than Money.
class BoostsAccount : public Account {
 public:
  explicit BoostsAccount(Ledger& ledger) : Account(ledger) {
    _changes = _view.Purse->RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
      if (change.Type() == ConsumableCurrencyTypes::Money) _lastChange = change.NewValue() - change.OldValue();
    });
    _boosts = _view.Player->Owner().GetScene()->GetContainer().Get<BuffsManager>().RxBuffStateChanged().Subscribe(
        [this](const BuffsManager::StateChange& change) {
          if (change.first == BuffType::Money) _ledger.Earn(_lastChange);
        });
  }

 private:
  int _lastChange = 0;
  Subscription _changes, _boosts;
};

}  // namespace

extern const BuildingKind BoostsKind = BuildingKind::Of<BoostsRoutine, BoostsAccount>();

}  // namespace Tidewell
