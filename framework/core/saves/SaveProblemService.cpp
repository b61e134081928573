/*
 * Waits for the two problem flags of ProfileService and shows one popup for each. Both waits run
 * detached from start-up and hold the popup back until a module has loaded.
 */
#include "framework/core/saves/SaveProblemService.h"

#include "framework/core/app/ModuleHistory.h"

namespace Zolt::Core {

void SaveProblemService::Construct(ProfileService& profileService, IModuleHistory& moduleHistory,
                                   Named<"SAVE_UNREADABLE_ID", PanelLoader<Popup>> unreadablePopup,
                                   Named<"SAVE_FAILED_ID", PanelLoader<Popup>> failedPopup) {
  _profileService = &profileService;
  _moduleHistory = &moduleHistory;
  _unreadablePopup = unreadablePopup.Pointer;
  _failedPopup = failedPopup.Pointer;
}

Task<> SaveProblemService::InitializeAsync() {
  AddDisposer(_moduleHistory->OnModuleLoaded().Subscribe([this] { _isPlaying = true; }));
  // Not awaited, because a flag may never become true and start-up would then never finish.
  TellOnce(&_profileService->HasDamagedFile(), Ref(_unreadablePopup)).Forget();
  TellOnce(&_profileService->HasSaveFailed(), Ref(_failedPopup)).Forget();
  return {};
}

// Has no loop, so each call shows its popup at most once. The Ref keeps the loader alive across
// the awaits.
Task<> SaveProblemService::TellOnce(const Property<bool>* problem, Ref<PanelLoader<Popup>> loader) {
  co_await problem->WaitFor(true);
  co_await _isPlaying.WaitFor(true);  // the splash screen would cover the popup
  const Ref<Popup> popup = co_await loader->LoadPanel();
  co_await popup->ShowAndWaitForHideAsync();
}

}  // namespace Zolt::Core
