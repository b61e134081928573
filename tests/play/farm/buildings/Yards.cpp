/*
 * Feeds the animals, collects their products and books both. The routine collects before it
 * fetches food or water for empty troughs, and Deliver decides which trough gets the load. The
 * account takes meals and products from changes in the animals' states, and uses the rises in the
 * troughs only to confirm that a handed over product has arrived. Both expect a yard's parts to
 * sit below its purchase area or trigger owner in the scene.
 */
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/animals/AnimalContainer.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/animals/AnimalYardPurchaseArea.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/storage/ProductsStorage.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/farm/Ledger.h"

namespace Tidewell {
namespace {

using Trough = AnimalYardProductContainer;

// Fills empty troughs and collects from the animals.
class YardsRoutine : public Routine {
 public:
  using Routine::Routine;

  // Leaving while a product flies into the trough loses it.
  bool IsInStep() const override { return _farmer.Plan() == Feeding && Time::Now() < _lastFeeding + 0.5; }

  bool Work(Urgency urgency) override {
    // The way into a pen may lead away from the animal first; he must not turn back for that.
    const float nearby = _farmer.Plan() == Collecting ? 12 : 7;
    // Stays null if no animal has anything to collect, and the troughs come next.
    AnimalContainer* nearest = nullptr;
    for (auto* animal : _view.All<AnimalContainer>())
      if (animal->IsResourceCollectionAvailable() &&
          (!nearest || _farmer.DistanceTo(*animal) < _farmer.DistanceTo(*nearest)))
        nearest = animal;
    // Urgent calls take only an animal close by, and spare calls collect even a plentiful product.
    if (nearest && (urgency != Urgency::Urgent || _farmer.DistanceTo(*nearest) < nearby) &&
        (urgency == Urgency::Spare || !_farmer.HasPlentyOf(nearest->OutcomeStorage().ProductId())))
      return _farmer.StandAt(PlaceBeside(*nearest), Collecting);
    // Helpers carry food off to the market before more of it is piled up.
    if (urgency == Urgency::Urgent) return IsSoldOut() && FetchForEmptyTrough(_view.Workers.empty() ? 2 : 1);
    // A regular call waits for a pile of 3, while a spare call goes for a single product.
    return FetchForEmptyTrough(urgency == Urgency::Regular ? 3 : 1);
  }

  int Demand(const std::string& product) const override {
    int space = 0;
    for (auto* trough : _view.All<Trough>())
      if (trough->ProductId() == product) space += trough->MaxCapacity() - trough->RxFillState();
    return space;
  }

  bool Deliver(const std::string& product) override {
    constexpr float AtTheTrough = 2;
    for (auto* trough : _view.All<Trough>()) {
      const bool isHere = _farmer.DistanceTo(*trough) < AtTheTrough;
      // Two limits keep him from walking for little. With a capacity of 5 the half is 2, so a
      // trough that holds 2 isn't worth the way and one that holds 1 is; once he stands there he
      // fills it to 5.
      const int worthFilling = isHere ? trough->MaxCapacity() : trough->MaxCapacity() / 2;
      if (trough->ProductId() != product || trough->RxFillState() >= worthFilling || CanWait(*trough)) continue;
      // This is his last product, so the hold must outlast the handover: at time 10 it is set to
      // 10.5, and IsInStep adds another 0.5 and stays true until 11.
      if (isHere && _view.Hands().ProductsCount() == 1) _lastFeeding = Time::Now() + 0.5;
      return _farmer.Stand(*trough, Feeding);
    }
    return false;
  }

  void ListPlaces(std::vector<const Component*>& places) const override {
    places.insert(places.end(), _view.All<Trough>().begin(), _view.All<Trough>().end());
    places.insert(places.end(), _view.All<AnimalContainer>().begin(), _view.All<AnimalContainer>().end());
  }

 private:
  static constexpr const char* Collecting = "collects from an animal";
  static constexpr const char* Feeding = "fills a trough";

  // The workers' point lies so near the edge of the player's zone that the Farmer may stop outside.
  static glm::vec3 PlaceBeside(const AnimalContainer& animal) {
    // Goes 30% of the way from the workers' point to the animal: with these at 0 and 2 on an axis
    // he stands at 0.6.
    return glm::mix(animal.GetWorkerInteractionPoint().Position(), animal.Owner().Position(), 0.3f);
  }

  // A customer who waits for an animal's product blocks the whole queue.
  bool IsSoldOut() const {
    // An animal's product is sold out if a shelf for it is empty and no pile can refill it.
    return std::ranges::any_of(_view.All<AnimalContainer>(), [this](auto* animal) {
      const std::string& product = animal->OutcomeStorage().ProductId();
      return !_view.PileOf(product) && std::ranges::any_of(_view.Shelves, [&](auto* shelf) {
        return shelf->ProductId() == product && shelf->FillState() == 0;
      });
    });
  }

  // A yard whose product is piled up can wait; its food is better given to another.
  bool CanWait(const Trough& trough) const {
    // The yard is the object that carries the purchase area, and its storage names the product
    // that the animals give.
    const SceneObject& yard = trough.Owner().GetInParents<AnimalYardPurchaseArea>()->Owner();
    return _farmer.HasPlentyOf(yard.GetInChildren<ProductsStorage>()->ProductId());
  }

