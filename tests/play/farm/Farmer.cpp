#include "tests/play/farm/Farmer.h"

#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/ui/ElementFinder.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/staff/StaffUpgradeZone.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/zones/OpenPopupZone.h"

namespace Tidewell {
namespace {

constexpr double BetweenUpgrades = 20;

// Null if the area is bought or not yet available.
const PurchaseAreaProfileData* PriceOf(const FarmView& view, const BasePurchaseArea& area) {
  const auto* place = Bot::PlaceOf(area);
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

void Farmer::Play() { Control(_view.Look(_host.GetWorld()) ? &_view.Player->Owner() : nullptr); }

std::string Farmer::Tell() const {
  if (!_view.Player) return "no farm is open";
  const glm::vec3 here = _view.Player->Owner().Position();
  std::string text = Format("{0} at {1:0.0} {2:0.0}, carries {3}, money {4}", Plan(), here.x, here.z,
                            _view.Hands().ProductsCount(), _view.Money());
  for (auto* pile : _view.Piles) text += Format(", {0} {1}", pile->ProductId(), pile->FillState().Get());
  for (auto* stall : _view.Stalls) {
    text += Format("; {0} queue for", stall->RxVisitorsQueue().Count());
    for (auto* shelf : stall->Storages()) text += Format(" {0} {1}", shelf->FillState().Get(), shelf->ProductId());
  }
  return text;
}

bool Farmer::Decide() {
  using enum Routine::Urgency;
  // A player who always obeyed could take the same goods and put them back all the time.
  const bool isObedient = !_isClumsy || Random::Range(0, 30) == 0;
  return UsePopup() || (isObedient && FollowPointer()) || RunOff() || FinishStep() || TakeRewards() ||
         UseCarriedProducts() || Buy() || CollectMoney() || Upgrade() || Work(Urgent) || Work(Regular) || Work(Spare);
}

bool Farmer::RunOff() {
  if (!_isClumsy || Random::Range(0.0f, 1.0f) > 0.07f) return false;
  if (Random::Range(0, 10) == 0 && TapElement("PutBack")) return true;
  std::vector<const Component*> places(_view.Piles.begin(), _view.Piles.end());
  for (auto& routine : _routines) routine->ListPlaces(places);
  _nextDecision += Random::Range(0.0f, 1.5f);
  return Stand(*Random::Pick(places), "runs off");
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
  if (FindElement("Player/Badge")) return TapElement("Player");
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
  if (!chosen) return false;
  if (DistanceTo(*chosen) < 0.8f) _nextDecision += 0.3;  // a window opens only if he stays
  return Stand(*chosen, "goes to upgrade");
}

bool Farmer::CollectMoney() {
  // On a rich farm every pile is always worth 10 a step, and he would do nothing else.
  const int earned = _view.Goals->GetAccumulatedCurrencyRx(ConsumableCurrencyTypes::Money);
  float worthAStep = std::max(10.0f, static_cast<float>(earned - 10'000) / 300);
  // The way out of a pen may lead away from the pile at first; he must not turn back for that.
  if (Plan() == "collects money") worthAStep *= 0.7f;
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

bool Farmer::UseCarriedProducts() {
  const BaseProductsHolder& hands = _view.Hands();
  if (hands.ProductsCount() == 0) return false;
  const std::string product = hands.LastProductId();
  // Stay at the storage while there is more to take and a use for it.
  const bool wantsMore = _errand && hands.ProductsCount() < _errand->Demand(product) && hands.CanAddProduct(product);
  const auto isHere = [&](auto* pile) {
    return pile->ProductId() == product && pile->FillState() > 0 && DistanceTo(*pile) < 2;
  };
  if (Plan() == "takes " + product && wantsMore && std::ranges::any_of(_view.Piles, isHere)) return true;

  if (_errand && _errand->Deliver(product)) return true;
  _errand = nullptr;
  if (std::ranges::any_of(_routines, [&](auto& routine) { return routine->Deliver(product); })) return true;
  // Nothing needs this product now.
  return PutBack();
}

bool Farmer::HasPlentyOf(const std::string& product) const {
  constexpr int Plenty = 8;
  return _view.PileOf(product, Plenty);
}

// ---- taps

bool Farmer::TakeRewards() { return FindElement("Goals/Badge") && TapElement("Goals"); }

bool Farmer::UsePopup() {
  if (!FindElement("Close")) return false;
  _nextUpgrade = Time::UnscaledNow() + BetweenUpgrades;
  for (const char* wanted : {"Take", "Money", "Pay"})
    if (TapButton(wanted)) return true;
  if (GoesToNextFarm && TapButton("NextFarm")) return true;
  TapElement("Close");
  return true;
}

}  // namespace Tidewell
