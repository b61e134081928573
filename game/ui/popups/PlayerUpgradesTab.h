#pragma once
#include "framework/services/analytics/AnalyticsEvent.h"
#include "game/Game.h"
#include "game/economy/currency/UpgradePayment.h"
#include "game/economy/stats/IPlayerStatsSource.h"
#include "game/ui/popups/PlayerStatView.h"

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
struct ILevelConfigs;
struct ILevelProgress;
struct PlayerUpgradeInfo;
struct PlayerUpgradesConfig;
class ProfilesMediator;
struct PlayerUpgradesSaveData;

// Sells the player's speed, capacity and profit upgrades for Money or rewarded ads.
class PlayerUpgradesTab : public Component {
 public:
  static constexpr const char* SPEED_STAT_NAME = "speed";
  static constexpr const char* CAPACITY_STAT_NAME = "capacity";
  static constexpr const char* PROFIT_STAT_NAME = "profit";

  FIELDS(PlayerUpgradesTab) {
    FIELD(_speedStatView).Required();
    FIELD(_capacityStatView).Required();
    FIELD(_profitStatView).Required();
  }
  void Construct(ILevelConfigs& configs, CurrencyStorage& currencyStorage, ILevelProgress& levelProgress,
                 ProfilesMediator& profilesMediator, AdsService& adsService, AnalyticsService& analyticsService,
                 AudioService& audioService, CommonProfile& commonProfile, All<IPlayerStatsSource> statsSources);
  // Call when the popup is shown and hidden.
  void Initialize();
  void Dispose();

 private:
  // A stat's view, saved level and authored levels.
  struct Stat {
    const char* Name;
    PlayerStatView* View;
    Property<int>* Progress;
    const std::vector<PlayerUpgradeInfo>* Levels;
    float ValueAtFirst;
    float (*BonusOf)(const IPlayerStatsSource& source);  // in the unit of the levels' values

    bool IsAtLastLevel() const;
    float ValueAt(int level) const;
  };

  std::vector<Stat> Stats() const;
  void UpdateViews();
  void UpdateView(const Stat& stat);
  // What the player has besides his upgrades, such as the gifts of his levels.
  float OtherBonus(const Stat& stat) const;
  Task<> OnStatUpgradeButtonClicked(Stat stat, PlayerStatView::Click click);
  AnalyticsValue::Map GetCurrentPlayerParams() const;
  std::string RewardsKey(const Stat& stat) const { return _savePrefix + stat.Name; }

  Link<PlayerStatView> _speedStatView;
  Link<PlayerStatView> _capacityStatView;
  Link<PlayerStatView> _profitStatView;

  const PlayerUpgradesConfig* _config = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  PlayerUpgradesSaveData* _upgradesSaveData = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;
  AdsService* _adsService = nullptr;
  Ref<UpgradePayment> _payment;
  AudioService* _audioService = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  All<IPlayerStatsSource> _statsSources;
  std::string _savePrefix = "Player";
  std::set<std::string> _purchasesInProgress;  // stat names; keeps a second tap from buying a level twice
  Subscriptions _upgradeButtonClickedDisposables;
  Subscription _resourceDisposable;
};

}  // namespace Tidewell
