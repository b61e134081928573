#include "tests/play/mall/MallView.h"

#include "framework/core/saves/CommonProfile.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/purchase/OldBasePurchaseArea.h"
#include "game/mall/shops/Shop.h"

namespace Tidewell {

bool MallView::Look(World& world) {
  Scene& scene = *world.Scenes().back();
  const bool isNew = &scene != _scene.Get();
  if (isNew && !scene.FindFirst<PlayerCharacter>(false)) {
    Player = nullptr;
    return false;
  }
  _scene = scene;
  Player = Get<ILazyPlayerInstanceProvider>().PlayerInstance();
  if (!Player) return false;
  const auto& level = Get<Mall::LevelDecorator>();
  std::vector<Shop*> shops = level.Shops();
  Stock* warehouse = level.FindStock();
  if (isNew) ++_visit;
  if (isNew || shops != Shops || warehouse != Warehouse) Piles = scene.FindAll<CurrencyStack>(true);
  Shops = std::move(shops);
  Warehouse = warehouse;
  return true;
}

int MallView::MallNumber() const { return Get<CommonProfile>().LevelNumber(); }

int MallView::Balance(ConsumableCurrencyTypes currency) const {
  return Get<CurrencyStorage>().GetSpendableValue(currency);
}

int MallView::Earned(ConsumableCurrencyTypes currency) const {
  return Get<GoalsProfile>().GetAccumulatedCurrencyRx(currency);
}

BaseProductsHolder& MallView::Hands() const { return Player->ProductsHolder(); }

std::vector<OldBasePurchaseArea*> MallView::OpenAreas() const {
  std::vector<OldBasePurchaseArea*> areas;
  for (const auto& [id, open] : Get<PurchaseAreasRegister>().ActivatePurchasingPurchaseAreas())
    if (auto* area = dynamic_cast<OldBasePurchaseArea*>(open.Get()); area && area->CurrentPrice() >= 0)
      areas.push_back(area);
  return areas;
}

std::vector<BaseProductContainer*> MallView::ContainersOf(const Shop& shop) {
  std::vector<BaseProductContainer*> containers;
  for (BaseShopObject* object : shop.GetPurchasedShopObjects(ShopElementType::Container))
    if (auto* container = dynamic_cast<BaseProductContainer*>(object)) containers.push_back(container);
  return containers;
}

}  // namespace Tidewell
