#pragma once
#include "game/Game.h"

namespace Tidewell {

// Something in a shop that serves visitors.
class BaseShopObject : public Component {
 public:
  FIELDS(BaseShopObject);
  Transform& GetVisitorInteractionPoint() const { return *_visitorInteractionPoint; }

 private:
  Link<SceneObject> _visitorInteractionPoint;
};

}  // namespace Tidewell
