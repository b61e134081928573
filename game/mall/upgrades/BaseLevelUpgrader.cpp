/*
 * Keeps the price, progress and availability of the next level in step with the saved indexes, the
 * currency balance and the manager's level. Start subscribes to the balance and derives the first
 * state; each purchase changes the saved values and derives the state again from them. A balance
 * change or a fulfilled manager requirement only recomputes _canUpgrade against the current state.
 * The saved level index is that of the last level bought in the current range, or -1 if none has
 * been bought there.
 */
#include "game/mall/upgrades/BaseLevelUpgrader.h"

#include "engine/core/Rounding.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/ShopLevelsConfig.h"

namespace Tidewell {

void BaseLevelUpgrader::Construct(CurrencyStorage& currencyStorage, GameConditionsController& conditionsController,
                                  AnalyticsService& analyticsService, CommonProfile& commonProfile,
                                  AudioService& audioService) {
  _currencyStorage = &currencyStorage;
  _conditionsController = &conditionsController;
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
  _audioService = &audioService;
}

void BaseLevelUpgrader::Start(Settings settings) {
  _settings = std::move(settings);
  // Changes of other currencies are ignored because they cannot affect the price of a level.
  _resourceDisposable = _currencyStorage->RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    if (change.Type() == _settings.Currency) UpdateUpgradeAvailability();
  });
  // Needs the pointers to the saved record, which the template overload of Start sets before it
  // calls this one.
  UpdateLevelsRangeStateInfo();
}

void BaseLevelUpgrader::Dispose() {
  // Both subscriptions go first, so that no late callback can make _canUpgrade true again.
  _resourceDisposable.Dispose();
  _conditionDisposable.Dispose();
  _canUpgrade = false;  // a popup may still be open
  _canUpgrade.Dispose();
  _shopUpgraded.Dispose();
}

void BaseLevelUpgrader::UpdateLevelsRangeStateInfo() {
  const std::vector<Range>& ranges = _settings.Ranges;
  const auto rangeIndex = static_cast<std::size_t>(_rangeIndex->Get());
  ShopLevelsRangeStateInfo state;
  state.CurrentIncomeBuffPercent = *_incomeBuffPercent;
  state.CurrentRangeIndex = *_rangeIndex;
  // Adds up the level counts through the current range. With ranges of 5 and 10 levels, range 0
  // spans levels 1 to 6 and range 1 spans 6 to 16; a range index of 2 keeps the bounds of the last
  // range.
  for (std::size_t i = 0; i < ranges.size() && i <= rangeIndex; ++i) {
    state.CurrentRangeMinLevel = state.CurrentRangeMaxLevel;
    state.CurrentRangeMaxLevel += static_cast<int>(ranges[i].Levels->size());
  }

  if (rangeIndex >= ranges.size() || ranges[rangeIndex].Levels->empty()) {
    state.CurrentRangeLevelNumber = state.CurrentRangeMaxLevel;
    state.CurrentRangeProgress = 1;
    state.IsMaxLevelReached = true;
  } else {
    const std::vector<ShopLevelInfo>& levels = *ranges[rangeIndex].Levels;
    const int count = static_cast<int>(levels.size());
    // With 5 levels, a saved index of -1 gives 0, 3 gives 4 (the key level), and an outdated 7 is
    // also held at 4.
    const int next = std::min(*_levelIndex + 1, count - 1);  // the range may have been shortened since the save
    const ShopLevelInfo& level = levels[static_cast<std::size_t>(next)];
    // A base cost of 50 and a coefficient of 1.25 give 62.5, which rounds to the even 62.
    const float cost = GetBaseCost(rangeIndex) * level.UpgradeCostCoefficient;
    state.UpgradeCost = Round::HalfToEven(cost);
    state.NextIncomeBuffPercentAdd = level.IncomeBuffPercentAdd;
    state.KeyLevelIncomeBuffPercentAdd = levels.back().IncomeBuffPercentAdd;
    state.CurrentRangeLevelNumber = state.CurrentRangeMinLevel + next;
    // For next = 4 of 5 levels this is 0.8; it reaches 1 only in the branch for the maximum.
    state.CurrentRangeProgress = static_cast<float>(next) / static_cast<float>(count);
    state.IsKeyLevelNext = next == count - 1;
    // Levels after the first of a range have no requirement, so the flag starts as true and only
    // WatchManagerLevel can clear it.
    _upgradeConditionCompleted = true;
    if (*_levelIndex == -1) state.ConditionDescription = WatchManagerLevel(ranges[rangeIndex]);
  }
  _state = std::move(state);
  // Must follow the assignment of _state, whose cost and maximum flag it reads.
  UpdateUpgradeAvailability();
}

