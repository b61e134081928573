#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/level/FarmCheck.h"
#include "game/farm/market/MarketCashboxPurchaseArea.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketGalleryConfig.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/farm/staff/GalleryStaffManager.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/interactive/objects/PlaceCaption.h"

#include <algorithm>
#include <set>

namespace Tidewell {
namespace {

template <class Character>
std::vector<BaseProductsHolder*> HoldersOf(const TemplateRef<Character>& character) {
  const Character* example = character.Example();
  return example ? example->Owner().template GetAllInChildren<BaseProductsHolder>()
                 : std::vector<BaseProductsHolder*>();
}

void CheckCashBox(FarmCheck& check, const MarketCashboxPurchaseArea& area) {
  const std::string& id = area.PurchasableObjectId();
  const MarketCashBoxConfigData* cashBox = check.Configs().MarketGalleryConfig->GetCashBoxConfigById(id);
  if (!cashBox) return check.Report(id + " isn't described in the farm's market");
  for (const VisitorConfigInfo& step : cashBox->Visitors)
    check.ExpectCondition(step.ConditionData.get(), "the queue at " + id);
  // Visitors ask for any product that has a shelf, and block the queue until they get it.
  std::set<std::string> sold;
  for (const auto* shelf : area.Owner().GetAllInChildren<MarketStorage>()) {
    if (!sold.insert(shelf->ProductId()).second)  // the fill is saved by stall and product
      check.Report(id + " has two shelves for " + shelf->ProductId());
    check.ExpectProduct(shelf->ProductId(), id);
    for (const VisitorConfigInfo& step : cashBox->Visitors)
      if (step.IncrementVisitorsCount > 0) check.AddSale(id, shelf->ProductId(), *step.ConditionData);
    const ProductInfo* product = check.Configs().ProductsConfig->TryGetProductInfoById(shelf->ProductId());
    if (product && product->Cost <= 0) check.Report(id + " sells " + shelf->ProductId() + ", which has no price");
  }
}

// The player may hold goods that no stall takes yet, and looks for one that will.
void CheckSign(FarmCheck& check, const MarketCashboxPurchaseArea& area) {
  const auto* object = check.Configs().PurchasableObjectsConfig->GetPurchasableObjectData(area.PurchasableObjectId());
  const auto* caption = area.Owner().Get<PlaceCaption>();
  if (!object || object->CostData.IsCostZero() || !caption) return;
  const auto isShown = [&](const MarketStorage* shelf) {
    const ProductInfo* product = check.Configs().ProductsConfig->TryGetProductInfoById(shelf->ProductId());
    return product && caption->DisplayName().find(Format("<icon=\"{0}\">", product->Icon)) != std::string::npos;
  };
  if (std::ranges::none_of(area.Owner().GetAllInChildren<MarketStorage>(), isShown))
    check.Report("the name of " + area.PurchasableObjectId() + " has no <icon> of a product that it sells");
}

// A visitor pays for everything it asked for, also for what it could not carry.
void CheckVisitors(FarmCheck& check, const VisitorsSpawner& spawner) {
  const int most = check.Configs().MarketGalleryConfig->MaxProductsCount();
  for (const auto& visitor : spawner.VisitorsPrefabs()) {
    const auto holders = HoldersOf(visitor);
    if (holders.empty()) check.Report(visitor.Address() + " is no visitor that can carry products");
    for (const auto* holder : holders) {
      if (!holder->CanAddDifferentProducts()) check.Report(visitor.Address() + " needs _canAddDifferentProducts");
      if (holder->DefaultMaxProductsCapacity() < most)
        check.Report(Format("{0} carries {1} products and may ask for {2}", visitor.Address(),
                            holder->DefaultMaxProductsCapacity(), most));
    }
  }
}

// Storages and shelves look only at the top product of the player's or a worker's stack.
template <class Character>
void CheckCarrier(FarmCheck& check, const TemplateRef<Character>& character) {
  if (std::ranges::any_of(HoldersOf(character), &BaseProductsHolder::CanAddDifferentProducts))
    check.Report(character.Address() + " must not have _canAddDifferentProducts");
}

}  // namespace

void CheckMarket(FarmCheck& check) {
  for (const auto* area : check.Components<MarketCashboxPurchaseArea>()) {
    CheckCashBox(check, *area);
    CheckSign(check, *area);
  }
  for (const auto* market : check.Components<MarketGallery>()) CheckVisitors(check, market->GetVisitorsSpawner());
  for (const auto* staff : check.Components<GalleryStaffManager>()) CheckCarrier(check, staff->WorkerPrefab());
  CheckCarrier(check, check.GetLevel().PlayerCharacterPrefab());

  using enum GalleryUpgradeType;
  const GalleryUpgradesConfigData& upgrades = check.Configs().MarketGalleryConfig->UpgradesConfig;
  check.AddUpgrades(MarketGallery::PROGRESS_ID, upgrades);
  check.CheckStartValues(upgrades, {WorkersCapacity, WorkersSpeed}, "the market");
  if (!upgrades.GetUpgradableTypes().empty())  // all of them are about workers
    check.CheckCountUpgrade(upgrades, WorkersCount, std::numeric_limits<int>::max(), "the market", "workers");
}

}  // namespace Tidewell
