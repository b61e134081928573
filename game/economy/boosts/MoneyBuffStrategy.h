#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/economy/boosts/BaseBuffStrategy.h"
#include "game/economy/boosts/BuffPopups.h"

namespace Tidewell {

struct MaxPurchaseZonePriceService;

// A boost that pays Money at once: the highest unlocked purchase price times the boost's power, rounded towards zero.
class MoneyBuffStrategy : public BaseBuffStrategy {
 public:
  using Super = BaseBuffStrategy;
  using Factory = BuffStrategyFactory<MoneyBuffStrategy, BuffType::Money>;
  using BaseBuffStrategy::BaseBuffStrategy;
  void Construct(PanelLoader<MoneyBuffPopup>& popupLoader, MaxPurchaseZonePriceService& maxPurchaseZonePriceService);

 protected:
  Task<Ref<BaseBuffPopup>> LoadPopup() override;
  void OnBuffCollected() override;
  UiSounds PickupSound() const override { return UiSounds::MoneyBuffPickupSound; }

 private:
  int GetBuffMoneyCount() const;

  PanelLoader<MoneyBuffPopup>* _popupLoader = nullptr;
  const MaxPurchaseZonePriceService* _maxPurchaseZonePriceService = nullptr;
  int _offeredPrize = 0;  // fixed when the popup opens
};

}  // namespace Tidewell
