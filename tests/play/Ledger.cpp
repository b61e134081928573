/*
 * Balances the books of a farm while it is played: watchers turn what happens into expected
 * totals, and two checks compare these with what is counted in the world. Sales, harvests and
 * watering are found by comparing a frame with the state kept from the last one, while water from
 * the well, pours and discarded loads come from subscriptions. The checks run after the watchers,
 * so that an event and its effect fall into the same frame. A difference is recorded once and then
 * taken into the books, or it would be reported again and again.
 */
#include "tests/play/Ledger.h"

#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/conditions/goals/GoalsProfile.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/storage/ProductsStorage.h"

namespace Tidewell {
namespace {

// Seconds for which a product in flight may be counted nowhere.
constexpr double LongestFlight = 10;

void Count(const BaseProductsHolder& hands, std::map<std::string, int>& goods) {
  for (auto& product : hands.CurrentProducts())
    if (!product->IsThrown) ++goods[product->ID];
}

}  // namespace

void Ledger::Watch(World& world) {
  if (!_view.Look(world)) return;
  if (_visit != _view.Visit()) return Open();
  WatchSales();
  // Runs before WatchPouring(), so that a pour that has just watered its garden leaves the list
  // before it can expire.
  WatchFields();
  WatchPouring();
  WatchWorkers();
  CheckGoods();
  CheckMoney();
}

// Takes the farm's initial state as the baseline.
void Ledger::Open() {
  _visit = _view.Visit();
  _books.clear();
  _phases.clear();
  _customers.clear();
  _workers.clear();
  _bought.clear();
  for (auto& [product, count] : GoodsThatAreThere()) _books[product] = {.Made = count, .Balanced = Time::UnscaledNow()};
  // With _bought empty, Wealth() enters all that is already owned as new purchases. Cutting the
  // list back drops these entries, while _bought keeps their names and so prevents them from being
  // listed later.
  const std::size_t known = _purchases.size();
  _wealth = Wealth();
  _purchases.resize(known);

  const auto& well = _view.Configs->FarmGalleryConfig().WaterGeneratorConfigData();
  for (auto* pile : _view.Piles) {
    if (pile->ProductId() != well.OutcomeProductId()) continue;
    // Water that is put back arrives one unit at a time; only a full batch comes from the well.
    _pumped = pile->FillState().SubscribeToChanges([&, before = pile->FillState().Get()](int now) mutable {
      // If a batch were 5, a change from 3 to 8 would count as 5 made, and one from 8 to 9 as
      // nothing.
      if (now - std::exchange(before, now) == well.OutcomeProductCount())
        _books[well.OutcomeProductId()].Made += well.OutcomeProductCount();
    });
  }
  _pours.clear();
  // Water that leaves the hands unthrown while the player is in a garden's zone is a pour in
  // progress. Until WatchFields() or WatchPouring() settles it, it is merely missing, which
  // CheckGoods() tolerates for a while.
  _poured = _view.Hands().CurrentProducts().Removed().Subscribe([&](auto& change) {
    if (change.Item->ID != well.OutcomeProductId() || change.Item->IsThrown) return;
    for (auto* garden : _view.Gardens)
      if (garden->Owner().GetInChildren<CancellablePlayerTrigger>()->RxIsPlayerInZone())
        _pours.push_back({garden, Time::UnscaledNow()});
  });
}

// ---- events

// A visitor who leaves the queue has paid for what it carries.
void Ledger::WatchSales() {
  std::vector<Ref<VisitorCharacter>> queueing;
  for (auto* stall : _view.Stalls)
    for (auto* customer : stall->RxVisitorsQueue()) queueing.emplace_back(customer);
  for (auto& customer : _customers) {
    if (std::find(queueing.begin(), queueing.end(), customer) != queueing.end()) continue;
    std::map<std::string, int> goods;
    Count(customer->ProductsHolder(), goods);
    for (auto& [product, count] : goods) {
      // Three products that cost 4 each raise the expected wealth by 12. CheckMoney() allows no
      // delay, so this money must be in a stack or the balance by the same frame.
      _books[product].Sold += count;
      _wealth += count * _view.Configs->ProductsConfig().TryGetProductInfoById(product)->Cost();
    }
  }
  _customers = std::move(queueing);
}

void Ledger::WatchFields() {
  for (auto* garden : _view.Gardens) {
    const std::string& now = FarmView::PhaseOf(*garden);
    std::string& before = _phases.try_emplace(garden, now).first->second;
    if (before == now) continue;
    if (before == "Harvest") ++_books[garden->GardenProductId()].Made;
    if (before == "Water") {
      ++_books[garden->WaterProductId()].Poured;
      // The most recent pour was the successful one.
      const auto pour = std::find_if(_pours.rbegin(), _pours.rend(), [&](auto& one) { return one.Garden == garden; });
      // A reverse iterator's base() is one element further on, hence the std::next. Older pours on
      // this garden stay in the list and expire as thrown away.
      if (pour != _pours.rend()) _pours.erase(std::next(pour).base());
    }
    before = now;
  }
}

// Water is lost if the player leaves the garden before the pour ends.
void Ledger::WatchPouring() {
  constexpr double LongestPour = 2;
  std::erase_if(_pours, [this](const Pour& pour) {
    if (Time::UnscaledNow() < pour.Time + LongestPour) return false;
    ++_books[pour.Garden->WaterProductId()].ThrownAway;
    return true;
  });
}

// A worker who reaches a full shelf discards its load.
void Ledger::WatchWorkers() {
  for (auto* worker : _view.Workers) {
    if (_workers.contains(worker)) continue;
    auto& load = worker->ProductsHolder().CurrentProducts();
    // The reset handler gets no product, so the ID of the last one added is remembered here. The
    // handler shares ownership of the pair, which keeps the ID and the inner subscription alive as
    // long as it exists.
    auto both = std::make_shared<std::pair<Subscription, std::string>>();
    both->first = load.Added().Subscribe([what = &both->second](auto& change) { *what = change.Item->ID; });
    _workers[worker] = load.WasReset().Subscribe(
        [this, both, &load] { _books[both->second].ThrownAway += static_cast<int>(load.CountProperty().Get()); });
  }
}

// ---- invariants

std::map<std::string, int> Ledger::GoodsThatAreThere() const {
  std::map<std::string, int> goods;
  // Piles and shelves enter their product even when empty, so CheckGoods() still notices if all of
  // it has vanished.
  for (auto* pile : _view.Piles) goods[pile->ProductId()] += pile->FillState();
  for (auto* shelf : _view.Shelves) goods[shelf->ProductId()] += shelf->FillState();
  Count(_view.Hands(), goods);
  for (auto* worker : _view.Workers) Count(worker->ProductsHolder(), goods);
  for (auto& customer : _customers) Count(customer->ProductsHolder(), goods);
  return goods;
}

void Ledger::CheckGoods() {
  const double now = Time::UnscaledNow();
  for (auto& [product, count] : GoodsThatAreThere()) {
    Book& book = _books[product];
    // With 10 made and 4 sold, 6 are expected. Finding 5 is accepted until 10 seconds have passed
    // since the last balance, as one may be in flight; finding 7 is a fault at once.
    const int missing = book.Expected() - count;
    if (missing == 0) book.Balanced = now;
    if (missing >= 0 && now - book.Balanced < LongestFlight) continue;
    _faults.push_back(
        Format("{0:0.0}: {1} {2} of {3}", now, std::abs(missing), missing > 0 ? "lost" : "too many", product));
    book.Made -= missing;
    book.Balanced = now;
  }
}

void Ledger::CheckMoney() {
  const int there = Wealth();
  if (there == _wealth) return;
  _faults.push_back(Format("{0:0.0}: {1} coins are there, {2} should be", Time::UnscaledNow(), there, _wealth));
  _wealth = there;
}

// Buying leaves the sum unchanged: 50 coins that go from the balance to PaidSoFar() cancel out.
// Rewards of goals are subtracted because no sale has earned them.
int Ledger::Wealth() {
  int wealth = _view.Purse->GetSpendableValue(ConsumableCurrencyTypes::Money) + PaidSoFar();
  for (auto& [pile, money] : _view.Progress->MoneyStackProgress) wealth += money;
  const auto& taken = _view.Goals->GoalsTakedRewards;
  for (auto& goal : _view.Configs->FarmGoalsConfig().GoalsInfo())
    if (goal.RewardType() == ConsumableCurrencyTypes::Money && taken.Contains(goal.Id())) wealth -= goal.RewardValue();
  return wealth;
}

int Ledger::PaidSoFar() {
  const PlayerProgressProfile& progress = *_view.Progress;
  const FarmLevelsConfigProviderService& configs = *_view.Configs;
  int paid = 0;
  const auto& objects = configs.PurchasableObjectsConfig();
  for (auto& object : objects.PurchasableObjects()) {
    const std::string id = objects.GetFullName(object);
    const auto* owed = progress.ObjectsPurchaseProgress.Find(id);
    const bool isBought = progress.RxBoughtObjects.Contains(id);
    // An object with a price of 100 and 30 still owed adds 70. It is entered as a purchase only
    // when it is bought.
    for (auto& cost : object.CostData().CurrencyCosts()) {
      if (isBought)
        paid += Bought(id, cost.Amount());
      else if (owed)
        paid += cost.Amount() - *owed->CurrentCurrencyCosts.Find(cost.CurrencyType());
    }
  }
  for (auto& [gallery, levels] : progress.GalleriesProgress) {
    const IGalleryUpgradesConfigData& upgrades =
        gallery == MarketGallery::PROGRESS_ID
            ? configs.MarketGalleryConfig().UpgradesConfig()
            : configs.FarmGalleryConfig().GetGardenZoneConfigData(gallery)->UpgradesConfigData();
    for (auto& [type, level] : levels->UpgradesProgress) {
      std::vector<int> prices;
      for (auto& step : upgrades.GetUpgradeDataFor(type)) prices.push_back(step.CoinsPrice());
      paid += PriceOfLevels(gallery + " " + EnumName(type), prices, level);
    }
  }
  const auto own = [&](const char* what, const std::vector<PlayerUpgradeInfo>& steps, int level) {
    std::vector<int> prices;
    for (auto& step : steps) prices.push_back(step.Price());
    paid += PriceOfLevels(what, prices, level);
  };
  const auto& player = progress.PlayerUpgradesSaveData;
  own("Speed", configs.PlayerUpgradesConfig().MovementSpeedUpgrades(), player.MovementSpeedProgress);
  own("Capacity", configs.PlayerUpgradesConfig().ProductsCapacityUpgrades(), player.ProductsCapacityProgress);
  own("Profit", configs.PlayerUpgradesConfig().BanknotePackIncomeUpgrades(), player.BanknotePackCostProgress);
  return paid;
}

// The level is the number of steps bought: level 2 with prices 10, 20 and 30 gives 30. Levels
// beyond the list add nothing.
int Ledger::PriceOfLevels(const std::string& what, const std::vector<int>& prices, int level) {
  int paid = 0;
  for (int i = 0; i < level && i < static_cast<int>(prices.size()); ++i)
    paid += Bought(what + " " + std::to_string(i + 1), prices[static_cast<std::size_t>(i)]);
  return paid;
}

// Runs at each check for everything owned, but lists a purchase only when its name is new on this
// farm. The recorded time is therefore that of the frame that noticed it.
int Ledger::Bought(const std::string& what, int price) {
  if (_bought.try_emplace(what, price).second) _purchases.push_back({Time::UnscaledNow(), what, price, _visit});
  return price;
}

long Ledger::PurchasesOnFarm(int farm) const {
  return std::count_if(_purchases.begin(), _purchases.end(), [farm](auto& purchase) { return purchase.Farm == farm; });
}

// What is left is the expected number, which can exceed the counted one while goods are in flight.
std::string Ledger::Summary() const {
  std::string text;
  for (auto& [product, book] : _books)
    text += Format("{0}: {1} made, {2} sold, {3} poured, {4} thrown away, {5} left\n", product, book.Made, book.Sold,
                   book.Poured, book.ThrownAway, book.Expected());
  return text;
}

}  // namespace Tidewell
