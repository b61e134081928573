/*
 * Fills in the sign above a converter. The recipe part is written once by Initialize, while the
 * progress bar and the load text are pushed in by the converter and its load zone whenever they
 * change. The widget keeps no numbers of its own.
 */
#include "game/farm/manufacture/ManufactureConverterProgressWidget.h"

#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/foundation/config/ProductsConfig.h"

namespace Tidewell {

void ManufactureConverterProgressWidget::DescribeFields(FieldList<ManufactureConverterProgressWidget>& f) {
  FIELD(_requiredProductIcon).Required();
  FIELD(_outcomeProductIcon).Required();
  FIELD(_coolDownTimerSlider).Required();
  FIELD(_recipeRequiredProductCountText).Required();
  FIELD(_recipeOutcomeProductCountText).Required();
  FIELD(_recipeProductCountTextFormat);
  FIELD(_loadCapacityText).Required();
  FIELD(_loadCapacityTextFormat).Tip("{0}: loaded, {1}: capacity");
}

void ManufactureConverterProgressWidget::Initialize(const ProductsConfig& productsConfig,
                                                    const ManufactureConverterProductRecipe& recipe) {
  // One lambda serves both sides of the recipe, so input and outcome are always formatted alike. A
  // count of 3 reads "x3" with the default format.
  const auto show = [&](const ProductRecipeItem& item, Image& icon, Label& count) {
    count.SetText(_recipeProductCountTextFormat, item.Count);
    // An id that the products config doesn't know leaves the icon as the scene set it; the count
    // is still shown.
    if (const ProductInfo* info = productsConfig.TryGetProductInfoById(item.ProductId)) icon.SetIcon(info->Icon);
  };
  show(recipe.RequiredProduct(), *_requiredProductIcon, *_recipeRequiredProductCountText);
  show(recipe.OutcomeProduct(), *_outcomeProductIcon, *_recipeOutcomeProductCountText);
}

void ManufactureConverterProgressWidget::SetCooldownTimerProgress(float progress) {
  _coolDownTimerSlider->SetValue(progress);
}

// With the default format, 2 loaded of 5 reads "2/5".
void ManufactureConverterProgressWidget::UpdateLoadCapacityView(int current, int max) {
  _loadCapacityText->SetText(_loadCapacityTextFormat, current, max);
}

// For a load without a limit to show: it writes the bare number and bypasses the text format.
void ManufactureConverterProgressWidget::UpdateLoadCapacityView(int current) {
  _loadCapacityText->SetText(std::to_string(current));
}

// Read back from the image, so the load zone's refusal text shows the same icon as the sign.
const std::string& ManufactureConverterProgressWidget::RequiredProductIcon() const {
  return _requiredProductIcon->Icon();
}

}  // namespace Tidewell
