/*
 * Offers the rewards of completed levels one at a time, grants them, and describes all of them for
 * display. The saved record holds the completed levels and the claimed rewards; the controller
 * compares the two after each experience change and each claim, and publishes the index of the
 * reward on offer. Grant passes a reward to the owner of currency, stats, skins or cards, and the
 * stats source writes its bonuses into that same saved record. The view model factory reads
 * configuration alone, so its result does not depend on progress.
 */
#include "game/mall/progression/PlayerExpRewards.h"

#include <stdexcept>

#include "engine/core/Rounding.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/config/PlayerExpLevelsConfig.h"
#include "game/mall/config/PlayerExpRewardViewsConfig.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/progression/PlayerExpController.h"
#include "game/mall/progression/PlayerSkins.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

namespace {

constexpr const char* RewardSourceInAnalytics = "level_up";

}  // namespace

// ---- stat bonuses

void PlayerExpRewardsStatsSource::Construct(OldPlayerProgressProfile& progressProfile) {
  _expLevel = &progressProfile.PlayerExpLevel;
}

void PlayerExpRewardsStatsSource::AddPlayerStatFromReward(const PlayerUpgradeExpLevelRewardInfo& reward) {
  // The income stats take AddValue as a percentage and store a fraction: 15 adds 0.15. Movement
  // and capacity use AddValue without this scaling.
  const Decimal fraction = Decimal(reward.AddValue) / 100;
  switch (reward.StatId) {
    case PlayerStatId::Movement: _expLevel->PlayerMoveSpeedAdd += reward.AddValue; break;
    // Each reward is truncated by itself before it is added, so two rewards of 1.5 add 2 in total,
    // not 3.
    case PlayerStatId::Capacity: _expLevel->PlayerProductsCapacityAdd += Round::Truncate(reward.AddValue); break;
    case PlayerStatId::Income: _expLevel->PlayerIncomeModifierAdd += fraction; break;
    case PlayerStatId::MetaIncome: _expLevel->PlayerMetaIncomeModifierAdd += fraction; break;
    case PlayerStatId::CoinsIncome: _expLevel->PlayerCoinsIncomeModifierAdd += fraction; break;
  }
  // Sent after the record has changed, so a listener that reads the bonuses now gets the new sums.
  _statsChanged.Send();
}

// ---- claiming

void PlayerExpRewardsController::Construct(PlayerExpLevelsConfig& config, OldPlayerProgressProfile& progressProfile,
                                           CurrencyStorage& currencyStorage, IPlayerExpInfoProvider& expInfoProvider,
                                           IPlayerExpRewardsStatsController& statsController,
                                           IPlayerSkinsController& skinsController,
                                           ManagerCardsStorage& managerCardsStorage) {
  _config = &config;
  _expLevel = &progressProfile.PlayerExpLevel;
  _currencyStorage = &currencyStorage;
  _expInfoProvider = &expInfoProvider;
  _statsController = &statsController;
  _skinsController = &skinsController;
  _managerCardsStorage = &managerCardsStorage;
}

void PlayerExpRewardsController::Initialize() {
  _expChanged = _expInfoProvider->PlayerExpChanged().Subscribe([this] { UpdateAvailableReward(); });
  // The save may already hold completed levels with unclaimed rewards, and no experience change
  // would announce those.
  UpdateAvailableReward();
}

void PlayerExpRewardsController::Dispose() {
  _expChanged.Dispose();
  _availableRewardIndex.Dispose();
}

void PlayerExpRewardsController::UpdateAvailableReward() {
  // A save may hold more levels than the configuration has.
  const int completed = std::min(_expLevel->CurrentExpLevelIndex, static_cast<int>(_config->ExpLevelsInfo.size()));
  // Rewards are claimed in order, so the claimed count is also the index of the next one. With 5
  // levels complete and 3 claimed the index is 3; after two more claims 5 is no longer below 5,
  // and it becomes -1.
  _availableRewardIndex = ClaimedRewardsCount() < completed ? ClaimedRewardsCount() : -1;
}

void PlayerExpRewardsController::ClaimCurrentReward() {
  if (_availableRewardIndex < 0) return;
  // The grant comes before the count is raised, because Grant derives the number in the manager
  // card text from the old count. The published index changes last, so its listeners find the
  // reward already granted and counted. If more rewards are waiting, it moves straight to the next
  // one.
  Grant(_config->ExpLevelsInfo.at(_availableRewardIndex.Get()).GetRewardInfo());
  ++_expLevel->ClaimedRewardsCount;
  UpdateAvailableReward();
}

void PlayerExpRewardsController::Grant(const BaseExpLevelRewardInfo& reward) {
  // Type() must match the real class of the reward, because static_cast does not check it. A new
  // reward type needs a case here and in CreateViewModel.
  switch (reward.Type()) {
    case ExpLevelRewardType::Currency: {
      const auto& currency = static_cast<const CurrencyExpLevelRewardInfo&>(reward);
      const auto type = currency.IsHardCurrency ? ConsumableCurrencyTypes::Crystals : ConsumableCurrencyTypes::Money;
      return _currencyStorage->AddCurrency(type, currency.RewardAmount, {RewardSourceInAnalytics, ""});
    }
    case ExpLevelRewardType::PlayerUpgrade:
      return _statsController->AddPlayerStatFromReward(static_cast<const PlayerUpgradeExpLevelRewardInfo&>(reward));
    case ExpLevelRewardType::Skin:
      return _skinsController->UnlockSkin(static_cast<const SkinExpLevelRewardInfo&>(reward).SkinId,
                                          RewardSourceInAnalytics);
    case ExpLevelRewardType::ManagerCard: {
      const auto& cards = static_cast<const ManagerCardExpLevelRewardInfo&>(reward);
      // The count has not been raised yet, hence the + 1: the reward at index 3 is reported as
      // number 4.
      return _managerCardsStorage->AddManagerCards(
          cards.CardType, cards.CardsCount,
          {"Reward for level", Format("Claimed reward count are {0}", ClaimedRewardsCount() + 1)});
    }
  }
}

