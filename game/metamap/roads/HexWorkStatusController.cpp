/*
 * Combines purchase, breakage and stops ordered by a road into one observable flag, _canWork.
 * Roads use the two methods for other hexes, and a cause travels along chained roads through
 * AsInterruptionSource. Observers may read the cause while they are being notified, so the fields
 * that describe it are updated before the flag.
 */
#include "game/metamap/roads/HexWorkStatusController.h"

#include "framework/core/util/CoreLogger.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/metamap/hexes/HexMeshControllers.h"
#include "game/metamap/hexes/HexVisualSettingsConfig.h"
#include "game/metamap/ui/HexBubbles.h"

namespace Tidewell {

HexWorkStatusController::HexWorkStatusController(BaseHexMeshController& meshController,
                                                 const HexVisualSettingsConfig& config, MonoPoolsManager& poolsManager,
                                                 HexType hexType, glm::vec3 hexPos)
    : _hexMeshController(meshController),
      _config(config),
      _poolsManager(poolsManager),
      _hexType(hexType),
      _hexPos(hexPos) {}

void HexWorkStatusController::Dispose() {
  _canWork.Dispose();
  _clickWhenBrokenCallback = nullptr;
}

void HexWorkStatusController::OnHexStateUpdated(HexState newState) {
  _currentHexState = newState;
  _canWork = newState == HexState::Bought;
}

void HexWorkStatusController::BreakHex(std::function<void()> clickWhenBrokenCallback) {
  if (!_canWork) return CoreLogger::LogError("Cannot break hex that is not yet bought or already not working!");
  _isBroken = true;
  _canWork = false;
  _clickWhenBrokenCallback = std::move(clickWhenBrokenCallback);
  _hexMeshController.PlayBrokenVfx();
}

void HexWorkStatusController::FixBrokenHex() {
  if (_currentHexState != HexState::Bought || _canWork)
    return CoreLogger::LogError("Cannot fix broken hex that is not yet bought or already working!");
  _isBroken = false;
  _canWork = true;
  _hexMeshController.StopBrokenVfx();
  LastFixBrokenHexPosition = _hexPos;
}

void HexWorkStatusController::TryEnableHexWorkByOtherHex() {
  // A broken hex is left to FixBrokenHex, so a road that recovers cannot restart it.
  if (_currentHexState != HexState::Bought || _isBroken)
    return CoreLogger::LogError("Cannot enable hex work that is not yet bought or broken!");
  // Not an error: a road repeats this call whenever one of its hexes resumes, even if the target
  // never stopped.
  if (_canWork) return;
  // If the old cause stayed, a later break of this hex would be blamed on it.
  _innerInterruptionSource.reset();
  _canWork = true;
  // The field is emptied so that the next stop spawns a new bubble instead of filling the
  // despawned one.
  if (const auto bubble = std::exchange(_hexNotWorkingBubble, nullptr)) bubble->DeSpawn();
}

void HexWorkStatusController::TryDisableHexWorkByOtherHex(const WorkInterruptionSource& interruptionSource) {
  if (_currentHexState != HexState::Bought || _isBroken)
    return CoreLogger::LogError("Cannot disable hex work that is not yet bought or already broken!");
  // Stored first, because the roads downstream ask for it during the notification.
  _innerInterruptionSource = interruptionSource;
  // The flag may already be false. Notifying even so lets the roads that depend on this hex pick
  // up the new cause.
  _canWork.SetAndNotify(false);
  if (!_hexNotWorkingBubble)
    _hexNotWorkingBubble = SpawnOverHex(_poolsManager, _config.HexNotWorkingBubblePrefab, _hexMeshController.Owner());
  // The stop holds even without a bubble; just its display is skipped.
  if (!_hexNotWorkingBubble) return;
  _hexNotWorkingBubble->SetData(_config.GetHexTypeIcon(interruptionSource.HexType),
                                interruptionSource.IsSourceBroken ? _config.HexIsBrokenIcon : _config.HexIsMissingIcon,
                                interruptionSource.HexPos);
}

WorkInterruptionSource HexWorkStatusController::AsInterruptionSource() const {
  // If A is broken and stops B, a road from B to C gets A's type, position and broken flag here,
  // so the bubble over C points to A and not to B.
  return _innerInterruptionSource.value_or(WorkInterruptionSource{_hexType, _hexPos, _isBroken});
}

void HexWorkStatusController::ClickWhenNotWorking() {
  if (_canWork) return CoreLogger::LogError("Hex is working, cannot perform <not working> click.");
  if (!_isBroken) {
    // A hex without a bubble, such as one that was never bought, ignores the click.
    if (_hexNotWorkingBubble) _hexNotWorkingBubble->Click();
  } else if (const auto callback = _clickWhenBrokenCallback) {  // a copy: the repair may break a hex again
    callback();
  }
}

}  // namespace Tidewell
