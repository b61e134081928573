#pragma once
#include <map>

#include "game/characters/carrying/BaseProductsHolder.h"
#include "tests/play/farm/FarmView.h"
#include "tests/play/farm/buildings/Buildings.h"

namespace Tidewell {

class BaseCharacterWithProductHolder;

// Checks conservation of goods and money by observing a farm. Goods made and not sold, used or discarded must be in
// storages, on shelves or carried. Money earned must be in the balance, in money stacks, or spent. Every difference is
// recorded in Faults(). What happens at each kind of building is booked by an Account in buildings/.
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
  const std::vector<std::string>& Faults() const { return _faults; }
  // One line per product with its totals on this farm.
  std::string Summary() const;
  // The money that lies in the farm's stacks or has been spent on it, less the rewards of its goals.
  int MoneyInFarm() { return Wealth() - _view.Money(); }
  // Lets one purchase go unpaid.
  void AdvertisementWatched() { _hasAdvertisementCredit = true; }

  // ---- for accounts
  struct Book {
    int Made = 0, Sold = 0, Used = 0, ThrownAway = 0;
    double Balanced = 0;  // the last time at which nothing was missing
    int Expected() const { return Made - Sold - Used - ThrownAway; }
  };
  struct Handover {
    const BaseCharacterWithProductHolder* Carrier;
    std::string ProductId;
  };

  const FarmView& View() const { return _view; }
  const std::map<std::string, Book>& Books() const { return _books; }
  Book& BookOf(const std::string& product) { return _books[product]; }
  void Earn(int money) { _wealth += money; }
  // From now on counts what `carrier` holds, and books what it discards. Does nothing the second time.
  void WatchCarrier(const BaseCharacterWithProductHolder& carrier);
  // Sent when a single product leaves a watched carrier for a building.
  const Subject<Handover>& Handovers() const { return _handovers; }
  static void Count(const BaseProductsHolder& holder, Goods& goods);

 private:
  struct Carrier {
    std::vector<Ref<BaseProductsHolder::ProductInHandModel>> Load;  // what it held before the last change
    Subscriptions Changes;
  };

  void Open();
  void CheckGoods();
  void CheckMoney();
  Goods CountPresentGoods() const;
  const IGalleryUpgradesConfigData& UpgradesOf(const std::string& galleryId) const;
  int Wealth();
  int PaidSoFar();
  int PriceOfLevels(const std::string& what, const std::vector<int>& prices, int level);
  int Bought(const std::string& what, int price);

  FarmView _view;
  int _visit = 0;
  std::map<std::string, Book> _books;
  Subject<Handover> _handovers;
  std::map<const BaseCharacterWithProductHolder*, Carrier> _carriers;
  std::vector<std::unique_ptr<Account>> _accounts;
  int _wealth = 0;  // money owned plus money spent on this farm
  bool _hasAdvertisementCredit = false;
  std::map<std::string, int> _bought;
  std::vector<Purchase> _purchases;
  std::vector<std::string> _faults;
};

}  // namespace Tidewell