// ---- view models

void PlayerExpRewardViewModelFactory::Construct(PlayerExpLevelsConfig& levelsConfig,
                                                PlayerExpRewardViewsConfig& viewsConfig, PlayerSkinsConfig& skinsConfig,
                                                OldMallConfigsProviderService& mallConfigsProvider) {
  _levelsConfig = &levelsConfig;
  _viewsConfig = &viewsConfig;
  _skinsConfig = &skinsConfig;
  // The address is kept for the factory's lifetime, so the provider's configuration object must
  // live at least as long.
  _managerCardsConfig = &mallConfigsProvider.ManagerCardsConfig();
}

// The position in the result equals the level index, so AvailableRewardIndex can be used to find
// the reward on offer in this list.
std::vector<PlayerExpRewardViewModel> PlayerExpRewardViewModelFactory::GetPlayerExpRewardViewModels() const {
  std::vector<PlayerExpRewardViewModel> models;
  for (const PlayerExpLevelInfo& level : _levelsConfig->ExpLevelsInfo)
    models.push_back(CreateViewModel(level.GetRewardInfo()));
  return models;
}

PlayerExpRewardViewModel PlayerExpRewardViewModelFactory::CreateViewModel(const BaseExpLevelRewardInfo& reward) const {
  // The cast also selects the Describe overload, since overloads are chosen by the static type.
  switch (reward.Type()) {
    case ExpLevelRewardType::Currency: return Describe(static_cast<const CurrencyExpLevelRewardInfo&>(reward));
    case ExpLevelRewardType::PlayerUpgrade:
      return Describe(static_cast<const PlayerUpgradeExpLevelRewardInfo&>(reward));
    case ExpLevelRewardType::Skin: return Describe(static_cast<const SkinExpLevelRewardInfo&>(reward));
    case ExpLevelRewardType::ManagerCard: return Describe(static_cast<const ManagerCardExpLevelRewardInfo&>(reward));
  }
  // Reached when no case matches. The exception also ends GetPlayerExpRewardViewModels, so no
  // partial list is returned.
  throw std::out_of_range("There is no reward " + EnumName(reward.Type()));
}

PlayerExpRewardViewModel PlayerExpRewardViewModelFactory::Describe(const CurrencyExpLevelRewardInfo& reward) const {
  const CurrencyRewardViewData& view = _viewsConfig->CurrencyRewardViewData;
  const bool isHard = reward.IsHardCurrency;
  return {.Icon = isHard ? view.HardCurrencyIcon : view.SoftCurrencyIcon,
          .IsUberReward = isHard,
          .RewardValueText = Format("+{0}", reward.RewardAmount),
          .Description = isHard ? view.HardCurrencyName : view.SoftCurrencyName};
}

PlayerExpRewardViewModel PlayerExpRewardViewModelFactory::Describe(
    const PlayerUpgradeExpLevelRewardInfo& reward) const {
  // A stat without view data keeps its value text; only the icon and the description become empty.
  const PlayerStatViewData* view = _viewsConfig->PlayerUpgradeRewardViewData.GetPlayerStatViewData(reward.StatId);
  return {.Icon = view ? view->Icon : std::string(),
          .IsUberReward = false,
          .RewardValueText = Format(reward.StatId == PlayerStatId::Income ? "+{0}%" : "+{0}", reward.AddValue),
          .Description = view ? view->DisplayName : std::string()};
}

PlayerExpRewardViewModel PlayerExpRewardViewModelFactory::Describe(const SkinExpLevelRewardInfo& reward) const {
  const PlayerSkinInfo* skin = _skinsConfig->TryGetSkinInfo(reward.SkinId);
  // The description is shared by all skins and comes from the views configuration, so it is filled
  // in even for an unknown skin.
  return {.Icon = skin ? skin->Icon : std::string(),
          .IsUberReward = true,
          .RewardValueText = "+1",
          .Description = _viewsConfig->SkinRewardViewData.RewardDescription};
}

PlayerExpRewardViewModel PlayerExpRewardViewModelFactory::Describe(const ManagerCardExpLevelRewardInfo& reward) const {
  // Without card data the description format is still applied, with an empty shop name.
  const ManagerCardData* card = _managerCardsConfig->GetManagerCardDataByCardType(reward.CardType);
  return {.Icon = card ? card->ManagerPlayerLevelRewardIcon : std::string(),
          .IsUberReward = true,
          .RewardValueText = Format("+{0}", reward.CardsCount),
          .Description = Format(_viewsConfig->ManagerCardRewardViewData.RewardDescriptionFormat,
                                card ? card->ShopDisplayName : std::string())};
}

}  // namespace Tidewell
