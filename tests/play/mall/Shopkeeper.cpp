/*
 * Chooses the bot's next action and carries out the part that concerns popups and money. Decide()
 * tries one step after another until one returns true. Opening a popup and using it happen in
 * separate calls: Open() taps a button, or Visit() walks to a zone, and both leave a queue of
 * buttons in _taps. Once the popup is there, UsePopup() works through that queue ahead of all
 * other steps and then closes it. Visit() also keeps its zone in _zone, so that UsePopup() can
 * make the zone pause afterwards.
 */
#include "tests/play/mall/Shopkeeper.h"

#include "engine/ui/ElementFinder.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/config/StaffUpgradesConfig.h"
#include "game/mall/converters/PackingTableConverter.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/purchase/OldBasePurchaseArea.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/stock/Stock.h"

namespace Tidewell {
namespace {

bool ShowsNotice(const Component& zone) {
  const SceneObject* notice = zone.Owner().Find("Notice");
  return notice && notice->IsActiveInHierarchy();
}

}  // namespace

void Shopkeeper::Play() { Control(_view.Player ? &_view.Player->Owner() : nullptr); }

std::string Shopkeeper::Tell() const {
  if (!_view.Player) return "no mall is open";
  const glm::vec3 here = _view.Player->Owner().Position();
  return Format("{0} at {1:0.0} {2:0.0}, carries {3} {4}, money {5}", Plan(), here.x, here.z,
                _view.Hands().ProductsCount(), _view.Hands().LastProductId(), _view.Balance());
}

// The order is the priority, as the first step that returns true hides those after it.
// CollectMoney() comes twice: before the upgrades it acts for a busy bot, at the end for an idle
// one. Clearing Spends skips only the bracketed group, so money is still collected at the end.
bool Shopkeeper::Decide() {
  return UsePopup() || FollowPointer() || ContinueChore() || AttendToEvent() || Deliver() || TakeRewards() ||
         ChangeSkin() || (Spends && (Hire() || Buy() || CollectMoney(false) || UpgradePlayer() || Improve())) ||
         FillOrders() || TendShops() || CollectMoney(true);
}

// ---- popups

bool Shopkeeper::UsePopup() {
  if (FindElement("OfflineIncomePopup")) {  // it has no close button
    TapElement("OfflineIncomePopup/Take");
    return true;
  }
  if (!FindElement("Close")) return false;
  // Clearing _zone makes this run once for each visit. If the popup appears at second 100, Visit()
  // refuses the zone until 120, which leaves time for other work even if nothing could be bought.
  if (_zone) _nextVisit[std::exchange(_zone, nullptr).Get()] = Time::UnscaledNow() + 20;
  for (const int tile : ChoosesLastShop ? std::array{3, 2, 1} : std::array{1, 2, 3})
    if (TapElement(Format("Shops/{0}/Build", tile))) return true;
  if (!FindElement("Close").CanBeTapped) return true;  // it is still opening
  // A button leaves the queue before it is tapped, so one that can't be tapped is skipped, not
  // retried. One successful tap ends the call; the rest of the queue waits for the next one.
  while (!_taps.empty()) {
    const std::string button = _taps.front();
    _taps.pop_front();
    if (TapElement(button)) return true;
  }
  return TapButton("Take") || (GoesToNextMall && TapButton("NextFarm")) || TapElement("Close");
}

bool Shopkeeper::Open(const std::string& button, std::deque<std::string> taps) {
  _taps = std::move(taps);
  return TapElement(button);
}

bool Shopkeeper::Visit(const Component& zone, std::deque<std::string> taps, std::string plan) {
  // A zone without an entry in _nextVisit gets 0 from the map and so isn't held back.
  if (!zone.IsActiveAndEnabled() || Time::UnscaledNow() < _nextVisit[&zone]) return false;
  // A zone opens its popup once for each entry.
  if (_zone.Get() != &zone && DistanceTo(zone) < 1.2f) return false;
  // From here on the distance check above no longer applies to this zone, so he can walk right up
  // to it. It rejects only a new target that he already stands at.
  _zone = zone;
  _taps = std::move(taps);
  return Stand(zone, std::move(plan));
}

bool Shopkeeper::TakeRewards() {
  // With no taps queued, UsePopup() goes straight on to "Take" and "Close".
  return (FindElement("Goals/Badge") && Open("Bar/Goals", {})) ||
         (FindElement("Gift/Badge") && Open("Experience/Button", {}));
}

bool Shopkeeper::ChangeSkin() {
  const auto& skins = _view.Get<OldPlayerProgressProfile>().PlayerSkinsData;
  if (!skins.CanShowNotificationBubble || skins.UnlockedSkins.IsEmpty()) return false;
  const std::string newest = skins.UnlockedSkins.Items().back();
  // _chosenSkin keeps him from opening the popup again for the same skin while the bubble
  // condition still holds.
  if (newest == _chosenSkin || !Open("Bar/Player", {"Tabs/Right", "Tiles/" + newest, "Wear"})) return false;
  _chosenSkin = newest;
  return true;
}

// ---- spending

int Shopkeeper::CheapestPrice() const {
  // Stays INT_MAX if no area is open. A busy bot then leaves money lying, and the price limit in
  // Improve() hardly restricts training.
  int cheapest = INT_MAX;
  for (const OldBasePurchaseArea* area : _view.OpenAreas()) cheapest = std::min(cheapest, area->CurrentPrice());
  return cheapest;
}

bool Shopkeeper::Buy() {
  const OldBasePurchaseArea* nearest = nullptr;
  for (const OldBasePurchaseArea* area : _view.OpenAreas())
    if (area->CurrentPrice() <= _view.Balance(area->CurrencyType()) &&
        (!nearest || DistanceTo(*area) < DistanceTo(*nearest)))
      nearest = area;
  return nearest && Stand(*nearest, "buys " + nearest->PurchasableObjectId());
}

std::optional<int> Shopkeeper::StaffPrice(const Shop& shop, StaffUpgradeType type) const {
  const StaffProgressModel& staff = *_view.Get<OldPlayerProgressProfile>().StaffProgress.Find(shop.Type());
  const bool isHiring = type == StaffUpgradeType::Employee;
  const int level = isHiring ? staff.EmployeeProgress : staff.CapacityProgress;
  const auto& config = _view.Get<OldMallConfigsProviderService>().StaffUpgradesConfig();
  // Hiring stops at two workers, or earlier if the shop allows fewer: with a maximum of 3, levels
  // 0 and 1 have a price and level 2 gives nullopt. Capacity is bought once, and only after a
  // worker is hired.
  const int wanted = isHiring ? std::min(2, config.GetStaffConfigModelByShopType(shop.Type())->MaxEmployeesCount) : 1;
  const bool hasWorker = isHiring || staff.EmployeeProgress > 0;
  if (!shop.OpenStaffArea().IsActiveAndEnabled() || !hasWorker || level >= wanted) return std::nullopt;
  return config.GetUpgradePrice(type, shop.ShopZoneId(), level).CoinsPrice;
}

bool Shopkeeper::Hire() {
  for (const Shop* shop : _view.Shops) {
    const std::optional<int> price = StaffPrice(*shop, StaffUpgradeType::Employee);
    if (price && *price <= _view.Balance() && Visit(shop->OpenStaffArea(), {"Hire/Buttons/Money"}, "hires"))
      return true;
  }
  return false;
}

bool Shopkeeper::UpgradePlayer() {
  constexpr double BetweenUpgrades = 60;
  if (Time::UnscaledNow() < _nextOwnUpgrade || _view.Shops.size() < 2 || !FindElement("Player/Badge")) return false;
  // Set before the popup opens, so a failed attempt also waits the full minute.
  _nextOwnUpgrade = Time::UnscaledNow() + BetweenUpgrades;
  return Open("Bar/Player", {"Tabs/Left", "Profit/Buttons/Money", "Speed/Buttons/Money", "Capacity/Buttons/Money"});
}

// Managers, the first range of shop levels, and the workers' load.
bool Shopkeeper::Improve() {
  constexpr float Near = 16;
  if (_view.Warehouse) {
    for (const PackingTableMappingModel& line : _view.Warehouse->PackingTables()) {
      const PackingTableManager* manager = line.StockTable().PackingTableManager();
      const auto* zone = line.StockTable().Owner().GetInChildren<OpenPopupZone>(false);
      if (manager && zone && manager->IsCanLevelUp() &&
          Visit(*zone, {"Manager/Hire", "Manager/LevelUp"}, "levels a packer"))
        return true;
    }
  }
  for (const Shop* shop : _view.Shops) {
    if (shop->ShopManager().IsCanLevelUp() &&
        Visit(shop->OpenStaffArea(), {"Manager/Hire", "Manager/LevelUp"}, "levels a manager"))
      return true;
    // Managers are levelled at whatever distance; the steps below are only for shops nearby and
    // for the first in the list.
    if (DistanceTo(*shop) > Near && shop != _view.Shops.front()) continue;
    const auto& level = **_view.Get<OldPlayerProgressProfile>().ShopsLevelsProgressNew.Find(shop->Type());
    // The braces make three copies of "Content/Upgrade", so one visit can buy up to three levels.
    if (level.CurrentRangeIndex == 0 && ShowsNotice(shop->OpenShopLevelUpgradeArea()) &&
        Visit(shop->OpenShopLevelUpgradeArea(), {3, "Content/Upgrade"}, "levels a shop"))
      return true;
    const std::optional<int> load = StaffPrice(*shop, StaffUpgradeType::Capacity);
    // Training must cost less than half the cheapest area: if that costs 500, a load upgrade at
    // 249 passes and one at 250 doesn't.
    if (load && *load <= _view.Balance() && *load < CheapestPrice() / 2 &&
        Visit(shop->OpenStaffArea(), {"Capacity/Buttons/Money"}, "trains workers"))
      return true;
  }
  return false;
}

// Goes to the pile that pays most for the way: an idle bot to any, a busy one if it brings the next price nearer.
bool Shopkeeper::CollectMoney(bool isIdle) {
  const CurrencyStack* best = nullptr;
  float bestWorth = 0;
  int lying = 0;
  for (const CurrencyStack* pile : _view.Piles) {
    if (!pile->IsActiveAndEnabled()) continue;
    const int amount = pile->RxCurrentFinalIncome();
    // Returns before piles are compared, so even a busy bot goes for the first such pile that
    // isn't empty.
    if (pile->CurrencyType() != ConsumableCurrencyTypes::Money && amount > 0) return Stand(*pile, "collects stars");
    lying += amount;
    // The way out of a shop may lead away from the pile at first; he must not turn back for that.
    const float worth = static_cast<float>(amount) / (DistanceTo(*pile) + 6) * (pile == _pile ? 1.5f : 1);
    // The 6 added to the distance keeps tiny piles at his feet from winning. 100 at distance 4 is
    // worth 10 and beats 240 at distance 24, worth 8, unless he is already heading for the latter,
    // which raises it to 12.
    if (worth > bestWorth) best = pile, bestWorth = worth;
  }
  // With a balance of 300 and 150 lying about, a busy bot ignores the piles while the cheapest
  // area costs 500, but goes once 200 lie there.
  if (!best || (!isIdle && _view.Balance() + lying < CheapestPrice())) return false;
  _pile = best;
  // A pile that a thief blocked when he came ignores him until he comes anew.
  constexpr double Patience = 2;
  const glm::vec3 here = _view.Player->Owner().Position();
  // The clock restarts whenever his position differs from that at the last call to get this far,
  // so only standing still uses up the patience.
  if (here != std::exchange(_placeAtPile, here)) _atPileSince = Time::UnscaledNow();
  if (Time::UnscaledNow() > _atPileSince + Patience) return StepAside();
  return Stand(*best, "collects money");
}

}  // namespace Tidewell
