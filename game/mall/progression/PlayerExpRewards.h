/*
 * Declares the types that turn completed experience levels into rewards: a store of stat bonuses,
 * a controller that claims, and a factory for display data. The store and the controller both work
 * on the PlayerExpLevel inside the saved progress profile, so that profile must outlive them.
 * Construct has to come first because it sets the pointers, and Initialize then makes the
 * controller follow experience changes. IPlayerExpRewardsInfoProvider gives read access alone, and
 * IPlayerExpRewardsController adds the claim.
 */
#pragma once
#include "game/Game.h"
#include "game/economy/stats/IPlayerStatsSource.h"
#include "game/foundation/saves/PlayerExpLevel.h"

// The reward of experience level i can be claimed once that level is complete. Rewards are claimed in level order.
namespace Tidewell {

class BaseExpLevelRewardInfo;
struct CurrencyExpLevelRewardInfo;
class CurrencyStorage;
struct IPlayerExpInfoProvider;
struct IPlayerSkinsController;
struct ManagerCardExpLevelRewardInfo;
struct ManagerCardsConfig;
class ManagerCardsStorage;
class OldMallConfigsProviderService;
class OldPlayerProgressProfile;
struct PlayerExpLevelsConfig;
struct PlayerExpRewardViewsConfig;
struct PlayerSkinsConfig;
struct PlayerUpgradeExpLevelRewardInfo;
struct SkinExpLevelRewardInfo;

// The writing side of the stat bonuses, which the rewards controller uses when it grants a player
// upgrade. Reading goes through IPlayerStatsSource.
struct IPlayerExpRewardsStatsController {
  virtual ~IPlayerExpRewardsStatsController() = default;
  virtual void AddPlayerStatFromReward(const PlayerUpgradeExpLevelRewardInfo& reward) = 0;
};

// The permanent stat bonuses that rewards have added to the saved experience record.
class PlayerExpRewardsStatsSource : public Object, public IPlayerExpRewardsStatsController, public IPlayerStatsSource {
 public:
  void Construct(OldPlayerProgressProfile& progressProfile);

  void AddPlayerStatFromReward(const PlayerUpgradeExpLevelRewardInfo& reward) override;

  // The bonuses are read from the saved record at each call and not cached, so they hold as soon
  // as Construct has set the pointer.
  float CurrentMoveSpeedBonus() const override { return _expLevel->PlayerMoveSpeedAdd; }
  int CurrentProductsCapacityBonus() const override { return _expLevel->PlayerProductsCapacityAdd; }
  // The three income bonuses are fractions in spite of their names: a reward of 15 percent adds
  // 0.15.
  Decimal CurrentIncomeBonusPercent() const override { return _expLevel->PlayerIncomeModifierAdd; }
  Decimal CurrentMetaIncomeBonusPercent() const override { return _expLevel->PlayerMetaIncomeModifierAdd; }
  Decimal CurrentCoinsIncomeBonusPercent() const override { return _expLevel->PlayerCoinsIncomeModifierAdd; }
  const Signal& StatsChanged() const override { return _statsChanged; }
  void Initialize() override {}
  void Dispose() override { _statsChanged.Dispose(); }

 private:
  PlayerExpLevel* _expLevel = nullptr;
  Signal _statsChanged;
};

struct IPlayerExpRewardsInfoProvider {
  virtual ~IPlayerExpRewardsInfoProvider() = default;

  // The index of the level whose reward can be claimed now, or -1.
  virtual const Property<int>& AvailableRewardIndex() const = 0;
  // Also the index of the next reward to claim: after 3 claims, the reward of level index 3 is
  // next.
  virtual int ClaimedRewardsCount() const = 0;
};

struct IPlayerExpRewardsController : IPlayerExpRewardsInfoProvider {
  // Does nothing if no reward is available. Does not save.
  virtual void ClaimCurrentReward() = 0;
};

class PlayerExpRewardsController : public Object,
                                   public IPlayerExpRewardsController,
                                   public IInitializable,
                                   public IDisposable {
 public:
  void Construct(PlayerExpLevelsConfig& config, OldPlayerProgressProfile& progressProfile,
                 CurrencyStorage& currencyStorage, IPlayerExpInfoProvider& expInfoProvider,
                 IPlayerExpRewardsStatsController& statsController, IPlayerSkinsController& skinsController,
                 ManagerCardsStorage& managerCardsStorage);
  void Initialize() override;
  void Dispose() override;

  const Property<int>& AvailableRewardIndex() const override { return _availableRewardIndex; }
  int ClaimedRewardsCount() const override { return _expLevel->ClaimedRewardsCount; }
  void ClaimCurrentReward() override;

 private:
  // Only hands the reward over. The caller raises the claimed count afterwards, and the manager
  // card text depends on that order.
  void Grant(const BaseExpLevelRewardInfo& reward);
  // Must run after each change to the completed or claimed count, because the index is stored and
  // not worked out when it is read.
  void UpdateAvailableReward();

  const PlayerExpLevelsConfig* _config = nullptr;
  PlayerExpLevel* _expLevel = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  const IPlayerExpInfoProvider* _expInfoProvider = nullptr;
  IPlayerExpRewardsStatsController* _statsController = nullptr;
  IPlayerSkinsController* _skinsController = nullptr;
  ManagerCardsStorage* _managerCardsStorage = nullptr;
  // Stays -1 until Initialize compares the counts, so a claim before that does nothing.
  Property<int> _availableRewardIndex{-1};
  // Its callback captures a plain this pointer, so the subscription must not outlive the
  // controller.
  Subscription _expChanged;
};

// Holds copies of the texts and no pointers into the configuration, so it can be kept
// independently of it.
struct PlayerExpRewardViewModel {
  std::string Icon;  // a model name; empty if the configuration lacks the skin, card or stat
  bool IsUberReward = false;
  std::string RewardValueText;
  std::string Description;

  bool operator==(const PlayerExpRewardViewModel&) const = default;
};

// Describes what each level gives, not whether it has been claimed. A caller that needs this has
// to combine the list with the state from IPlayerExpRewardsInfoProvider.
class PlayerExpRewardViewModelFactory : public Object {
 public:
  void Construct(PlayerExpLevelsConfig& levelsConfig, PlayerExpRewardViewsConfig& viewsConfig,
                 PlayerSkinsConfig& skinsConfig, OldMallConfigsProviderService& mallConfigsProvider);

  // One for each level, in level order.
  std::vector<PlayerExpRewardViewModel> GetPlayerExpRewardViewModels() const;

 private:
  PlayerExpRewardViewModel CreateViewModel(const BaseExpLevelRewardInfo& reward) const;
  // The overloads take the concrete reward types, and a BaseExpLevelRewardInfo matches none of
  // them, so CreateViewModel has to cast first.
  PlayerExpRewardViewModel Describe(const CurrencyExpLevelRewardInfo& reward) const;
  PlayerExpRewardViewModel Describe(const PlayerUpgradeExpLevelRewardInfo& reward) const;
  PlayerExpRewardViewModel Describe(const SkinExpLevelRewardInfo& reward) const;
  PlayerExpRewardViewModel Describe(const ManagerCardExpLevelRewardInfo& reward) const;

  const PlayerExpLevelsConfig* _levelsConfig = nullptr;
  const PlayerExpRewardViewsConfig* _viewsConfig = nullptr;
  const PlayerSkinsConfig* _skinsConfig = nullptr;
  const ManagerCardsConfig* _managerCardsConfig = nullptr;
};

}  // namespace Tidewell
