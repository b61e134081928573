#pragma once
#include <map>
#include <set>

#include "game/foundation/ids/ShopTypes.h"
#include "tests/play/mall/MallView.h"

namespace Zolt::Core {
class AnalyticsEvent;
}

namespace Tidewell {

class ShopVisitorModel;

// Checks conservation in a mall by observing it, and records every difference in Faults().
// Currencies: a balance rises by exactly what collected piles held, falls by exactly what came off the prices on the
// ground, and otherwise changes only by amounts that are reported with their reason.
// Products: what staff and player put down arrives on a shelf, and what leaves a shelf arrives with a visitor.
class MallLedger {
 public:
  struct Purchase {
    double Time;  // seconds since the start of this run
    std::string What;
    int Price;
  };

  // `view` must be up to date at each Watch().
  explicit MallLedger(const MallView& view) : _view(view) {}
  // Call after each frame in which a mall is open.
  void Watch();

  const std::vector<Purchase>& Purchases() const { return _purchases; }
  const std::vector<std::string>& Faults() const { return _faults; }
  // By reason, how often each currency was reported as added or removed.
  const std::map<std::string, int>& Operations() const { return _operations; }
  // What has been collected from the piles of each shop.
  const std::map<ShopTypes, int>& Takings() const { return _takings; }

 private:
  // Two counts that must agree again soon after they differ.
  struct Account {
    int Reported = 0;  // the part of their difference that is in Faults() already
    double Balanced = 0;
  };

  void Open();
  void WatchNewObjects();
  void WatchPile(const CurrencyStack& pile);
  void WatchCarrier(const BaseProductsHolder& hands);
  void WatchShop(const Shop& shop);
  void WatchVisitor(const Shop& shop, const ShopVisitorModel& visitor);
  void WatchPrices();
  // Crystals or an advertisement may pay the rest of a price in this frame.
  void ExpectFill();
  void Book(const AnalyticsEvent& event);
  void Check(const std::string& what, int difference);

  const MallView& _view;
  int _visit = 0;
  double _nextLook = 0;
  std::set<const void*> _watched;
  Subscriptions _subscriptions;
  std::map<const void*, Subscription> _visitors;

  std::map<ConsumableCurrencyTypes, int> _expected;
  std::map<const OldBasePurchaseArea*, int> _prices;
  bool _isCollecting = false;  // a pile was just emptied, and its report is to come
  bool _mayBeFilled = false;   // see ExpectFill

  std::map<std::string, int> _inFlight;                        // by product: put down and not yet landed
  std::map<const Shop*, std::map<std::string, int>> _stocked;  // by product: what the shelves should hold
  std::map<std::string, Account> _accounts;

  std::vector<Purchase> _purchases;
  std::vector<std::string> _faults;
  std::map<std::string, int> _operations;
  std::map<ShopTypes, int> _takings;
};

}  // namespace Tidewell
