#pragma once
#include "framework/core/app/BaseApp.h"
#include "game/Game.h"

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
struct IAdsMediator;
}  // namespace Zolt::Core

namespace Tidewell {

class NextLevelDataProfilesPreparer;

// The top-level game flow: runs the farm and map modules in turn until the program exits.
class QuillmoorApp : public BaseApp {
 public:
  using Super = BaseApp;
  FIELDS(QuillmoorApp) {
    FIELD(_gameScene);
    FIELD(_mapScene);
  }
  void Construct(NextLevelDataProfilesPreparer& nextLevelDataProfilesPreparer, CommonProfile& commonProfile,
                 AnalyticsService& analyticsService, AudioService& audioService, IAdsMediator& adsMediator);

  void StartGame() override;
  // Each runs one module and then starts the module that its result asks for. OpenMall runs the gameplay module: the
  // farm, or a mall if the program was started with the mall's scene.
  Task<> OpenMall();
  Task<> OpenMap();

 private:
  void CustomOnApplicationFocus(bool isFocus);
  int LevelNumber() const;

  std::string _gameScene = "gameplay";
  std::string _mapScene = "map";
  NextLevelDataProfilesPreparer* _nextLevelDataProfilesPreparer = nullptr;
  CommonProfile* _commonProfile = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  AudioService* _audioService = nullptr;
  IAdsMediator* _adsMediator = nullptr;
  Subscription _focus;
};

}  // namespace Tidewell
