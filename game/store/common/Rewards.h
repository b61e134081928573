#pragma once
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Zolt::Core {
struct ProductConfigModel;
struct PurchaseInfo;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class ManagerCardsStorage;

using CurrencyRewards = std::vector<std::pair<ConsumableCurrencyTypes, int>>;
using CardRewards = std::vector<std::pair<BaseCardType, int>>;

// Currencies and manager cards, each in payout order.
struct Rewards {
  // A payout with an unknown name or an amount below 1 is logged and skipped.
  static Rewards Of(const PurchaseInfo& purchase);
  static Rewards Of(const ProductConfigModel& product);
  // 0 if that currency is not among the rewards.
  int FirstAmountOf(ConsumableCurrencyTypes type) const;

  CurrencyRewards Currencies;
  CardRewards Cards;
};

// Adds the payouts of real-money purchases to the player's currencies and cards.
class RewardGranter : public Object {
 public:
  void Construct(CurrencyStorage& currencyStorage, ManagerCardsStorage& cardsStorage);

  // For IPurchaseGranter::Grant: throws only before the first payout. The currencies are added silently: the counters
  // change with Publish. Without `currencyOperation`, analytics gets "Buy crystals in shop" and the like.
  Rewards GrantPurchase(const PurchaseInfo& purchase, const std::optional<std::string>& currencyOperation = {});
  // Must follow every GrantPurchase, also if the reward is never shown. A second call does nothing.
  void Publish(const CurrencyRewards& currencies);

 private:
  CurrencyStorage* _currencyStorage = nullptr;
  ManagerCardsStorage* _cardsStorage = nullptr;
};

}  // namespace Tidewell
