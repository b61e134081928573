#pragma once
#include "game/ui/currency/BaseCurrencyWidget.h"

namespace Tidewell {

// Currency widget without a fly animation.
class DefaultCurrencyWidget : public BaseCurrencyWidget {
 public:
  FIELDS(DefaultCurrencyWidget);
  void Construct(CurrencyWidgetsManager& widgetsManager) { _widgetsManager = &widgetsManager; }
  // Call when the screen is shown and hidden.
  void Initialize();
  void Dispose();

  ConsumableCurrencyTypes Type() const override { return _currencyType; }
  glm::vec3 FlyTargetPos() const override { return Owner().Position(); }
  float OnScreenCenterScaleWhenFlying() const override { return 1; }
  void UpdateValue(int oldValue, int newValue, glm::vec3 flyMidScreenPos, bool flyModeEnabled) override;

 private:
  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::None;
  CurrencyWidgetsManager* _widgetsManager = nullptr;
};

}  // namespace Tidewell
