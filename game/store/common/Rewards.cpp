#include "game/store/common/Rewards.h"

#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/store/common/InappProductsParserUtility.h"

namespace Tidewell {
namespace {

template <class TProduct>
Rewards Parse(const TProduct& product) {
  const auto addTo = [](auto& list) { return [&list](auto type, int amount) { list.emplace_back(type, amount); }; };
  Rewards rewards;
  InappProductsParserUtility::ParseInappProduct(product, addTo(rewards.Currencies), addTo(rewards.Cards));
  return rewards;
}

std::string OperationOf(ConsumableCurrencyTypes type) {
  std::string name = EnumName(type);
  std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
  return "Buy " + name + " in shop";
}

}  // namespace

Rewards Rewards::Of(const PurchaseInfo& purchase) { return Parse(purchase); }
Rewards Rewards::Of(const ProductConfigModel& product) { return Parse(product); }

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
  Rewards rewards = Rewards::Of(purchase);
  for (const auto& [type, amount] : rewards.Currencies)
    _currencyStorage->AddCurrency(type, amount, {currencyOperation.value_or(OperationOf(type)), purchase.ProductId},
                                  /*isSilent=*/true);
  for (const auto& [type, amount] : rewards.Cards)
    _cardsStorage->AddManagerCards(type, amount, {"Buy manager card in shop", purchase.ProductId});
  return rewards;
}

void RewardGranter::Publish(const CurrencyRewards& currencies) {
  for (const auto& [type, amount] : currencies) _currencyStorage->FireCachedCurrencyChanges(type);
}

}  // namespace Tidewell
