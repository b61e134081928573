#pragma once
#include "framework/ui/Popup.h"
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Tidewell {

class CurrencyWidgetsManager;
class OfflineMallIncomeCounter;

// Offers the money earned during an absence, or twice as much for an advertisement. It pays at most once.
class OfflineMallIncomePopup : public Popup {
 public:
  DECLARE_FIELDS(OfflineMallIncomePopup);
  void Construct(CurrencyWidgetsManager& widgetsManager) { _widgetsManager = &widgetsManager; }
  // Call before showing. The counter must outlive the popup.
  void Setup(OfflineMallIncomeCounter& counter);

 protected:
  void Initialize() override;

 private:
  void TakeReward();
  Task<> ShowAdsAsync();
  void HideAndFlyMoneyToCounter();

  Link<Label> _incomeCurrencyValueLabel;
  Link<Button> _takeCurrencyButton;
  Link<Button> _adsButton;
  Link<SceneObject> _flyingMoney;

  CurrencyWidgetsManager* _widgetsManager = nullptr;
  OfflineMallIncomeCounter* _offlineMallIncomeCounter = nullptr;
  bool _isTaken = false;  // also while an advertisement runs
};

}  // namespace Tidewell
