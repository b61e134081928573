#pragma once
#include <map>

#include "tests/play/FarmView.h"

namespace Tidewell {

class VisitorCharacter;

// Keeps the books of a farm from the outside. What was made and not sold, poured or thrown away has to lie in piles, on
// shelves or in hands; what was earned has to be in the purse, in piles of money, or paid for something. All else is a
// fault of the game.
class Ledger {
 public:
  struct Purchase {
    double Time;  // seconds since the start of the game
    std::string What;
    int Price;
    int Farm;  // the first one that was opened is 1
  };

  // After each frame.
  void Watch(World& world);
  // How many farms have been opened meanwhile.
  int Farms() const { return _view.Visit(); }

  const std::vector<Purchase>& Purchases() const { return _purchases; }
  long PurchasesOnFarm(int farm) const;
  const std::vector<std::string>& Faults() const { return _faults; }
  // What became of each product on this farm, for people.
  std::string Summary() const;

 private:
  // Water that has left the player's hands over a plot.
  struct Pour {
    FarmGarden* Garden;
    double Time;
  };
  struct Book {
    int Made = 0, Sold = 0, Poured = 0, ThrownAway = 0;
    double Balanced = 0;  // when nothing was missing last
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
  std::vector<Ref<VisitorCharacter>> _customers;  // who queue
  std::map<WorkerCharacter*, Subscription> _workers;
  Subscription _pumped;
  Subscription _poured;
  std::vector<Pour> _pours;
  int _wealth = 0;  // all that is owned or was paid on this farm
  std::map<std::string, int> _bought;
  std::vector<Purchase> _purchases;
  std::vector<std::string> _faults;
};

}  // namespace Tidewell
