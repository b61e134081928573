#pragma once
#include <span>
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

struct ProductRecipeItem {
  FIELDS(ProductRecipeItem) {
    CONFIG_FIELD(ProductId).Required();
    CONFIG_FIELD(Count).Range(1, 10000);
  }
  std::string ProductId;
  int Count = 1;
};

struct CurrencyRecipeItem {
  FIELDS(CurrencyRecipeItem) {
    CONFIG_FIELD(CurrencyType).Required();
    CONFIG_FIELD(Count).Range(1, 1e9);
  }
  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  int Count = 1;
};

// The inputs and the outcome of one conversion. The spans are valid as long as the recipe.
struct IProductRecipe {
  virtual ~IProductRecipe() = default;
  virtual std::span<const CurrencyRecipeItem> RequiredCurrencies() const = 0;
  virtual std::span<const ProductRecipeItem> RequiredProducts() const = 0;
  virtual const ProductRecipeItem& OutcomeProduct() const = 0;
};

// An authored recipe with any number of required products and currencies.
class ProductRecipe : public IProductRecipe {
 public:
  FIELDS(ProductRecipe) {
    FIELD(_requiredCurrencies);
    FIELD(_requiredProducts);
    FIELD(_outcomeProduct).Required();
  }

  std::span<const CurrencyRecipeItem> RequiredCurrencies() const override { return _requiredCurrencies; }
  std::span<const ProductRecipeItem> RequiredProducts() const override { return _requiredProducts; }
  const ProductRecipeItem& OutcomeProduct() const override { return _outcomeProduct; }

 private:
  std::vector<CurrencyRecipeItem> _requiredCurrencies;
  std::vector<ProductRecipeItem> _requiredProducts;
  ProductRecipeItem _outcomeProduct;
};

}  // namespace Tidewell
