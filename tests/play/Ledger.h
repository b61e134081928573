#pragma once
#include <map>

#include "tests/play/FarmView.h"

namespace Tidewell {

class VisitorCharacter;

// Checks conservation of goods and money by observing a farm. Goods made and not sold, poured or discarded must be in
// storages, on shelves or carried. Money earned must be in the balance, in money stacks, or spent. Every difference is
// recorded in Faults().
class Ledger {
 public:
  struct Purchase {
    double Time;  // seconds since the start of the game
    std::string What;
    int Price;
    int Farm;  // the first one that was opened is 1
  };

  // Call after each frame.
  void Watch(World& world);
  // The number of times a farm has been opened.
  int Farms() const { return _view.Visit(); }

  const std::vector<Purchase>& Purchases() const { return _purchases; }
  long PurchasesOnFarm(int farm) const;
  const std::vector<std::string>& Faults() const { return _faults; }
  // One line per product with its totals on this farm.
  std::string Summary() const;

 private:
  // Water that the player has started to pour on a garden.
  struct Pour {
    FarmGarden* Garden;
    double Time;
  };
  struct Book {
    int Made = 0, Sold = 0, Poured = 0, ThrownAway = 0;
    double Balanced = 0;  // the last time at which nothing was missing
    int Expected() const { return Made - Sold - Poured - ThrownAway; }
  };

  void Open();
  void WatchSales();
  void WatchFields();
  void WatchPouring();
  void WatchWorkers();
  void CheckGoods();
  void CheckMoney();
  std::map<std::string, int> GoodsThatAreThere() const;
  int Wealth();
  int PaidSoFar();
  int PriceOfLevels(const std::string& what, const std::vector<int>& prices, int level);
  int Bought(const std::string& what, int price);

  FarmView _view;
  int _visit = 0;
  std::map<std::string, Book> _books;
  std::map<FarmGarden*, std::string> _phases;
  std::vector<Ref<VisitorCharacter>> _customers;  // the visitors in the queues
  std::map<WorkerCharacter*, Subscription> _workers;
  Subscription _pumped;
  Subscription _poured;
  std::vector<Pour> _pours;
  int _wealth = 0;  // money owned plus money spent on this farm
  std::map<std::string, int> _bought;
  std::vector<Purchase> _purchases;
  std::vector<std::string> _faults;
};

}  // namespace Tidewell
