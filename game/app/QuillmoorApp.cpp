/*
 * Drives the game as a chain of coroutines. StartGame subscribes to focus changes, starts the
 * music and launches OpenMall. OpenMall and OpenMap each wait for a module to finish, read the
 * result from its token and launch the next coroutine with Forget, so a finished one can end
 * without waiting for its successor. Construct has to run before StartGame, because the methods
 * use the stored pointers without a null check.
 */
#include "game/app/QuillmoorApp.h"

#include "engine/host/Application.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/ads/IAdsMediator.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/app/NextLevelDataProfilesPreparer.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/session/GameModules.h"

namespace Tidewell {
namespace {

template <class TResult>
void WarnOfResult(TResult result) {
  CoreLogger::Warning("Ostrevane app", Format("Type {0} not presented in switch case", result));
}

}  // namespace

void QuillmoorApp::Construct(NextLevelDataProfilesPreparer& nextLevelDataProfilesPreparer, CommonProfile& commonProfile,
                             AnalyticsService& analyticsService, AudioService& audioService,
                             IAdsMediator& adsMediator) {
  // Only the addresses are kept, so the five objects must outlive this one and the coroutines it
  // launches.
  _nextLevelDataProfilesPreparer = &nextLevelDataProfilesPreparer;
  _commonProfile = &commonProfile;
  _analyticsService = &analyticsService;
  _audioService = &audioService;
  _adsMediator = &adsMediator;
}

void QuillmoorApp::StartGame() {
  _focus = Application::Get().FocusChanged.Subscribe([this](bool isFocus) { CustomOnApplicationFocus(isFocus); });
  _audioService->PlaySound(BackgroundMusic::Music);
  OpenMall().Forget();
}

void QuillmoorApp::CustomOnApplicationFocus(bool isFocus) {
  // Losing focus changes nothing here; the sounds are requested again only when focus comes back.
  if (!isFocus) return;
  _audioService->PlaySound(BackgroundSound::BackgroundSound);
  _audioService->PlaySound(BackgroundMusic::Music);
}

int QuillmoorApp::LevelNumber() const { return _commonProfile->LevelNumber(); }

Task<> QuillmoorApp::OpenMall() {
  _nextLevelDataProfilesPreparer->TryPrepareProfilesForNextLevel();
  co_await _audioService->PlaySound(BackgroundSound::BackgroundSound);
  // The level number is read after the profiles are prepared, so the module starts with whatever
  // number the preparation leaves.
  const auto token = co_await PlayModule<GameplayToken>(_gameScene, GameplayArguments(LevelNumber()));
  _adsMediator->IsBannerRequired() = false;
  switch (token->Result()) {
    case GameplayResult::GoToMap:
      _analyticsService->LogEvent(MovingToAppModuleEvent(MovingToAppModuleEvent::ModuleId::Shop,
                                                         MovingToAppModuleEvent::ModuleId::GlobalMap, LevelNumber()));
      // The way to the map stops this sound before OpenMap starts its own. GoToNextFarm leaves it
      // on, since OpenMall requests the same sound again.
      co_await _audioService->StopSound(BackgroundSound::BackgroundSound);
      OpenMap().Forget();
      break;
    case GameplayResult::GoToNextFarm: OpenMall().Forget(); break;
    default: WarnOfResult(token->Result());
  }
}

Task<> QuillmoorApp::OpenMap() {
  co_await _audioService->PlaySound(BackgroundSound::HexMapAmbient);
  const auto token = co_await PlayModule<MapToken>(_mapScene, MapArguments(LevelNumber()));
  _adsMediator->IsBannerRequired() = false;
  if (token->Result() != MapResult::GoToMall) {
    // A result other than GoToMall launches nothing, so the chain of modules ends here with the
    // warning.
    WarnOfResult(token->Result());
    co_return;
  }
  _analyticsService->LogEvent(MovingToAppModuleEvent(MovingToAppModuleEvent::ModuleId::GlobalMap,
                                                     MovingToAppModuleEvent::ModuleId::Shop, LevelNumber()));
  co_await _audioService->StopSound(BackgroundSound::HexMapAmbient);
  OpenMall().Forget();
}

}  // namespace Tidewell
