#pragma once
#include <span>
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

class ProductRecipeItem {
 public:
  FIELDS(ProductRecipeItem) {
    FIELD(_productId).Required();
    FIELD(_count).Range(1, 10000);
  }

  const std::string& ProductId() const { return _productId; }
  int Count() const { return _count; }

 private:
  std::string _productId;
  int _count = 1;
};

class CurrencyRecipeItem {
 public:
  FIELDS(CurrencyRecipeItem) {
    FIELD(_currencyType).Required();
    FIELD(_count).Range(1, 1e9);
  }

  ConsumableCurrencyTypes CurrencyType() const { return _currencyType; }
  int Count() const { return _count; }

 private:
  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::None;
  int _count = 1;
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
