// The part of Shop that restores, opens and sells its elements.
#include "engine/core/Rounding.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/objects/TrashCan.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/staff/ShopStaffManager.h"

namespace Tidewell {
namespace {

// The types of the element lists that Shop itself has.
constexpr ShopElementType OwnTypes[] = {ShopElementType::Cashbox, ShopElementType::Generator,
                                        ShopElementType::ObjectWithIntermediateState, ShopElementType::Container};

void LogMissingArea(const std::string& orderId) {
  CoreLogger::LogError("Shop", "Not found purchase area with order id " + orderId);
}

void LogUnknownType(ShopElementType type) { CoreLogger::LogError("Shop", Format("No such type in switch {0}", type)); }

}  // namespace

// ---- lookups

const Shop::Elements* Shop::FindElements(ShopElementType type) const {
  switch (type) {
    case ShopElementType::Generator: return &_generator;
    case ShopElementType::Container: return &_containers;
    case ShopElementType::Cashbox: return &_cashBox;
    case ShopElementType::ObjectWithIntermediateState: return &_intermediate;
    default: return nullptr;
  }
}

std::vector<Shop::PurchasableElement> Shop::GetPurchasableElements(ShopElementType type) const {
  const Elements* elements = FindElements(type);
  return elements ? ToPurchasableElements(*elements) : std::vector<PurchasableElement>();
}

ReactiveList<std::string>* Shop::GetProgress(ShopElementType type) const {
  switch (type) {
    case ShopElementType::Generator: return &_currentShopProfile->CurrentShopGeneratorProgress;
    case ShopElementType::Container: return &_currentShopProfile->CurrentShopContainersProgress;
    case ShopElementType::Cashbox: return &_currentShopProfile->CurrentShopCashboxProgress;
    case ShopElementType::ObjectWithIntermediateState: return &_currentShopProfile->CurrentShopIntermediateProgress;
    case ShopElementType::FoodTruckConverter: return &_currentShopProfile->CurrentShopFoodTruckConverterProgress;
    case ShopElementType::StaffRoom: return &_currentShopProfile->CurrentShopStaffProgress;
    default: return nullptr;
  }
}

std::vector<BaseShopObject*> Shop::GetPurchasedShopObjects(ShopElementType type) const {
  std::vector<BaseShopObject*> objects;
  if (const Elements* elements = FindElements(type)) {
    for (const Element& element : *elements)
      if (element.PurchaseArea().IsPurchased()) objects.push_back(&element.ShopObject());
  } else if (type == ShopElementType::Trash) {
    for (const auto& trashCan : _trashCans) objects.push_back(&trashCan.ShopObject());
  } else if (type == ShopElementType::StaffRoom) {
    throw std::logic_error("Use _staffRoom or StaffManager to access to StaffRoom");
  } else {
    CoreLogger::LogError("Shop", Format("Shop does not contain shop objects of type {0}", type));
  }
  return objects;
}

int Shop::GetBuiltObjectsCountByType(ShopElementType type) const {
  const Elements* elements = FindElements(type);
  if (!elements) {
    throw std::out_of_range(
        Format("Cannot access {0} built count in shop, make sure you specified one of the correct types!", type));
  }
  return static_cast<int>(_isCompleted ? elements->size() : GetProgress(type)->Count());
}

int Shop::GetCurrentMaxZonePrice() const {
  int highest = 0;
  for (const ShopElementType type : OwnTypes) {
    for (const Element& element : *FindElements(type)) {
      const OldPurchaseArea& area = element.PurchaseArea();
      if (area.Initialized() && !area.IsPurchased()) highest = std::max(highest, area.InitializePrice());
    }
  }
  return highest;
}

int Shop::Editor_ObjectsInShop() const {
  return static_cast<int>(_cashBox.size() + _generator.size() + _containers.size() + _intermediate.size());
}

std::vector<OldCashBox*> Shop::CashBoxes() const {
  std::vector<OldCashBox*> cashBoxes;
  for (const Element& element : _cashBox)
    if (auto* cashBox = dynamic_cast<OldCashBox*>(&element.ShopObject())) cashBoxes.push_back(cashBox);
  return cashBoxes;
}

// ---- set-up and disposal

void Shop::DisableAllPurchaseZones() {
  for (const ShopElementType type : ShopConfigModel::PurchasableTypes)
    for (const PurchasableElement& element : GetPurchasableElements(type))
      element.PurchaseArea->Owner().SetActive(false);
}

void Shop::DisableAllEnvironmentZones() { _staffRoom.EnvironmentObject().SetActive(false); }

void Shop::InitializeInfiniteSources() {
  for (const auto& source : _infiniteProductsSources) {
    source.ShopObject().Initialize(*this,
                                   Format("{0}_Infinite{1}_{2}", _type, ShopElementType::Generator, source.OrderId));
    source.ShopObject().CanBeInteracted = false;
  }
}

void Shop::InitializeTrashCans() {
  for (const auto& trashCan : _trashCans)
    trashCan.ShopObject().Initialize(*this, GetShopElementId(_type, ShopElementType::Trash, trashCan.OrderId));
}

void Shop::DisposeElements() {
  for (const ShopElementType type : OwnTypes) DisposeShopObjects(*FindElements(type));
  DisposeShopObjects(_infiniteProductsSources);
  DisposeShopObjects(_trashCans);
}

// ---- restoring

void Shop::SetShopElementsProgress(ShopElementType type, const std::vector<std::string>& progress) {
  for (const PurchasableElement& element : GetPurchasableElements(type)) {
    if (std::ranges::count(progress, element.OrderId) == 0) continue;
    element.PurchaseArea->Initialize(true, GetShopElementId(_type, type, element.OrderId));
    ShowShopObject(type, element, true);
  }
}

void Shop::SetShopEnvironmentElementsProgress(const std::vector<std::string>& progress) {
  if (std::ranges::count(progress, _staffRoom.OrderId) > 0) _staffRoom.EnvironmentObject().SetActive(true);
}

void Shop::ShowShopObject(ShopElementType type, const PurchasableElement& element, bool isImmediately) {
  element.ShopObjectInterface->Initialize(*this, GetShopElementId(_type, type, element.OrderId));
  element.ShopObjectInterface->AnimateOnBought(isImmediately, _lifecycleCts);
}

// ---- opening

bool Shop::IsBlockedByAnyOtherElement(ShopElementType type, const std::string& orderId) const {
  const ShopElementConfigModel* element = _shopConfig->TryGetElementModel(type, orderId);
  return element && std::ranges::any_of(element->Blockers, [this](const ShopElementBlockerModel& blocker) {
           if (std::ranges::count(ShopConfigModel::PurchasableTypes, blocker.Type) > 0)
             return !GetProgress(blocker.Type)->Contains(blocker.OrderId);
           CoreLogger::LogError("Shop", Format("No blocker type {0} in switch case", blocker.Type));
           return false;
         });
}

void Shop::TryActivateElementsEnvironmentArea(ShopElementType type) {
  SceneObject& room = _staffRoom.EnvironmentObject();
  for (const ShopElementConfigModel& configured : _shopConfig->GetElementModels(type)) {
    if (room.IsActive() || configured.OrderId != _staffRoom.OrderId) continue;
    if (IsBlockedByAnyOtherElement(type, configured.OrderId)) continue;
    TrySaveActivatedElementEnvironment(type, configured.OrderId);
    room.SetActive(true);
  }
}

void Shop::TrySaveActivatedElementEnvironment(ShopElementType type, const std::string& orderId) {
  if (type != ShopElementType::StaffRoom) return LogUnknownType(type);
  ReactiveList<std::string>& progress = *GetProgress(type);
  if (!progress.Contains(orderId)) progress.Add(orderId);
}

void Shop::TryActivateElementsPurchaseArea(ShopElementType type) {
  const ReactiveList<std::string>& progress = *GetProgress(type);
  const std::vector<ShopElementConfigModel> configuredElements = _shopConfig->GetElementModels(type);
  if (progress.Count() == configuredElements.size()) return;

  const std::vector<PurchasableElement> elements = GetPurchasableElements(type);
  for (const ShopElementConfigModel& configured : configuredElements) {
    const std::string& orderId = configured.OrderId;
    if (progress.Contains(orderId) || IsBlockedByAnyOtherElement(type, orderId)) continue;
    const auto element = std::ranges::find(elements, orderId, &PurchasableElement::OrderId);
    if (element == elements.end()) return LogMissingArea(orderId);
    if (!element->PurchaseArea->Initialized()) OpenPurchaseArea(type, *element, configured.Price);
  }
}

void Shop::OpenPurchaseArea(ShopElementType type, const PurchasableElement& element, int configuredPrice) {
  // In single precision 1.15 * 100 is 115; in double precision it would be truncated to 114.
  const float price = _commonShopsConfig->GetShopPriceCoef(_shopZoneId) * static_cast<float>(configuredPrice);
  OldPurchaseArea& area = *element.PurchaseArea;
  area.Initialize(false, GetShopElementId(_type, type, element.OrderId));
  area.SetInitialPrice(Round::Truncate(price));
  _purchaseAreasDisposable += WhenTrue(area.IsPurchased(), [=, this] { OnElementPurchased(type, element); });
}

void Shop::TryActivateProductSources() {
  for (const Element& container : _containers)
    if (container.ShopObject().IsActiveAndEnabled()) OpenSourcesOf(container.ShopObject());
}

void Shop::OpenSourcesOf(const BaseShopObject& container) {
  for (const auto& source : _infiniteProductsSources)
    if (source.ShopObject().ProductId() == container.ProductId()) source.ShopObject().CanBeInteracted = true;
}

// ---- buying

void Shop::OnElementPurchased(ShopElementType type, const PurchasableElement& element) {
  OldPurchaseArea& area = *element.PurchaseArea;
  ShowShopObject(type, element, false);
  // Unknown ids in a damaged save can complete the shop early. The saved progress then belongs to the next shop.
  if (_isCompleted) return;

  BuyShopObject(type, element.OrderId, area.Owner().Position());
  area.Dispose();
  TryActivateZones();
  UpdateMaxVisitorsCount();
  SpawnVisitors();
}

void Shop::BuyShopObject(ShopElementType type, const std::string& orderId, glm::vec3 position) {
  GetProgress(type)->Add(orderId);
  if (type == ShopElementType::Container) TryActivateProductSources();

  _staffManager->RecalculateWorkersRote(_lifecycleCts);
  StartShopTask(RecalculateVisitorsRote());
  _shopObjectBought.Send({type, orderId});
  _analyticsService->LogEvent(ItemPurchasedEvent("Shop", Format("{0}_shop", _type),
                                                 GetShopElementId(_type, type, orderId), position,
                                                 _commonProfile->LevelNumber()));
}

}  // namespace Tidewell
