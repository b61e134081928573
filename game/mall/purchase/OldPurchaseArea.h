#pragma once
#include "game/mall/purchase/OldBasePurchaseArea.h"
#include "game/mall/purchase/PurchaseAreasVfxConfig.h"

namespace Tidewell {

// The area that sells the entrance or an element of a shop or of the warehouse. Its owner calls Initialize and then, if
// it is not bought, SetInitialPrice; it observes IsPurchased() and saves the purchase.
class OldPurchaseArea : public OldBasePurchaseArea {
 public:
  FIELDS(OldPurchaseArea) {
    f.Base<OldBasePurchaseArea>();
    FIELD(_noActiveState).Required().Tip("active while for sale");
    FIELD(_activeState).Tip("active once bought; its PlaceCaption is shown beside the price");
    FIELD(_createObjectVfxType).Tip("effect shown at _activeState when it is bought");
  }

  // Activates the area's object. Does nothing while Initialized().
  void Initialize(bool isPurchased, const std::string& uniqueId);
  // Only allows another Initialize; an open area stays open.
  void Dispose() override { _initialized = false; }
  void UpdatePurchaseState(bool isPurchased);

  bool Initialized() const { return _initialized; }
  const Property<bool>& IsPurchased() const { return _isPurchased; }
  std::string ProgressId() const override { return "ZonePurchase_" + _uniqueId; }

 protected:
  OrderedMap<std::string, int>& ProgressCollection() const override;
  void OnAreaBoughtInternal() override;
  MoneyOperationMetaInfoModel GetMoneyOperationInfo() const override;
  const SceneObject& SoldObject() const override { return _activeState ? *_activeState : Owner(); }

 private:
  Link<SceneObject> _noActiveState;
  Link<SceneObject> _activeState;
  CreateObjectVfxType _createObjectVfxType = CreateObjectVfxType::None;

  std::string _uniqueId;
  Property<bool> _isPurchased;
  bool _initialized = false;
};

}  // namespace Tidewell
