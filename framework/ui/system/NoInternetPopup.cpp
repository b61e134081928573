/*
 * Lets callers share one popup and its result.
 */
#include "framework/ui/system/NoInternetPopup.h"

#include "framework/ui/PanelLoader.h"

namespace Zolt::Core {

Task<PopupResult> NoInternetPopup::ShowOrJoin(Ref<PanelLoader<NoInternetPopup>> loader) {
  // Loads only if the loader has no panel yet.
  Ref<NoInternetPopup> popup = loader->GetPanel();
  if (!popup) popup = co_await loader->LoadPanel();
  co_return co_await popup->ShowAndWaitForResult();
}

}  // namespace Zolt::Core
