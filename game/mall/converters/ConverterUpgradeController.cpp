/*
 * Sells the levels of one converter and stores what was bought in the player's progress profile.
 * Initialize finds or adds the record, repairs it and subscribes to the balance, so Construct must
 * have supplied the services before. The record is the source of truth: UpdateUpgradeStateInfo
 * rebuilds _state from it and the config, and _canUpgrade is then derived from _state. A balance
 * change, or a new manager level for a packing table, refreshes only _canUpgrade. A purchase
 * changes the record first, then rebuilds _state, and only then reports to analytics and
 * listeners.
 */
#include "game/mall/converters/ConverterUpgradeController.h"

#include "engine/core/Rounding.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/mall/converters/ConverterConfigs.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

Ref<DefaultProductConverterUpgradeController> DefaultProductConverterUpgradeController::Factory::Create(
    const std::string& progressId, const std::string& orderId, const ProductsConverterUpgradesConfig& config) {
  auto controller = _container->Create<DefaultProductConverterUpgradeController>(progressId, orderId, config);
  controller->Initialize();
  return controller;
}

DefaultProductConverterUpgradeController::DefaultProductConverterUpgradeController(
    std::string progressId, std::string orderId, const IProductConverterUpgradesConfig& config)
    : _progressId(std::move(progressId)), _orderId(std::move(orderId)), _config(config) {}

void DefaultProductConverterUpgradeController::Construct(CurrencyStorage& currencyStorage,
                                                         AnalyticsService& analyticsService,
                                                         CommonProfile& commonProfile, AudioService& audioService,
                                                         OldPlayerProgressProfile& progressProfile) {
  _currencyStorage = &currencyStorage;
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
  _audioService = &audioService;
  _progressProfile = &progressProfile;
}

void DefaultProductConverterUpgradeController::Initialize() {
  auto& saved = _progressProfile->ConvertersUpgrades;
  if (!saved.Contains(_progressId)) {
    // CurrentLevelIndex is the last usual level bought in the current range, so -1 means none and
    // the next one is always index + 1.
    saved.Set(_progressId, {.CurrentLevelIndex = -1,
                            .CapacityLimit = _config.BaseCapacityLimit(),
                            .Timer = TimeSpan::FromSeconds(_config.BaseTimerSeconds())});
  }
  // Purchases are written through this pointer straight into the saved record; there is no
  // separate save step here.
  _upgradeProgress = saved.Find(_progressId);
  RepairProgress();
  // The cost does not depend on the balance, so a change of this currency needs only the
  // availability recomputed, not the whole state.
  _resourceDisposable = _currencyStorage->RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    if (change.Type() == CurrencyType()) UpdateUpgradeAvailability();
  });
  UpdateUpgradeStateInfo();
}

// A damaged save may hold the levels without what they have bought.
void DefaultProductConverterUpgradeController::RepairProgress() {
  // One value that is zero or negative is enough to recompute both from the base values and the
  // levels held.
  if (_upgradeProgress->CapacityLimit > 0 && _upgradeProgress->Timer > TimeSpan()) return;
  int capacity = _config.BaseCapacityLimit();
  double seconds = _config.BaseTimerSeconds();
  const auto& ranges = _config.LevelsRanges();
  const auto reached = static_cast<std::size_t>(_upgradeProgress->CurrentRangeIndex);
  const auto boughtThere = static_cast<std::size_t>(_upgradeProgress->CurrentLevelIndex + 1);
  // Ranges before the reached one count in full, the reached one only up to its last bought level.
  // With range index 1 and level index 0, all of range 0 counts, key level included, plus one
  // usual level of range 1. The second condition ends the loop when every range is complete and
  // the index equals ranges.size().
  for (std::size_t i = 0; i <= reached && i < ranges.size(); ++i) {
    const auto& levels = ranges[i].UsualLevels;
    const std::size_t bought = i < reached ? levels.size() : std::min(levels.size(), boughtThere);
    for (std::size_t level = 0; level < bought; ++level) seconds -= levels[level].TimerSecondsReduce;
    if (i < reached) capacity += ranges[i].KeyLevel.CapacityLimitAdd;
  }
  _upgradeProgress->CapacityLimit = capacity;
  _upgradeProgress->Timer = TimeSpan::FromSeconds(seconds);
}

// The balance subscription goes first because its handler assigns _canUpgrade.
void DefaultProductConverterUpgradeController::Dispose() {
  _resourceDisposable.Dispose();
  _canUpgrade.Dispose();
  _converterUpgraded.Dispose();
}

