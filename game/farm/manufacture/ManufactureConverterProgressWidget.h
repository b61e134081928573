#pragma once
#include "game/Game.h"

namespace Engine {
class Image;
class Label;
class ProgressBar;
}  // namespace Engine

namespace Tidewell {

class ManufactureConverterProductRecipe;
class ProductsConfig;

// The world-space sign above a converter: its recipe, the progress of the running conversion and its load.
class ManufactureConverterProgressWidget : public Component {
 public:
  DECLARE_FIELDS(ManufactureConverterProgressWidget);

  void Initialize(const ProductsConfig& productsConfig, const ManufactureConverterProductRecipe& recipe);
  // From 0 to 1.
  void SetCooldownTimerProgress(float progress);
  void UpdateLoadCapacityView(int current, int max);
  void UpdateLoadCapacityView(int current);
  const std::string& RequiredProductIcon() const;

 private:
  Link<Image> _requiredProductIcon;
  Link<Image> _outcomeProductIcon;
  Link<ProgressBar> _coolDownTimerSlider;
  Link<Label> _recipeRequiredProductCountText;
  Link<Label> _recipeOutcomeProductCountText;
  std::string _recipeProductCountTextFormat = "x{0}";
  Link<Label> _loadCapacityText;
  std::string _loadCapacityTextFormat = "{0}/{1}";
};

}  // namespace Tidewell
