#pragma once
#include "game/Game.h"

namespace Tidewell {

// A purchase area of any mode, as PurchaseAreasRegister and the camera hints see it.
struct IOpenPurchaseArea {
  virtual ~IOpenPurchaseArea() = default;
  // The id under which the purchase is saved.
  virtual const std::string& PurchasableObjectId() const = 0;
  // The object that shows the price.
  virtual SceneObject& AreaIndicator() const = 0;
};

}  // namespace Tidewell
