/*
 * Keeps converters supplied and books what they turn out. For the routine, goods go from a source
 * to the pile and from there in the Farmer's hands to a converter: Work handles the first two
 * stages and Deliver the last. The account registers sources, workers and converters as Watch
 * meets them, then follows their events. It recognises a finished conversion by a change in its
 * saved start time, and matches products handed over with the converters that load them.
 */
#include "game/characters/npc/WorkerCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/manufacture/Manufacture.h"
#include "game/farm/manufacture/ManufactureConverter.h"
#include "game/farm/manufacture/ManufactureProductSource.h"
#include "game/farm/manufacture/ManufacturePurchaseArea.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/storage/ProductsStorage.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/farm/Ledger.h"

namespace Tidewell {

namespace {

// The free places in the load zones of the active converters.
int RoomIn(const Manufacture& manufacture) {
  // Two zones of capacity 6 that hold 4 and 6 give 2, too little for NeedsWork, which wants at
  // least 3.
  int room = 0;
  for (const auto* converter : manufacture.Converters())
    room += converter->LoadZone().MaxCapacity() - converter->LoadZone().FillState();
  return room;
}

// Works the sources and loads the converters, unless the manufacture has workers for that.
class ManufacturesRoutine : public Routine {
 public:
  using Routine::Routine;

  bool Work(Urgency urgency) override {
    // Supply sends the Farmer off as it succeeds, and the search stops there. If it fails, the
    // next manufacture gets its turn.
    return std::ranges::any_of(_view.All<Manufacture>(),
                               [&](auto* one) { return NeedsWork(*one, urgency) && Supply(*one); });
  }

  int Demand(const std::string& product) const override {
    int room = 0;
    for (auto* manufacture : _view.All<Manufacture>())
      if (manufacture->SourceProductsStorage().ProductId() == product) room += RoomIn(*manufacture);
    return room;
  }

  bool Deliver(const std::string& product) override {
    ManufactureConverter* nearest = nullptr;
    for (auto* manufacture : _view.All<Manufacture>()) {
      for (auto* converter : manufacture->Converters()) {
        const ManufactureConverterLoadZone& zone = converter->LoadZone();
        // Full zones are skipped, so Deliver returns false once no converter has room for the
        // product.
        if (zone.ProductId() != product || zone.FillState() >= zone.MaxCapacity()) continue;
        if (!nearest || _farmer.DistanceTo(*converter) < _farmer.DistanceTo(*nearest)) nearest = converter;
      }
    }
    return nearest && _farmer.Stand(*nearest, "loads a converter");
  }

  void ListPlaces(std::vector<const Component*>& places) const override {
    places.insert(places.end(), _view.All<ManufactureProductSource>().begin(),
                  _view.All<ManufactureProductSource>().end());
    places.insert(places.end(), _view.All<ManufactureConverter>().begin(), _view.All<ManufactureConverter>().end());
  }

 private:
  bool NeedsWork(const Manufacture& manufacture, Urgency urgency) const {
    constexpr float Nearby = 6;
    const ProductsStorage& outcome = manufacture.OutcomeProductsStorage();
    // These two conditions hold for every urgency. Spare calls skip the rest, so he then helps
    // even where there are workers.
    if (RoomIn(manufacture) < 3 || _farmer.HasPlentyOf(outcome.ProductId())) return false;
    if (urgency == Urgency::Spare) return true;
    if (manufacture.Owner().GetInChildren<WorkerCharacter>()) return false;
    const bool isIdle =
        std::ranges::none_of(manufacture.Converters(), [](auto* one) { return one->IsConversionInProcess().Get(); });
    // Visitors who wait for the outcome block their queue.
    if (urgency == Urgency::Urgent) return isIdle && outcome.FillState() == 0;
    // A regular call also tops up a manufacture that is still converting, if he is already close
    // to it.
    return isIdle || _farmer.DistanceTo(manufacture) < Nearby;
  }

  bool Supply(const Manufacture& manufacture) {
    const ProductsStorage& pile = manufacture.SourceProductsStorage();
    const ManufactureProductSource* nearest = nullptr;
    for (const auto& source : manufacture.ProductSources())
      if (source->CurrentCapacity() > 0 && (!nearest || _farmer.DistanceTo(*source) < _farmer.DistanceTo(*nearest)))
        nearest = source.Get();
    // Gathering two loads saves a walk between the sources and the pile.
    constexpr const char* Gathering = "works a product source";
    const int loads = _farmer.Plan() == Gathering ? 2 : 1;
    // With 8 free places and hands for 5, a pile of 4 sends him to a source. Once he is gathering
    // the target doubles, so he goes on until the pile holds 10.
    if (nearest && pile.FillState() < loads * std::min(RoomIn(manufacture), _view.Hands().MaxProductsCapacity()))
      return _farmer.Stand(*nearest, Gathering);
    // With the sources empty, a pile below the target is still worth taking. With nothing in
    // either, the result is false.
    return pile.FillState() > 0 && _farmer.Take(pile, *this);
  }
};

// Books raw products by the sources' capacities and conversions by their saved start times, without the storages.
class ManufacturesAccount : public Account {
 public:
  explicit ManufacturesAccount(Ledger& ledger) : Account(ledger) {
    // Any carrier counts here, player or worker. The converters beside the carrier that take the
    // product are the candidates for it.
    _subscriptions += ledger.Handovers().Subscribe([this](const Ledger::Handover& handover) {
      std::vector<const Component*> converters;
      for (auto& [converter, state] : _converters)
        if (converter->LoadZone().ProductId() == handover.ProductId && IsAt(*converter, *handover.Carrier))
          converters.push_back(converter);
      _deliveries.Begin(std::move(converters), handover.ProductId);
    });
  }

