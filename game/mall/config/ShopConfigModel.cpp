#include "game/mall/config/ShopConfigModel.h"

#include "game/mall/saves/CurrentShopProgressProfile.h"

namespace Tidewell {
namespace {

// Null for a type that is not bought.
const ReactiveList<std::string>* BoughtElements(const CurrentShopProgressProfile& progress, ShopElementType type) {
  switch (type) {
    case ShopElementType::Generator: return &progress.CurrentShopGeneratorProgress;
    case ShopElementType::Container: return &progress.CurrentShopContainersProgress;
    case ShopElementType::Cashbox: return &progress.CurrentShopCashboxProgress;
    case ShopElementType::ObjectWithIntermediateState: return &progress.CurrentShopIntermediateProgress;
    case ShopElementType::FoodTruckConverter: return &progress.CurrentShopFoodTruckConverterProgress;
    default: return nullptr;
  }
}

}  // namespace

void ShopElementBlockerModel::DescribeFields(FieldList<ShopElementBlockerModel>& f) {
  FIELD(_type).Required();
  FIELD(_orderId).Required();
}

void ShopElementConfigModel::DescribeFields(FieldList<ShopElementConfigModel>& f) {
  FIELD(_orderId).Required();
  FIELD(_expPoints).Range(0, 1e6);
  FIELD(_price).NonNegative();
  FIELD(_blockers).Tip("the elements that must be bought first");
}

void VisitorsAmountConfigModel::DescribeFields(FieldList<VisitorsAmountConfigModel>& f) {
  FIELD(_shopElementType).Required();
  FIELD(_orderId).Required();
  FIELD(_incrementVisitorsCount).Range(0, 100);
}

void ShopProductsAmountModel::DescribeFields(FieldList<ShopProductsAmountModel>& f) {
  FIELD(_wight).Range(0, 1e6);
  FIELD(_productsAmount).Range(0, 100);
}

void ShopConfigModel::DescribeFields(FieldList<ShopConfigModel>& f) {
  FIELD(_type).Required();
  FIELD(_prefab);
  FIELD(_maxVisitorsCount).Range(0, 100);
  FIELD(_visitorsAmountConfig);
  FIELD(_allowedZoneIds);
  FIELD(_staffRooms);
  FIELD(_cashBox);
  FIELD(_containers);
  FIELD(_generators);
  FIELD(_intermediate);
  FIELD(_converters);
  FIELD(_productsAmountWights);
  FIELD(_possibleProducts);
}

const std::vector<ShopElementConfigModel>* ShopConfigModel::TryGetListByType(ShopElementType type) const {
  switch (type) {
    case ShopElementType::Generator: return &_generators;
    case ShopElementType::Container: return &_containers;
    case ShopElementType::Cashbox: return &_cashBox;
    case ShopElementType::ObjectWithIntermediateState: return &_intermediate;
    case ShopElementType::StaffRoom: return &_staffRooms;
    case ShopElementType::FoodTruckConverter: return &_converters;
    default: Log::Error(Format("No such type in switch case {0}", type)); return nullptr;
  }
}

const ShopElementConfigModel* ShopConfigModel::TryGetElementModel(ShopElementType type,
                                                                  const std::string& orderId) const {
  const auto* elements = TryGetListByType(type);
  if (!elements) return nullptr;
  for (const ShopElementConfigModel& element : *elements) {
    if (element.OrderId() == orderId) return &element;
  }
  Log::Error(Format("Shop element model not found. Order id = {0}, Shop element type = {1}", orderId, type));
  return nullptr;
}

std::vector<ShopElementConfigModel> ShopConfigModel::GetElementModels(ShopElementType type) const {
  const auto* elements = TryGetListByType(type);
  return elements ? *elements : std::vector<ShopElementConfigModel>();
}

int ShopConfigModel::GetCurrentMaxVisitorsCount(bool isFullyUpgraded,
                                                const CurrentShopProgressProfile& progressProfile) const {
  if (isFullyUpgraded) return _maxVisitorsCount;
  int sum = 0;
  for (const VisitorsAmountConfigModel& amount : _visitorsAmountConfig) {
    const auto* bought = BoughtElements(progressProfile, amount.ShopElementType());
    if (!bought)
      Log::Error("No collection for such type " + EnumName(amount.ShopElementType()) + " in profile");
    else if (bought->Contains(amount.OrderId()))
      sum += amount.IncrementVisitorsCount();
  }
  return std::min(_maxVisitorsCount, sum);
}

void ShopConcreteElementPriceModel::DescribeFields(FieldList<ShopConcreteElementPriceModel>& f) {
  FIELD(_orderId).Required();
  FIELD(_price).NonNegative();
}

void ShopElementsPriceModel::DescribeFields(FieldList<ShopElementsPriceModel>& f) {
  FIELD(_cashBoxes);
  FIELD(_generators);
  FIELD(_containers);
  FIELD(_intermediateObjects);
}

int ShopElementsPriceModel::GetPriceForElement(ShopElementType type, const std::string& orderId) const {
  const std::vector<ShopConcreteElementPriceModel>* prices = nullptr;
  switch (type) {
    case ShopElementType::Cashbox: prices = &_cashBoxes; break;
    case ShopElementType::Generator: prices = &_generators; break;
    case ShopElementType::Container: prices = &_containers; break;
    case ShopElementType::ObjectWithIntermediateState: prices = &_intermediateObjects; break;
    default: Log::Error(Format("No collection for type {0}", type)); return -1;
  }
  for (const ShopConcreteElementPriceModel& price : *prices) {
    if (price.OrderId() == orderId) return price.Price();
  }
  Log::Error("No order id " + orderId + " presented in collection collection");
  return -1;
}

void ShopElementOrderId::DescribeFields(FieldList<ShopElementOrderId>& f) { FIELD(_orderIds); }

}  // namespace Tidewell
