/*
 * Drives the system panels through the loaders it is given. It keeps no record of what is visible:
 * the hide methods ask each loader for its state, and the application splash takes precedence over
 * the loading screen.
 */
#include "framework/ui/system/SystemView.h"

#include "engine/world/Template.h"
#include "framework/ui/system/LoadingPanel.h"

namespace Zolt::Core {

void SystemView::Construct(Named<"STATIC_SPLASH", SystemPanel> staticSplash, Named<"APP_SPLASH", SystemPanel> appSplash,
                           Named<"CONSENT_BACKGROUND_ID", SystemPanel> consentBackground,
                           Named<"SPIN_ID", SystemPanel> spin, Named<"LOADING", SystemPanel> loading) {
  // Only raw pointers are kept, so the loaders must outlive this service.
  _staticSplash = staticSplash.Pointer;
  _appSplash = appSplash.Pointer;
  _consentBackground = consentBackground.Pointer;
  _spinner = spin.Pointer;
  _loading = loading.Pointer;
}

Task<> SystemView::ReleaseStaticLogo() {
  Ref<Panel> splash = co_await _appSplash->LoadPanel();
  splash->SetInstantShow(true);
  co_await splash->ShowAsync();
  // Hidden only once the new splash is shown, so no gap appears between them. There may be no
  // static splash to hide.
  if (Panel* panel = _staticSplash->GetPanel()) panel->Hide();
}

Task<> SystemView::ShowLoading(float averageTime) {
  Ref<Panel> panel = co_await _loading->LoadPanel();
  // Set before showing, because it paces the progress bar. A panel of another type is shown
  // without it.
  if (auto* loading = dynamic_cast<LoadingPanel*>(panel.Get())) loading->AverageLoadingTime = averageTime;
  co_await panel->ShowAsync();
}

Task<> SystemView::HideLoading() {
  if (_appSplash->State().Get() == PanelLoaderState::Showing) {
    co_await _appSplash->GetPanel()->HideAsync();
  } else if (_loading->State().Get() == PanelLoaderState::Showing) {
    // The reference holds the panel across both waits below.
    Ref<Panel> panel(_loading->GetPanel());
    // A loading screen that has been up for 0.3 s stays another 0.7 s.
    if (auto* loading = dynamic_cast<LoadingPanel*>(panel.Get())) co_await loading->WaitMinimumDelay();
    co_await panel->HideAsync();
  }
  // Runs even if neither panel was showing.
  Unload();
}

Task<> SystemView::ShowBackground() {
  if (_consentBackground->State().Get() == PanelLoaderState::Showing) co_return;
  Ref<Panel> panel = co_await _consentBackground->LoadPanel();
  co_await panel->ShowAsync();
}

Task<> SystemView::HideBackground() {
  if (_consentBackground->State().Get() == PanelLoaderState::Showing)
    co_await _consentBackground->GetPanel()->HideAsync();
}

// Models and sounds stay cached: both modules use most of them.
void SystemView::Unload() { Template::ReleaseUnused(); }

}  // namespace Zolt::Core
