#pragma once
#include "framework/ui/Popup.h"

namespace Zolt::Core {

// Reports that the network is unreachable. The result `Ok` means "retry".
class NoInternetPopup : public Popup {
 public:
  FIELDS(NoInternetPopup);

 protected:
  void Initialize() override {
    Popup::Initialize();
    Disposers() += _retry->Clicked().Subscribe([this] { Ok(); });
  }

 private:
  Link<Button> _retry;
};

}  // namespace Zolt::Core
