#pragma once
#include <deque>
#include <string>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/view/Camera.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// Module load events and load times. Subscribers receive the module's container.
struct IModuleHistory {
  virtual ~IModuleHistory() = default;
  virtual const Subject<Container*>& OnModuleLoaded() const = 0;
  virtual const Subject<Container*>& OnModuleUnloaded() const = 0;
  virtual std::vector<std::pair<std::string, float>> GetAverageLoadingTime() const = 0;
  virtual Camera* BaseCamera() const = 0;
};

class ModuleHistory : public Object, public IModuleHistory {
 public:
  void Construct(Named<"SYSTEM_CAMERA_ID", Camera> systemCamera) { _baseCamera = Weak<Camera>(systemCamera.Pointer); }

  const Subject<Container*>& OnModuleLoaded() const override { return _loaded; }
  const Subject<Container*>& OnModuleBegan() const { return _began; }
  const Subject<Container*>& OnModuleUnloaded() const override { return _unloaded; }
  void SendModuleLoaded(Container& module) { _loaded.Send(&module); }
  void SendModuleBegan(Container& module) { _began.Send(&module); }
  void SendModuleUnloaded(Container& module) { _unloaded.Send(&module); }

  void ReportLoadingTime(const std::string& scene, float seconds);
  // Average of the last four loads, in seconds; 0 for a scene that was never loaded.
  float GetAverageLoadingTime(const std::string& scene) const;
  std::vector<std::pair<std::string, float>> GetAverageLoadingTime() const override;

  // The camera at the bottom of the camera stack.
  Camera* BaseCamera() const override { return _baseCamera.Get(); }
  void SetBaseCamera(Camera* camera) { _baseCamera = Weak<Camera>(camera); }

 private:
  OrderedMap<std::string, std::deque<float>> _loadTimeHistory;
  Subject<Container*> _loaded, _began, _unloaded;
  Weak<Camera> _baseCamera;
};

}  // namespace Zolt::Core
