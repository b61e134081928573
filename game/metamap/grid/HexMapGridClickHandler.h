#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/Graphic.h"
#include "game/Game.h"

namespace Tidewell {

class BaseHex;
class HexMapGrid;
struct ICameraStateProvider;

// The invisible surface of the map, on a world canvas that lies on the ground. Forwards a tap to the hex under the
// finger. A touch that became a drag is no click, so panning never buys a hex.
class HexMapGridClickHandler : public Graphic, public IClickHandler {
 public:
  FIELDS(HexMapGridClickHandler) {
    f.Base<Graphic>();
    FIELD(_roofHeight).Range(0, 10).Tip("of a typical building, in world units");
    FIELD(_roofRadius).Range(0, 10).Tip("a tap this close to a roof's centre goes to that building's hex");
  }
  void Construct(HexMapGrid& hexMapGrid, ICameraStateProvider& cameraStateProvider);
  void PointerClicked(const PointerEvent& event) override;

 protected:
  bool TakesPointersByDefault() const override { return true; }

 private:
  BaseHex* FindBuildingAt(glm::vec3 roofPoint) const;

  float _roofHeight = 1.5f;
  float _roofRadius = 1.1f;
  HexMapGrid* _hexMapGrid = nullptr;
  ICameraStateProvider* _cameraStateProvider = nullptr;
};

}  // namespace Tidewell