// Returns the description of the requirement.
std::string BaseLevelUpgrader::WatchManagerLevel(const Range& range) {
  const auto condition =
      _conditionsController->GetCondition(ManagerLevelDynamicConditionData(_settings.ManagerCard, *range.ManagerLevel));
  if (!condition->IsCompleted()) {
    _upgradeConditionCompleted = false;
    _conditionDisposable = WhenTrue(condition->IsCompleted(), [this] { OnUpgradeConditionCompleted(); });
  }
  return condition->Description();
}

void BaseLevelUpgrader::OnUpgradeConditionCompleted() {
  _upgradeConditionCompleted = true;
  UpdateUpgradeAvailability();
}

void BaseLevelUpgrader::UpdateUpgradeAvailability() {
  // At the maximum the cost is 0, so the balance alone would not rule out a purchase.
  _canUpgrade = !_state.IsMaxLevelReached && _upgradeConditionCompleted &&
                _currencyStorage->HasEnoughCurrency(_settings.Currency, _state.UpgradeCost);
}

// Looks at the balance only: it can return true while the manager requirement still blocks the
// level. The currency is set whatever the result.
bool BaseLevelUpgrader::IsEnoughCurrency(ConsumableCurrencyTypes& neededType) const {
  neededType = _settings.Currency;
  return _currencyStorage->HasEnoughCurrency(_settings.Currency, _state.UpgradeCost);
}

void BaseLevelUpgrader::UpgradeToNextLevel() {
  UpdateUpgradeAvailability();  // a running CurrencyDrain lowers the balance without notice
  if (!_canUpgrade) return CoreLogger::LogError(Format("Cannot upgrade {0} to next level!", _settings.NameInErrors));

  // Copied now because UpdateLevelsRangeStateInfo replaces _state before the flag is sent.
  const bool isKeyLevel = _state.IsKeyLevelNext;
  _currencyStorage->RemoveCurrency(_settings.Currency, _state.UpgradeCost,
                                   {"Shop level up", EnumName(_settings.ShopType)});
  *_incomeBuffPercent += _state.NextIncomeBuffPercentAdd;
  *_levelIndex = *_levelIndex + 1;
  if (isKeyLevel) {
    // The level index goes first, so that no listener sees the old index in the new range.
    *_levelIndex = -1;
    *_rangeIndex = *_rangeIndex + 1;
    _audioService->PlaySound(GameSounds::ShopKeyLevelUpgraded);
  } else {
    _audioService->PlaySound(UiSounds::ButtonUpgrade);
  }
  // Runs before the event and the signal, so that both describe the new state: buying while the
  // level number is 5 reports 6.
  UpdateLevelsRangeStateInfo();
  _analyticsService->LogEvent(UpgradeEntityEvent(
      _settings.NameInAnalytics, _settings.NameInAnalytics, "shop_upgrade", _state.CurrentRangeLevelNumber,
      CurrencyTypeToAnalyticsStringConverter::GetCurrencyTypeAsAnalyticsString(_settings.Currency),
      _commonProfile->LevelNumber()));
  _shopUpgraded.Send(isKeyLevel);
}

}  // namespace Tidewell
