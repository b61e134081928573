#pragma once
#include "framework/core/saves/ProfileSection.h"

namespace Zolt::Core {

enum class GdprState { NotAsked = 0, Applied = 1, Declined = 2 };
ENUM_NAMES(GdprState, NotAsked, Applied, Declined)
enum class AttState { NotDetermined = 0, Restricted = 1, Denied = 2, Authorized = 3 };
ENUM_NAMES(AttState, NotDetermined, Restricted, Denied, Authorized)
enum class AudioState { Enabled = 0, Muted = 1, TemporaryMuted = 2 };
ENUM_NAMES(AudioState, Enabled, Muted, TemporaryMuted)
enum class VibrationState { Enabled = 0, Disabled = 1 };
ENUM_NAMES(VibrationState, Enabled, Disabled)
enum class MonitorModuleState { Full = 0, Text = 1, Basic = 2, Background = 3, Off = 4 };
ENUM_NAMES(MonitorModuleState, Full, Text, Basic, Background, Off)

// The save section of the framework's own state.
class CommonProfile : public ProfileSection {
 public:
  CommonProfile();
  PROFILE_SECTION(CommonProfile);
  std::string Name() const override { return "Common"; }
  // The farm or mall in play, counted from 1.
  int LevelNumber() const { return LevelsPassedCount + 1; }

  DateTime FirstOpen;
  std::optional<DateTime> PauseTime;
  std::int64_t PlayedTimeMilliseconds = 0;
  std::string UserId;  // defaults to the device identifier
  Property<GdprState> Gdpr;
  Property<AttState> Att;
  Property<int> Session{-1};       // 0 in the first run of an installation
  Property<double> TotalPlayTime;  // seconds; a float stops growing by one frame after a few days
  Property<AudioState> Music;
  Property<AudioState> Sounds;
  Property<bool> LogsWidgetEnabled;
  Property<MonitorModuleState> MonitorFpsState{MonitorModuleState::Background};
  Property<MonitorModuleState> MonitorRamState{MonitorModuleState::Background};
  Property<MonitorModuleState> MonitorAudioState{MonitorModuleState::Background};
  Property<MonitorModuleState> MonitorAdvancedState{MonitorModuleState::Background};
  Property<bool> SkipAds;
  Property<int> RewardedVideoCounter;
  Property<int> InterVideoCounter;
  Property<int> SessionRewardedVideoCounter;
  Property<int> SessionInterVideoCounter;
  Property<int> SessionFocusCounter;
  Property<int> LevelsPassedCount;
  Property<int> PurchasesCounter;
  std::set<std::string> BoughtNonConsumables;
  std::set<std::string> AcceptedReceipts;
  bool ResetPurchasesInProgress = false;
  Property<VibrationState> Vibration;
};

}  // namespace Zolt::Core
