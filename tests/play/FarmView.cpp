#include "tests/play/FarmView.h"

#include "engine/core/Time.h"
#include "game/characters/PlayerCharacter.h"
#include "game/characters/WorkerCharacter.h"
#include "game/economy/CurrencyStack.h"
#include "game/economy/CurrencyStorage.h"
#include "game/farm/BasePurchaseArea.h"
#include "game/farm/FarmGarden.h"
#include "game/farm/FarmGardenZone.h"
#include "game/farm/FarmLevelsConfigProviderService.h"
#include "game/farm/FarmWaterGenerator.h"
#include "game/farm/GoalsProfile.h"
#include "game/farm/MarketCashBox.h"
#include "game/farm/MarketStorage.h"
#include "game/farm/PlayerProgressProfile.h"
#include "game/farm/ProductsStorage.h"
#include "game/farm/StateMachine.h"
#include "game/foundation/CancellablePlayerTrigger.h"
#include "game/foundation/TriggerTransmitter.h"
#include "game/interactive/OpenPopupZone.h"

namespace Tidewell {

bool FarmView::Look(World& world) { return (_farm && Time::UnscaledNow() < _nextLook) || LookAgain(world); }

bool FarmView::LookAgain(World& world) {
  constexpr double SecondsBetweenLooks = 0.5;
  _nextLook = Time::UnscaledNow() + SecondsBetweenLooks;
  Scene* farm = world.Scenes().back().Get();
  player = farm->FindFirst<PlayerCharacter>(false);
  if (!player) {
    _farm = nullptr;
    return false;
  }
  if (farm != _farm.Get()) Enter(*farm);
  well = farm->FindFirst<FarmWaterGenerator>(false);
  areas = farm->FindAll<BasePurchaseArea>(false);
  gardens.clear();
  for (auto* zone : farm->FindAll<FarmGardenZone>(false))
    for (auto* garden : zone->ActiveGardens()) gardens.push_back(garden);
  piles = farm->FindAll<ProductsStorage>(false);
  shelves = farm->FindAll<MarketStorage>(false);
  stalls = farm->FindAll<MarketCashBox>(false);
  moneyPiles = farm->FindAll<CurrencyStack>(false);
  upgradeSpots = farm->FindAll<OpenPopupZone>(false);
  workers = farm->FindAll<WorkerCharacter>(false);
  return true;
}

void FarmView::Enter(Scene& farm) {
  ++_visit;
  _farm = farm;
  Container& services = farm.GetContainer();
  purse = &services.Get<CurrencyStorage>();
  progress = &services.Get<PlayerProgressProfile>();
  goals = &services.Get<GoalsProfile>();
  configs = &services.Get<FarmLevelsConfigProviderService>();
}

BaseProductsHolder& FarmView::Hands() const { return player->ProductsHolder(); }

const SceneObject* FarmView::PlaceOf(const Component& component) {
  if (auto* zone = component.Owner().GetInChildren<CancellablePlayerTrigger>(false)) return &zone->Owner();
  if (auto* zone = component.Owner().GetInChildren<TriggerTransmitter>(false)) return &zone->Owner();
  return nullptr;
}

const std::string& FarmView::PhaseOf(const FarmGarden& garden) {
  static const std::string none;
  auto* state = garden.StateMachine().RxCurrentState().Get();
  return state ? state->StateName() : none;
}

}  // namespace Tidewell
