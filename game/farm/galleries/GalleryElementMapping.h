#pragma once
#include "game/farm/galleries/BaseInteractObject.h"
#include "game/farm/purchase/InteractiveObjectPurchaseArea.h"

// Base of the authored records that pair a purchase area with the object it sells.
namespace Tidewell {

class BaseInteractElementMappingModel {
 public:
  FIELDS(BaseInteractElementMappingModel) {}
  virtual ~BaseInteractElementMappingModel() = default;
};

class BasePurchasableInteractElementMappingModel : public BaseInteractElementMappingModel {
 public:
  FIELDS(BasePurchasableInteractElementMappingModel) {
    f.Base<BaseInteractElementMappingModel>();
    FIELD(_purchaseArea).Required();
  }
  InteractiveObjectPurchaseArea& PurchaseArea() const { return *_purchaseArea; }
  // The purchasable object id, which is also the key of the object's saved progress.
  const std::string& OrderId() const { return _purchaseArea->PurchasableObjectId(); }

 private:
  Link<InteractiveObjectPurchaseArea> _purchaseArea;
};

class BaseGalleryInteractElementMappingModel : public BasePurchasableInteractElementMappingModel {
 public:
  FIELDS(BaseGalleryInteractElementMappingModel) { f.Base<BasePurchasableInteractElementMappingModel>(); }
  virtual BaseInteractObject& InteractObject() const = 0;
};

// Pairs a purchase area with an interact object of type T.
template <class T = BaseInteractObject>
class GalleryInteractElementMappingModel : public BaseGalleryInteractElementMappingModel {
 public:
  FIELDS(GalleryInteractElementMappingModel) {
    f.template Base<BaseGalleryInteractElementMappingModel>();
    FIELD(_interactObject).Required();
  }
  BaseInteractObject& InteractObject() const override { return *_interactObject; }
  T& InteractObjectTyped() const { return *_interactObject; }

 private:
  Link<T> _interactObject;
};

}  // namespace Tidewell
