/*
 * Collects the contents of an offer into one map from name to amount and converts it to the nested
 * value that analytics events carry. Payouts, extra items and typed rewards end up under the same
 * kind of key.
 */
#include "game/store/common/OfferMetaData.h"

#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/store/common/Rewards.h"

namespace Tidewell {

OfferMetaData::OfferMetaData(const std::vector<Payout>& payouts, const ExtraItems& extraItems) {
  // Payouts of 100 and 50 under one name, plus an extra item of 25 under it, give a single entry
  // of 175.
  for (const Payout& payout : payouts) _offerContent[payout.CurrencyName] += payout.Amount;
  for (auto& [name, amount] : extraItems) _offerContent[name] += amount;
}

OfferMetaData::OfferMetaData(const Rewards& rewards) {
  // Enumerator names serve as keys, so a currency and a card with equal names would share an
  // entry.
  for (const auto& [type, amount] : rewards.Currencies) _offerContent[EnumName(type)] += amount;
  for (const auto& [type, count] : rewards.Cards) _offerContent[EnumName(type)] += count;
}

OfferMetaData::operator AnalyticsValue() const {
  AnalyticsValue::Map content;
  for (auto& [name, amount] : _offerContent) content.Set(name, amount);
  return AnalyticsValue::Map{{"slot_components", std::move(content)}};
}

PiggyBankMetaData::PiggyBankMetaData(const std::vector<Payout>& payouts, int capacity, int filledAmount,
                                     const ExtraItems& extraItems)
    : _offer(payouts, extraItems), _capacity(capacity), _filledAmount(filledAmount) {}

PiggyBankMetaData::operator AnalyticsValue() const {
  AnalyticsValue::Map content;
  // Copies the map itself, since converting `_offer` would nest a second "slot_components" inside
  // this one.
  for (auto& [name, amount] : _offer.OfferContent()) content.Set(name, amount);
  return AnalyticsValue::Map{{"slot_components", std::move(content)},
                             {"collect_item", EnumName(ConsumableCurrencyTypes::Crystals)},
                             {"capacity_max", _capacity},
                             {"capacity_min", _capacity},
                             {"filled_amount", _filledAmount}};
}

}  // namespace Tidewell
