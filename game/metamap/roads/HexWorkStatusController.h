#pragma once
#include "game/Game.h"
#include "game/foundation/ids/HexType.h"

namespace Tidewell {

class BaseHexMeshController;
class HexNotWorkingBubble;
struct HexVisualSettingsConfig;
class MonoPoolsManager;

// The hex at the root of an interruption. It is either broken or not bought yet.
struct WorkInterruptionSource {
  Tidewell::HexType HexType = Tidewell::HexType::Empty;
  glm::vec3 HexPos{0};
  bool IsSourceBroken = false;
};

// Whether a hex works: it must be bought, not broken, and not stopped by its road. A stopped hex shows a bubble that
// names the cause. An operation that does not fit the current status logs an error and changes nothing.
class HexWorkStatusController : public Object {
 public:
  // World position from which the map screen flies crystals to their counter.
  static inline glm::vec3 LastFixBrokenHexPosition{0};

  HexWorkStatusController(BaseHexMeshController& meshController, const HexVisualSettingsConfig& config,
                          MonoPoolsManager& poolsManager, HexType hexType, glm::vec3 hexPos);
  void Dispose();

  // Notifies again with false when the cause of a stop changes.
  const Property<bool>& CanWork() const { return _canWork; }
  bool IsBroken() const { return _isBroken; }
  void OnHexStateUpdated(HexState newState);

  // Only a working hex can break. The callback handles taps on it and may be empty.
  void BreakHex(std::function<void()> clickWhenBrokenCallback);
  // The hex works again at once, whatever the state of its road.
  void FixBrokenHex();

  void TryEnableHexWorkByOtherHex();
  void TryDisableHexWorkByOtherHex(const WorkInterruptionSource& interruptionSource);
  // The root cause if this hex is itself stopped by a road, otherwise this hex.
  WorkInterruptionSource AsInterruptionSource() const;

  // Starts the repair of a broken hex, or moves the camera to the cause of a stop.
  void ClickWhenNotWorking();

 private:
  BaseHexMeshController& _hexMeshController;
  const HexVisualSettingsConfig& _config;
  MonoPoolsManager& _poolsManager;
  const HexType _hexType;
  const glm::vec3 _hexPos;

  Property<bool> _canWork;
  HexState _currentHexState = HexState::None;
  bool _isBroken = false;
  std::optional<WorkInterruptionSource> _innerInterruptionSource;
  Weak<HexNotWorkingBubble> _hexNotWorkingBubble;
  std::function<void()> _clickWhenBrokenCallback;
};

}  // namespace Tidewell
