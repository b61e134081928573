/*
 * Moves goods from the piles to the shelves and books what customers buy. Work picks a pile whose
 * product a shelf needs and sends the Farmer to take from it; Deliver then leads him to a shelf
 * and keeps to it until it is full. The account compares the customers in the queues with those of
 * the previous Watch, and counts the goods of the missing ones as sold.
 */
#include "game/characters/npc/VisitorCharacter.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketGalleryConfig.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/foundation/config/ProductsConfig.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/farm/Ledger.h"

namespace Tidewell {
namespace {

// Restocks the shelves.
class MarketRoutine : public Routine {
 public:
  using Routine::Routine;

  bool Work(Urgency urgency) override {
    // An urgent call needs an empty shelf, a spare call accepts one with up to 4 products, and a
    // regular call does nothing.
    return urgency != Urgency::Regular && Restock(urgency == Urgency::Urgent ? 0 : 4);
  }

  int Demand(const std::string& product) const override {
    int space = 0;
    for (auto* shelf : _view.Shelves)
      if (shelf->ProductId() == product) space += shelf->MaxCapacity() - shelf->FillState();
    return space;
  }

  bool Deliver(const std::string& product) override {
    // Fill the shelf that he has chosen before he turns to the next.
    const bool isFilling = _farmer.Plan() == "fills a shelf" && _shelf && _shelf->ProductId() == product &&
                           _shelf->FillState() < _shelf->MaxCapacity();
    // Choosing anew each time would make him run to and fro: with shelves at 0 and 1, two products
    // on the first would make the second the emptiest.
    if (!isFilling) _shelf = EmptiestShelfFor(product);
    return _shelf && _farmer.Stand(*_shelf, "fills a shelf");
  }

  void ListPlaces(std::vector<const Component*>& places) const override {
    places.insert(places.end(), _view.Shelves.begin(), _view.Shelves.end());
  }

 private:
  MarketStorage* EmptiestShelfFor(const std::string& product) const {
    // Full shelves don't count, so the result is null if none has room. Of equally empty shelves
    // the first wins.
    MarketStorage* emptiest = nullptr;
    for (auto* shelf : _view.Shelves)
      if (shelf->ProductId() == product && shelf->FillState() < shelf->MaxCapacity() &&
          (!emptiest || shelf->FillState() < emptiest->FillState()))
        emptiest = shelf;
    return emptiest;
  }

  // Fetches goods for a shelf that holds at most `withAtMost`, unless harvesting first would give a fuller load.
  bool Restock(int withAtMost) {
    for (auto* pile : _view.Piles) {
      const std::string& product = pile->ProductId();
      const auto* shelf = EmptiestShelfFor(product);
      // If even the emptiest shelf is above the limit, so are the others for this product.
      if (pile->FillState() == 0 || !shelf || shelf->FillState() > withAtMost) continue;
      // Gardens with a plentiful product aren't harvested, so a ripe one is no reason to wait.
      const bool isMoreRipe = !_farmer.HasPlentyOf(product) && std::ranges::any_of(_view.Gardens, [&](auto* garden) {
        return garden->GardenProductId() == product && FarmView::GardenStateOf(*garden) == "Harvest";
      });
      // With hands for 6, a pile of 4 is left alone while a garden is ripe, but a pile of 6 is
      // taken at once.
      if (!isMoreRipe || pile->FillState() >= _view.Hands().MaxProductsCapacity()) return _farmer.Take(*pile, *this);
    }
    return false;
  }

  Weak<MarketStorage> _shelf;
};

// Works by polling alone and needs no subscriptions.
class MarketAccount : public Account {
 public:
  using Account::Account;

  // A visitor who leaves the queue has paid for what it carries.
  void Watch() override {
    std::vector<Ref<VisitorCharacter>> queueing;
    for (auto* stall : _view.Stalls)
      for (auto* customer : stall->RxVisitorsQueue()) queueing.emplace_back(customer);
    // These are the customers of the previous call, kept so that their goods can still be read
    // after they have left the queue.
    for (auto& customer : _customers) {
      if (std::ranges::count(queueing, customer) > 0) continue;
      Goods goods;
      Ledger::Count(customer->ProductsHolder(), goods);
      // Three products at a cost of 4 book 3 as sold and earn 12.
      for (auto& [product, count] : goods) {
        _ledger.BookOf(product).Sold += count;
        _ledger.Earn(count * _view.Configs->ProductsConfig().TryGetProductInfoById(product)->Cost);
      }
    }
    // Replacing the list last drops the customers who have just been booked, so they aren't booked
    // again on the next call.
    _customers = std::move(queueing);
  }

  void CountGoods(Goods& goods) const override {
    for (auto* shelf : _view.Shelves) goods[shelf->ProductId()] += shelf->FillState();
    // Goods in a queueing customer's hands belong to the market until Watch books them as sold.
    for (auto& customer : _customers) Ledger::Count(customer->ProductsHolder(), goods);
  }

  const IGalleryUpgradesConfigData* FindUpgrades(const std::string& galleryId) const override {
    return galleryId == MarketGallery::PROGRESS_ID ? &_view.Configs->MarketGalleryConfig().UpgradesConfig : nullptr;
  }

 private:
  std::vector<Ref<VisitorCharacter>> _customers;  // the visitors in the queues
};

}  // namespace

extern const BuildingKind MarketKind = BuildingKind::Of<MarketRoutine, MarketAccount>();

}  // namespace Tidewell
