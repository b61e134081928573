#pragma once
#include "game/mall/shops/kinds/ConcreteShop.h"

namespace Tidewell {

// Route: for each product a supplier and then, if some packer takes the product, a free packer; the cash box, the exit.
// Every intermediate must be a DirtableObjectConverter, or the route fails with std::bad_cast. A packer that is not
// bought yet still makes visitors wait for one. A product without a supplier is skipped and not paid for.
class PackerShop : public ConcreteShop {
 public:
  std::string FindRouteMistake(const ShopConfigModel& config) const override;

 protected:
  explicit PackerShop(ShopTraits traits)
      : PackerShop({ShopElementType::Cashbox, ShopElementType::Container, ShopElementType::ObjectWithIntermediateState},
                   traits, {}) {}
  PackerShop(std::vector<ShopElementType> elementTypes, ShopTraits traits, QueueStep supplierStep)
      : ConcreteShop(std::move(elementTypes), traits), _supplierStep(supplierStep) {}

 private:
  Task<> RunRoute(Ref<ShopVisitorModel> visitor) final;
  bool CanPackProduct(const std::string& productId) const;

  QueueStep _supplierStep;
};

class TexasMusicShop : public PackerShop {
 public:
  TexasMusicShop() : PackerShop({.RestoresStaffRoom = true}) {}
};

class TexasNasaShop : public TexasMusicShop {};
class TexasPlantsShop : public TexasMusicShop {};
class AlaskaLumberShop : public TexasMusicShop {};

class AlaskaBigStoreShop : public PackerShop {
 public:
  AlaskaBigStoreShop() : PackerShop({.HasGenerators = true, .WarnsByProduct = true}) {}
};

class IkeaShop : public AlaskaBigStoreShop {};

// Has no containers: each visitor wants one product, which an intermediate makes. Intermediates that output it are its
// suppliers, and need queue positions; those that take it as input are its packers.
class AlaskaGoldMiningShop : public PackerShop {
 public:
  AlaskaGoldMiningShop();
  std::string FindRouteMistake(const ShopConfigModel& config) const override;

 private:
  Task<std::vector<std::string>> WaitConditionToSpawnVisitorByProducts() final;
  std::vector<BaseShopObject*> GetSuppliers(const std::string& productId) const final;
  BaseShopObject* ChooseIntermediate(const VisitorCharacter& character, const std::string& productId) const final;
};

}  // namespace Tidewell
