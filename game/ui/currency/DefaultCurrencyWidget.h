#pragma once
#include "game/ui/currency/BaseCurrencyWidget.h"

namespace Tidewell {

// A counter that gains and losses only punch.
class DefaultCurrencyWidget : public BaseCurrencyWidget {
 public:
  FIELDS(DefaultCurrencyWidget);
  void Construct(CurrencyWidgetsManager& widgetsManager) { _widgetsManager = &widgetsManager; }
  // While its screen is shown.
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
