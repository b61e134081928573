#pragma once
#include "game/farm/purchase/InteractiveObjectPurchaseArea.h"
#include "game/interactive/objects/BaseInteractObject.h"

// Which area sells which thing. A building that has several of one kind lists them so.
namespace Tidewell {

class BaseInteractElementMappingModel {
 public:
  FIELDS(BaseInteractElementMappingModel) {}
  virtual ~BaseInteractElementMappingModel() = default;
};

class BasePurchasableInteractElementMappingModel : public BaseInteractElementMappingModel {
 public:
  FIELDS(BasePurchasableInteractElementMappingModel);
  InteractiveObjectPurchaseArea& PurchaseArea() const { return *_purchaseArea; }
  // What it is sold as, and what it saves its progress under.
  const std::string& OrderId() const { return _purchaseArea->PurchasableObjectId(); }

 private:
  Link<InteractiveObjectPurchaseArea> _purchaseArea;
};

class BaseGalleryInteractElementMappingModel : public BasePurchasableInteractElementMappingModel {
 public:
  FIELDS(BaseGalleryInteractElementMappingModel) { f.Base<BasePurchasableInteractElementMappingModel>(); }
  virtual BaseInteractObject& InteractObject() const = 0;
};

// Without a type of its own: for whatever serves visitors.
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
