/*
 * Works the gardens for the Farmer and books what they yield and use. The routine reads garden
 * states to choose between harvesting, sowing and fetching water, and keeps the garden it chose to
 * water so that it can hold him there until the water has landed. The account ignores the routine:
 * it compares each garden's state with the one that the previous Watch saw, and matches the water
 * that leaves the player's hands with the gardens that take it.
 */
#include "engine/data/Fields.h"

#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenZonePurchaseArea.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/farm/Ledger.h"

namespace Tidewell {
namespace {

// Sows, waters and harvests the gardens, and pumps the water for them.
class FieldsRoutine : public Routine {
 public:
  using Routine::Routine;

  // Leaving before the watering animation ends wastes the water. It doesn't begin if a trough on the way took the last.
  bool IsInStep() const override {
    constexpr double LongestWatering = 5;
    // Empty hands while the garden still says Water mean that the last unit is on its way. The
    // limit counts from the latest Deliver and ends the wait if the garden never changes.
    return _farmer.Plan() == "waters" && _view.Hands().ProductsCount() == 0 && _watered &&
           FarmView::GardenStateOf(*_watered) == "Water" && Time::UnscaledNow() < _hadWaterAt + LongestWatering;
  }

  bool Work(Urgency urgency) override {
    if (urgency != Urgency::Regular) return false;
    if (auto* garden = NextGarden({"Harvest", "Seed"}))
      return _farmer.Stand(*garden, FarmView::GardenStateOf(*garden) == "Seed" ? "sows" : "harvests");
    // Reached only when no garden can be harvested or sown.
    return FetchWater(Demand(_view.WaterId()));
  }

  int Demand(const std::string& product) const override {
    if (product != _view.WaterId()) return 0;
    // One unit for each garden: of three that wait for water, one with a plentiful product, two
    // count.
    return static_cast<int>(std::ranges::count_if(_view.Gardens, [this](auto* garden) {
      return FarmView::GardenStateOf(*garden) == "Water" && !_farmer.HasPlentyOf(garden->GardenProductId());
    }));
  }

  bool Deliver(const std::string& product) override {
    // Chosen anew on each call. Any other product clears it, which also ends IsInStep.
    _watered = product == _view.WaterId() ? NextGarden({"Water"}) : nullptr;
    _hadWaterAt = Time::UnscaledNow();
    return _watered && _farmer.Stand(*_watered, "waters");
  }

  void ListPlaces(std::vector<const Component*>& places) const override {
    places.push_back(_view.Well);
    places.insert(places.end(), _view.Gardens.begin(), _view.Gardens.end());
  }

 private:
  bool IsLacking(const std::string& product) const {
    const auto isEmptyShelf = [&](auto* shelf) { return shelf->ProductId() == product && shelf->FillState() == 0; };
    const auto isEmptyTrough = [&](auto* trough) {
      return trough->ProductId() == product && trough->RxFillState() == 0;
    };
    return (!_view.PileOf(product) && std::ranges::any_of(_view.Shelves, isEmptyShelf)) ||
           (!_view.PileOf(product, 3) && std::ranges::any_of(_view.All<AnimalYardProductContainer>(), isEmptyTrough));
  }

  // Prefers gardens whose product a shelf or a trough lacks, then the nearest.
  FarmGarden* NextGarden(std::initializer_list<std::string_view> phases) const {
    // A handicap in distance: a garden 25 away with a lacking product scores 25 and beats one 10
    // away that scores 10 + 20 = 30.
    constexpr float WorthTheWay = 20;
    FarmGarden* next = nullptr;
    float least = 0;
    for (auto* garden : _view.Gardens) {
      const std::string& product = garden->GardenProductId();
      if (std::ranges::count(phases, FarmView::GardenStateOf(*garden)) == 0 || _farmer.HasPlentyOf(product)) continue;
      const float distance = _farmer.DistanceTo(*garden) + (IsLacking(product) ? 0 : WorthTheWay);
      if (!next || distance < least) next = garden, least = distance;
    }
    return next;
  }

  Weak<FarmGarden> _watered;
  double _hadWaterAt = 0;
};

class FieldsAccount : public Account {
 public:
  explicit FieldsAccount(Ledger& ledger) : Account(ledger) {
    const int batch = _view.Configs->FarmGalleryConfig().WaterGeneratorConfigData.OutcomeProductCount;
    // Water that is put back arrives one unit at a time; only a full batch comes from the well.
    if (auto* pile = _view.PileOf(_view.WaterId(), 0)) {
      // The callback keeps its own last fill. With a batch of 5, a rise from 2 to 7 books 5, while
      // a rise from 7 to 8 or a fall books nothing.
      _pumped = pile->FillState().SubscribeToChanges([this, batch, before = pile->FillState().Get()](int now) mutable {
        if (now - std::exchange(before, now) == batch) _ledger.BookOf(_view.WaterId()).Made += batch;
      });
    }
    // Every garden whose zone holds the player is a candidate for the unit, and Watch later
    // settles which one took it.
    _poured = ledger.Handovers().Subscribe([this](const Ledger::Handover& handover) {
      if (handover.Carrier != _view.Player || handover.ProductId != _view.WaterId()) return;
      std::vector<const Component*> gardens;
      for (auto* garden : _view.Gardens)
        if (garden->Owner().GetInChildren<CancellablePlayerTrigger>()->RxIsPlayerInZone()) gardens.push_back(garden);
      _pours.Begin(std::move(gardens), handover.ProductId);
    });
  }

  void Watch() override {
    for (auto* garden : _view.Gardens) {
      const std::string& now = FarmView::GardenStateOf(*garden);
      // A new garden enters with its present state, so it books nothing until that changes. A
      // state that comes and goes between two calls isn't seen.
      std::string& before = _phases.try_emplace(garden, now).first->second;
      if (before == now) continue;
      if (before == "Harvest") ++_ledger.BookOf(garden->GardenProductId()).Made;
      if (before == "Water") {
        ++_ledger.BookOf(garden->WaterProductId()).Used;
        _pours.Arrive(*garden);
      }
      before = now;
    }
    // Comes after the loop, so that water which arrived in this pass is matched before losses are
    // booked.
    _pours.BookLosses(_ledger);
  }

  const IGalleryUpgradesConfigData* FindUpgrades(const std::string& galleryId) const override {
    for (auto* area : _view.All<FarmGardenZonePurchaseArea>())
      if (area->PurchasableObjectId() == galleryId)
        return &_view.Configs->FarmGalleryConfig().GetGardenZoneConfigData(galleryId)->UpgradesConfigData;
    return nullptr;
  }

 private:
  std::map<FarmGarden*, std::string> _phases;
  Deliveries _pours;
  Subscription _pumped, _poured;
};

}  // namespace

// Without extern, a const at namespace scope would be visible in this source file only.
extern const BuildingKind FieldsKind = BuildingKind::Of<FieldsRoutine, FieldsAccount>();

}  // namespace Tidewell
