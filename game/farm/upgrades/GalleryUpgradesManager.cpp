/*
 * Tracks the level of each offered upgrade and derives from it the stat value, the next price and
 * whether the next level can be bought. Levels live in a progress model shared with the player's
 * profile, while purchase flags and conditions are runtime data rebuilt by the constructor. A
 * change of level, Money or condition leads to UpdateHasUpgrade, which recomputes the flag that
 * views observe. Buying is split: the caller takes the payment and then calls UpgradeProgress.
 */
#include "game/farm/upgrades/GalleryUpgradesManager.h"

#include "framework/core/util/CoreLogger.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/upgrades/GalleryProgressModel.h"
#include "game/farm/upgrades/GalleryUpgradeTypeExtensions.h"
#include "game/farm/upgrades/IGalleryUpgradesConfigData.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {
namespace {

constexpr const char* Tag = "GalleryUpgradesManager";

}  // namespace

GalleryUpgradesManager::GalleryUpgradesManager(std::string galleryId, const IGalleryUpgradesConfigData& config,
                                               CurrencyStorage& currencyStorage,
                                               GameConditionsController& conditionsController,
                                               PlayerProgressProfile& progressProfile)
    : _galleryId(std::move(galleryId)),
      _config(config),
      _currencyStorage(currencyStorage),
      _conditionsController(conditionsController),
      _galleryUpgradeTypes(config.GetUpgradableTypes()) {
  auto& galleries = progressProfile.GalleriesProgress;
  if (!galleries.Contains(_galleryId))
    galleries.Set(_galleryId, std::make_shared<GalleryProgressModel>(_galleryUpgradeTypes));
  // Shares the profile's own model, so a level raised here is already in the data that gets saved.
  _progressModel = *galleries.Find(_galleryId);
  _progressModel->AddMissingTypes(_galleryUpgradeTypes);

  for (const GalleryUpgradeType type : _galleryUpgradeTypes) {
    // Creates the entry. It must come before the subscription and AttachCondition, because both
    // lead to code that silently does nothing for a type without an entry.
    _runtimeData[type];
    if (const auto* level = FindProgress(type))
      _lifecycleDisposables += level->Subscribe([this, type](int) { UpdateHasUpgrade(type); });
    AttachCondition(type);
  }
  _lifecycleDisposables +=
      _currencyStorage.RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
        if (change.Type() != ConsumableCurrencyTypes::Money) return;
        // A change in Money can cross the price of several upgrades at once, so all flags are
        // recomputed.
        for (const GalleryUpgradeType type : _galleryUpgradeTypes) UpdateHasUpgrade(type);
      });
}

void GalleryUpgradesManager::Dispose() {
  // Subscriptions go first, so that no callback runs against cleared runtime data. Levels stay
  // usable through _progressModel, which a purchase still waiting for its payment needs.
  _lifecycleDisposables.Dispose();
  _runtimeData.Clear();
}

// ---- levels and values

Property<int>* GalleryUpgradesManager::FindProgress(GalleryUpgradeType type) const {
  Property<int>* level = _progressModel->TryGetRxProgressValueFor(type);
  if (!level) CoreLogger::LogError(Tag, Format("Cannot get rx upgrade progress for {0} gallery upgrade type", type));
  return level;
}

const Property<int>* GalleryUpgradesManager::TryGetRxProgressValueFor(GalleryUpgradeType type) const {
  return _progressModel->TryGetRxProgressValueFor(type);
}

float GalleryUpgradesManager::GetStatValue(GalleryUpgradeType type) const {
  return GetStatValue(type, _progressModel->GetProgressValueFor(type));
}

float GalleryUpgradesManager::GetStatValue(GalleryUpgradeType type, int level) const {
  // Level 0 has no element in the upgrade data; its value is the start value.
  if (level < 1) return _config.GetStartValueFor(type);
  const auto& levels = _config.GetUpgradeDataFor(type);
  if (levels.empty()) return _config.GetStartValueFor(type);
  // Level n is element n - 1, and levels past the end use the last one. With three levels, level 2
  // reads element 1 and level 5 reads element 2.
  return levels[std::min(static_cast<std::size_t>(level), levels.size()) - 1].UpgradeValue;
}

bool GalleryUpgradesManager::UpgradeProgress(GalleryUpgradeType type, int& newLevel) {
  newLevel = 0;
  Property<int>* level = FindProgress(type);
  if (!level) return false;
  newLevel = *level + 1;
  level->Set(newLevel);
  // Must follow Set, because AttachCondition looks one level above the current one. After a rise
  // from 2 to 3 it attaches the condition of level 4.
  AttachCondition(type);
  return true;
}

