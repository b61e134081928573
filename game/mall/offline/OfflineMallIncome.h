#pragma once
#include "game/Game.h"

namespace Zolt::Core {
enum class AdsResult;
class AdsService;
struct IMonoFacade;
class NotificationsService;
}  // namespace Zolt::Core

// The money that the mall earns while the player is away. The action planners drive it: they must show the popup before
// they start the tracking, which overwrites the recorded time.
namespace Tidewell {

class CurrencyStorage;
struct MaxPurchaseZonePriceService;
class OldPlayerProgressProfile;

struct OfflineIncomeConfig {
  struct RangeIncome {
    FIELDS(RangeIncome) {
      FIELD(MinMinutes).Range(0, 1e6).Hidden();
      FIELD(MaxMinutes).Range(0, 1e6).Tip("exclusive");
      FIELD(IncomeCoeff).Range(0, 1000).Tip("of the highest money price");
    }
    float MinMinutes = 0;  // derived from the range before
    float MaxMinutes = 0;  // exclusive; the last range has no end
    float IncomeCoeff = 0;
  };

  FIELDS(OfflineIncomeConfig) {
    CONFIG_FIELD(MinimalMinutes).Range(0, 1e6).Tip("only a longer absence earns");
    CONFIG_FIELD(IncomeRanges).Tip("Last item has Infinity max time");
    CONFIG_FIELD(MaxOfflineIncomeReachedNotificationId).Required().Tip("an Id of Configs/Notifications.json");
    f.AfterRead(&OfflineIncomeConfig::Editor_OnIncomeRangesChange);
    f.Check(&OfflineIncomeConfig::FindMistake);
  }
  float MinimalMinutes = 0;
  std::vector<RangeIncome> IncomeRanges;
  std::string MaxOfflineIncomeReachedNotificationId;

  bool IsIncludeMinutesInOfflineIncome(float minutes) const { return minutes > MinimalMinutes; }
  // Empty if the absence is too short, or if there is no range.
  std::optional<float> TryGetIncomeCoefficientByMinutes(float minutes) const;
  // The start of the first range with the highest coefficient.
  float GetMinWaitTimeMinutesForMaxOfflineReward() const;
  // Derives each range's MinMinutes. Runs whenever the record has been read.
  void Editor_OnIncomeRangesChange();
  std::string FindMistake() const;
};

// Records in the save when the player was last active. Lives in the framework container, so that the tracking goes on
// through the map and into the next mall.
class OfflineMallIncomePlayerActivityRegister : public Object, public IDisposable {
 public:
  static constexpr double TIME_SECONDS_INTERVAL_CHECK_PLAYER_ACTIVITY = 5;

  void Construct(IMonoFacade& monoFacade, OldPlayerProgressProfile& progressProfile);
  // Ends the tracking without recording.
  void Dispose() override;

  // Records the time now, once more after the interval, and whenever the application loses focus or quits.
  void StartTrackingActivity();
  // Records the time now.
  void PauseTrackingActivity();
  // Empty if nothing was ever recorded.
  std::optional<float> TryGetOfflineMinutes() const;

 private:
  void RecordActivity();
  Task<> RecordActivityAfterInterval(CancellationToken token);

  IMonoFacade* _monoFacade = nullptr;
  OldPlayerProgressProfile* _progressProfile = nullptr;
  CancellationSource _refreshTimer;
  Subscription _focusSubscription;
};

// Turns the absence into money. Paying does not reset the recorded time, so the caller must pay only once.
class OfflineMallIncomeCounter : public Object {
 public:
  void Construct(MaxPurchaseZonePriceService& maxPurchaseZonePriceService,
                 OfflineMallIncomePlayerActivityRegister& activityRegister, OfflineIncomeConfig& config,
                 CurrencyStorage& currencyStorage, AdsService& adsService);

  bool HasOfflineIncomeCurrency() const;
  // Logs an error and returns 0 if no activity is recorded.
  int GetValueSoftCurrencyIncome() const;
  void TakeCurrency();
  // Pays only on `Success`.
  Task<AdsResult> TakeX2CurrencyByAdsAsync();

 private:
  const MaxPurchaseZonePriceService* _maxPurchaseZonePriceService = nullptr;
  const OfflineMallIncomePlayerActivityRegister* _activityRegister = nullptr;
  const OfflineIncomeConfig* _config = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  AdsService* _adsService = nullptr;
};

// Whenever the player leaves, schedules a notification for the moment from which the absence earns the most.
class OfflineMallIncomeNotificationScheduler : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(OfflineIncomeConfig& config, NotificationsService& notificationsService, IMonoFacade& monoFacade);
  void Initialize() override;
  void Dispose() override { _focusSubscription.Dispose(); }

 private:
  const OfflineIncomeConfig* _config = nullptr;
  NotificationsService* _notificationsService = nullptr;
  IMonoFacade* _monoFacade = nullptr;
  Subscription _focusSubscription;
};

}  // namespace Tidewell
