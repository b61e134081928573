#include "tests/play/farm/FarmView.h"

#include "engine/core/Time.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/states/StateMachine.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/zones/OpenPopupZone.h"

namespace Tidewell {

bool FarmView::Look(World& world) { return (_farm && Time::UnscaledNow() < _nextLook) || RefreshNow(world); }

bool FarmView::RefreshNow(World& world) {
  constexpr double SecondsBetweenLooks = 0.5;
  _nextLook = Time::UnscaledNow() + SecondsBetweenLooks;
  Scene* farm = world.Scenes().back().Get();
  Player = farm->FindFirst<PlayerCharacter>(false);
  if (!Player) {
    _farm = nullptr;
    return false;
  }
  if (farm != _farm.Get()) Enter(*farm);
  _found.clear();
  Well = farm->FindFirst<FarmWaterGenerator>(false);
  Areas = FindActive<BasePurchaseArea>();
  Gardens.clear();
  for (auto* zone : FindActive<FarmGardenZone>())
    for (auto* garden : zone->ActiveGardens()) Gardens.push_back(garden);
  Piles = FindActive<ProductsStorage>();
  Shelves = FindActive<MarketStorage>();
  Stalls = FindActive<MarketCashBox>();
  MoneyPiles = FindActive<CurrencyStack>();
  UpgradeSpots = FindActive<OpenPopupZone>();
  Workers = FindActive<WorkerCharacter>();
  return true;
}

void FarmView::Enter(Scene& farm) {
  ++_visit;
  _farm = farm;
  Container& services = farm.GetContainer();
  Purse = &services.Get<CurrencyStorage>();
  Progress = &services.Get<PlayerProgressProfile>();
  Goals = &services.Get<GoalsProfile>();
  Stats = &services.Get<IPlayerStatsInfoProvider>();
  Configs = &services.Get<FarmLevelsConfigProviderService>();
}

ProductsStorage* FarmView::PileOf(const std::string& product, int atLeast) const {
  for (auto* pile : Piles)
    if (pile->ProductId() == product && pile->FillState() >= atLeast) return pile;
  return nullptr;
}

const std::string& FarmView::WaterId() const {
  return Configs->FarmGalleryConfig().WaterGeneratorConfigData.OutcomeProductId;
}

int FarmView::Money() const { return Purse->GetSpendableValue(ConsumableCurrencyTypes::Money); }

BaseProductsHolder& FarmView::Hands() const { return Player->ProductsHolder(); }

const std::string& FarmView::GardenStateOf(const FarmGarden& garden) {
  static const std::string none;
  auto* state = garden.StateMachine().RxCurrentState().Get();
  return state ? state->StateName() : none;
}

}  // namespace Tidewell