void GalleryUpgradesManager::NotifyProgress(GalleryUpgradeType type) {
  if (Property<int>* level = FindProgress(type)) level->SetAndNotify(*level);
}

// ---- the next level

const GalleryUpgradesManager::GalleryUpgradeRuntimeData* GalleryUpgradesManager::FindRuntimeData(
    GalleryUpgradeType type) const {
  const auto* data = _runtimeData.Find(type);
  if (!data) CoreLogger::LogError(Tag, Format("Key {0} not founded in runtime upgrades data", type));
  return data;
}

// A level without its own condition keeps the previous one, which is already complete.
void GalleryUpgradesManager::AttachCondition(GalleryUpgradeType type) {
  GalleryUpgradeRuntimeData* data = _runtimeData.Find(type);
  const auto* conditionData = _config.TryGetConditionData(type, _progressModel->GetProgressValueFor(type) + 1);
  if (!data || !conditionData) return;
  data->UpgradeCondition = _conditionsController.GetCondition(*conditionData);
  // Watches only the condition of the upcoming level; the subscription is replaced together with
  // the condition.
  data->UpgradeConditionDisposable =
      data->UpgradeCondition->IsCompleted().SubscribeToChanges([this, type](bool) { OnConditionChanged(type); });
  // The new condition may already be complete and never change again, so the flag is refreshed at
  // once.
  OnConditionChanged(type);
}

void GalleryUpgradesManager::OnConditionChanged(GalleryUpgradeType type) {
  // The flag is updated before the signal, so listeners of ConditionChanged read the new value.
  UpdateHasUpgrade(type);
  _conditionChanged.Send();
}

void GalleryUpgradesManager::UpdateHasUpgrade(GalleryUpgradeType type) {
  bool isMaxLevelReached = false;
  if (GalleryUpgradeRuntimeData* data = _runtimeData.Find(type))
    data->RxHasUpgrade = CanUpgradeStat(type, isMaxLevelReached);
}

const Property<bool>* GalleryUpgradesManager::GetRxHasUpgrade(GalleryUpgradeType type) const {
  const auto* data = FindRuntimeData(type);
  return data ? &data->RxHasUpgrade : nullptr;
}

// Tests the Money price only: an upgrade that could be bought with advertisements still gives
// false when Money is short. The out parameter lets callers tell a finished upgrade from a locked
// or unaffordable one.
bool GalleryUpgradesManager::CanUpgradeStat(GalleryUpgradeType type, bool& isMaxLevelReached) const {
  const UpgradeStateInfo info = GetStateInfo(type);
  isMaxLevelReached = info.IsMaxUpgraded;
  return !info.IsMaxUpgraded && info.IsConditionCompleted &&
         _currencyStorage.HasEnoughCurrency(ConsumableCurrencyTypes::Money, info.MoneyPrice);
}

UpgradeStateInfo GalleryUpgradesManager::GetStateInfo(GalleryUpgradeType type) const {
  UpgradeStateInfo info;
  const int level = _progressModel->GetProgressValueFor(type);
  const auto& levels = _config.GetUpgradeDataFor(type);
  // A type without upgrade data has zero levels and therefore counts as fully upgraded.
  info.IsMaxUpgraded = level >= static_cast<int>(levels.size());
  if (!info.IsMaxUpgraded) {
    // The current level doubles as the index of the next one, since element 0 is level 1. At level
    // 2 of 3 this reads element 2, the data of level 3.
    const GalleryStatUpgradeData& next = levels[static_cast<std::size_t>(level)];
    info.UpgradeProgress = level;
    info.MoneyPrice = next.CoinsPrice;
    info.NeededRewards = next.RewardsCount;
    // Partial progress matters only when several advertisements are needed; a single one leaves
    // nothing to count.
    if (info.NeededRewards > 1)
      info.CurrentRewardsProgress =
          _currencyStorage.GetRewardProgressValue(GalleryUpgradeTypeExtensions::GetUniqueUpgradeId(type, _galleryId));
  }
  if (const auto* data = FindRuntimeData(type); data && data->UpgradeCondition) {
    info.IsConditionCompleted = data->UpgradeCondition->IsCompleted();
    // The text is looked up for the next level, although the attached condition may be an earlier
    // one that was kept. Without a text, that condition's own description is used.
    const std::string lockedText = _config.GetLockedText(type, _progressModel->GetProgressValueFor(type) + 1);
    info.ConditionDescription = lockedText.empty() ? data->UpgradeCondition->Description() : lockedText;
  }
  return info;
}

}  // namespace Tidewell
