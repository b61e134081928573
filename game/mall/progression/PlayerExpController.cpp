/*
 * Adds up the experience requested by the sources into a saved level index and a remainder of
 * points, then reports each accepted gain. Begin subscribes to the sources, AddExpPoints changes
 * the saved record for a request, and DispatchChange passes the result to analytics and
 * subscribers. The level index also decides when to stop: once it equals the number of configured
 * levels there is no target left, so the sources are disposed and a later Begin does nothing.
 */
#include "game/mall/progression/PlayerExpController.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/mall/config/PlayerExpLevelsConfig.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void PlayerExpController::Construct(PlayerExpLevelsConfig& config, OldPlayerProgressProfile& progressProfile,
                                    CommonProfile& commonProfile, ProfilesMediator& profilesMediator,
                                    All<IPlayerExpSource> expSources, AnalyticsService& analyticsService) {
  _config = &config;
  _expLevel = &progressProfile.PlayerExpLevel;
  _commonProfile = &commonProfile;
  _profilesMediator = &profilesMediator;
  _expSources = std::move(expSources);
  _analyticsService = &analyticsService;
}

void PlayerExpController::Begin() {
  if (HasReachedMaxLevel()) return;
  for (IPlayerExpSource* source : _expSources) {
    source->Initialize();
    _sourcesSubscriptions +=
        source->PlayerExpGainRequested().Subscribe([this](const ExpAddRequest& request) { AddExpPoints(request); });
  }
}

void PlayerExpController::Dispose() {
  // Also runs in the middle of a request, when AddExpPoints completes the last level.
  _sourcesSubscriptions.Dispose();
  for (IPlayerExpSource* source : _expSources) source->Dispose();
}

PlayerExpChangedInfo PlayerExpController::GetCurrentExpInfo() const {
  return {.CurrentExpLevelIndex = _expLevel->CurrentExpLevelIndex,
          .ExpCollectedAtCurrentLevel = _expLevel->ExpCollectedAtCurrentLevel,
          .ExpTargetAtCurrentLevel = HasReachedMaxLevel() ? 0 : GetTargetExpPoints(),
          .IsMaxLevelReached = HasReachedMaxLevel()};
}

void PlayerExpController::AddExpPoints(const ExpAddRequest& request) {
  if (request.ExpAmount < 1) return;
  const int oldLevelIndex = _expLevel->CurrentExpLevelIndex;
  // The sum is 64 bits wide because two large int values could overflow an int.
  std::int64_t total = std::int64_t{_expLevel->ExpCollectedAtCurrentLevel} + request.ExpAmount;
  int target = GetTargetExpPoints();
  // One gain can complete several levels. With targets 100, 150 and 400, 80 points collected and
  // 200 added, the total goes 280, 180, 30, and the index rises by two.
  while (total >= target) {
    ++_expLevel->CurrentExpLevelIndex;
    // Checked right after the increment, because the new index may have no entry for
    // GetTargetExpPoints to read. Points left over at the maximum level are dropped.
    if (HasReachedMaxLevel()) {
      total = 0;
      Dispose();
      break;
    }
    total -= target;
    target = GetTargetExpPoints();
  }
  _expLevel->ExpCollectedAtCurrentLevel = static_cast<int>(total);
  DispatchChange(request, target, _expLevel->CurrentExpLevelIndex != oldLevelIndex);
}

void PlayerExpController::DispatchChange(const ExpAddRequest& request, int target, bool isLevelUp) {
  PlayerExpChangedInfo info = GetCurrentExpInfo();
  info.ExpAmountAdded = request.ExpAmount;
  // Replaces the 0 that GetCurrentExpInfo gives at the maximum level, so the last level-up still
  // carries the target that was just met.
  info.ExpTargetAtCurrentLevel = target;
  info.IsLevelUp = isLevelUp;

  const int location = _commonProfile->LevelNumber();
  _analyticsService->LogEvent(ExpAddedEvent(request.ExpSourceType, request.ExpAmount, location));
  if (isLevelUp) {
    _analyticsService->LogEvent(
        LevelUpEvent(info.CurrentExpLevelIndex, info.ExpCollectedAtCurrentLevel, target, location));
    _profilesMediator->Save();
  }
  _playerExpChanged.Send(info);
}

bool PlayerExpController::HasReachedMaxLevel() const {
  // Valid indices end one below the size: with 3 levels, index 3 means that all are complete. An
  // empty list counts as the maximum at once.
  return _expLevel->CurrentExpLevelIndex >= std::ssize(_config->ExpLevelsInfo);
}

int PlayerExpController::GetTargetExpPoints() const {
  return _config->ExpLevelsInfo.at(_expLevel->CurrentExpLevelIndex).ExpToReachNextLevel;
}

}  // namespace Tidewell
