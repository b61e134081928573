/*
 * Runs the areas of a region and its unlocking. A locked region shows a lock at its centre.
 * Activation focuses the camera, at once on a restore or as part of an animated sequence in play,
 * and only then restores the areas from the saved index. Each area finished in play advances that
 * index, and after the last one the region completes and its cluster takes over. Construct() must
 * come before Initialize(), which passes its services on to the areas.
 */
#include "game/metamap/grid/HexRegion.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/InputUtility.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/metamap/camera/CameraFocusController.h"
#include "game/metamap/effects/HexMapVfxController.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/grid/MetaMapConfig.h"
#include "game/metamap/hexes/HexAnimation.h"
#include "game/metamap/hexes/HexVisualSettingsConfig.h"
#include "game/metamap/hexes/StockHex.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {

void HexRegion::DescribeFields(FieldList<HexRegion>& f) {
  FIELD(_config).Required();
  FIELD(_regionStockHex);
  FIELD(_hexAreas);
}

void HexRegion::Construct(Container& container, CameraFocusController& cameraFocusController,
                          CommonProfile& commonProfile, AnalyticsService& analyticsService,
                          HexMapVfxController& vfxController, AudioService& audioService) {
  _container = &container;
  _cameraFocusController = &cameraFocusController;
  _commonProfile = &commonProfile;
  _analyticsService = &analyticsService;
  _vfxController = &vfxController;
  _audioService = &audioService;
}

void HexRegion::Initialize(HexMapStateProfileData& hexMapState, const HexRegionCostsConfigData& regionCostsData,
                           const HexCostsConfigData& hexCostsData) {
  _hexMapState = &hexMapState;
  _areas.Initialize(_hexAreas, [this] { OnAreaCompleted(); });
  for (int index = 0; const auto& area : _hexAreas) {
    // Costs are matched to areas by position, so the order of both lists matters.
    const HexAreaCostsConfigData& costs = regionCostsData.AreaCosts(index++);
    area->Initialize(*_commonProfile, *this, hexMapState, hexCostsData, *_analyticsService, costs.HexBuyCostCoefficient,
                     costs.HexRepairCostCoefficient);
  }
}

void HexRegion::Dispose() {
  DisposeState();
  _areas.Dispose();
  for (const auto& area : _hexAreas) area->Dispose();
}

Bounds HexRegion::GetRegionBounds() const {
  // Needs at least one area. Starting from its box keeps the origin out of the result.
  Bounds bounds = _hexAreas.at(0)->GetBounds();
  for (const auto& area : _hexAreas) bounds.Encapsulate(area->GetBounds());
  return bounds;
}

int HexRegion::CountBoughtHexes(int startFromAreaIndex) const {
  if (!CanCountBoughtHexes()) return 0;
  int count = 0;
  for (int index = 0; const auto& area : _hexAreas)
    if (index++ >= startFromAreaIndex) count += area->CountBoughtHexes();
  return count;
}

void HexRegion::OnNotActive(bool isImmediate) {
  _areas.UpdateAll(HexMapEntityState::NotActive, isImmediate);
  // Created only on the way to NotActive, so a region restored as active or completed has no lock,
  // and later uses must check for it.
  _regionLockInstance =
      _config->HexRegionLockPrefab.Instantiate(*_container, &Owner(), Place{GetRegionBounds().center});
}

void HexRegion::PulseLock() {
  // No pulse starts during the unlock animation or on top of a running pulse, so the scaling never
  // stacks.
  if (!_regionLockInstance || _regionLockInstance->IsPlaying() || _lockPulse.IsPlaying()) return;
  _lockPulse = Tween::PunchScale(_regionLockInstance->Owner(), glm::vec3(0.2f), 0.45f, 3);
}

// Does not wait: in play the region is already Active while its areas stay NotActive until the
// unlock sequence ends.
void HexRegion::OnActive(bool isImmediate) { Activate(isImmediate).Forget(); }

void HexRegion::OnCompleted(bool isImmediate) {
  // Unwatched first, so completing the areas below cannot reach OnAreaCompleted() and move the
  // saved index.
  _areas.Dispose();
  _areas.UpdateAll(HexMapEntityState::Completed, isImmediate);
}

Task<> HexRegion::Activate(bool isImmediate) {
  if (isImmediate)
    co_await _cameraFocusController->FocusToObjectAsync(GetRegionBounds(), true);
  else
    co_await PlayUnlockSequence();
  _areas.Restore(_hexMapState->CurrentActiveAreaIndex, isImmediate);
}

Task<> HexRegion::PlayUnlockSequence() {
  // Input stays off while this local lives, which is until the coroutine ends, so no tap can
  // disturb the sequence.
  const Subscription inputBlock = InputUtility::DisableEventSystem();
  int hexesCount = 0;
  for (const auto& area : _hexAreas) hexesCount += area->HexesCount();
  // The effects are requested for every hex of the region, with the delay plus the camera's travel
  // as the time, which are the two waits that follow.
  _vfxController->PrepareUnlockHexVfxInstances(
      hexesCount, _cameraFocusController->FocusTimeSeconds() + _config->UnlockAnimationDelaySeconds);
  co_await Seconds(_config->UnlockAnimationDelaySeconds);
  co_await _cameraFocusController->FocusToObjectAsync(GetRegionBounds(), false);

  if (_regionLockInstance) _regionLockInstance->Play();
  _audioService->PlaySound(GameSounds::HexMapRegionUnlock);
  co_await Seconds(_config->UnlockAnimationTimeSeconds);
  // The lock goes only after its animation has had its time, and before the hexes begin theirs.
  if (_regionLockInstance) _regionLockInstance->Owner().Destroy();

  Task<> lastAnimation;
  // The loop does not wait between areas; only the task of the last one is awaited before the
  // effects are released.
  for (const auto& area : _hexAreas) lastAnimation = area->ShowRegionActivatedAnimation();
  co_await std::move(lastAnimation);
  _vfxController->ReleaseUnlockHexVfxInstances();
}

void HexRegion::OnAreaCompleted() {
  // Emptied before the next area activates, because the list is matched to hexes by position and
  // would describe the old area's hexes.
  _hexMapState->CurrentHexesStatesInArea.clear();
  // With 4 areas, finishing index 3 stores 4, which has no area, so the region completes. The
  // cluster, told during that call, sets the area index back to 0.
  if (!_areas.TryActivate(++_hexMapState->CurrentActiveAreaIndex, false))
    UpdateState(HexMapEntityState::Completed, false);
}

}  // namespace Tidewell
