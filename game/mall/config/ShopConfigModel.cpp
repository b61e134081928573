/*
 * Answers questions about one kind of shop: which elements it has, how many visitors it admits and
 * what an element costs. Element lookups first turn the type into one of the lists and then scan
 * that list for the order id. The visitor cap joins the configured increments with the order ids
 * that the progress profile records as bought. GetPriceForElement works on a separate price table
 * with lists of its own.
 */
#include "game/mall/config/ShopConfigModel.h"

#include "game/mall/saves/CurrentShopProgressProfile.h"

namespace Tidewell {
namespace {

// Null for a type that is not bought.
const ReactiveList<std::string>* BoughtElements(const CurrentShopProgressProfile& progress, ShopElementType type) {
  // Staff rooms have a list in TryGetListByType but none here, so an increment tied to a staff
  // room is logged and adds nothing.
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

void ShopConfigModel::DescribeFields(FieldList<ShopConfigModel>& f) {
  CONFIG_FIELD(Type).Required();
  CONFIG_FIELD(Prefab);
  CONFIG_FIELD(MaxVisitorsCount).Range(0, 100);
  CONFIG_FIELD(VisitorsAmountConfig);
  CONFIG_FIELD(AllowedZoneIds);
  CONFIG_FIELD(StaffRooms);
  CONFIG_FIELD(CashBox);
  CONFIG_FIELD(Containers);
  CONFIG_FIELD(Generators);
  CONFIG_FIELD(Intermediate);
  CONFIG_FIELD(Converters);
  CONFIG_FIELD(ProductsAmountWights);
  CONFIG_FIELD(PossibleProducts);
}

// Returns the address of a member, so the result is valid only as long as this model. A known type
// with no elements gives an empty list, not null.
const std::vector<ShopElementConfigModel>* ShopConfigModel::TryGetListByType(ShopElementType type) const {
  switch (type) {
    case ShopElementType::Generator: return &Generators;
    case ShopElementType::Container: return &Containers;
    case ShopElementType::Cashbox: return &CashBox;
    case ShopElementType::ObjectWithIntermediateState: return &Intermediate;
    case ShopElementType::StaffRoom: return &StaffRooms;
    case ShopElementType::FoodTruckConverter: return &Converters;
    default: Log::Error(Format("No such type in switch case {0}", type)); return nullptr;
  }
}

const ShopElementConfigModel* ShopConfigModel::TryGetElementModel(ShopElementType type,
                                                                  const std::string& orderId) const {
  const auto* elements = TryGetListByType(type);
  // TryGetListByType has already logged the unknown type, so no second message is needed.
  if (!elements) return nullptr;
  for (const ShopElementConfigModel& element : *elements) {
    if (element.OrderId == orderId) return &element;
  }
  Log::Error(Format("Shop element model not found. Order id = {0}, Shop element type = {1}", orderId, type));
  return nullptr;
}

// Returns a copy, which stays valid apart from the model. An unknown type gives an empty vector,
// so the caller can iterate without a check but cannot tell it from a type that has no elements.
std::vector<ShopElementConfigModel> ShopConfigModel::GetElementModels(ShopElementType type) const {
  const auto* elements = TryGetListByType(type);
  return elements ? *elements : std::vector<ShopElementConfigModel>();
}

// With a maximum of 6 and increments of 2, 3 and 4, buying the first two gives 5, and buying all
// three gives 9, cut to 6. With nothing bought the result is 0.
int ShopConfigModel::GetCurrentMaxVisitorsCount(bool isFullyUpgraded,
                                                const CurrentShopProgressProfile& progressProfile) const {
  // A completed shop gets the whole maximum, even if its increments add up to less.
  if (isFullyUpgraded) return MaxVisitorsCount;
  int sum = 0;
  for (const VisitorsAmountConfigModel& amount : VisitorsAmountConfig) {
    const auto* bought = BoughtElements(progressProfile, amount.ShopElementType);
    if (!bought)
      Log::Error("No collection for such type " + EnumName(amount.ShopElementType) + " in profile");
    else if (bought->Contains(amount.OrderId))
      sum += amount.IncrementVisitorsCount;
  }
  return std::min(MaxVisitorsCount, sum);
}

// Covers four element types; others, such as staff rooms and food truck converters, end in the
// default case.
int ShopElementsPriceModel::GetPriceForElement(ShopElementType type, const std::string& orderId) const {
  const std::vector<ShopConcreteElementPriceModel>* prices = nullptr;
  switch (type) {
    case ShopElementType::Cashbox: prices = &CashBoxes; break;
    case ShopElementType::Generator: prices = &Generators; break;
    case ShopElementType::Container: prices = &Containers; break;
    case ShopElementType::ObjectWithIntermediateState: prices = &IntermediateObjects; break;
    default: Log::Error(Format("No collection for type {0}", type)); return -1;
  }
  for (const ShopConcreteElementPriceModel& price : *prices) {
    if (price.OrderId == orderId) return price.Price;
  }
  Log::Error("No order id " + orderId + " presented in collection collection");
  // Zero is a valid price, so a miss has to be reported as a negative number.
  return -1;
}

}  // namespace Tidewell