ConsumableCurrencyTypes DefaultProductConverterUpgradeController::CurrencyType() const {
  return _config.CurrencyType();
}

bool DefaultProductConverterUpgradeController::IsEnoughCurrency() const {
  return _currencyStorage->HasEnoughCurrency(CurrencyType(), _state.UpgradeCost);
}

bool DefaultProductConverterUpgradeController::IsButtonInteractable() const {
  return CurrencyType() == ConsumableCurrencyTypes::Meta || IsEnoughCurrency();
}

void DefaultProductConverterUpgradeController::UpdateUpgradeAvailability() {
  // At the maximum UpgradeCost stays 0, so the balance says nothing there and the flag has to be
  // tested first.
  _canUpgrade = !_state.IsMaxLevelReached && CheckCanUpgrade();
}

void DefaultProductConverterUpgradeController::UpdateUpgradeStateInfo() {
  const auto& ranges = _config.LevelsRanges();
  const auto rangeIndex = static_cast<std::size_t>(_upgradeProgress->CurrentRangeIndex);
  // Assigning a whole new state puts the other fields back to their defaults. The sums below rely
  // on it, as both level bounds must start from 1.
  _state = {.CurrentCapacityLimit = _upgradeProgress->CapacityLimit, .CurrentTimerSeconds = _upgradeProgress->Timer};
  // Adds up the level numbers range by range. For ranges of 5 and 4 levels and range index 1, the
  // bounds go from 1 and 6 to 6 and 10.
  for (std::size_t i = 0; i <= rangeIndex && i < ranges.size(); ++i) {
    _state.CurrentRangeMinLevel = _state.CurrentLevelNumberInRangeMaxLevel;
    _state.CurrentLevelNumberInRangeMaxLevel += ranges[i].TotalLevelsCount();
  }

  // Buying the last key level moves the index past the last range, which is how the maximum is
  // recognised. The bounds are then those of the last range.
  if (rangeIndex >= ranges.size()) {
    _state.CurrentLevelNumberInRange = _state.CurrentLevelNumberInRangeMaxLevel;
    _state.CurrentRangeProgress = 1;
    _state.IsMaxLevelReached = true;
    return UpdateUpgradeAvailability();
  }

  const ProductsConverterRangeConfigData& range = ranges[rangeIndex];
  // The total includes the key level, which comes last. With a total of 5, next values 0 to 3 are
  // usual levels and 4 is the key level.
  const int usualCount = range.TotalLevelsCount() - 1;
  // A save may hold more levels than the range has now.
  const int next = std::min(_upgradeProgress->CurrentLevelIndex + 1, usualCount);
  float costCoefficient = range.KeyLevel.UpgradeCostCoefficient;
  _state.IsKeyLevelNext = next == usualCount;
  if (_state.IsKeyLevelNext) {
    _state.NextCapacityLimitAdd = range.KeyLevel.CapacityLimitAdd;
  } else {
    const ProductsConverterLevelConfigData& level = range.UsualLevels[static_cast<std::size_t>(next)];
    costCoefficient = level.UpgradeCostCoefficient;
    _state.NextTimerSecondsReduce = level.TimerSecondsReduce;
  }
  // Ties go to the even number: a coefficient of 0.5 and a base cost of 5 give 2.5, which becomes
  // 2.
  _state.UpgradeCost = Round::HalfToEven(costCoefficient * static_cast<float>(_config.BaseUpgradeCost()));
  _state.CurrentRangeIndex = _upgradeProgress->CurrentRangeIndex;
  // Stays below 1 while the range is open: with 5 levels, 4 bought give 0.8. Buying the fifth
  // opens the next range at 0.
  _state.CurrentRangeProgress = static_cast<float>(next) / static_cast<float>(range.TotalLevelsCount());
  _state.CurrentLevelNumberInRange = _state.CurrentRangeMinLevel + next;
  _state.KeyLevelCapacityLimitAdd = range.KeyLevel.CapacityLimitAdd;
  UpdateUpgradeAvailability();
}

