#include "tests/play/farm/Ledger.h"

#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/upgrades/IGalleryUpgradesConfigData.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {
namespace {

// Seconds for which a product in flight may be counted nowhere.
constexpr double LongestFlight = 10;

}  // namespace

void Ledger::Watch(World& world) {
  if (!_view.Look(world)) return;
  if (_visit != _view.Visit()) return Open();
  for (auto* worker : _view.Workers) WatchCarrier(*worker);
  for (auto& account : _accounts) account->Watch();
  CheckGoods();
  CheckMoney();
}

// Takes the farm's initial state as the baseline.
void Ledger::Open() {
  _visit = _view.Visit();
  _books.clear();
  _carriers.clear();
  _bought.clear();
  WatchCarrier(*_view.Player);
  _accounts = MakeAccounts(*this);
  for (auto& account : _accounts) account->Watch();
  for (auto& [product, count] : CountPresentGoods()) _books[product] = {.Made = count, .Balanced = Time::Now()};
  const std::size_t known = _purchases.size();
  _wealth = Wealth();
  _purchases.resize(known);
}

// ---- carriers

void Ledger::Count(const BaseProductsHolder& holder, Goods& goods) {
  for (auto& product : holder.CurrentProducts())
    if (!product->IsThrown) ++goods[product->ID];
}

void Ledger::WatchCarrier(const BaseCharacterWithProductHolder& carrier) {
  const auto [entry, isNew] = _carriers.try_emplace(&carrier);
  if (!isNew) return;
  Carrier& watched = entry->second;
  const auto& products = carrier.ProductsHolder().CurrentProducts();
  watched.Changes += products.Removed().Subscribe([this, &carrier](auto& change) {
    if (!change.Item->IsThrown) _handovers.Send({&carrier, change.Item->ID});
  });
  watched.Changes +=
      products.CountProperty().Subscribe([&watched, &products](std::size_t) { watched.Load = products.Items(); });
  // Products that are put back are marked as thrown first. All others are destroyed when the holder is cleared.
  watched.Changes += products.WasReset().Subscribe([this, &watched] {
    for (auto& product : watched.Load)
      if (!product->IsThrown) ++_books[product->ID].ThrownAway;
  });
}

// ---- invariants

Goods Ledger::CountPresentGoods() const {
  Goods goods;
  for (auto* pile : _view.Piles) goods[pile->ProductId()] += pile->FillState();
  for (auto& [carrier, watched] : _carriers) Count(carrier->ProductsHolder(), goods);
  for (auto& account : _accounts) account->CountGoods(goods);
  return goods;
}

const IGalleryUpgradesConfigData& Ledger::UpgradesOf(const std::string& galleryId) const {
  for (auto& account : _accounts)
    if (const auto* upgrades = account->FindUpgrades(galleryId)) return *upgrades;
  throw std::logic_error("No account knows the upgrades of " + galleryId);
}

void Ledger::CheckGoods() {
  const double now = Time::Now();  // flights pause during an advertisement
  for (auto& [product, count] : CountPresentGoods()) {
    Book& book = _books[product];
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
  const bool isOneUnpaid = !_purchases.empty() && there - _wealth == _purchases.back().Price;
  if (!isOneUnpaid || !std::exchange(_hasAdvertisementCredit, false))
    _faults.push_back(Format("{0:0.0}: {1} coins are there, {2} should be", Time::UnscaledNow(), there, _wealth));
  _wealth = there;
}

int Ledger::Wealth() {
  int wealth = _view.Purse->GetSpendableValue(ConsumableCurrencyTypes::Money) + PaidSoFar();
  for (auto& [pile, money] : _view.Progress->MoneyStackProgress) wealth += money;
  const auto& taken = _view.Goals->GoalsTakedRewards;
  for (auto& goal : _view.Configs->FarmGoalsConfig().GoalsInfo())
    if (goal.RewardType == ConsumableCurrencyTypes::Money && taken.Contains(goal.Id)) wealth -= goal.RewardValue;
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
    for (auto& cost : object.CostData.CurrencyCosts) {
      if (isBought)
        paid += Bought(id, cost.Amount);
      else if (owed)
        paid += cost.Amount - *owed->CurrentCurrencyCosts.Find(cost.CurrencyType);
    }
  }
  for (auto& [gallery, levels] : progress.GalleriesProgress) {
    const IGalleryUpgradesConfigData& upgrades = UpgradesOf(gallery);
    for (auto& [type, level] : levels->UpgradesProgress) {
      std::vector<int> prices;
      for (auto& step : upgrades.GetUpgradeDataFor(type)) prices.push_back(step.CoinsPrice);
      paid += PriceOfLevels(gallery + " " + EnumName(type), prices, level);
    }
  }
  const auto own = [&](const char* what, const std::vector<PlayerUpgradeInfo>& steps, int level) {
    std::vector<int> prices;
    for (auto& step : steps) prices.push_back(step.Price);
    paid += PriceOfLevels(what, prices, level);
  };
  const auto& player = progress.PlayerUpgradesSaveData;
  own("Speed", configs.PlayerUpgradesConfig().MovementSpeedUpgrades, player.MovementSpeedProgress);
  own("Capacity", configs.PlayerUpgradesConfig().ProductsCapacityUpgrades, player.ProductsCapacityProgress);
  own("Profit", configs.PlayerUpgradesConfig().BanknotePackIncomeUpgrades, player.BanknotePackCostProgress);
  return paid;
}

int Ledger::PriceOfLevels(const std::string& what, const std::vector<int>& prices, int level) {
  int paid = 0;
  for (int i = 0; i < level && i < static_cast<int>(prices.size()); ++i)
    paid += Bought(what + " " + std::to_string(i + 1), prices[static_cast<std::size_t>(i)]);
  return paid;
}

int Ledger::Bought(const std::string& what, int price) {
  if (_bought.try_emplace(what, price).second) _purchases.push_back({Time::UnscaledNow(), what, price, _visit});
  return price;
}

std::string Ledger::Summary() const {
  std::string text;
  for (auto& [product, book] : _books)
    text += Format("{0}: {1} made, {2} sold, {3} used, {4} thrown away, {5} left\n", product, book.Made, book.Sold,
                   book.Used, book.ThrownAway, book.Expected());
  return text;
}

}  // namespace Tidewell
