#include "game/ui/popups/PlayerUpgradesTab.h"

#include "engine/core/ScopeExit.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/stats/PlayerUpgradesStatsSource.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/session/ProfilesMediator.h"

namespace Tidewell {

void PlayerUpgradesTab::Construct(ILevelConfigs& configs, CurrencyStorage& currencyStorage,
                                  ILevelProgress& levelProgress, ProfilesMediator& profilesMediator,
                                  AdsService& adsService, AnalyticsService& analyticsService,
                                  AudioService& audioService, CommonProfile& commonProfile,
                                  All<IPlayerStatsSource> statsSources) {
  _config = &configs.PlayerUpgradesConfig();
  _currencyStorage = &currencyStorage;
  _upgradesSaveData = &levelProgress.GetPlayerUpgradesSaveData();
  _profilesMediator = &profilesMediator;
  _adsService = &adsService;
  _payment = New<UpgradePayment>(currencyStorage, adsService);
  _analyticsService = &analyticsService;
  _audioService = &audioService;
  _commonProfile = &commonProfile;
  _statsSources = std::move(statsSources);
}

std::vector<PlayerUpgradesTab::Stat> PlayerUpgradesTab::Stats() const {
  return {{SPEED_STAT_NAME, _speedStatView.Get(), &_upgradesSaveData->MovementSpeedProgress,
           &_config->MovementSpeedUpgrades, _config->DefaultMovementSpeed,
           [](const IPlayerStatsSource& source) { return source.CurrentMoveSpeedBonus(); }},
          {CAPACITY_STAT_NAME, _capacityStatView.Get(), &_upgradesSaveData->ProductsCapacityProgress,
           &_config->ProductsCapacityUpgrades, static_cast<float>(_config->DefaultProductsCapacity),
           [](const IPlayerStatsSource& source) { return static_cast<float>(source.CurrentProductsCapacityBonus()); }},
          {PROFIT_STAT_NAME, _profitStatView.Get(), &_upgradesSaveData->BanknotePackCostProgress,
           &_config->BanknotePackIncomeUpgrades, 0,
           [](const IPlayerStatsSource& source) { return (source.CurrentIncomeBonusPercent() * 100).ToFloat(); }}};
}

bool PlayerUpgradesTab::Stat::IsAtLastLevel() const { return *Progress >= static_cast<int>(Levels->size()); }

float PlayerUpgradesTab::Stat::ValueAt(int level) const {
  return PlayerUpgradesStatsSource::ValueAt(*Levels, level, ValueAtFirst);
}

void PlayerUpgradesTab::Initialize() {
  for (const Stat& stat : Stats()) {
    stat.View->Initialize(*_adsService);
    _upgradeButtonClickedDisposables += stat.View->RxUpgradeButtonClicked().Subscribe(
        [this, stat](const PlayerStatView::Click& click) { OnStatUpgradeButtonClicked(stat, click).Forget(); });
  }
  UpdateViews();
  _resourceDisposable = _currencyStorage->RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    if (change.Type() == ConsumableCurrencyTypes::Money) UpdateViews();
  });
}

void PlayerUpgradesTab::Dispose() {
  _upgradeButtonClickedDisposables.Clear();
  for (const Stat& stat : Stats()) stat.View->DeInitialize();
  _resourceDisposable.Dispose();
}

void PlayerUpgradesTab::UpdateViews() {
  for (const Stat& stat : Stats()) UpdateView(stat);
}

float PlayerUpgradesTab::OtherBonus(const Stat& stat) const {
  float bonus = 0;
  for (const auto* source : _statsSources)
    if (!dynamic_cast<const PlayerUpgradesStatsSource*>(source)) bonus += stat.BonusOf(*source);
  return bonus;
}

void PlayerUpgradesTab::UpdateView(const Stat& stat) {
  const int level = *stat.Progress;
  const float bonus = OtherBonus(stat);
  if (stat.IsAtLastLevel()) {
    stat.View->SetMaxLevelReachedState(level + 1);
    stat.View->ShowValue(stat.ValueAt(level) + bonus, {});
    return;
  }
  const PlayerUpgradeInfo& next = (*stat.Levels)[level];
  const int watched = next.RewardsCount >= 2 ? _currencyStorage->GetRewardProgressValue(RewardsKey(stat)) : 0;
  stat.View->UpdateView(level + 1, next.Price, watched, next.RewardsCount,
                        _currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Money, next.Price));
  stat.View->ShowValue(stat.ValueAt(level) + bonus, next.UpgradeValue + bonus);
}

// ---- buying

Task<> PlayerUpgradesTab::OnStatUpgradeButtonClicked(Stat stat, PlayerStatView::Click click) {
  if (stat.IsAtLastLevel() || !_purchasesInProgress.insert(stat.Name).second) co_return;
  const ScopeExit endPurchase([this, name = stat.Name] { _purchasesInProgress.erase(name); });

  _audioService->PlaySound(UiSounds::ButtonUpgrade);
  if (click.IsAds) {
    const auto result =
        co_await _payment->PayWithAdvertisement(AdsOrigins::PLAYER_UPGRADE, stat.Name, RewardsKey(stat), click.Amount);
    if (result == UpgradePayment::Result::Counted && IsAlive()) UpdateViews();
    if (result != UpgradePayment::Result::Paid) co_return;
    // The last level may have been bought in a reopened popup while the ad was loading.
    if (stat.IsAtLastLevel()) co_return;
  } else if (!_payment->PayWithMoney((*stat.Levels)[*stat.Progress].Price, {"Player upgrade", "Player upgrade"})) {
    co_return;
  }

  _currencyStorage->RemoveRewardsProgress(RewardsKey(stat));
  *stat.Progress = *stat.Progress + 1;
  _analyticsService->LogEvent(
      PlayerUpgradeEvent(*stat.Progress, stat.Name, GetCurrentPlayerParams(), _commonProfile->LevelNumber()));
  _profilesMediator->Save();
  if (IsAlive()) UpdateViews();
}

AnalyticsValue::Map PlayerUpgradesTab::GetCurrentPlayerParams() const {
  AnalyticsValue::Map levels;
  for (const Stat& stat : Stats()) levels[stat.Name] = stat.Progress->Get();
  return levels;
}

}  // namespace Tidewell
