#include "game/mall/purchase/PurchaseAreasVfxConfig.h"

namespace Tidewell {

void PurchaseAreasVfxConfig::DescribeFields(FieldList<PurchaseAreasVfxConfig>& f) {
  CONFIG_FIELD(MoneyPaymentVfxPrefab);
  CONFIG_FIELD(MetaPaymentVfxPrefab);
  CONFIG_FIELD(SuccessVfxPrefab);
  CONFIG_FIELD(CreateShopVfxPrefab);
  CONFIG_FIELD(PaymentVfxOffset);
  CONFIG_FIELD(CreateObjectVfxData);
  f.Check(&PurchaseAreasVfxConfig::FindMistake);
}

std::string PurchaseAreasVfxConfig::FindMistake() const {
  for (const CreateObjectVfxConfigData& data : CreateObjectVfxData)
    if (std::ranges::count(CreateObjectVfxData, data.Type, &CreateObjectVfxConfigData::Type) > 1)
      return "the effect type " + EnumName(data.Type) + " is listed twice";
  return "";
}

}  // namespace Tidewell
