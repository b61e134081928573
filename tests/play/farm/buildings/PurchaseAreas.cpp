/*
 * Carries products to purchase areas whose price includes them, and keeps paid products in the
 * count of goods. All amounts come from the saved purchase progress: Work compares the debt with
 * the piles, gathers or takes, and Deliver brings the load to an area that still wants it. The
 * account has no state of its own and derives its count from the same progress.
 */
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/manufacture/Manufacture.h"
#include "game/farm/manufacture/ManufactureProductSource.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/farm/storage/ProductsStorage.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/farm/Ledger.h"

namespace Tidewell {
namespace {

// Brings the products that are part of a price, once its money is paid.
class PurchaseAreasRoutine : public Routine {
 public:
  using Routine::Routine;

  // The purchase completes when the last product has arrived.
  bool IsInStep() const override {
    return _farmer.Plan() == Paying && _view.Hands().ProductsCount() == 0 && IsCompleting();
  }

  bool Work(Urgency urgency) override {
    if (urgency != Urgency::Urgent) return false;
    for (auto* pile : _view.Piles) {
      const int owed = Demand(pile->ProductId());
      // With 6 owed and 4 in the pile, he works a source first. If no source has anything left, he
      // brings the 4.
      if (pile->FillState() < owed && Gather(*pile)) return true;
      if (pile->FillState() > 0 && owed > 0) return _farmer.Take(*pile, *this);
    }
    return false;
  }

  int Demand(const std::string& product) const override {
    int owed = 0;
    for (auto* area : _view.Areas) owed += Owed(*area, product);
    return owed;
  }

  bool Deliver(const std::string& product) override {
    for (auto* area : _view.Areas)
      if (Owed(*area, product) > 0) return _farmer.Stand(*area, Paying);
    // After the last product no area owes anything, so the loop finds none. He still has to stay
    // until the purchase is through.
    return _farmer.Plan() == Paying && IsCompleting();
  }

 private:
  static constexpr const char* Paying = "pays with products";

  // Works a source of the pile, if it has one.
  bool Gather(const ProductsStorage& pile) {
    // The pile is matched by identity with the manufacture's source storage. The first source with
    // something left is taken, however far away.
    for (auto* manufacture : _view.All<Manufacture>())
      for (const auto& source : manufacture->ProductSources())
        if (&manufacture->SourceProductsStorage() == &pile && source->CurrentCapacity() > 0)
          return _farmer.Stand(*source, "gathers for a price");
    return false;
  }

  bool IsCompleting() const {
    const auto& prices = _view.Progress->ObjectsPurchaseProgress;
    // Looks at all prices in progress, not just that of the area where he stands.
    return std::any_of(prices.begin(), prices.end(), [](auto& price) { return price.second.IsCostZero(); });
  }

  int Owed(const BasePurchaseArea& area, const std::string& product) const {
    const auto* price = _view.Progress->ObjectsPurchaseProgress.Find(area.PurchasableObjectId());
    const int* owed = price ? price->CurrentProductsCost.Find(product) : nullptr;
    // Covers both an area without progress and a price that doesn't include this product.
    if (!owed) return 0;
    // A single coin still owed hides the whole product debt, so he brings nothing too early.
    for (auto& [currency, amount] : price->CurrentCurrencyCosts)
      if (amount > 0) return 0;
    return *owed;
  }
};

// Products that were paid stay in the books as part of the building.
class PurchaseAreasAccount : public Account {
 public:
  using Account::Account;

  void CountGoods(Goods& goods) const override {
    const auto& objects = _view.Configs->PurchasableObjectsConfig();
    // For a price of 10, a bought object counts 10, one with 4 still owed counts 6, and one
    // without progress counts nothing. An object in progress must list each product of its price,
    // because the lookup is used unchecked.
    for (auto& object : objects.PurchasableObjects()) {
      for (auto& cost : object.CostData.ProductCosts) {
        const std::string id = objects.GetFullName(object);
        if (_view.Progress->RxBoughtObjects.Contains(id))
          goods[cost.ProductId] += cost.Amount;
        else if (const auto* owed = _view.Progress->ObjectsPurchaseProgress.Find(id))
          goods[cost.ProductId] += cost.Amount - *owed->CurrentProductsCost.Find(cost.ProductId);
      }
    }
  }
};

}  // namespace

extern const BuildingKind PurchaseAreasKind = BuildingKind::Of<PurchaseAreasRoutine, PurchaseAreasAccount>();

}  // namespace Tidewell