void DefaultProductConverterUpgradeController::UpgradeToNextLevel() {
  if (!_canUpgrade) return CoreLogger::LogError("Cannot upgrade converter to next level!");
  // CanUpgrade does not always include the balance; see PackingTableProductConverterUpgradeController.
  const bool isPaid = IsEnoughCurrency();
  // The balance is read before this call, since the removal itself may bring it below the cost. A
  // balance event raised meanwhile refreshes only _canUpgrade, so _state still describes the level
  // being bought.
  _currencyStorage->RemoveCurrencyAsync(CurrencyType(), _state.UpgradeCost, {"Converter level up", _progressId})
      .Forget();
  if (!isPaid) return;

  // Copied because UpdateUpgradeStateInfo overwrites _state before the final Send.
  const bool isKeyLevel = _state.IsKeyLevelNext;
  if (isKeyLevel) {
    _upgradeProgress->CapacityLimit += _state.NextCapacityLimitAdd;
    ++_upgradeProgress->CurrentRangeIndex;
    _upgradeProgress->CurrentLevelIndex = -1;
    _audioService->PlaySound(UiSounds::PackingTableUpgrade);
  } else {
    // The record holds the resulting timer and capacity, not just the indexes, so later config
    // changes do not alter what was already bought.
    _upgradeProgress->Timer -= TimeSpan::FromSeconds(_state.NextTimerSecondsReduce);
    ++_upgradeProgress->CurrentLevelIndex;
    _audioService->PlaySound(UiSounds::ButtonUpgrade);
  }
  // Must follow the changes to the record and precede the event and the signal, so that both see
  // the new level number.
  UpdateUpgradeStateInfo();
  _analyticsService->LogEvent(
      UpgradeEntityEvent("Stock", _progressId, "shop_upgrade", _state.CurrentLevelNumberInRange,
                         CurrencyTypeToAnalyticsStringConverter::GetCurrencyTypeAsAnalyticsString(CurrencyType()),
                         _commonProfile->LevelNumber()));
  _converterUpgraded.Send(isKeyLevel);
}

// ---- packing tables

Ref<PackingTableProductConverterUpgradeController> PackingTableProductConverterUpgradeController::Factory::Create(
    const std::string& progressId, const std::string& orderId, PackingTableManager& manager,
    const PackingTableConverterUpgradesConfig& config) {
  auto controller =
      _container->Create<PackingTableProductConverterUpgradeController>(progressId, orderId, manager, config);
  // Kept out of the constructors: a virtual call from the base constructor would not reach the
  // override.
  controller->Initialize();
  return controller;
}

PackingTableProductConverterUpgradeController::PackingTableProductConverterUpgradeController(
    std::string progressId, std::string orderId, PackingTableManager& manager,
    const PackingTableConverterUpgradesConfig& config)
    : DefaultProductConverterUpgradeController(std::move(progressId), std::move(orderId), config),
      _packingTableConverterUpgradesConfig(config),
      _packingTableManager(&manager) {}

PackingTableProductConverterUpgradeController::~PackingTableProductConverterUpgradeController() = default;

void PackingTableProductConverterUpgradeController::Initialize() {
  // This already computes the availability through the overridden CheckCanUpgrade, which needs the
  // manager and config set by the constructor.
  DefaultProductConverterUpgradeController::Initialize();
  _subscription =
      _packingTableManager->RxCurrentLevel().SubscribeToChanges([this](int) { UpdateUpgradeAvailability(); });
}

void PackingTableProductConverterUpgradeController::Dispose() {
  // Ends the manager's updates before the base disposes the _canUpgrade they write to.
  _subscription.Dispose();
  DefaultProductConverterUpgradeController::Dispose();
}

bool PackingTableProductConverterUpgradeController::IsFirstRangeOpenedByManager() const {
  // Level number 1 means that nothing has been bought yet.
  return State().CurrentLevelNumberInRange == 1 &&
         _packingTableConverterUpgradesConfig.IsOpenFirstRangeWhenAssignManager;
}

std::optional<int> PackingTableProductConverterUpgradeController::GetMissingManagerLevel() const {
  const auto& levels = _packingTableConverterUpgradesConfig.BlockLevelRangesByPackingTableManagerLevel;
  // Only a key level is held back, because buying it opens the next range. With required levels 0,
  // 2, 5 and range index 0, the key level needs a manager of level 2: at level 1 the result is 2,
  // at level 2 it is empty. Ranges beyond the list need no manager.
  const auto nextRange = static_cast<std::size_t>(State().CurrentRangeIndex) + 1;
  int required = 0;
  if (IsFirstRangeOpenedByManager())
    required = 1;
  else if (State().IsKeyLevelNext && nextRange < levels.size())
    required = levels[nextRange];
  return _packingTableManager->CurrentLevel() < required ? std::optional(required) : std::nullopt;
}

bool PackingTableProductConverterUpgradeController::CheckCanUpgrade() const {
  // With a cost of 100, a balance of 40 and the first range opened by a level 1 manager, this is
  // true, yet UpgradeToNextLevel still grants nothing.
  return !GetMissingManagerLevel() && (IsFirstRangeOpenedByManager() || IsEnoughCurrency());
}

}  // namespace Tidewell
