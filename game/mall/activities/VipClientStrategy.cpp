/*
 * Runs one timed order for a shop's VIP. StartActivity draws a shop, then an order from that
 * shop's active products, then a reward priced on that order, so each step needs the result of the
 * one before. The VIP's report and the countdown race to settle one completion, whose value
 * decides between success and failure. Both subscriptions live in _orderEnd, which is cleared once
 * the result is known and disposed with the strategy. The VIP and the arrow are given the same
 * _timerText.
 */
#include "game/mall/activities/VipClientStrategy.h"

#include "engine/core/Rounding.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/foundation/util/PickByWeight.h"
#include "game/mall/activities/ActivityDraws.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/shops/Shop.h"

namespace Tidewell {
namespace {

// Null if no model is admitted.
template <class Model, class Admits>
const Model* DrawModel(const std::vector<Model>& models, Admits admits) {
  // Holds pointers into `models`, so the drawn model is valid only while that vector stays in
  // place.
  std::vector<const Model*> admitted;
  for (const Model& model : models)
    if (admits(model)) admitted.push_back(&model);
  return PickByWeight(admitted, &Model::Weight, static_cast<float>(Random::Value()));
}

// A single offered product takes the entry for one product, whatever its weight. Otherwise the
// sizes that don't exceed the offer are drawn by weight: with 3 products offered and sizes 1, 2
// and 5, the draw is between 1 and 2.
const VipClientProductsModel* DrawOrderSize(const std::vector<VipClientProductsModel>& sizes, int offeredCount) {
  if (offeredCount != 1) return DrawModel(sizes, [&](const auto& size) { return size.Count <= offeredCount; });
  const auto single = std::ranges::find(sizes, 1, &VipClientProductsModel::Count);
  return single == sizes.end() ? nullptr : &*single;
}

AnalyticsValue DemandOf(const VipOrder& order) {
  AnalyticsValue::Map demand;
  for (const auto& [productId, count] : order) demand.Set(productId, count);
  return demand;
}

AnalyticsValue StatusOf(const VipTaskProgress& progress) {
  AnalyticsValue::Map status;
  for (const auto& line : progress) status.Set(line->ProductId, line->Collected.Get());
  return status;
}

}  // namespace

void VipClientStrategy::Construct(InGameTimer& inGameTimer, OldMallConfigsProviderService& mallConfigsProvider,
                                  IPlayerStatsInfoProvider& playerStatsInfoProvider,
                                  PanelLoader<ActivityArrowWithTimer>& arrowPanelLoader) {
  // Only addresses are kept, so the services must outlive the strategy. StartActivity uses them
  // without a null check and needs this call first.
  _inGameTimer = &inGameTimer;
  _productsConfig = &mallConfigsProvider.ProductsConfig();
  _playerStatsInfoProvider = &playerStatsInfoProvider;
  _timerArrowLoader = &arrowPanelLoader;
}

const IConditionData& VipClientStrategy::Condition() const { return Config().VipClientConfig.ObjectCondition; }

void VipClientStrategy::Dispose() {
  // Goes first because the countdown calls back into this object, and an order may still be
  // running when the strategy ends.
  _orderEnd.Dispose();
  BaseActivityStrategy::Dispose();
}

Task<VipClientStrategy::Result> VipClientStrategy::StartActivity() {
  const VipClientConfigModel& config = Config().VipClientConfig;
  const IVipClientProvider* shop = ChooseShop();
  if (!shop) co_return Result::Failed;
  // ChooseShop keeps only shops with a drop model, so the lookup is dereferenced unchecked.
  const VipOrder order = GetOrder(*config.TryGetDropModelByType(shop->Type()), shop->GetActiveProductsId());
  if (order.IsEmpty()) co_return Result::Failed;
  const VipClientCurrencyRewardInfo reward = ConfigureReward(order, *shop);
  const std::string shopName = EnumName(shop->Type());
  const Ref<VipCharacter> vip = &shop->GetVipClient();
  const glm::vec3 position = vip->CurrentPosition();
  SetTriggerActivityPoint(&vip->Owner());

  // Whichever comes first, the VIP's report or the end of the countdown, sets the value; the later
  // TrySet changes nothing. Both are in place before ConfigureClient hands over the order, so no
  // report is missed.
  Completion<bool> isOrderCompleted;
  _orderEnd +=
      vip->RxOrderCompleted().Subscribe([=](bool isCompleted) mutable { isOrderCompleted.TrySet(isCompleted); });
  _orderEnd += _inGameTimer->StartTimer(
      static_cast<float>(config.ActiveTimeSeconds), [=]() mutable { isOrderCompleted.TrySet(false); },
      [this](const std::string& text) { _timerText.Send(text); });
  vip->ConfigureClient(*_productsConfig, Audio(), order, reward, _timerText, Level().DefaultExitPoint());
  Audio().PlaySound(ActivitySounds::VipArrives);

  // The countdown already runs while the panel loads. If the order ends in that time, the
  // completion keeps the result and the wait below returns at once.
  const Ref<ActivityArrowWithTimer> arrow = co_await _timerArrowLoader->LoadPanel().Until(LifeToken());
  arrow->Initialize(position, Type(), _timerText);
  ShowArrow(*arrow);
  LogStarted(position, DemandOf(order), config.ActiveTimeSeconds);

  const Result result = co_await isOrderCompleted.Get(LifeToken()) ? Result::Success : Result::Failed;
  // Without this the countdown would go on sending text after an early success.
  _orderEnd.Clear();
  if (result == Result::Success) {
    OfferInterstitial(AdsOrigins::VIP_COMPLETED, shopName);
    Audio().PlaySound(GameSounds::VipSuccessfullyFinished);
    CollectReward(reward, shopName, vip->CurrentPosition());
  }
  LogFinished(result, position, StatusOf(vip->TaskProgress()));
  SetTriggerActivityPoint(nullptr);
  HideArrow();
  vip->MoveToExit(LifeToken()).Forget();
  co_return result;
}

IVipClientProvider* VipClientStrategy::ChooseShop() const {
  const auto dropModelOf = [this](const Shop* shop) {
    return Config().VipClientConfig.TryGetDropModelByType(shop->Type());
  };
  std::vector<Shop*> candidates = Level().Shops();
  // A VIP that is still walking out would clear a new order when it reaches the exit.
  std::erase_if(candidates, [&](const Shop* shop) {
    return !dropModelOf(shop) || shop->GetActiveProductsId().empty() || shop->GetVipClient().IsOrderInProgress();
  });
  const Shop* drawn = PickByWeight(
      candidates, [&](const Shop* shop) { return dropModelOf(shop)->Weight; }, static_cast<float>(Random::Value()));
  // The pick yields a const pointer, so the shop is looked up again by type to get the mutable
  // one. This relies on no two candidates sharing a type.
  return drawn ? *std::ranges::find(candidates, drawn->Type(), &Shop::Type) : nullptr;
}

VipOrder VipClientStrategy::GetOrder(const ShopProductsDropModel& dropModel, std::vector<std::string> offered) {
  VipOrder order;
  const VipClientProductsModel* size = DrawOrderSize(dropModel.ProductsDropConfig, static_cast<int>(offered.size()));
  for (int i = 0; size && i < size->Count && !offered.empty(); ++i) {
    const auto product = offered.begin() + static_cast<std::ptrdiff_t>(Random::Index(offered.size()));
    // The upper bound is To + 1 so that To itself can be drawn: From 2 and To 4 give 2, 3 or 4.
    // Erasing the product afterwards keeps it from being drawn twice.
    order.Set(*product, DrawBelow(size->From, size->To + 1));
    offered.erase(product);
  }
  return order;
}

// ---- reward

VipClientCurrencyRewardInfo VipClientStrategy::ConfigureReward(const VipOrder& order,
                                                               const IVipClientProvider& shop) const {
  // Products that the config doesn't know add nothing. Three pieces at 15 and one at 30 make an
  // order value of 75.
  Decimal value;
  for (const auto& [productId, count] : order)
    if (const ProductInfo* product = _productsConfig->TryGetProductInfoById(productId))
      value += Decimal(product->Cost) * count;

  const VipClientConfigModel& config = Config().VipClientConfig;
  const auto* kind = DrawModel(config.RewardConfig, [](const auto& model) { return model.Weight > 0; });
  // With no kind of reward to draw, the order still runs, but its success pays nothing.
  if (!kind) return {};
  return PriceReward(*kind, value, _productsConfig->GetProductCostCoefficientByShopZone(shop.ShopZoneId()),
                     _playerStatsInfoProvider->RxCurrentIncomeBonusPercent(), config.MoneyToCrystalsCoef);
}

VipClientCurrencyRewardInfo VipClientStrategy::PriceReward(const VipClientRewardConfigModel& kind, Decimal orderValue,
                                                           Decimal zoneCoefficient, Decimal incomeBonus,
                                                           float moneyToCrystalsCoef) {
  // Crystals round up, so a small order still earns one. An order value of 75 at 0.02 crystals per
  // coin gives 1.5, paid as 2. In money, a zone coefficient of 1.5 and a bonus of 0.1 give 75 *
  // 1.5 * 1.1 = 123.75, paid as 124. A kind with both flags pays both.
  return {.CrystalsCount = kind.Crystals ? Round::Ceil(orderValue * Decimal(moneyToCrystalsCoef)) : 0,
          .GoldCount = kind.Money ? Round::HalfAwayFromZero(orderValue * zoneCoefficient * (1 + incomeBonus)) : 0};
}

void VipClientStrategy::CollectReward(VipClientCurrencyRewardInfo reward, const std::string& shopName,
                                      glm::vec3 position) {
  if (reward.CrystalsCount > 0) PayCrystals(reward.CrystalsCount, {"vip_visitor", "", position}, position);
  if (reward.GoldCount > 0)
    Currencies().AddCurrency(ConsumableCurrencyTypes::Money, reward.GoldCount,
                             {"Vip completed task", shopName, position});
}

}  // namespace Tidewell
