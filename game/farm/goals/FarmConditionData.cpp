#include "game/farm/goals/FarmConditionData.h"

namespace Tidewell {
namespace {

std::string Join(const std::vector<std::string>& texts) {
  std::string joined;
  for (const std::string& text : texts) joined += (joined.empty() ? "" : "_") + text;
  return joined;
}

}  // namespace

std::string GalleryAnyUpgradesConditionData::GenerateSystemIdAfterDeserialize() const {
  std::vector<std::string> types;
  for (const GalleryUpgradeType type : _typeUpgrades) types.push_back(EnumName(type));
  return Format("upgrade_in_{0}_any_types_{1}_upgrades_{2}_times", _objectId, Join(types), _targetUpgradeLevels);
}

std::string HotelClientsServedConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("clients_in_gallery_{0}_served_{1}_times", HotelGalleryId, _targetClientsServed);
}

std::string PurchaseAreaPurchasedConditionData::GenerateSystemIdAfterDeserialize() const {
  return "purchase_" + _purchaseAreaId;
}

std::string ManyPurchaseAreaPurchasedConditionData::GenerateSystemIdAfterDeserialize() const {
  return "purchase_areas_" + Join(_purchaseAreaIds);
}

}  // namespace Tidewell
