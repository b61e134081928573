#pragma once
#include "framework/ui/Panel.h"
#include "game/Game.h"

namespace Tidewell {

class MapToken;

// STAND-IN: the map's HUD has only the button back to the farm; counters and settings are missing.
class MapScreen : public Panel {
 public:
  using Super = Panel;
  FIELDS(MapScreen);
  void Construct(MapToken& moduleToken) { _moduleToken = &moduleToken; }

 protected:
  void Initialize() override;

 private:
  Link<Button> _goToMallButton;
  MapToken* _moduleToken = nullptr;
};

}  // namespace Tidewell
