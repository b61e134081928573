/*
 * Merges everything that can change whether a manager may be upgraded into one stream of that
 * manager.
 */
#include "game/mall/managers/ICardManager.h"

#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/managers/ManagerCardsStorage.h"

namespace Tidewell {

Stream<ICardManager*> ICardManager::ObserveUpgradeParameters(const CurrencyStorage& currencies,
                                                             const ManagerCardsStorage& cards) {
  const auto toSelf = [this](const auto&) { return this; };
  // The card type is copied into the filter, so changes to other types' cards are dropped without
  // asking the manager again. Sampling by frame turns several changes, such as a purchase makes,
  // into one signal.
  const auto ownCards = cards.RxManagerCardsChanged().AsStream().Where(
      [type = CardType()](const ManagerCardChangeInfo& change) { return change.CardType == type; });
  return RxCurrentLevel()
      .AsStream()
      .Select(toSelf)
      .Merge(currencies.RxCurrencyValueChanged().AsStream().Select(toSelf))
      .Merge(ownCards.Select(toSelf))
      .SampleFrame();
}

}  // namespace Tidewell
