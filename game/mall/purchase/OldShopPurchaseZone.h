#pragma once
#include "game/foundation/ids/ShopTypes.h"
#include "game/mall/purchase/OldBasePurchaseArea.h"

namespace Engine {
class Label;
}

namespace Tidewell {

// Where the shop of a paid plot is to be built.
struct ShopBoughtInfo {
  BuyShopZoneId ZoneId = BuyShopZoneId::None;
  glm::vec3 ShopPosition{0};  // world space
  glm::vec3 ShopRotation{0};  // Euler angles in degrees, relative to the shops' parent
};

// The area that sells a plot. It stays open after the payment, and reports the purchase at every visit, until its owner
// has built the shop and deactivates it.
class OldShopPurchaseZone : public OldBasePurchaseArea {
 public:
  DECLARE_FIELDS(OldShopPurchaseZone);

  // Leaves the zone hidden and inactive.
  void Initialize();
  void Dispose() override;
  // Shows and opens the zone, or hides it. Does nothing if the state is unchanged.
  void SetActiveState(bool isActive);
  bool IsActive() const { return _isActive; }

  BuyShopZoneId ZoneId() const { return _zoneId; }
  glm::vec3 ShopRotation() const { return _shopRotation; }
  glm::vec3 ShopPosition() const { return _shopPosition->Position(); }
  const Subject<ShopBoughtInfo>& RxShopBought() const { return _rxShopBought; }
  std::string ProgressId() const override { return "ShopPurchase_" + EnumName(_zoneId); }

 protected:
  GameSounds MoneySpentSounds() const override { return GameSounds::BuyStore; }
  OrderedMap<std::string, int>& ProgressCollection() const override;
  void OnAreaBoughtInternal() override;
  MoneyOperationMetaInfoModel GetMoneyOperationInfo() const override;

 private:
  BuyShopZoneId _zoneId = BuyShopZoneId::None;
  glm::vec3 _shopRotation{0};
  Link<SceneObject> _shopPosition;
  Link<Label> _sign;
  std::string _signWhenOpen;

  bool _isActive = true;
  Subject<ShopBoughtInfo> _rxShopBought;
};

}  // namespace Tidewell
