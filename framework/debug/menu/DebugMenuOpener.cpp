/*
 * Checks keys, touches and the accelerometer in every Tick and opens the menu through
 * DebugMenu::Open. Whether it is already open is read from the background that the menu itself
 * switches, so no second flag has to be kept in step.
 */
#include "framework/debug/menu/DebugMenuOpener.h"

#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/debug/menu/DebugMenu.h"
#include "framework/ui/system/VersionPanel.h"

namespace Zolt::Core {

void DebugMenuOpener::Construct(DebugMenu& debugMenu, VersionPanel& versionPanel,
                                Named<"DEBUG_BACKGROUND", CanvasGroup> background, IAccelerometer* accelerometer) {
  _debugMenu = &debugMenu;
  _versionPanel = &versionPanel;
  _gameObject = &background->Owner();
  _accelerometer = accelerometer;
}

void DebugMenuOpener::Initialize() {
  _disposables += _versionPanel->OpenDebug().Clicked().Subscribe([this] { _debugMenu->Open(); });
  _shakeDetectionThreshold *= _shakeDetectionThreshold;  // it is compared with a squared length
  // Starting from the current reading keeps gravity from counting as a jolt in the first ticks.
  if (_accelerometer) _lowPassValue = _accelerometer->Acceleration();
}

void DebugMenuOpener::Tick() {
  const bool isTouched = Input::TouchCount() > 0;
  // Only the change from no touch to some touch sets the time, so adding a second or third finger
  // does not restart the hold.
  if (!std::exchange(_wasTouched, isTouched) && isTouched) _lastTapTime = Time::Real();
  if (Keyboard::WasReleased("F8") || (Input::TouchCount() == 3 && Time::Real() - _lastTapTime > HoldSeconds)) {
    if (IsOpen()) return;
    _debugMenu->Open();
  }
  if (_accelerometer) DetectShake();
}

void DebugMenuOpener::DetectShake() {
  const glm::vec3 acceleration = _accelerometer->Acceleration();
  // The average is updated even while detection is off, so it is current when detection is turned
  // on.
  _lowPassValue = glm::mix(_lowPassValue, acceleration, _lowPassFilterFactor);
  if (!DebugMenu::DetectShakeEnabled()) return;
  const glm::vec3 jolt = acceleration - _lowPassValue;
  if (glm::dot(jolt, jolt) >= _shakeDetectionThreshold && !IsOpen()) _debugMenu->Open();
}

}  // namespace Zolt::Core
