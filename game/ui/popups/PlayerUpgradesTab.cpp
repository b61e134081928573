#include "game/ui/popups/PlayerUpgradesTab.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/session/ProfilesMediator.h"

namespace Tidewell {

void PlayerUpgradesTab::DescribeFields(FieldList<PlayerUpgradesTab>& f) {
  FIELD(_speedStatView).Required();
  FIELD(_capacityStatView).Required();
  FIELD(_profitStatView).Required();
}

void PlayerUpgradesTab::Construct(ILevelConfigs& configs, CurrencyStorage& currencyStorage,
                                  ILevelProgress& levelProgress, ProfilesMediator& profilesMediator,
                                  AdsService& adsService, AnalyticsService& analyticsService,
                                  AudioService& audioService, CommonProfile& commonProfile) {
  _config = &configs.PlayerUpgradesConfig();
  _currencyStorage = &currencyStorage;
  _upgradesSaveData = &levelProgress.GetPlayerUpgradesSaveData();
  _profilesMediator = &profilesMediator;
  _adsService = &adsService;
  _analyticsService = &analyticsService;
  _audioService = &audioService;
  _commonProfile = &commonProfile;
}

std::vector<PlayerUpgradesTab::Stat> PlayerUpgradesTab::Stats() const {
  return {{SPEED_STAT_NAME, _speedStatView.Get(), &_upgradesSaveData->MovementSpeedProgress,
           &_config->MovementSpeedUpgrades(), _config->DefaultMovementSpeed()},
          {CAPACITY_STAT_NAME, _capacityStatView.Get(), &_upgradesSaveData->ProductsCapacityProgress,
           &_config->ProductsCapacityUpgrades(), static_cast<float>(_config->DefaultProductsCapacity())},
          {PROFIT_STAT_NAME, _profitStatView.Get(), &_upgradesSaveData->BanknotePackCostProgress,
           &_config->BanknotePackIncomeUpgrades(), 0}};
}

bool PlayerUpgradesTab::Stat::IsAtLastLevel() const { return *progress >= static_cast<int>(levels->size()); }

// An earlier farm may have sold more levels than this one knows.
float PlayerUpgradesTab::Stat::ValueAt(int level) const {
  if (level < 1 || levels->empty()) return valueAtFirst;
  return (*levels)[std::min(static_cast<std::size_t>(level), levels->size()) - 1].UpgradeValue();
}

void PlayerUpgradesTab::Initialize() {
  for (const Stat& stat : Stats()) {
    stat.view->Initialize(*_adsService);
    _upgradeButtonClickedDisposables += stat.view->RxUpgradeButtonClicked().Subscribe(
        [this, stat](const PlayerStatView::Click& click) { OnStatUpgradeButtonClicked(stat, click).Forget(); });
  }
  UpdateViews();
  _resourceDisposable = _currencyStorage->RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    if (change.Type() == ConsumableCurrencyTypes::Money) UpdateViews();
  });
}

void PlayerUpgradesTab::Dispose() {
  _upgradeButtonClickedDisposables.Clear();
  for (const Stat& stat : Stats()) stat.view->DeInitialize();
  _resourceDisposable.Dispose();
}

void PlayerUpgradesTab::UpdateViews() {
  for (const Stat& stat : Stats()) UpdateView(stat);
}

void PlayerUpgradesTab::UpdateView(const Stat& stat) {
  const int level = *stat.progress;
  if (stat.IsAtLastLevel()) {
    stat.view->SetMaxLevelReachedState(level + 1);
    stat.view->ShowValue(stat.ValueAt(level), {});
    return;
  }
  const PlayerUpgradeInfo& next = (*stat.levels)[level];
  const int watched = next.RewardsCount() >= 2 ? _currencyStorage->GetRewardProgressValue(RewardsKey(stat)) : 0;
  stat.view->UpdateView(level + 1, next.Price(), watched, next.RewardsCount(),
                        _currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Money, next.Price()));
  stat.view->ShowValue(stat.ValueAt(level), next.UpgradeValue());
}

// ---- buying

Task<> PlayerUpgradesTab::OnStatUpgradeButtonClicked(Stat stat, PlayerStatView::Click click) {
  if (stat.IsAtLastLevel() || !_purchasesInProgress.insert(stat.name).second) co_return;
  struct Purchase {
    PlayerUpgradesTab& tab;
    const char* name;
    ~Purchase() { tab._purchasesInProgress.erase(name); }
  } purchase{*this, stat.name};

  _audioService->PlaySound(UiSounds::ButtonUpgrade);
  if (click.isAds ? !co_await PayWithAdvertisement(stat, click.amount) : !PayWithMoney(stat)) co_return;

  _currencyStorage->RemoveRewardsProgress(RewardsKey(stat));
  *stat.progress = *stat.progress + 1;
  AnalyticsValue::Map all;
  for (const Stat& each : Stats()) all[each.name] = each.progress->Get();
  _analyticsService->LogEvent(
      PlayerUpgradeEvent(*stat.progress, stat.name, std::move(all), _commonProfile->LevelsPassedCount + 1));
  _profilesMediator->Save();
  if (IsAlive()) UpdateViews();
}

bool PlayerUpgradesTab::PayWithMoney(const Stat& stat) {
  const int price = (*stat.levels)[*stat.progress].Price();
  if (!_currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Money, price)) return false;
  _currencyStorage->RemoveCurrencyAsync(ConsumableCurrencyTypes::Money, price, {"Player upgrade", "Player upgrade"})
      .Forget();
  return true;
}

Task<bool> PlayerUpgradesTab::PayWithAdvertisement(Stat stat, int needed) {
  const std::string key = RewardsKey(stat);
  const AdPlacementInfo placement{.origin = AdsOrigins::PLAYER_UPGRADE,
                                  .item = stat.name,
                                  .demand = needed,
                                  .progress = _currencyStorage->GetRewardProgressValue(key)};
  if (co_await _adsService->ShowRewarded(placement) != AdsResult::Success) co_return false;
  if (needed < 2 || _currencyStorage->AddRewardsProgress(key, 1) >= needed) co_return true;
  if (IsAlive()) UpdateViews();
  co_return false;
}

}  // namespace Tidewell
