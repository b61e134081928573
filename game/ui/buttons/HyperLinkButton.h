#pragma once
#include "game/Game.h"

namespace Engine {
class Button;
}

namespace Tidewell {

// Opens a web address when its button is pressed. An empty link does nothing; any scheme but http and https is refused.
class HyperLinkButton : public Component {
 public:
  DECLARE_FIELDS(HyperLinkButton);
  void Enabled() override;
  void Disabled() override { _clicked.Dispose(); }

 private:
  void OpenLink() const;

  std::string _link;
  Link<Button> _button;
  Subscription _clicked;
};

}  // namespace Tidewell
