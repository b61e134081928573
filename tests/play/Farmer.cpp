#include "tests/play/Farmer.h"

#include "engine/navigation/Navigation.h"
#include "engine/physics/Collider.h"
#include "engine/ui/Button.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/RectTransform.h"
#include "game/characters/BaseProductsHolder.h"
#include "game/characters/PlayerCharacter.h"
#include "game/economy/CurrencyStack.h"
#include "game/economy/CurrencyStorage.h"
#include "game/farm/BasePurchaseArea.h"
#include "game/farm/FarmGarden.h"
#include "game/farm/FarmGardenZone.h"
#include "game/farm/FarmWaterGenerator.h"
#include "game/farm/MarketStorage.h"
#include "game/farm/PlayerProgressProfile.h"
#include "game/farm/ProductsStorage.h"
#include "game/farm/StateMachine.h"
#include "game/foundation/CancellablePlayerTrigger.h"
#include "game/foundation/TriggerTransmitter.h"
#include "game/interactive/OpenPopupZone.h"

namespace Tidewell {
namespace {

// Where somebody has to stand for it.
const SceneObject* PlaceOf(const Component& component) {
  if (auto* zone = component.Owner().GetInChildren<CancellablePlayerTrigger>(false)) return &zone->Owner();
  if (auto* zone = component.Owner().GetInChildren<TriggerTransmitter>(false)) return &zone->Owner();
  return nullptr;
}

std::string PhaseOf(const FarmGarden& garden) {
  auto* state = garden.StateMachine().RxCurrentState().Get();
  return state ? state->StateName() : std::string();
}

}  // namespace

struct Farmer::Sight {
  PlayerCharacter* player = nullptr;
  BaseProductsHolder* hands = nullptr;
  Container* services = nullptr;
  int money = 0;
  std::vector<BasePurchaseArea*> areas;
  std::vector<FarmGarden*> gardens;
  std::vector<ProductsStorage*> piles;
  std::vector<MarketStorage*> shelves;
  std::vector<CurrencyStack*> moneyPiles;
  std::vector<OpenPopupZone*> upgradeSpots;
  FarmWaterGenerator* well = nullptr;

