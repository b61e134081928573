#pragma once
#include "game/ui/currency/BaseCurrencyWidget.h"

namespace Tidewell {

class CurrencyStorage;

// Currency widget without a fly animation. While a CurrencyDrain runs, it shows what is left to spend.
class DefaultCurrencyWidget : public BaseCurrencyWidget {
 public:
  FIELDS(DefaultCurrencyWidget) {
    f.Base<BaseCurrencyWidget>();
    FIELD(_currencyType).Required();
  }
  void Construct(CurrencyWidgetsManager& widgetsManager, CurrencyStorage& currencyStorage);
  void Update();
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
  const CurrencyStorage* _currencyStorage = nullptr;
};

}  // namespace Tidewell
