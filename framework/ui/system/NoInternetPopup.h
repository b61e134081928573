#pragma once
#include "framework/ui/Popup.h"

namespace Zolt::Core {

template <class TPanel>
class PanelLoader;

// Reports that the network is unreachable. The result `Ok` means "retry".
class NoInternetPopup : public Popup {
 public:
  FIELDS(NoInternetPopup) {
    f.Base<Panel>();
    FIELD(_retry).Required();
  }
  // Shows the popup, or waits for the result of the one that is already open.
  static Task<PopupResult> ShowOrJoin(Ref<PanelLoader<NoInternetPopup>> loader);

 protected:
  void Initialize() override {
    Popup::Initialize();
    Disposers() += _retry->Clicked().Subscribe([this] { Ok(); });
  }

 private:
  Link<Button> _retry;
};

}  // namespace Zolt::Core
