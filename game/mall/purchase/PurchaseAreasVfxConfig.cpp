#include "game/mall/purchase/PurchaseAreasVfxConfig.h"

namespace Tidewell {

void CreateObjectVfxConfigData::DescribeFields(FieldList<CreateObjectVfxConfigData>& f) {
  FIELD(_type);
  FIELD(_createObjectVfxPrefab);
}

void PurchaseAreasVfxConfig::DescribeFields(FieldList<PurchaseAreasVfxConfig>& f) {
  FIELD(_moneyPaymentVfxPrefab);
  FIELD(_metaPaymentVfxPrefab);
  FIELD(_successVfxPrefab);
  FIELD(_createShopVfxPrefab);
  FIELD(_paymentVfxOffset);
  FIELD(_createObjectVfxData);
  f.Check(&PurchaseAreasVfxConfig::FindMistake);
}

std::string PurchaseAreasVfxConfig::FindMistake() const {
  for (const CreateObjectVfxConfigData& data : _createObjectVfxData)
    if (std::ranges::count(_createObjectVfxData, data.Type(), &CreateObjectVfxConfigData::Type) > 1)
      return "the effect type " + EnumName(data.Type()) + " is listed twice";
  return "";
}

}  // namespace Tidewell