  FarmGarden* GardenIn(const std::string& phase) const {
    FarmGarden* nearest = nullptr;
    const glm::vec3 here = player->Owner().Position();
    const auto distance = [&](FarmGarden* garden) { return glm::distance(garden->Owner().Position(), here); };
    for (auto* garden : gardens)
      if (PhaseOf(*garden) == phase && (!nearest || distance(garden) < distance(nearest))) nearest = garden;
    return nearest;
  }
  ProductsStorage* PileOf(const std::string& product) const {
    for (auto* pile : piles)
      if (pile->ProductId() == product && pile->FillState() > 0) return pile;
    return nullptr;
  }
  MarketStorage* ShelfFor(const std::string& product) const {
    for (auto* shelf : shelves)
      if (shelf->ProductId() == product && shelf->FillState() < shelf->MaxCapacity()) return shelf;
    return nullptr;
  }
};

bool Farmer::Look(Sight& sight) const {
  auto& world = _host.GetWorld();
  if (world.Scenes().size() < 2) return false;
  Scene& farm = *world.Scenes().back();
  sight.player = farm.FindFirst<PlayerCharacter>(false);
  if (!sight.player) return false;
  sight.hands = &sight.player->ProductsHolder();
  sight.services = &farm.GetContainer();
  sight.money = sight.services->Get<CurrencyStorage>().GetSpendableValue(ConsumableCurrencyTypes::Money);
  sight.areas = farm.FindAll<BasePurchaseArea>(false);
  for (auto* zone : farm.FindAll<FarmGardenZone>(false))
    for (auto* garden : zone->ActiveGardens()) sight.gardens.push_back(garden);
  sight.piles = farm.FindAll<ProductsStorage>(false);
  sight.shelves = farm.FindAll<MarketStorage>(false);
  sight.moneyPiles = farm.FindAll<CurrencyStack>(false);
  sight.upgradeSpots = farm.FindAll<OpenPopupZone>(false);
  sight.well = farm.FindFirst<FarmWaterGenerator>(false);
  return true;
}

void Farmer::Play() {
  Sight sight;
  if (!Look(sight)) return _hands->ReleaseStick();
  if (UseWindow()) return _hands->ReleaseStick();
  if (Spend(sight) || UseWhatHeCarries(sight) || CollectMoney(sight) || Upgrade(sight) ||
      FetchGoods(sight, sight.hands->MaxProductsCapacity()) || WorkOnTheFields(sight) || FetchWater(sight) ||
      FetchGoods(sight, 1)) {
    _hands->SteerTo(sight.player->Owner(), _place);
    return;
  }
  _plan = "waits";
  _hands->ReleaseStick();
}

void Farmer::Tell() const {
  Sight sight;
  if (!Look(sight)) return;
  const glm::vec3 here = sight.player->Owner().Position();
  std::printf("at %.2f %.2f wants %.2f %.2f, carries %d, money %d, %s\n", here.x, here.z, _place.x, _place.z,
              sight.hands->ProductsCount(), sight.money, _plan.c_str());
}

void Farmer::Stand(const SceneObject& object, std::string plan) {
  const auto* zone = object.Get<Collider>();
  const glm::vec3 center = zone ? zone->Center() : object.Position();
  // Many zones lie around something solid: he stands at its side.
  _place = _host.GetWorld().GetNavigation().NearestPoint(center, 2).value_or(center);
  _plan = std::move(plan);
}

bool Farmer::Spend(const Sight& sight) {
  auto& progress = sight.services->Get<PlayerProgressProfile>();
  for (auto* area : sight.areas) {
    if (area->IsPurchased()) continue;
    const auto* place = PlaceOf(*area);
    if (!place || !place->IsActiveInHierarchy()) continue;  // something else comes first
    const auto* owed = progress.ObjectsPurchaseProgress.Find(area->PurchasableObjectId());
    if (!owed || owed->RemainingCost() > sight.money) continue;
    Stand(*place, "buys " + area->PurchasableObjectId());
    return true;
  }
  return false;
}

bool Farmer::CollectMoney(const Sight& sight) {
  constexpr int WorthTheWay = 30;
  for (auto* pile : sight.moneyPiles) {
    if (pile->RxCurrentFinalIncome() < WorthTheWay) continue;
    if (const auto* place = PlaceOf(*pile)) return Stand(*place, "collects money"), true;
  }
  return false;
}

bool Farmer::UseWhatHeCarries(const Sight& sight) {
  if (sight.hands->ProductsCount() == 0) return false;
  const std::string product = sight.hands->LastProductId();
  // While there is more to take, and room for it, he stays where he is.
  if (_plan == "takes " + product && sight.PileOf(product) && sight.hands->CanAddProduct(product)) return true;
  if (product == "Products/Water") {
    if (auto* garden = sight.GardenIn("Water")) return Stand(*PlaceOf(*garden), "waters"), true;
  } else if (auto* shelf = sight.ShelfFor(product)) {
    return Stand(*PlaceOf(*shelf), "fills a shelf"), true;
  }
  // Nobody wants it now. Back where it came from.
    if (!TapIfSeen("PutBack")) return false;
  _place = sight.player->Owner().Position();
  return true;
}

bool Farmer::WorkOnTheFields(const Sight& sight) {
  for (const char* phase : {"Harvest", "Seed"})
    if (auto* garden = sight.GardenIn(phase)) return Stand(*PlaceOf(*garden), phase), true;
  return false;
}

bool Farmer::FetchWater(const Sight& sight) {
  if (!sight.GardenIn("Water") || !sight.well) return false;
  if (auto* pile = sight.PileOf("Products/Water")) return Stand(*PlaceOf(*pile), "takes Products/Water"), true;
  return Stand(*PlaceOf(*sight.well), "pumps"), true;
}

bool Farmer::FetchGoods(const Sight& sight, int worthTheWay) {
  for (auto* pile : sight.piles) {
    if (pile->ProductId() == "Products/Water" || pile->FillState() < worthTheWay || !sight.ShelfFor(pile->ProductId())) continue;
    return Stand(*PlaceOf(*pile), "takes " + pile->ProductId()), true;
  }
  return false;
}

bool Farmer::Upgrade(const Sight& sight) {
  constexpr double BetweenVisits = 20;
  if (Time::UnscaledNow() < _nextUpgrade) return false;
  for (auto* spot : sight.upgradeSpots) {
    const auto* arrow = spot->Owner().Find("Arrow");
    if (!arrow || !arrow->IsActiveInHierarchy()) continue;  // there is no money for one
    Stand(*PlaceOf(*spot), "goes to upgrade");
    return true;
  }
  return false;
}

bool Farmer::UseWindow() {
  const auto close = FindElement("Close");
  if (!close.canBeTapped) return false;
  _nextUpgrade = Time::UnscaledNow() + 20;
  for (auto& scene : _host.GetWorld().Scenes()) {
    for (auto* button : scene->FindAll<Button>(false)) {
      const std::string& name = button->Owner().Name();
      if (button->IsInteractable() && (name == "Money" || name == "Take" || name == "NextFarm"))
        if (Tap(button->Owner())) return true;
    }
  }
  Tap(*close.object);
  return true;
}

bool Farmer::Tap(SceneObject& object) {
  const auto element = FindElement(object.Parent() ? object.Parent()->Name() + "/" + object.Name() : object.Name());
  const auto corners = object.Get<RectTransform>()->WorldCorners();
  const glm::vec2 center = (glm::vec2(corners[0]) + glm::vec2(corners[2])) * 0.5f;
  if (!element.canBeTapped) return false;
  if (Time::UnscaledNow() < _nextTap) return true;
  _nextTap = Time::UnscaledNow() + 0.8;
  _hands->TapPoint(center).Forget();
  _plan = "taps " + object.Name();
  return true;
}

bool Farmer::TapIfSeen(const std::string& name) {
  const auto element = FindElement(name);
  return element.canBeTapped && Tap(*element.object);
}

}  // namespace Tidewell
