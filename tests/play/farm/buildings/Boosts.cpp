#include "engine/core/Rounding.h"
#include "engine/data/Assets.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"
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
      const auto& cost = Assets::Load<BuffConfig>("data/BuffConfig.json").GetBuffModel(pickup->Type())->CurrencyCost();
      if (cost.CurrencyType != ConsumableCurrencyTypes::None &&
          _view.Purse->HasEnoughCurrency(cost.CurrencyType, cost.Amount) && _farmer.Stand(*pickup, "takes a boost"))
        return true;
    }
    return false;
  }
};

// Books the prize of the money boost. Boosts are expected to cost another currency than Money.
class BoostsAccount : public Account {
 public:
  explicit BoostsAccount(Ledger& ledger) : Account(ledger) {
    Container& services = _view.Player->Owner().GetScene()->GetContainer();
    _boosts = services.Get<BuffsManager>().RxBuffStateChanged().Subscribe(
        [this, &services](const BuffsManager::StateChange& change) {
          if (change.first != BuffType::Money) return;
          const int price =
              services.Get<MaxPurchaseZonePriceService>().GetMaxPurchaseZonePrice(ConsumableCurrencyTypes::Money);
          _ledger.Earn(Round::Truncate(change.second * price));
        });
  }

 private:
  Subscription _boosts;
};

}  // namespace

extern const BuildingKind BoostsKind = BuildingKind::Of<BoostsRoutine, BoostsAccount>();

}  // namespace Tidewell
