#include "tests/play/mall/MallLedger.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/converters/FoodTruckConverter.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/purchase/OldBasePurchaseArea.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "tests/play/CurrencyReport.h"

namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;

const std::set<std::string> PaymentsOnTheGround = {"Buy shop", "Buy shop zone", "Buy stand zone", "Buy stock zone",
                                                   "Buy stock shop table zone"};

}  // namespace

void MallLedger::Watch() {
  if (_visit != _view.Visit()) Open();
  // Events do the counting, so looking is needed only now and then; a payment begins later than that after its area
  // opens.
  constexpr double BetweenLooks = 0.2;
  if (Time::UnscaledNow() < _nextLook) return;
  _nextLook = Time::UnscaledNow() + BetweenLooks;
  WatchNewObjects();
  WatchPrices();
  for (const auto& [currency, expected] : _expected) Check(EnumName(currency), _view.Balance(currency) - expected);
  for (const auto& [product, count] : _inFlight) Check(product + " in flight", count);
  for (const auto& [shop, stocked] : _stocked) {
    std::map<std::string, int> missing = stocked;
    for (const BaseProductContainer* shelf : MallView::ContainersOf(*shop))
      if (missing.contains(shelf->ProductId())) missing[shelf->ProductId()] -= shelf->CurrentFill();
    for (const auto& [product, count] : missing) Check(product + " in " + EnumName(shop->Type()), count);
  }
}

// Takes the mall's present state as the baseline.
void MallLedger::Open() {
  _visit = _view.Visit();
  _nextLook = 0;
  _subscriptions.Clear();
  _visitors.clear();
  _watched.clear();
  _prices.clear();
  _inFlight.clear();
  _stocked.clear();
  _accounts.clear();
  for (const auto currency : {Money, Crystals, Meta, Coins}) _expected[currency] = _view.Balance(currency);
  _subscriptions +=
      _view.Get<AnalyticsService>().Events().Subscribe([this](const AnalyticsEvent* event) { Book(*event); });
  _subscriptions += _view.Get<CommonProfile>().RewardedVideoCounter.SubscribeToChanges([this](int) { ExpectFill(); });
}

void MallLedger::WatchNewObjects() {
  for (const CurrencyStack* pile : _view.Piles)
    if (_watched.insert(pile).second) WatchPile(*pile);
  WatchCarrier(_view.Hands());
  for (const Shop* shop : _view.Shops) WatchShop(*shop);
}

void MallLedger::Check(const std::string& what, int difference) {
  constexpr double LongestDelay = 30;  // a product's flight or a payment, several of which may overlap
  const double now = Time::Now();
  Account& account = _accounts.try_emplace(what, Account{.Balanced = now}).first->second;
  if (difference == account.Reported) account.Balanced = now;
  if (now - account.Balanced < LongestDelay) return;
  _faults.push_back(Format("{0:0.0}: {1} is off by {2}", account.Balanced, what, difference - account.Reported));
  account = {difference, now};
}

// ---- currencies

void MallLedger::WatchPile(const CurrencyStack& pile) {
  const Shop* shop = pile.Owner().GetInParents<Shop>();
  _subscriptions +=
      pile.RxCurrentFinalIncome().AsStream().Pairwise().Subscribe([&pile, shop, this](const auto& change) {
        if (change.second != 0) return;
        _expected[pile.CurrencyType()] += change.first;
        if (shop) _takings[shop->Type()] += change.first;
        _isCollecting = true;
      });
}

void MallLedger::WatchPrices() {
  for (const OldBasePurchaseArea* area : _view.OpenAreas()) _prices.try_emplace(area, area->CurrentPrice());
  for (auto& [area, price] : _prices) {
    const int before = std::exchange(price, area->CurrentPrice());
    if (price > 0 || !_mayBeFilled) _expected[area->CurrencyType()] -= before - price;
    if (price == 0 && before > 0)
      _purchases.push_back({Time::UnscaledNow(), area->ProgressId(), area->InitializePrice()});
  }
  std::erase_if(_prices, [](const auto& entry) { return entry.second == 0; });
  _mayBeFilled = false;
}

void MallLedger::ExpectFill() {
  if (!_view.Player) return;
  WatchPrices();
  _mayBeFilled = true;
  _nextLook = 0;
}

void MallLedger::Book(const AnalyticsEvent& event) {
  const std::optional<CurrencyReport> report = CurrencyReport::Of(event);
  if (!report || !_view.Player) return;
  ++_operations[report->Reason];
  if (report->Reason == "Fill purchase area using crystals") ExpectFill();
  if (std::exchange(_isCollecting, false) || PaymentsOnTheGround.contains(report->Reason)) return;
  _expected[report->Currency] += report->IsIncome ? report->Amount : -report->Amount;
  if (!report->IsIncome)
    _purchases.push_back({Time::UnscaledNow(), report->Reason + " " + report->Item, report->Amount});
}

// ---- products

void MallLedger::WatchCarrier(const BaseProductsHolder& hands) {
  if (!_watched.insert(&hands).second) return;
  _subscriptions += hands.CurrentProducts().Removed().Subscribe([&hands, this](const auto& change) {
    if (change.Item->IsThrown) return;
    // Trucks, packing tables and VIP clients take products too; their orders are checked by other tests.
    const auto isBeside = [&](const BaseProductContainer* shelf) {
      return shelf->ProductId() == change.Item->ID &&
             glm::distance(shelf->GetWorkerInteractionPoint().Position(), hands.Owner().Position()) < 2;
    };
    for (const Shop* shop : _view.Shops)
      if (std::ranges::any_of(MallView::ContainersOf(*shop), isBeside)) ++_inFlight[change.Item->ID];
  });
}

void MallLedger::WatchShop(const Shop& shop) {
  for (const auto& worker : shop.StaffManager().SpawnedWorkers()) WatchCarrier(worker->ProductsHolder());
  for (const BaseProductContainer* shelf : MallView::ContainersOf(shop)) {
    if (!_watched.insert(shelf).second) continue;
    // A food truck turns what it holds into another product.
    const bool isSoldAsIs = !shelf->Owner().GetInParents<FoodTruckConverter>();
    if (isSoldAsIs) _stocked[&shop][shelf->ProductId()] += shelf->CurrentFill();
    _subscriptions += shelf->ProductFilled().Subscribe([=, &shop, this] {
      --_inFlight[shelf->ProductId()];
      if (isSoldAsIs) ++_stocked[&shop][shelf->ProductId()];
    });
  }
  if (!_watched.insert(&shop.Visitors()).second) return;
  for (const auto& visitor : shop.Visitors()) WatchVisitor(shop, *visitor);
  _subscriptions +=
      shop.Visitors().Added().Subscribe([&shop, this](const auto& change) { WatchVisitor(shop, *change.Item); });
  _subscriptions +=
      shop.Visitors().Removed().Subscribe([this](const auto& change) { _visitors.erase(change.Item.Get()); });
}

void MallLedger::WatchVisitor(const Shop& shop, const ShopVisitorModel& visitor) {
  _visitors[&visitor] = visitor.Character().ProductsHolder().CurrentProducts().Added().Subscribe(
      [&stocked = _stocked[&shop]](const auto& change) {
        if (stocked.contains(change.Item->ID)) --stocked[change.Item->ID];
      });
}

}  // namespace Tidewell
