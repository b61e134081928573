#include "game/ui/currency/DefaultCurrencyWidget.h"

#include "game/ui/currency/CurrencyWidgetsManager.h"

namespace Tidewell {

void DefaultCurrencyWidget::DescribeFields(FieldList<DefaultCurrencyWidget>& f) {
  f.Base<BaseCurrencyWidget>();
  FIELD(_currencyType).Required();
}

void DefaultCurrencyWidget::Initialize() { _widgetsManager->RegisterWidget(*this); }

void DefaultCurrencyWidget::Dispose() { _widgetsManager->UnregisterWidget(*this); }

void DefaultCurrencyWidget::UpdateValue(int oldValue, int newValue, glm::vec3, bool) {
  SetValue(newValue);
  if (newValue > oldValue)
    AnimateValueAdd();
  else if (newValue < oldValue)
    AnimateValueRemove();
  else
    ShowValue();
}

}  // namespace Tidewell
