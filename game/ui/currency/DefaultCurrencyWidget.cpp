/*
 * Feeds the display from two sources. Between Initialize and Dispose the manager pushes reported
 * changes into UpdateValue, while Update polls the storage for a spendable amount that differs
 * from the balance. Construct must run before Initialize and Dispose, which use the manager
 * pointer unchecked.
 */
#include "game/ui/currency/DefaultCurrencyWidget.h"

#include "game/economy/currency/CurrencyStorage.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"

namespace Tidewell {

void DefaultCurrencyWidget::Construct(CurrencyWidgetsManager& widgetsManager, CurrencyStorage& currencyStorage) {
  _widgetsManager = &widgetsManager;
  _currencyStorage = &currencyStorage;
}

// A drain reports its change only when it ends.
void DefaultCurrencyWidget::Update() {
  if (!_currencyStorage) return;
  const int spendable = _currencyStorage->GetSpendableValue(_currencyType);
  // With a balance of 100 and 70 spendable, this sets 70. When both are equal nothing is written,
  // so an animation started by UpdateValue is left alone.
  if (spendable != _currencyStorage->GetCurrencyValue(_currencyType)) UpdateValueImmediate(spendable);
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
