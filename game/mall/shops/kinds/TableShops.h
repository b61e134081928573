#pragma once
#include "game/mall/shops/kinds/ConcreteShop.h"

namespace Tidewell {

// Route: the queue at the cash box; there the meals, the wait for a random free table and the payment; the table, the
// exit. The meal containers are present from the start, and the shop offers the products that have an active source.
class TableShop : public ConcreteShop {
 public:
  DECLARE_FIELDS(TableShop);
  void Initialize(const MallShopsConfig& shopsConfig, glm::vec3 enterPosition, BuyShopZoneId shopZoneId,
                  ShopTypes shopType, bool isBought) override;
  void Dispose() override;
  // For Container: every meal container.
  std::vector<BaseShopObject*> GetPurchasedShopObjects(ShopElementType type) const override;
  std::string FindRouteMistake(const ShopConfigModel& config) const override;

 protected:
  enum class Sources { GeneratorsOnly, GeneratorsAndInfinite };
  TableShop(Sources sources, ShopTraits traits);

  // The generators, then the infinite sources if the shop uses them.
  std::vector<BaseShopObject*> GetActiveSources() const;

 private:
  Task<> RunRoute(Ref<ShopVisitorModel> visitor) final;
  bool UsesInfiniteSources() const final { return _sources == Sources::GeneratorsAndInfinite; }
  std::vector<BaseShopObject*> GetSuppliers(const std::string& productId) const final;
  BaseShopObject* ChooseIntermediate(const VisitorCharacter& character, const std::string&) const final {
    return ChooseRandomIntermediate(character);
  }
  Task<> InteractWithCashboxInternal(Ref<ShopVisitorModel> visitor) final;
  // Null if there is none.
  BaseShopObject* FindMealContainer(const std::string& productId) const;
  Task<> TakeMeal(Ref<ShopVisitorModel> visitor, std::string productId);
  Task<> WaitAndMoveToTable(Ref<ShopVisitorModel> visitor);

  std::vector<NonPurchaseShopElementMappingModel<>> _mealContainers;
  Sources _sources;
  std::vector<Weak<BaseShopObject>> _generators;
};

class BarShop : public TableShop {
 public:
  BarShop() : TableShop(Sources::GeneratorsAndInfinite, {}) {}
};

class TexasBarShop : public TableShop {
 public:
  TexasBarShop() : TableShop(Sources::GeneratorsAndInfinite, {.RestoresStaffRoom = true}) {}
  // For Generator: the generators come first, so workers prefer them to the infinite sources.
  std::vector<BaseShopObject*> GetPurchasedShopObjects(ShopElementType type) const override {
    return type == ShopElementType::Generator ? GetActiveSources() : TableShop::GetPurchasedShopObjects(type);
  }
};

class BurgerShop : public TableShop {
 public:
  BurgerShop() : TableShop(Sources::GeneratorsOnly, {}) {}
};

class AlaskaIceBarShop : public BurgerShop {};

}  // namespace Tidewell
