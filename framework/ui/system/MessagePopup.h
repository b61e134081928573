#pragma once
#include "framework/ui/Popup.h"

namespace Zolt::Core {

// A popup with a fixed message and an OK button.
class MessagePopup : public Popup {
 public:
  FIELDS(MessagePopup) {
    f.Base<Panel>();
    FIELD(_ok).Required();
  }

 protected:
  void Initialize() override {
    Popup::Initialize();
    Disposers() += _ok->Clicked().Subscribe([this] { Ok(); });
  }

 private:
  Link<Button> _ok;
};

}  // namespace Zolt::Core
