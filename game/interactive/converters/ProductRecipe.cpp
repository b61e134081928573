/*
 * Describes the authored fields of a conversion recipe. Amounts start at 1, and the outcome is
 * required while both input lists may stay empty.
 */
#include "game/interactive/converters/ProductRecipe.h"

namespace Tidewell {

void ProductRecipeItem::DescribeFields(FieldList<ProductRecipeItem>& f) {
  FIELD(_productId).Required();
  FIELD(_count).Range(1, 10000);
}

void CurrencyRecipeItem::DescribeFields(FieldList<CurrencyRecipeItem>& f) {
  FIELD(_currencyType).Required();
  FIELD(_count).Range(1, 1e9);
}

void ProductRecipe::DescribeFields(FieldList<ProductRecipe>& f) {
  FIELD(_requiredCurrencies);
  FIELD(_requiredProducts);
  FIELD(_outcomeProduct).Required();
}

}  // namespace Tidewell
