/*
 * Turns a store product or a paid purchase into lists of currency and card payouts, and adds those
 * of a purchase to the player's storages. Both Of overloads go through one parser, so a product
 * and its purchase are read by the same rules. GrantPurchase parses first and then adds payout by
 * payout. Publish has to come afterwards, because it releases the currency changes that were added
 * silently.
 */
#include "game/store/common/Rewards.h"

#include "engine/core/Failure.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/store/common/InappProductsParserUtility.h"

namespace Tidewell {
namespace {

template <class TProduct>
Rewards Parse(const TProduct& product) {
  // The outer lambda picks the list and the inner one appends to it by reference, so one helper
  // serves both element types.
  const auto addTo = [](auto& list) { return [&list](auto type, int amount) { list.emplace_back(type, amount); }; };
  Rewards rewards;
  InappProductsParserUtility::ParseInappProduct(product, addTo(rewards.Currencies), addTo(rewards.Cards));
  return rewards;
}

std::string OperationOf(ConsumableCurrencyTypes type) {
  std::string name = EnumName(type);
  // std::tolower is undefined for negative values, so the letter is passed as an unsigned char.
  std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
  return "Buy " + name + " in shop";
}

}  // namespace

Rewards Rewards::Of(const PurchaseInfo& purchase) { return Parse(purchase); }
Rewards Rewards::Of(const ProductConfigModel& product) { return Parse(product); }

// Equal currencies are not summed: payouts of 100 and then 50 of one type give 100.
int Rewards::FirstAmountOf(ConsumableCurrencyTypes type) const {
  const auto reward = std::ranges::find(Currencies, type, &CurrencyRewards::value_type::first);
  return reward == Currencies.end() ? 0 : reward->second;
}

void RewardGranter::Construct(CurrencyStorage& currencyStorage, ManagerCardsStorage& cardsStorage) {
  _currencyStorage = &currencyStorage;
  _cardsStorage = &cardsStorage;
}

Rewards RewardGranter::GrantPurchase(const PurchaseInfo& purchase,
                                     const std::optional<std::string>& currencyOperation) {
  // Parsing stays outside Attempt, so its exception reaches the caller while nothing has changed
  // yet.
  Rewards rewards = Rewards::Of(purchase);
  // A payout is added before it is reported to analytics. If the report fails, the player still gets the other payouts.
  for (const auto& reward : rewards.Currencies)
    Attempt("a payout", [&] {
      _currencyStorage->AddCurrency(reward.first, reward.second,
                                    {currencyOperation.value_or(OperationOf(reward.first)), purchase.ProductId},
                                    /*isSilent=*/true);
    });
  for (const auto& reward : rewards.Cards)
    Attempt("a payout", [&] {
      _cardsStorage->AddManagerCards(reward.first, reward.second, {"Buy manager card in shop", purchase.ProductId});
    });
  return rewards;
}

void RewardGranter::Publish(const CurrencyRewards& currencies) {
  for (const auto& [type, amount] : currencies) _currencyStorage->FireCachedCurrencyChanges(type);
}

}  // namespace Tidewell
