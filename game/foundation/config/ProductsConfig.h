#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/config/IKeysProviderConfig.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// Authored data of one product.
struct ProductInfo {
  FIELDS(ProductInfo) {
    CONFIG_FIELD(Id).Required();
    CONFIG_FIELD(Cost).Range(0, 1e9).Tip("what a visitor pays for one");
    CONFIG_FIELD(PrefabVariants).Required().Tip("visual variants; one is picked at random");
    CONFIG_FIELD(Icon).Model();
    CONFIG_FIELD(Height).Range(0.01, 10).Tip("height of one item in a stack");
    CONFIG_FIELD(IsReturnable).Tip("a character carrying it may put it back");
  }
  std::string Id;
  int Cost = 0;
  std::vector<TemplateRef<SceneObject>> PrefabVariants;
  std::string Icon;
  float Height = 0.5f;
  bool IsReturnable = true;

  // Returns a random variant.
  const TemplateRef<SceneObject>& GetProductPrefab() const;
};

struct CoefficientByShopZone {
  FIELDS(CoefficientByShopZone) {
    CONFIG_FIELD(ShopZoneId);
    CONFIG_FIELD(Coefficient).NonNegative();
  }
  BuyShopZoneId ShopZoneId = BuyShopZoneId::None;
  float Coefficient = 1;
};

// The product catalogue. Code and saves refer to a product by its full id, such as "Products/Wheat".
class ProductsConfig : public IKeysProviderConfig {
 public:
  FIELDS(ProductsConfig) {
    FIELD(_name).Required().Tip("prefix of every full product id; saved, so never change it");
    FIELD(_defaultProductHeightOffset).Range(0, 10).Tip("stack height of a product that is not listed");
    FIELD(_costCoefficientsByShopOrder);
    FIELD(_products);
    f.Check(&ProductsConfig::FindMistake);
  }
  const std::string& Name() const { return _name; }
  float DefaultProductHeightOffset() const { return _defaultProductHeightOffset; }

  // Takes the full id. Logs an error and returns null if it is unknown.
  const ProductInfo* TryGetProductInfoById(std::string_view id) const;
  // Logs an error and returns 1 if the zone has no entry.
  Decimal GetProductCostCoefficientByShopZone(BuyShopZoneId shopZoneId) const;
  // Returns the full ids.
  std::vector<std::string> GetKeys() const override;

 private:
  std::string FindMistake() const;

  std::string _name;
  float _defaultProductHeightOffset = 0;
  std::vector<CoefficientByShopZone> _costCoefficientsByShopOrder;
  std::vector<ProductInfo> _products;
};

}  // namespace Tidewell
