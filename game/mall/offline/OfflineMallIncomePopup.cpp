#include "game/mall/offline/OfflineMallIncomePopup.h"

#include "engine/motion/Sequence.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/ads/AdsService.h"
#include "game/foundation/util/CashStringExtension.h"
#include "game/mall/offline/OfflineMallIncome.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"

namespace Tidewell {

void OfflineMallIncomePopup::DescribeFields(FieldList<OfflineMallIncomePopup>& f) {
  f.Base<Panel>();
  FIELD(_incomeCurrencyValueLabel).Required();
  FIELD(_takeCurrencyButton).Required();
  FIELD(_adsButton).Required();
  FIELD(_flyingMoney).Required().Tip("inactive; its children fly to the money counter");
}

void OfflineMallIncomePopup::Setup(OfflineMallIncomeCounter& counter) {
  _offlineMallIncomeCounter = &counter;
  _incomeCurrencyValueLabel->SetText(
      CashStringExtension::ToStringAsFormattedView(counter.GetValueSoftCurrencyIncome()));
}

void OfflineMallIncomePopup::Initialize() {
  Popup::Initialize();
  Disposers() += _takeCurrencyButton->Clicked().Subscribe([this] { TakeReward(); });
  Disposers() += _adsButton->Clicked().Subscribe([this] { StartTask(ShowAdsAsync()); });
}

void OfflineMallIncomePopup::TakeReward() {
  if (std::exchange(_isTaken, true)) return;
  _offlineMallIncomeCounter->TakeCurrency();
  HideAndFlyMoneyToCounter();
}

Task<> OfflineMallIncomePopup::ShowAdsAsync() {
  if (std::exchange(_isTaken, true)) co_return;
  _isTaken = co_await _offlineMallIncomeCounter->TakeX2CurrencyByAdsAsync() == AdsResult::Success;
  if (_isTaken) HideAndFlyMoneyToCounter();
}

// The icons leave the popup, so that it can start to hide at once: the absence counts as unpaid until then.
void OfflineMallIncomePopup::HideAndFlyMoneyToCounter() {
  constexpr float FlightSeconds = 0.5f, GapSeconds = 0.05f;
  if (const auto counter = _widgetsManager->TryGetMostRecentWidgetFlyTargetPos(ConsumableCurrencyTypes::Money)) {
    SceneObject& money = *_flyingMoney;
    money.SetParent(Owner().Parent());
    money.SetActive(true);
    Sequence flights(money);
    float start = 0;
    for (const auto& icon : money.Children()) {
      flights.Insert(start, Tween::Move(*icon, *counter, FlightSeconds).SetEase(Ease::InBack));
      flights.Insert(start, Tween::Scale(*icon, 0.f, FlightSeconds).SetEase(Ease::InExpo));
      start += GapSeconds;
    }
    flights.OnComplete([&money] { money.Destroy(); });
  }
  Hide();
}

}  // namespace Tidewell
