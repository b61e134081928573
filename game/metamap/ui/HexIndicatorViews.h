#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/input/PointerHandlers.h"
#include "game/foundation/config/CurrencyViewsConfig.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Engine {
class Image;
class Label;
}  // namespace Engine

namespace Tidewell {

class BaseProgressBar;

// Shows what a producing hex holds for collection.
struct IHexCurrenciesIndicatorView {
  virtual ~IHexCurrenciesIndicatorView() = default;
  // In world space.
  virtual glm::vec3 Position() const = 0;
  // `currencyFill` is the fraction of the capacity. A currency that the view does not show logs an error.
  virtual void UpdateViewFor(ConsumableCurrencyTypes currencyType, float currencyFill, int currencyCount,
                             bool shouldBeVisible) = 0;
  virtual bool IsVisible() const = 0;
};

// Base class of the tappable collect indicators. Its object is a world canvas and is active while it is visible.
class BaseHexCurrenciesIndicatorView : public Component, public IHexCurrenciesIndicatorView, public IClickHandler {
 public:
  DECLARE_FIELDS(BaseHexCurrenciesIndicatorView);
  glm::vec3 Position() const override { return Owner().Position(); }
  bool IsVisible() const override { return Owner().IsActive(); }
  // Emitted on a tap, after the collection.
  const Signal& OnClickedExternal() const { return _clickedExternal; }
  void PointerClicked(const PointerEvent& event) override;

 protected:
  ConfigRef<CurrencyViewsConfig> _currencyViewsConfig;
  Link<BaseProgressBar> _currencyFillSlider;
  std::function<void()> _clickCallback;

 private:
  Signal _clickedExternal;
};

class SingleHexCurrencyIndicatorView : public BaseHexCurrenciesIndicatorView {
 public:
  DECLARE_FIELDS(SingleHexCurrencyIndicatorView);
  void Initialize(ConsumableCurrencyTypes currencyType, std::function<void()> clickCallback);
  void UpdateViewFor(ConsumableCurrencyTypes currencyType, float currencyFill, int currencyCount,
                     bool shouldBeVisible) override;

 private:
  Link<Image> _currencyIcon;
  Link<Label> _currencyCountText;
  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::None;
};

// One entry per currency. Visible while any of them is; the shared bar shows the fullest.
class MultipleHexCurrenciesIndicatorView : public BaseHexCurrenciesIndicatorView {
 public:
  FIELDS(MultipleHexCurrenciesIndicatorView) {
    f.Base<BaseHexCurrenciesIndicatorView>();
    FIELD(_perCurrencyViews).Required();
  }
  // Throws if there are more currencies than authored entries.
  void Initialize(std::function<void()> onClickCallback, const std::vector<ConsumableCurrencyTypes>& currencyTypes);
  void UpdateViewFor(ConsumableCurrencyTypes currencyType, float currencyFill, int currencyCount,
                     bool shouldBeVisible) override;

 private:
  struct PerCurrencyView {
    DECLARE_FIELDS(PerCurrencyView);
    Link<SceneObject> Root;
    Link<Image> CurrencyIcon;
    Link<Label> CurrencyCountText;
    ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
    float CurrentFill = 0;
    bool ShouldBeVisible = false;
  };

  std::vector<PerCurrencyView> _perCurrencyViews;
};

}  // namespace Tidewell
