/*
 * Runs the app as a chain of modules. StartGame subscribes to focus changes, starts the music and
 * opens the mall; OpenMall and OpenMap each play a scene, wait for its token and use the result to
 * choose the next one. Each module starts its own background sound on entry, and a change between
 * mall and map stops the old one first.
 */
#include "game/foundation/QuillmoorApp.h"

#include "engine/host/Application.h"
#include "framework/core/CommonProfile.h"
#include "framework/core/CoreLogger.h"
#include "framework/services/AdsService.h"
#include "framework/services/AnalyticsService.h"
#include "framework/services/AudioService.h"
#include "game/foundation/AnalyticsEvents.h"
#include "game/foundation/GameModules.h"
#include "game/foundation/NextLevelDataProfilesPreparer.h"
#include "game/foundation/SoundKeys.h"

namespace Tidewell {
namespace {

// Called for a result that has no next step; after it no further module is started.
template <class TResult>
void WarnOfResult(TResult result) {
  CoreLogger::Warning("Ostrevane app", Format("Type {0} not presented in switch case", result));
}

}  // namespace

void QuillmoorApp::Construct(NextLevelDataProfilesPreparer& nextLevelDataProfilesPreparer, CommonProfile& commonProfile,
                             AnalyticsService& analyticsService, AudioService& audioService,
                             IAdsMediator& adsMediator) {
  _nextLevelDataProfilesPreparer = &nextLevelDataProfilesPreparer;
  _commonProfile = &commonProfile;
  _analyticsService = &analyticsService;
  _audioService = &audioService;
  _adsMediator = &adsMediator;
}

void QuillmoorApp::StartGame() {
  // The callback holds a bare this, so the subscription kept in _focus must not outlive the app
  // object.
  _focus = Application::Get().FocusChanged.Subscribe([this](bool isFocus) { CustomOnApplicationFocus(isFocus); });
  _audioService->PlaySound(BackgroundMusic::Music);
  OpenMall().Forget();
}

void QuillmoorApp::CustomOnApplicationFocus(bool isFocus) {
  if (!isFocus) return;
  _audioService->PlaySound(BackgroundSound::BackgroundSound);
  _audioService->PlaySound(BackgroundMusic::Music);
}

// Counts from 1: with no level passed it gives 1, with three passed it gives 4. It is read anew at
// each call, so a number logged after a module may differ from the one it began with.
int QuillmoorApp::LevelNumber() const { return _commonProfile->LevelsPassedCount + 1; }

Task<> QuillmoorApp::OpenMall() {
  // Has to come before the module is played, so that the farm starts on profiles that are already
  // prepared.
  _nextLevelDataProfilesPreparer->TryPrepareProfilesForNextLevel();
  _audioService->PlaySound(BackgroundSound::BackgroundSound);
  const auto token = co_await PlayModule<GameplayToken>(_gameScene, GameplayArguments(LevelNumber()));
  // Switched off as soon as the module is over, whatever its result, so that a banner asked for
  // there does not carry over into the next.
  _adsMediator->IsBannerRequired() = false;
  switch (token->Result()) {
    case GameplayResult::GoToMap:
      _analyticsService->LogEvent(MovingToAppModuleEvent(MovingToAppModuleEvent::ModuleId::Shop,
                                                         MovingToAppModuleEvent::ModuleId::GlobalMap, LevelNumber()));
      _audioService->StopSound(BackgroundSound::BackgroundSound);
      OpenMap().Forget();
      break;
    // Forget starts the next module without waiting for it, so this task can end instead of
    // staying open under a growing chain.
    case GameplayResult::GoToNextFarm: OpenMall().Forget(); break;
    default: WarnOfResult(token->Result());
  }
}

Task<> QuillmoorApp::OpenMap() {
  _audioService->PlaySound(BackgroundSound::HexMapAmbient);
  const auto token = co_await PlayModule<MapToken>(_mapScene, MapArguments(LevelNumber()));
  _adsMediator->IsBannerRequired() = false;
  // One result is known here, so the others are reported and the sound is left as it is.
  if (token->Result() != MapResult::GoToMall) {
    WarnOfResult(token->Result());
    co_return;
  }
  _analyticsService->LogEvent(MovingToAppModuleEvent(MovingToAppModuleEvent::ModuleId::GlobalMap,
                                                     MovingToAppModuleEvent::ModuleId::Shop, LevelNumber()));
  _audioService->StopSound(BackgroundSound::HexMapAmbient);
  OpenMall().Forget();
}

}  // namespace Tidewell
