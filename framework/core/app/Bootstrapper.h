#pragma once
#include "engine/world/SceneContext.h"
#include "framework/core/app/CoreInstaller.h"
#include "framework/core/app/Service.h"
#include "framework/core/util/DebugStopwatch.h"

namespace Zolt::Core {

// Entry point of the boot scene: builds the root dependency-injection container, loads every Service and calls
// BaseApp::StartGame.
class Bootstrapper : public Component {
 public:
  FIELDS(Bootstrapper) {
    FIELD(_coreInstaller);
    FIELD(_debugInstaller);
    FIELD(_debugVersionPanel).Tip("shown in development builds only");
  }

  void Created() override;

  // For development tools: saves every section now. Does nothing before the services have been found.
  void SaveProfilesManually();
  static std::string GetAppVersion();

 private:
  Task<> Start();
  Task<> PrepareDevelopment(DebugStopwatch* root);
  Task<> LoadOneByOne(DebugStopwatch* root);
  Task<> LoadAllAtOnce();
  void Log(const std::string& message) const;
  void LogWarning(const std::string& message) const;
  void LogAppInfo() const;

  Link<CoreInstaller> _coreInstaller;
  Link<SceneObject> _debugInstaller;
  Link<SceneObject> _debugVersionPanel;
  std::vector<Service*> _services;
};

}  // namespace Zolt::Core
