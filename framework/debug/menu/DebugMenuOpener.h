#pragma once
#include "framework/Framework.h"

namespace Engine {
class CanvasGroup;
}

namespace Zolt::Core {

class DebugMenu;
class VersionPanel;

// The device's motion sensor. A desktop has none, and binds none.
struct IAccelerometer {
  virtual ~IAccelerometer() = default;
  // In multiples of the earth's gravity.
  virtual glm::vec3 Acceleration() const = 0;
};

// Opens the DebugMenu on the version panel's button, on F8, on three touches held for more than 1.5 s, and on a shake.
class DebugMenuOpener : public Object, public IInitializable, public ITickable, public IDisposable {
 public:
  void Construct(DebugMenu& debugMenu, VersionPanel& versionPanel, Named<"DEBUG_BACKGROUND", CanvasGroup> background,
                 IAccelerometer* accelerometer);
  void Initialize() override;
  void Tick() override;
  void Dispose() override { _disposables.Clear(); }

 private:
  static constexpr float AccelerometerUpdateInterval = 1.0f / 60, LowPassKernelWidthInSeconds = 1;
  static constexpr double HoldSeconds = 1.5;

  bool IsOpen() const { return _gameObject->IsActive(); }
  void DetectShake();

  Subscriptions _disposables;
  DebugMenu* _debugMenu = nullptr;
  VersionPanel* _versionPanel = nullptr;
  SceneObject* _gameObject = nullptr;  // the menu's background
  IAccelerometer* _accelerometer = nullptr;
  bool _wasTouched = false;
  double _lastTapTime = 0;  // real seconds at which the first of the current touches began
  float _shakeDetectionThreshold = 2;
  float _lowPassFilterFactor = AccelerometerUpdateInterval / LowPassKernelWidthInSeconds;
  glm::vec3 _lowPassValue{0};
};

}  // namespace Zolt::Core
