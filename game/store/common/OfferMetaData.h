#pragma once
#include "framework/services/analytics/AnalyticsEvent.h"
#include "framework/services/purchases/Products.h"
#include "game/Game.h"

namespace Tidewell {

struct Rewards;

using ExtraItems = std::vector<std::pair<std::string, int>>;

// The contents of an offer as an analytics value.
class OfferMetaData {
 public:
  OfferMetaData(const std::vector<Payout>& payouts, const ExtraItems& extraItems);
  explicit OfferMetaData(const Rewards& rewards);

  // Amounts with the same name are summed.
  const OrderedMap<std::string, int>& OfferContent() const { return _offerContent; }
  operator AnalyticsValue() const;

 private:
  OrderedMap<std::string, int> _offerContent;
};

class PiggyBankMetaData {
 public:
  PiggyBankMetaData(const std::vector<Payout>& payouts, int capacity, int filledAmount, const ExtraItems& extraItems);
  operator AnalyticsValue() const;

 private:
  OfferMetaData _offer;
  int _capacity;
  int _filledAmount;
};

}  // namespace Tidewell
