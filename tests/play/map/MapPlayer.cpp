#include "tests/play/map/MapPlayer.h"

#include <gtest/gtest.h>

#include "engine/ui/ElementFinder.h"
#include "engine/ui/Screen.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/metamap/activities/MapActivitiesConfig.h"
#include "game/metamap/grid/Coefficients.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/hexes/StockHex.h"
#include "game/metamap/hexes/StockHexUpgradeController.h"
#include "game/metamap/production/BaseCurrenciesProducerHex.h"
#include "game/metamap/ui/HexBubbles.h"
#include "game/metamap/ui/HexIndicatorViews.h"

namespace Tidewell {
namespace {

constexpr const char* UpgradeButton = "Window/Content/Upgrade";

bool IsBought(const BaseHex* hex) { return hex->State().Get() == HexState::Bought; }
bool IsOnSale(const BaseHex* hex) { return hex->State().Get() == HexState::CanBuy; }
bool ShowsCollectSign(const BaseHex& hex) { return hex.Owner().GetInChildren<BaseHexCurrenciesIndicatorView>(false); }

// Null for a hex that has no levels or is not bought.
const BaseHexUpgradeController* UpgradesOf(const BaseHex& hex) {
  if (const auto* stock = dynamic_cast<const StockHex*>(&hex)) return stock->UpgradeController();
  const auto* producer = dynamic_cast<const BaseCurrenciesProducerHex*>(&hex);
  return producer ? producer->UpgradeController() : nullptr;
}

bool CanUpgrade(const BaseHex& hex) {
  return UpgradesOf(hex) && UpgradesOf(hex)->RxCanUpgrade().Get() && hex.WorkStatusController().CanWork().Get();
}

}  // namespace

void MapPlayer::Visit() {
  FollowTutorial();
  RepairBrokenHex();
  CollectAll();
  _map.WaitUntil([this] { return _map.BrokenHex(); }, _map.Get<MapActivitiesConfig>().SecondsFromSessionStart);
  RepairBrokenHex();
  BuyHexes();
  BuyUpgrades();
}

void MapPlayer::FollowTutorial() {
  for (int taps = 0; TapWhereTutorialPoints(); ++taps) ASSERT_LT(taps, 5) << "the tutorial does not end";
}

bool MapPlayer::TapWhereTutorialPoints() {
  const Property<bool>& isPlaying = _map.Get<TutorialPlayStateProxy>().IsTutorialPlaying;
  EXPECT_TRUE(_map.WaitUntil([&] { return !isPlaying.Get() || FindElement("MapTutorial/Pointer/Hand"); }, 10));
  const FoundElement pointer = FindElement("MapTutorial/Pointer");
  if (!isPlaying.Get() || !pointer) return false;
  EXPECT_TRUE(pointer.Center == glm::clamp(pointer.Center, glm::vec2(0), Screen::Size())) << "it is out of sight";
  _map.TapPoint(pointer.Center);
  return true;
}

void MapPlayer::CollectAll() {
  for (const BaseHex* hex : _map.Hexes())
    if (ShowsCollectSign(*hex)) _map.Tap(*hex);
}

void MapPlayer::RepairBrokenHex() {
  const BaseHex* hex = _map.BrokenHex();
  if (!hex) return;
  const auto& settings = *_map.Get<MapActivitiesConfig>().TryGetBreakDownSettings(hex->Type());
  const int cost = ScaleByCoefficient(settings.DefaultRepairCost, hex->ParentArea().HexRepairCostCoefficient());
  if (_map.Balance(settings.RepairCurrencyType) < cost) return;
  _map.Wait(0.5);  // the bubble pops in
  _map.Tap(*hex->Owner().GetInChildren<BrokenHexBubble>(false));
  EXPECT_FALSE(_map.BrokenHex()) << "a tap on its bubble does not repair " << hex->CellId();
}

bool MapPlayer::BuyCheapestHex() {
  std::vector<BaseHex*> offers = _map.Hexes();
  std::erase_if(offers, std::not_fn(IsOnSale));
  const auto cheapest = std::ranges::min_element(offers, {}, &BaseHex::HexCost);
  if (cheapest == offers.end() || (*cheapest)->HexCost() > _map.Balance(ConsumableCurrencyTypes::Coins)) return false;
  _map.Tap(**cheapest);
  if (!IsBought(*cheapest)) _map.Tap(**cheapest);  // the first tap can hit a neighbour's collect sign
  EXPECT_TRUE(IsBought(*cheapest)) << "a tap does not buy " << (*cheapest)->CellId();
  return IsBought(*cheapest);
}

void MapPlayer::BuyHexes() {
  while (BuyCheapestHex()) {
    const auto isUnlockOver = [this] { return IsMapBought() || std::ranges::any_of(_map.Hexes(), IsOnSale); };
    EXPECT_TRUE(_map.WaitUntil(isUnlockOver, 20)) << "nothing is on sale";
    _map.Wait(0.2);
  }
}

// The oldest hexes come first. Their levels are the cheapest.
void MapPlayer::BuyUpgrades() {
  for (const BaseHex* hex : _map.Hexes())
    if (CanUpgrade(*hex)) Upgrade(*hex);
}

void MapPlayer::Upgrade(const BaseHex& hex) {
  const auto isPopupOpen = [] { return FindElement(UpgradeButton).CanBeTapped; };
  for (int taps = 0; taps < 3 && !isPopupOpen(); ++taps) {  // a tap collects first
    _map.Tap(hex);
    _map.WaitUntil(isPopupOpen, 1);
  }
  ASSERT_TRUE(isPopupOpen()) << "no popup opens for " << hex.CellId();
  _map.Wait(0.5);
  for (int taps = 0; taps < 50 && UpgradesOf(hex)->RxCanUpgrade().Get(); ++taps) _map.Tap(UpgradeButton);
  EXPECT_FALSE(UpgradesOf(hex)->RxCanUpgrade().Get()) << "the popup does not upgrade " << hex.CellId();
  EXPECT_TRUE(_map.Tap("Window/Close"));
  _map.Wait(0.5);
}

bool MapPlayer::IsMapBought() const { return std::ranges::all_of(_map.Hexes(), IsBought); }

bool MapPlayer::HasFullyUpgraded(HexType type) const {
  return std::ranges::any_of(_map.Hexes(), [type](const BaseHex* hex) {
    if (hex->Type() != type || !IsBought(hex)) return false;
    if (type == HexType::Stock) return static_cast<const StockHex*>(hex)->UpgradeController()->IsMaxLevelReached();
    return static_cast<const BaseCurrenciesProducerHex*>(hex)->UpgradeController()->State().IsMaxLevelReached;
  });
}

}  // namespace Tidewell