  bool FetchForEmptyTrough(int atLeast) {
    for (auto* trough : _view.All<Trough>()) {
      if (trough->RxFillState() > 0 || CanWait(*trough)) continue;
      // An empty water trough ends the search whatever FetchWater answers. A food trough without a
      // large enough pile is merely passed over.
      if (trough->ProductId() == _view.WaterId()) return FetchWater(trough->MaxCapacity());
      if (auto* pile = _view.PileOf(trough->ProductId(), atLeast)) return _farmer.Take(*pile, *this);
    }
    return false;
  }

  double _lastFeeding = 0;
};

// Books meals and products by the animals' states, independently of the fill of troughs and storages.
class YardsAccount : public Account {
 public:
  explicit YardsAccount(Ledger& ledger) : Account(ledger) {
    _handovers = ledger.Handovers().Subscribe([this](const Ledger::Handover& handover) {
      std::vector<const Component*> troughs;
      // Troughs for this product where the carrier stands are the candidates. The list may hold
      // several, or none.
      for (auto* trough : _view.All<Trough>())
        if (trough->ProductId() == handover.ProductId && IsAt(*trough, *handover.Carrier)) troughs.push_back(trough);
      _deliveries.Begin(std::move(troughs), handover.ProductId);
    });
  }

  void Watch() override {
    for (auto* trough : _view.All<Trough>()) {
      // Troughs are picked up on the first Watch that sees them, and subscribed to once.
      if (_fills.contains(trough)) continue;
      _fills[trough] = trough->RxFillState().SubscribeToChanges(
          [this, trough, before = trough->RxFillState().Get()](int now) mutable {
            // A rise is one arrival, whatever its size. Falls only move the remembered value:
            // after 3 drops to 1, a rise to 2 counts again.
            if (now > std::exchange(before, now)) _deliveries.Arrive(*trough);
          });
    }
    for (auto* animal : _view.All<AnimalContainer>()) {
      const IReadOnlyState* now = animal->CurrentState();
      const IReadOnlyState*& before = _states.try_emplace(animal, now).first->second;
      // States are compared by identity. An animal seen for the first time is stored with its
      // present state and books nothing; later the state that it has left is booked, not the one
      // it enters.
      if (before != now) BookFinishedState(*animal, std::exchange(before, now)->StateName());
    }
    // Losses are settled after new troughs have been subscribed to.
    _deliveries.BookLosses(_ledger);
  }

  void CountGoods(Goods& goods) const override {
    for (auto* trough : _view.All<Trough>()) goods[trough->ProductId()] += trough->RxFillState();
  }

  const IGalleryUpgradesConfigData* FindUpgrades(const std::string& galleryId) const override {
    for (auto* area : _view.All<AnimalYardPurchaseArea>())
      if (area->PurchasableObjectId() == galleryId)
        return &_view.Configs->FarmGalleryConfig().GetAnimalYardConfigData(galleryId)->UpgradesConfigData;
    return nullptr;
  }

 private:
  // The same test as for converters: the trigger zone for the player, the workers' point for
  // others.
  bool IsAt(const Trough& trough, const BaseCharacterWithProductHolder& carrier) const {
    if (&carrier == _view.Player) return trough.Owner().GetInChildren<CancellablePlayerTrigger>()->RxIsPlayerInZone();
    return glm::distance(carrier.CurrentPosition(), trough.GetWorkerInteractionPoint().Position()) < 0.5f;
  }

  void BookFinishedState(const AnimalContainer& animal, const std::string& name) {
    // The animal's state gives only a name, so its kind and amounts are looked up in the
    // configuration. A name that isn't listed books nothing.
    for (const IStateData* state : _view.Configs->FarmGalleryConfig().AnimalStatesData()) {
      if (state->StateName() != name) continue;
      if (dynamic_cast<const AnimalCollectResourceStateData*>(state))
        ++_ledger.BookOf(animal.OutcomeStorage().ProductId()).Made;
      if (const auto* meal = dynamic_cast<const AnimalEatingStateData*>(state)) {
        // A drinking state passes both casts and is charged to the water trough, any other meal to
        // the food trough. A required count of 2 books 2 as used.
        const Trough& trough =
            dynamic_cast<const AnimalDrinkingStateData*>(state) ? animal.WaterContainer() : animal.FoodContainer();
        _ledger.BookOf(trough.ProductId()).Used += meal->RequiredProductCount;
      }
      // The first entry with the name decides, so a finished state is booked once.
      return;
    }
  }

  std::map<const AnimalContainer*, const IReadOnlyState*> _states;
  // Keeps the subscriptions and also marks which troughs already have one.
  std::map<const Trough*, Subscription> _fills;
  Deliveries _deliveries;
  Subscription _handovers;
};

}  // namespace

extern const BuildingKind YardsKind = BuildingKind::Of<YardsRoutine, YardsAccount>();

}  // namespace Tidewell
