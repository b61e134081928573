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
#include "game/conditions/goals/GoalsProfile.h"
#include "game/economy/currency/CurrencyStack.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/staff/StaffUpgradeZone.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/interactive/zones/OpenPopupZone.h"

namespace Tidewell {
namespace {

constexpr double ReactionTime = 0.2, BetweenTaps = 0.8, BetweenUpgrades = 20;

// Null if the area is bought or not yet available.
const PurchaseAreaProfileData* PriceOf(const FarmView& view, const BasePurchaseArea& area) {
  const auto* place = FarmView::PlaceOf(area);
  if (area.IsPurchased() || !place || !place->IsActiveInHierarchy()) return nullptr;
  return view.Progress->ObjectsPurchaseProgress.Find(area.PurchasableObjectId());
}

int MoneyOf(const PurchaseAreaProfileData& price) {
  int money = 0;
  for (auto& [currency, amount] : price.CurrentCurrencyCosts) money += amount;
  return money;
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
  if (_place) Steer(*_place);
}

void Farmer::Steer(glm::vec3 place) {
  constexpr double Patience = 0.5;
  const SceneObject& player = _view.Player->Owner();
  const bool hasArrived = _input->SteerTo(player, place);
  if (hasArrived || player.Position() != std::exchange(_lastPosition, player.Position()))
    _lastProgress = Time::UnscaledNow();
  if (Time::UnscaledNow() < _lastProgress + Patience) return;
  // A camera flight cancels the touch, and the joystick then needs a new one.
  _input->ReleaseStick();
  _lastProgress = Time::UnscaledNow();
}

std::string Farmer::Tell() const {
  if (!_view.Player) return "no farm is open";
  const glm::vec3 here = _view.Player->Owner().Position();
  std::string text = Format("{0} at {1:0.0} {2:0.0}, carries {3}, money {4}", _plan, here.x, here.z,
                            _view.Hands().ProductsCount(), _view.Money());
  for (auto* pile : _view.Piles) text += Format(", {0} {1}", pile->ProductId(), pile->FillState().Get());
  for (auto* stall : _view.Stalls) {
    text += Format("; {0} queue for", stall->RxVisitorsQueue().Count());
    for (auto* shelf : stall->Storages()) text += Format(" {0} {1}", shelf->FillState().Get(), shelf->ProductId());
  }
  return text;
}

void Farmer::Decide() {
  using enum Routine::Urgency;
  const bool isBusy = UseWindow() || FollowPointer() || RunOff() || FinishStep() || TakeRewards() ||
                      UseWhatHeCarries() || Buy() || CollectMoney() || Upgrade() || Work(Urgent) || Work(Regular) ||
                      Work(Spare);
  if (isBusy) return;
  _plan = "waits";
  _place.reset();
  _input->ReleaseStick();
}

bool Farmer::RunOff() {
  if (!_isClumsy || Random::Range(0.0f, 1.0f) > 0.07f) return false;
  if (Random::Range(0, 10) == 0 && OpenWindow("PutBack")) return true;
  std::vector<const Component*> places(_view.Piles.begin(), _view.Piles.end());
  for (auto& routine : _routines) routine->ListPlaces(places);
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
  return StandAt(zone ? zone->Center() : place->Position(), std::move(plan));
}

bool Farmer::StandAt(glm::vec3 place, std::string plan) {
  // Many zones surround an obstacle, so take the nearest walkable point.
  _place = _host.GetWorld().GetNavigation().NearestPoint(place, 2).value_or(place);
  _plan = std::move(plan);
  return true;
}

// ---- money

bool Farmer::Buy() {
  for (auto* area : _view.Areas) {
    const auto* price = PriceOf(_view, *area);
    if (!price) continue;
    // Products in a price are brought by a routine, once the money is paid.
    const int money = MoneyOf(*price);
    if (money <= _view.Money() && (money > 0 || price->IsCostZero()))
      return Stand(*area, "buys " + area->PurchasableObjectId());
  }
  return false;
}

// True if a purchase is nearly affordable.
bool Farmer::IsSaving() const {
  return std::any_of(_view.Areas.begin(), _view.Areas.end(), [this](auto* area) {
    const auto* price = PriceOf(_view, *area);
    return price && MoneyOf(*price) > 0 && MoneyOf(*price) < 2 * _view.Money();
  });
}

bool Farmer::Upgrade() {
  if (Time::UnscaledNow() < _nextUpgrade || IsSaving()) return false;
  if (FindElement("Player/Badge")) return OpenWindow("Player");
  // Hiring comes first, and then whatever is nearest.
  const OpenPopupZone* chosen = nullptr;
  float least = 0;
  for (auto* spot : _view.UpgradeSpots) {
    const auto* arrow = spot->Owner().Find("Arrow");
    const auto* field = spot->Owner().GetInParents<FarmGardenZone>();
    if (!arrow || !arrow->IsActiveInHierarchy() || (field && HasPlentyOf(ProductOf(*field)))) continue;
    const float distance = spot->Owner().Get<StaffUpgradeZone>() ? 0 : DistanceTo(*spot);
    if (!chosen || distance < least) chosen = spot, least = distance;
  }
  return chosen && Stand(*chosen, "goes to upgrade");
}

bool Farmer::CollectMoney() {
  // On a rich farm every pile is always worth 10 a step, and he would do nothing else.
  const int earned = _view.Goals->GetAccumulatedCurrencyRx(ConsumableCurrencyTypes::Money);
  float worthAStep = std::max(10.0f, static_cast<float>(earned - 10'000) / 300);
  // The way out of a pen may lead away from the pile at first; he must not turn back for that.
  if (_plan == "collects money") worthAStep *= 0.7f;
  for (auto* pile : _view.MoneyPiles) {
    const int money = pile->RxCurrentFinalIncome();
    const bool completesPrice = std::ranges::any_of(_view.Areas, [&](auto* area) {
      const auto* price = PriceOf(_view, *area);
      return price && MoneyOf(*price) > _view.Money() && MoneyOf(*price) <= _view.Money() + money;
    });
    if (completesPrice || static_cast<float>(money) >= worthAStep * std::max(2.0f, DistanceTo(*pile)))
      return Stand(*pile, "collects money");
  }
  return false;
}

// ---- buildings

bool Farmer::FinishStep() {
  return std::ranges::any_of(_routines, [](auto& routine) { return routine->IsInStep(); });
}

bool Farmer::Work(Routine::Urgency urgency) {
  return std::ranges::any_of(_routines, [urgency](auto& routine) { return routine->Work(urgency); });
}

bool Farmer::Take(const ProductsStorage& pile, Routine& routine) {
  _errand = &routine;
  return Stand(pile, "takes " + pile.ProductId());
}

bool Farmer::UseWhatHeCarries() {
  const BaseProductsHolder& hands = _view.Hands();
  if (hands.ProductsCount() == 0) return false;
  const std::string product = hands.LastProductId();
  // Stay at the storage while there is more to take and a use for it.
  const bool wantsMore = _errand && hands.ProductsCount() < _errand->Demand(product) && hands.CanAddProduct(product);
  const auto isHere = [&](auto* pile) {
    return pile->ProductId() == product && pile->FillState() > 0 && DistanceTo(*pile) < 2;
  };
  if (_plan == "takes " + product && wantsMore && std::ranges::any_of(_view.Piles, isHere)) return true;

  if (_errand && _errand->Deliver(product)) return true;
  _errand = nullptr;
  if (std::ranges::any_of(_routines, [&](auto& routine) { return routine->Deliver(product); })) return true;
  // Nothing needs this product now.
  return OpenWindow("PutBack");
}

bool Farmer::HasPlentyOf(const std::string& product) const {
  constexpr int Plenty = 8;
  return _view.PileOf(product, Plenty);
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

bool Farmer::FollowPointer() {
  const auto pixel = _view.TutorialPointer();
  if (pixel) TapOnce(*pixel, "taps where the tutorial points");
  return pixel.has_value();
}

bool Farmer::TakeRewards() { return FindElement("Goals/Badge") && OpenWindow("Goals"); }

bool Farmer::UseWindow() {
  const auto close = FindElement("Close");
  if (!close) return false;
  _nextUpgrade = Time::UnscaledNow() + BetweenUpgrades;
  for (const char* wanted : {"Take", "Money", "Pay", "NextFarm"}) {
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