  void Watch() override {
    for (auto* area : _view.All<ManufacturePurchaseArea>())
      if (area->IsPurchased()) WatchManufacture(area->Manufacture(), *ConfigOf(area->PurchasableObjectId()));
    // Losses come last, after new converters have been registered.
    _deliveries.BookLosses(_ledger);
  }

  void CountGoods(Goods& goods) const override {
    // The input of a running conversion isn't booked as used until the conversion ends, so it
    // still counts as present: 2 in the zone and a recipe that needs 3 make 5.
    for (auto& [converter, state] : _converters)
      goods[state.Input->ProductId] += converter->LoadZone().FillState() + (state.Start ? state.Input->Count : 0);
  }

  const IGalleryUpgradesConfigData* FindUpgrades(const std::string& galleryId) const override {
    const ManufactureConfigData* config = ConfigOf(galleryId);
    return config ? &config->UpgradesConfigData : nullptr;
  }

 private:
  struct ConverterState {
    // Points into the configuration and isn't owned.
    const ProductRecipeItem* Input;
    // Empty while the saved progress holds no start time.
    std::optional<DateTime> Start;
  };

  const ManufactureConfigData* ConfigOf(const std::string& id) const {
    return _view.Configs->ManufacturesGroupConfig().GetManufactureConfigById(id);
  }

  // The player is located by the trigger zone, everyone else by standing within 0.5 of the
  // workers' point.
  bool IsAt(const ManufactureConverter& converter, const BaseCharacterWithProductHolder& carrier) const {
    if (&carrier == _view.Player)
      return converter.Owner().GetInChildren<CancellablePlayerTrigger>()->RxIsPlayerInZone();
    return glm::distance(carrier.CurrentPosition(), converter.LoadZone().GetWorkerInteractionPoint().Position()) < 0.5f;
  }

  void WatchManufacture(const Manufacture& manufacture, const ManufactureConfigData& config) {
    // The callbacks below keep a reference to this string, so the configuration must outlive the
    // subscriptions.
    const std::string& raw = config.ConverterRecipe.RequiredProduct().ProductId;
    for (const auto& source : manufacture.ProductSources()) {
      // Watch comes here again and again; the set makes sure that a source is subscribed to once.
      if (!_watched.insert(source.Get()).second) continue;
      _subscriptions += source->CurrentCapacity().SubscribeToChanges(
          [this, &raw, full = config.ProductSourcesConfigData.MaxFillCapacity](int left) {
            // The comparison adds 1 or 0. With a full capacity of 3, going down to 2, 1 and 0
            // books three products, and the refill to 3 books none.
            _ledger.BookOf(raw).Made += left < full;
          });
    }
    // The Ledger books a cleared holder as thrown away, but these workers return their surplus to the storage.
    for (auto* worker : _view.Workers) {
      // A worker of another manufacture is passed over without being marked, so that its own
      // manufacture can still claim it.
      if (_watched.contains(worker) || worker->Owner().GetInParents<Manufacture>() != &manufacture) continue;
      _watched.insert(worker);
      const auto& load = worker->ProductsHolder().CurrentProducts();
      _subscriptions += load.WasReset().Subscribe(
          [this, &raw, &load] { _ledger.BookOf(raw).ThrownAway -= static_cast<int>(load.CountProperty().Get()); });
    }
    // Counts from 1 in list order and becomes part of the key of the saved progress, as in
    // mill_converter_1 for the id mill. The order must therefore match the one used for saving.
    int number = 0;
    for (const auto* converter : manufacture.Converters()) WatchConverter(*converter, ++number, config);
  }

  void WatchConverter(const ManufactureConverter& converter, int number, const ManufactureConfigData& config) {
    const ManufactureConverterProductRecipe& recipe = config.ConverterRecipe;
    const auto start =
        _view.Progress->ConvertersPendingModifications[Format("{0}_converter_{1}", config.Id, number)].ModificationTime;
    // A new converter is stored with its present start, so the comparison below finds no change
    // and books nothing for a conversion that was already running.
    const auto [entry, isNew] = _converters.try_emplace(&converter, ConverterState{&recipe.RequiredProduct(), start});
    if (isNew)
      _subscriptions +=
          converter.LoadZone().ItemLoaded().Subscribe([this, &converter] { _deliveries.Arrive(converter); });
    const auto before = std::exchange(entry->second.Start, start);
    // Going from no start to 10:00 is only a beginning. Going from 10:00 to 10:05, or to no start,
    // books one conversion with its input and outcome.
    if (!before || before == start) return;
    _ledger.BookOf(recipe.RequiredProduct().ProductId).Used += recipe.RequiredProduct().Count;
    _ledger.BookOf(recipe.OutcomeProduct().ProductId).Made += recipe.OutcomeProduct().Count;
  }

  // Holds sources and workers alike.
  std::set<const Component*> _watched;
  std::map<const ManufactureConverter*, ConverterState> _converters;
  Deliveries _deliveries;
  Subscriptions _subscriptions;
};

}  // namespace

extern const BuildingKind ManufacturesKind = BuildingKind::Of<ManufacturesRoutine, ManufacturesAccount>();

}  // namespace Tidewell
