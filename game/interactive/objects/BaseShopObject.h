#pragma once
#include "game/Game.h"

namespace Tidewell {

// Base class of shop objects that visitors walk to.
class BaseShopObject : public Component {
 public:
  FIELDS(BaseShopObject);
  Transform& GetVisitorInteractionPoint() const { return *_visitorInteractionPoint; }

 private:
  Link<SceneObject> _visitorInteractionPoint;
};

}  // namespace Tidewell
