#pragma once
#include <deque>

#include "game/characters/npc/VisitorCharacter.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/shops/Shop.h"
#include "tests/play/mall/PlayedMall.h"

namespace Tidewell {

// Throws std::runtime_error if no such shop is built.
inline Shop& ShopOf(PlayedMall& mall, ShopTypes type) {
  for (Shop* shop : mall.CurrentScene().FindAll<Shop>(false))
    if (shop->Type() == type) return *shop;
  throw std::runtime_error(Format("there is no {0}", type));
}

// Records the visits to one shop. The route of a visitor that is inside already lacks its beginning.
class ShopVisits {
 public:
  struct Visit {
    Ref<ShopVisitorModel> Visitor;
    std::vector<std::string> Products;
    // One letter for each state, without those at stands:
    //   S to the shop          c to a container       C at a container       w waits for an intermediate
    //   i to an intermediate   I at an intermediate   q to the cash box      Q in its queue
    //   P at the cash box      X to the exit
    std::string Route;
    double Start = 0;
    double End = 0;  // 0 until it has left the mall
    Subscription State;

    bool IsServed() const { return Route.ends_with('X'); }
    double Seconds() const { return (End > 0 ? End : Time::Now()) - Start; }
  };

  explicit ShopVisits(Shop& shop) : _shop(shop) {
    for (const auto& visitor : shop.Visitors()) Record(visitor);
    _added = shop.Visitors().Added().Subscribe([this](const auto& added) { Record(added.Item); });
  }
  ShopVisits(const ShopVisits&) = delete;

  // Call every frame to learn when visitors leave the mall.
  void Update() {
    for (Visit& visit : _visits) {
      if (visit.End > 0 || !visit.IsServed()) continue;
      // The pool may hand the character out again in the frame in which it left.
      const bool isReused = visit.Visitor->CurrentState() != VisitorState::ComingToExit;
      if (isReused || !visit.Visitor->Character().Owner().IsActive()) visit.End = Time::Now();
    }
  }
  const std::deque<Visit>& All() const { return _visits; }
  int ServedCount() const { return static_cast<int>(std::ranges::count_if(_visits, &Visit::IsServed)); }
  // What the shop's piles hold.
  int Takings() const {
    int sum = 0;
    for (const CurrencyStack* pile : _shop->Owner().GetAllInChildren<CurrencyStack>())
      sum += pile->RxCurrentFinalIncome();
    return sum;
  }

 private:
  void Record(const Ref<ShopVisitorModel>& visitor) {
    Visit& visit = _visits.emplace_back(Visit{visitor, visitor->GetNeededProducts(), "", Time::Now(), 0, {}});
    visit.State = visitor->CurrentState().Subscribe([&visit](VisitorState state) {
      const char letter = " SqQPcCwiIX  "[static_cast<int>(state)];
      if (letter != ' ' && !visit.IsServed() && !visit.Route.ends_with(letter)) visit.Route += letter;
    });
  }

  Weak<Shop> _shop;
  std::deque<Visit> _visits;
  Subscription _added;
};

}  // namespace Tidewell
