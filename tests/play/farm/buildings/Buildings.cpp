#include "tests/play/farm/buildings/Buildings.h"

#include "game/farm/water/FarmWaterGenerator.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/farm/Ledger.h"

namespace Tidewell {

extern const BuildingKind PurchaseAreasKind, MarketKind, BoostsKind, ManufacturesKind, HotelKind, YardsKind, FieldsKind;
extern const BuildingKind TutorialsKind;

namespace {

constexpr const BuildingKind* Kinds[] = {&PurchaseAreasKind, &YardsKind, &MarketKind, &BoostsKind,
                                         &ManufacturesKind,  &HotelKind, &FieldsKind, &TutorialsKind};

}  // namespace

std::vector<std::unique_ptr<Routine>> MakeRoutines(Farmer& farmer) {
  std::vector<std::unique_ptr<Routine>> routines;
  for (const BuildingKind* kind : Kinds) routines.push_back(kind->MakeRoutine(farmer));
  return routines;
}

std::vector<std::unique_ptr<Account>> MakeAccounts(Ledger& ledger) {
  std::vector<std::unique_ptr<Account>> accounts;
  for (const BuildingKind* kind : Kinds) accounts.push_back(kind->MakeAccount(ledger));
  return accounts;
}

Routine::Routine(Farmer& farmer) : _farmer(farmer), _view(farmer.View()) {}

bool Routine::FetchWater(int needed) {
  needed = std::min(needed, _view.Hands().MaxProductsCapacity());
  if (needed <= 0 || !_view.Well) return false;
  if (auto* pile = _view.PileOf(_view.WaterId(), needed)) return _farmer.Take(*pile, *this);
  return _farmer.Stand(*_view.Well, "pumps");
}

Account::Account(Ledger& ledger) : _ledger(ledger), _view(ledger.View()) {}

void Deliveries::Begin(std::vector<const Component*> targets, const std::string& product) {
  if (!targets.empty()) _pending.push_back({std::move(targets), product, Time::Now()});
}

void Deliveries::Arrive(const Component& target) {
  auto found = _pending.end();
  for (auto one = _pending.begin(); one != _pending.end(); ++one)
    if (std::ranges::count(one->Targets, &target) > 0 &&
        (found == _pending.end() || one->Targets.size() <= found->Targets.size()))
      found = one;
  if (found != _pending.end()) _pending.erase(found);
}

void Deliveries::BookLosses(Ledger& ledger) {
  constexpr double LongestDelivery = 2;
  std::erase_if(_pending, [&](const Delivery& delivery) {
    if (Time::Now() < delivery.Time + LongestDelivery) return false;
    ++ledger.BookOf(delivery.Product).ThrownAway;
    return true;
  });
}

}  // namespace Tidewell
