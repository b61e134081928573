/*
 * Shares one spinner panel among its callers by counting them: the count rising from 0 shows the
 * panel and its return to 0 hides it.
 */
#include "framework/ui/system/FullscreenSpinner.h"

namespace Zolt::Core {

Task<> FullscreenSpinner::InitializeAsync() {
  _spinner = New<DisposableSpin>(_systemView->Spinner());
  return {};
}

Task<Ref<FullscreenSpinner::DisposableSpin>> FullscreenSpinner::ShowAsDisposable() {
  co_await _spinner->ShowSpin();
  co_return _spinner;
}

Task<> FullscreenSpinner::DisposableSpin::ShowSpin() {
  // The count rises even if there is nothing to show, so each call pairs with one Dispose.
  if (_counter++ > 0 || _panelLoader->State().Get() == PanelLoaderState::Showing) co_return;
  try {
    Ref<Panel> panel = co_await _panelLoader->LoadPanel();
    panel->SetInstantShow(true);
    panel->SetInstantHide(true);
    co_await panel->ShowAsync();
  } catch (...) {
    --_counter;  // the caller receives no handle to dispose
    throw;
  }
}

void FullscreenSpinner::DisposableSpin::Dispose() {
  // An extra Dispose cannot push the count below 0.
  if (_counter == 0) return;
  if (--_counter == 0 && _panelLoader->State().Get() == PanelLoaderState::Showing) _panelLoader->GetPanel()->Hide();
}

}  // namespace Zolt::Core
