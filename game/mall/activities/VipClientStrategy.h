#pragma once
#include "game/mall/activities/BaseActivityStrategy.h"
#include "game/mall/activities/VipCharacter.h"

namespace Tidewell {

class InGameTimer;
struct IPlayerStatsInfoProvider;
struct IVipClientProvider;
struct ShopProductsDropModel;
struct VipClientRewardConfigModel;

// A VIP orders some of a shop's products, and pays money or crystals if the player brings them in time.
class VipClientStrategy : public BaseActivityStrategy {
 public:
  using Super = BaseActivityStrategy;
  void Construct(InGameTimer& inGameTimer, OldMallConfigsProviderService& mallConfigsProvider,
                 IPlayerStatsInfoProvider& playerStatsInfoProvider,
                 PanelLoader<ActivityArrowWithTimer>& arrowPanelLoader);

  ActivityTypes Type() const override { return ActivityTypes::VipClient; }
  // Completes when the order ends; the VIP then walks out.
  Task<Result> StartActivity() override;
  void Dispose() override;

  // Draws different products from `offered`. Empty if no size of order fits.
  static VipOrder GetOrder(const ShopProductsDropModel& dropModel, std::vector<std::string> offered);
  // `orderValue` is the products' plain cost. `incomeBonus` is a fraction: 0.1 means +10%.
  static VipClientCurrencyRewardInfo PriceReward(const VipClientRewardConfigModel& kind, Decimal orderValue,
                                                 Decimal zoneCoefficient, Decimal incomeBonus,
                                                 float moneyToCrystalsCoef);

 private:
  const IConditionData& Condition() const override;

  // Null if no shop can host the VIP.
  IVipClientProvider* ChooseShop() const;
  VipClientCurrencyRewardInfo ConfigureReward(const VipOrder& order, const IVipClientProvider& shop) const;
  void CollectReward(VipClientCurrencyRewardInfo reward, const std::string& shopName, glm::vec3 position);

  InGameTimer* _inGameTimer = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
  IPlayerStatsInfoProvider* _playerStatsInfoProvider = nullptr;
  PanelLoader<ActivityArrowWithTimer>* _timerArrowLoader = nullptr;

  Subject<std::string> _timerText;
  Subscriptions _orderEnd;  // the countdown and the VIP's report
};

}  // namespace Tidewell
