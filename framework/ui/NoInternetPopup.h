#pragma once
#include "framework/ui/Popup.h"

namespace Zolt::Core {

// Says that something needs the network. Ok: try again.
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
