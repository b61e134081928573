/*
 * Sets the default user id of the framework's save section and describes which of its members are
 * stored and in what ranges. After a read, a final step corrects audio states that make sense only
 * within one run.
 */
#include "framework/core/saves/CommonProfile.h"

#include "engine/host/Application.h"

namespace Zolt::Core {

// Asks the Application for the identifier, so that must exist before the profile is constructed. A
// stored id replaces this default.
CommonProfile::CommonProfile() : UserId(Application::Get().DeviceIdentifier()) {}

void CommonProfile::DescribeSection(FieldList<CommonProfile>& f) {
  FIELD(FirstOpen);
  FIELD(PauseTime);
  FIELD(PlayedTimeMilliseconds).Range(0, 1e15);
  FIELD(UserId);
  FIELD(Gdpr);
  FIELD(Att);
  // The lower bound admits -1, the default before the first run has been counted as 0.
  FIELD(Session).Range(-1, Field::LargeNumber);
  FIELD(TotalPlayTime).Range(0, 1e15);
  FIELD(Music);
  FIELD(Sounds);
  FIELD(LogsWidgetEnabled);
  FIELD(MonitorFpsState);
  FIELD(MonitorRamState);
  FIELD(MonitorAudioState);
  FIELD(MonitorAdvancedState);
  FIELD(SkipAds);
  FIELD(RewardedVideoCounter).NonNegative();
  FIELD(InterVideoCounter).NonNegative();
  FIELD(SessionRewardedVideoCounter).NonNegative();
  FIELD(SessionInterVideoCounter).NonNegative();
  FIELD(SessionFocusCounter).NonNegative();
  FIELD(LevelsPassedCount).NonNegative();
  FIELD(PurchasesCounter).NonNegative();
  FIELD(BoughtNonConsumables);
  FIELD(AcceptedReceipts);
  FIELD(ResetPurchasesInProgress);
  FIELD(Vibration);
  // A save made during an advertisement holds TemporaryMuted, and no hold exists after a load that could undo it.
  f.AfterRead([](CommonProfile& profile) {
    // Only the temporary state is turned back to Enabled. A setting of Muted stays as it was
    // saved.
    for (Property<AudioState>* setting : {&profile.Music, &profile.Sounds})
      if (setting->Get() == AudioState::TemporaryMuted) setting->Set(AudioState::Enabled);
  });
}

}  // namespace Zolt::Core
