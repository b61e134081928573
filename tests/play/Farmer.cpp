#include "tests/play/Farmer.h"

#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/input/EventSystem.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/Collider.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/Graphic.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/currency/CurrencyStack.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/interactive/zones/OpenPopupZone.h"

namespace Tidewell {
namespace {

constexpr const char* Water = "Products/Water";
constexpr double ReactionTime = 0.2, BetweenTaps = 0.8, BetweenUpgrades = 20;

int Money(const FarmView& view) { return view.Purse->GetSpendableValue(ConsumableCurrencyTypes::Money); }

// Null if the area is bought or not yet available.
const PurchaseAreaProfileData* PriceOf(const FarmView& view, const BasePurchaseArea& area) {
  const auto* place = FarmView::PlaceOf(area);
  if (area.IsPurchased() || !place || !place->IsActiveInHierarchy()) return nullptr;
  return view.Progress->ObjectsPurchaseProgress.Find(area.PurchasableObjectId());
}

const std::string& ProductOf(const FarmGardenZone& field) { return field.ActiveGardens().front()->GardenProductId(); }

}  // namespace

void Farmer::Play() {
  if (!_view.Look(_host.GetWorld())) {
    _place.reset();
    return _input->ReleaseStick();
  }
  if (Time::UnscaledNow() >= _nextThought) {
    _nextThought = Time::UnscaledNow() + ReactionTime;
    Decide();
  }
  if (_place) _input->SteerTo(_view.Player->Owner(), *_place);
}

std::string Farmer::Tell() const {
  if (!_view.Player) return "no farm is open";
  const glm::vec3 here = _view.Player->Owner().Position();
  std::string text = Format("{0} at {1:0.0} {2:0.0}, carries {3}, money {4}", _plan, here.x, here.z,
                            _view.Hands().ProductsCount(), Money(_view));
  for (auto* pile : _view.Piles) text += Format(", {0} {1}", pile->ProductId(), pile->FillState().Get());
  for (auto* stall : _view.Stalls) {
    text += Format("; {0} queue for", stall->RxVisitorsQueue().Count());
    for (auto* shelf : stall->Storages()) text += Format(" {0} {1}", shelf->FillState().Get(), shelf->ProductId());
  }
  return text;
}

void Farmer::Decide() {
  const bool isBusy = UseWindow() || RunOff() || FinishPouring() || TakeRewards() || UseWhatHeCarries() || Buy() ||
                      CollectMoney() || Upgrade() || RestockShelves(0) || WorkOnTheFields() || FetchWater() ||
                      RestockShelves(4);
  if (isBusy) return;
  _plan = "waits";
  _place.reset();
  _input->ReleaseStick();
}

bool Farmer::RunOff() {
  if (!_isClumsy || Random::Range(0.0f, 1.0f) > 0.07f) return false;
  if (Random::Range(0, 10) == 0 && OpenWindow("PutBack")) return true;
  std::vector<const Component*> places{_view.Well};
  places.insert(places.end(), _view.Gardens.begin(), _view.Gardens.end());
  places.insert(places.end(), _view.Piles.begin(), _view.Piles.end());
  places.insert(places.end(), _view.Shelves.begin(), _view.Shelves.end());
  _nextThought += Random::Range(0.0f, 1.5f);
  return Stand(*Random::Pick(places), "runs off");
}

float Farmer::DistanceTo(const Component& component) const {
  return glm::distance(component.Owner().Position(), _view.Player->Owner().Position());
}

bool Farmer::Stand(const Component& component, std::string plan) {
  const auto* place = FarmView::PlaceOf(component);
  if (!place) return false;
  const auto* zone = place->Get<Collider>();
  const glm::vec3 center = zone ? zone->Center() : place->Position();
  // Many zones surround an obstacle, so take the nearest walkable point.
  _place = _host.GetWorld().GetNavigation().NearestPoint(center, 2).value_or(center);
  _plan = std::move(plan);
  return true;
}

// ---- money

bool Farmer::Buy() {
  for (auto* area : _view.Areas) {
    const auto* price = PriceOf(_view, *area);
    if (price && price->RemainingCost() <= Money(_view)) return Stand(*area, "buys " + area->PurchasableObjectId());
  }
  return false;
}

// True if a purchase is nearly affordable.
bool Farmer::IsSaving() const {
  return std::any_of(_view.Areas.begin(), _view.Areas.end(), [this](auto* area) {
    const auto* price = PriceOf(_view, *area);
    return price && price->RemainingCost() < 2 * Money(_view);
  });
}

bool Farmer::Upgrade() {
  if (Time::UnscaledNow() < _nextUpgrade || IsSaving()) return false;
  if (FindElement("Player/Badge")) return OpenWindow("Player");
  // Prefer the market's upgrades (workers) to a field's.
  const OpenPopupZone* chosen = nullptr;
  float least = 0;
  for (auto* spot : _view.UpgradeSpots) {
    const auto* arrow = spot->Owner().Find("Arrow");
    const auto* field = spot->Owner().GetInParents<FarmGardenZone>();
    if (!arrow || !arrow->IsActiveInHierarchy() || (field && HasPlentyOf(ProductOf(*field)))) continue;
    const float distance = field ? DistanceTo(*spot) : 0;
    if (!chosen || distance < least) chosen = spot, least = distance;
  }
  return chosen && Stand(*chosen, "goes to upgrade");
}

bool Farmer::CollectMoney() {
  constexpr float WorthAStep = 10;
  for (auto* pile : _view.MoneyPiles)
    if (static_cast<float>(pile->RxCurrentFinalIncome()) >= WorthAStep * std::max(2.0f, DistanceTo(*pile)))
      return Stand(*pile, "collects money");
  return false;
}

// ---- goods

ProductsStorage* Farmer::PileOf(const std::string& product, int atLeast) const {
  for (auto* pile : _view.Piles)
    if (pile->ProductId() == product && pile->FillState() >= atLeast) return pile;
  return nullptr;
}

MarketStorage* Farmer::EmptiestShelfFor(const std::string& product) const {
  MarketStorage* emptiest = nullptr;
  for (auto* shelf : _view.Shelves)
    if (shelf->ProductId() == product && shelf->FillState() < shelf->MaxCapacity() &&
        (!emptiest || shelf->FillState() < emptiest->FillState()))
      emptiest = shelf;
  return emptiest;
}

bool Farmer::UseWhatHeCarries() {
  const BaseProductsHolder& hands = _view.Hands();
  if (hands.ProductsCount() == 0) return false;
  const std::string product = hands.LastProductId();
  // Stay at the storage while there is more to take and a use for it.
  const bool hasEnough = product == Water && hands.ProductsCount() >= ThirstyGardens();
  if (_plan == "takes " + product && !hasEnough && PileOf(product) && hands.CanAddProduct(product)) return true;
  if (product == Water) {
    if ((_watered = NextGarden({"Water"}))) return Stand(*_watered, "waters");
  } else if (auto* shelf = EmptiestShelfFor(product)) {
    return Stand(*shelf, "fills a shelf");
  }
  // Nothing needs this product now.
  return OpenWindow("PutBack");
}

// Fetches goods for a shelf that holds at most `withAtMost`, unless harvesting first would give a fuller load.
bool Farmer::RestockShelves(int withAtMost) {
  for (auto* pile : _view.Piles) {
    const std::string& product = pile->ProductId();
    const auto* shelf = EmptiestShelfFor(product);
    if (product == Water || pile->FillState() == 0 || !shelf || shelf->FillState() > withAtMost) continue;
    const bool isMoreRipe =
        !HasPlentyOf(product) && std::any_of(_view.Gardens.begin(), _view.Gardens.end(), [&](auto* garden) {
          return garden->GardenProductId() == product && FarmView::PhaseOf(*garden) == "Harvest";
        });
    if (!isMoreRipe || pile->FillState() >= _view.Hands().MaxProductsCapacity())
      return Stand(*pile, "takes " + product);
  }
  return false;
}

// ---- fields

// Prefers gardens whose product is sold out, then the nearest.
FarmGarden* Farmer::NextGarden(std::initializer_list<std::string_view> phases) const {
  constexpr float WorthTheWay = 20;
  FarmGarden* next = nullptr;
  float least = 0;
  for (auto* garden : _view.Gardens) {
    const std::string& product = garden->GardenProductId();
    if (std::find(phases.begin(), phases.end(), FarmView::PhaseOf(*garden)) == phases.end() || HasPlentyOf(product))
      continue;
    const auto* shelf = EmptiestShelfFor(product);
    const bool isWanted = shelf && shelf->FillState() == 0 && !PileOf(product);
    const float distance = DistanceTo(*garden) + (isWanted ? 0 : WorthTheWay);
    if (!next || distance < least) next = garden, least = distance;
  }
  return next;
}

int Farmer::ThirstyGardens() const {
  return static_cast<int>(std::count_if(_view.Gardens.begin(), _view.Gardens.end(), [this](auto* garden) {
    return FarmView::PhaseOf(*garden) == "Water" && !HasPlentyOf(garden->GardenProductId());
  }));
}

// Leaving before the watering animation ends wastes the water.
bool Farmer::FinishPouring() {
  if (_plan != "waters" || _view.Hands().ProductsCount() > 0 || !_watered) return false;
  return FarmView::PhaseOf(*_watered) == "Water";
}

// Used to skip a product that is piled up, in favour of those that visitors wait for.
bool Farmer::HasPlentyOf(const std::string& product) const {
  constexpr int Plenty = 8;
  return PileOf(product, Plenty);
}

bool Farmer::WorkOnTheFields() {
  auto* garden = NextGarden({"Harvest", "Seed"});
  return garden && Stand(*garden, FarmView::PhaseOf(*garden) == "Seed" ? "sows" : "harvests");
}

bool Farmer::FetchWater() {
  const int needed = std::min(ThirstyGardens(), _view.Hands().MaxProductsCapacity());
  if (needed == 0 || !_view.Well) return false;
  if (auto* pile = PileOf(Water, needed)) return Stand(*pile, std::string("takes ") + Water);
  return Stand(*_view.Well, "pumps");
}

// ---- taps

void Farmer::TapOnce(glm::vec2 pixel, std::string plan) {
  _place.reset();
  _plan = std::move(plan);
  _nextThought = Time::UnscaledNow() + BetweenTaps;
  _input->TapPoint(pixel).Forget();
}

bool Farmer::OpenWindow(const std::string& button) {
  const auto element = FindElement(button);
  if (element.CanBeTapped) TapOnce(element.Center, "taps " + button);
  return element.CanBeTapped;
}

bool Farmer::TakeRewards() { return FindElement("Goals/Badge") && OpenWindow("Goals"); }

bool Farmer::UseWindow() {
  const auto close = FindElement("Close");
  if (!close) return false;
  _nextUpgrade = Time::UnscaledNow() + BetweenUpgrades;
  for (const char* wanted : {"Take", "Money", "NextFarm"}) {
    for (auto& scene : _host.GetWorld().Scenes()) {
      for (auto* button : scene->FindAll<Button>(false)) {
        if (button->Owner().Name() != wanted || !button->CanBePressed()) continue;
        auto* rect = button->Owner().Get<RectTransform>();
        const glm::vec2 pixel = rect->GetCanvas()->ToScreen(rect->WorldCenter());
        Graphic* touched = EventSystem::Raycast(pixel);
        if (!touched || EventSystem::ClickedBy(&touched->Owner()) != &button->Owner()) continue;
        TapOnce(pixel, std::string("taps ") + wanted);
        return true;
      }
    }
  }
  if (close.CanBeTapped) TapOnce(close.Center, "closes the window");
  return true;
}

}  // namespace Tidewell
