#pragma once
#include "framework/ui/Panel.h"
#include "game/Game.h"

namespace Tidewell {

class MapToken;

// What lies over the map. So far only the way back to the farm; counters and settings are still missing.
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
