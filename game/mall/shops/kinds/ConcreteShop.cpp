/*
 * Restores a shop's elements from saved progress and supplies the steps of a visitor's route.
 * Order ids are applied to each element type first, then purchase areas and product sources open.
 * Each spawned visitor gets its own RunRoute task, which a family builds from the steps here:
 * queue at a supplier, reserve an intermediate, walk to it and use it. QueuePlace and Reservation
 * hold a visitor's claims on shared objects and give them up when destroyed, also when a route
 * ends by an exception. Waiting is done by polling.
 */
#include "game/mall/shops/kinds/ConcreteShop.h"

#include "engine/core/Failure.h"
#include "engine/core/Random.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/mall/config/ShopConfigModel.h"
#include "game/mall/objects/DirtableObject.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {
namespace {

// Null if the object has no queue.
ShopVisitors* FindQueue(BaseShopObject& object) {
  if (auto* container = dynamic_cast<BaseProductContainer*>(&object)) return &container->VisitorsQueue();
  auto* dirtable = dynamic_cast<DirtableObject*>(&object);
  return dirtable ? dirtable->RxVisitorsQueue() : nullptr;
}

const std::vector<Link<SceneObject>>& GetQueuePositions(BaseShopObject& object) {
  if (auto* container = dynamic_cast<BaseProductContainer*>(&object)) return container->QueuePositions();
  // Throws std::bad_cast for any other type. MoveToContainer calls this only after the QueuePlace
  // constructor has found a queue, which rules that out.
  return dynamic_cast<DirtableObject&>(object).QueuePositions();
}

}  // namespace

ConcreteShop::ConcreteShop(std::vector<ShopElementType> elementTypes, ShopTraits traits)
    : _elementTypes(std::move(elementTypes)), _traits(traits) {
  // From here on generators are treated like the family's own types: the loops over _elementTypes
  // restore them, open their purchase areas and require them for completion.
  if (traits.HasGenerators) _elementTypes.push_back(ShopElementType::Generator);
}

// ---- elements

bool ConcreteShop::HasElementType(ShopElementType type) const { return std::ranges::count(_elementTypes, type) > 0; }

bool ConcreteShop::OpensProductSources() const {
  return HasElementType(ShopElementType::Container) || HasElementType(ShopElementType::FoodTruckConverter);
}

std::vector<BaseShopObject*> ConcreteShop::GetPurchasedShopObjects(ShopElementType type) const {
  std::vector<BaseShopObject*> objects;
  if (type == ShopElementType::Generator && UsesInfiniteSources())
    for (const auto& source : InfiniteProductsSources()) objects.push_back(&source.ShopObject());
  std::ranges::copy(Shop::GetPurchasedShopObjects(type), std::back_inserter(objects));
  return objects;
}

void ConcreteShop::SetShopElementsProgress() {
  // A fully upgraded shop is filled from the configured ids, not the saved ones, and returns
  // before TryActivateZones, so no purchase areas are opened for it.
  if (ProgressProfile().FullyUpgradedShops.Contains(Type())) {
    SetFullyUpgradedState();
    if (OpensProductSources()) TryActivateProductSources();
    return;
  }
  for (const ShopElementType type : _elementTypes) Shop::SetShopElementsProgress(type, GetProgress(type)->Items());
  if (_traits.RestoresStaffRoom) SetShopEnvironmentElementsProgress(GetProgress(ShopElementType::StaffRoom)->Items());
  TryActivateZones();
}

void ConcreteShop::SetFullyUpgradedState() {
  SetCompleted();
  for (const ShopElementType type : _elementTypes) Shop::SetShopElementsProgress(type, GetConfiguredOrderIds(type));
  SetShopEnvironmentElementsProgress(GetConfiguredOrderIds(ShopElementType::StaffRoom));
}

void ConcreteShop::TryActivateZones() {
  for (const ShopElementType type : _elementTypes) TryActivateElementsPurchaseArea(type);
  if (OpensProductSources()) TryActivateProductSources();
  TryActivateElementsEnvironmentArea(ShopElementType::StaffRoom);
  TrySetValidateIsCompleted();
}

bool ConcreteShop::TrySetValidateIsCompleted() {
  const auto isComplete = [this](ShopElementType type) {
    // Compares counts, not ids. With 3 of 3 containers but 1 of 2 cash boxes the shop is not
    // complete; a type with nothing configured passes as 0 == 0. The staff room is not among the
    // families' element types, so it is tested separately.
    return GetProgress(type)->Count() == GetConfiguredOrderIds(type).size();
  };
  if (!std::ranges::all_of(_elementTypes, isComplete) || !isComplete(ShopElementType::StaffRoom)) return false;
  SetCompleted();
  return true;
}

std::vector<std::string> ConcreteShop::GetConfiguredOrderIds(ShopElementType type) const {
  std::vector<std::string> orderIds;
  for (const ShopElementConfigModel& element : ShopConfig().GetElementModels(type)) orderIds.push_back(element.OrderId);
  return orderIds;
}

// ---- the start and the end of a route

std::vector<std::string> ConcreteShop::GetPossibleProductsId() const {
  std::vector<std::string> products = ShopConfig().PossibleProducts;
  // GetSuppliers is virtual, so a family that overrides it also changes which products visitors
  // can ask for.
  std::erase_if(products, [this](const std::string& productId) { return GetSuppliers(productId).empty(); });
  return products;
}

void ConcreteShop::OnVisitorSpawned(const Ref<ShopVisitorModel>& visitor) {
  visitor->CurrentState() = VisitorState::ComingToShop;
  // Route steps take the visitor by value: a coroutine keeps such a parameter in its frame,
  // whereas this function's reference may be gone after the first suspension.
  StartShopTask(RunRoute(visitor));
}

Task<> ConcreteShop::MoveToEntrance(Ref<ShopVisitorModel> visitor) {
  const CancellationSource walk = StartNewMove(*visitor);
  co_await visitor->Character().MoveToShopEntranceAsyncTask(walk);
}

Task<> ConcreteShop::InteractWithCashboxInternal(Ref<ShopVisitorModel> visitor) {
  co_await Shop::InteractWithCashboxInternal(visitor);
  Exit(visitor);
}

// ---- queueing at a supplier

ConcreteShop::QueuePlace::QueuePlace(BaseShopObject& object, Ref<ShopVisitorModel> visitor)
    : _object(&object), _visitor(std::move(visitor)) {
  ShopVisitors* queue = FindQueue(object);
  if (!queue) throw std::runtime_error(object.Owner().Path() + " has no queue positions");
  queue->Add(_visitor);
}

// The source must end up with a null _object. Otherwise its destructor would take the visitor out
// of the queue that the new place now stands for.
ConcreteShop::QueuePlace::QueuePlace(QueuePlace&& other) noexcept = default;

ConcreteShop::QueuePlace& ConcreteShop::QueuePlace::operator=(QueuePlace&& other) noexcept {
  // The old queue is left first, while _object and _visitor still describe it.
  Leave();
  _object = std::move(other._object);
  _visitor = std::move(other._visitor);
  return *this;
}

ConcreteShop::QueuePlace::~QueuePlace() { Leave(); }

int ConcreteShop::QueuePlace::Index() const {
  const ShopVisitors& queue = *FindQueue(*_object);
  // The head has index 0. A visitor that is not in the queue gets the queue's size, for example 3
  // in a queue of three.
  return static_cast<int>(std::ranges::find(queue, _visitor) - queue.begin());
}

void ConcreteShop::QueuePlace::Leave() {
  // Clearing _object first turns a second call into a no-op, so the destructor can follow an
  // explicit Leave or a move.
  const Ref<BaseShopObject> object = std::exchange(_object, nullptr);
  if (ShopVisitors* queue = object ? FindQueue(*object) : nullptr) queue->Remove(_visitor);
}

std::vector<BaseShopObject*> ConcreteShop::GetSuppliers(const std::string& productId) const {
  std::vector<BaseShopObject*> suppliers;
  for (const Element& element : ContainersShopElements()) {
    BaseShopObject& container = element.ShopObject();
    if (container.IsActiveAndEnabled() && container.ProductId() == productId) suppliers.push_back(&container);
  }
  return suppliers;
}

std::vector<BaseShopObject*> ConcreteShop::GetReadySuppliers(const std::string& productId,
                                                             const VisitorCharacter& character) const {
  std::vector<BaseShopObject*> suppliers = GetSuppliers(productId);
  std::erase_if(suppliers, [&](const BaseShopObject* object) { return !object->CanInteractWithVisitor(character); });
  return suppliers;
}

BaseShopObject* ConcreteShop::TryGetNeededContainer(const std::string& productId,
                                                    const VisitorCharacter& character) const {
  std::vector<BaseShopObject*> suppliers = GetReadySuppliers(productId, character);
  // If A, B and C hold the product and only B can serve, B is chosen. If none can, one of the
  // three is picked at random and the visitor waits there for a refill.
  if (suppliers.empty()) suppliers = GetSuppliers(productId);
  return suppliers.empty() ? nullptr : Random::Pick(suppliers);
}

bool ConcreteShop::IsAnyContainerCanServe(const std::string& productId, const VisitorCharacter& character,
                                          const BaseShopObject& current) const {
  std::vector<BaseShopObject*> suppliers = GetReadySuppliers(productId, character);
  // Without this trait a refill of the current container also counts, so the visitor leaves and
  // may rejoin the same queue at its end. With it, only another container is a reason to leave,
  // and QueueAndUse notices the refill through its own loop condition.
  if (_traits.KeepsPlaceWhenRefilled) std::erase(suppliers, &current);
  return !suppliers.empty();
}

Task<ConcreteShop::QueuePlace> ConcreteShop::MoveToContainer(Ref<ShopVisitorModel> visitor, std::string productId,
                                                             CancellationToken token) {
  BaseShopObject* container = TryGetNeededContainer(productId, visitor->Character());
  if (!container) co_return QueuePlace();

  QueuePlace place(*container, visitor);
  const auto& positions = GetQueuePositions(place.Object());
  int index = place.Index();
  co_await visitor->WalkToQueuePlace(place.Object(), positions, index, token);
  token.ThrowIfCancelled();
  // `index` is the place the visitor has walked to, not the one it holds now, so the loop ends
  // only after the walk to the head. A visitor that joins at 2 moves to 1 when one visitor ahead
  // leaves, or straight to 0 if two leave between checks.
  while (index > 0) {
    if (place.Index() != index) {
      index = place.Index();
      co_await visitor->WalkToQueuePlace(place.Object(), positions, index, token);
    }
    co_await WaitBetweenCheckOrLifecycleExpiredAsync();
    token.ThrowIfCancelled();
  }
  co_return place;
}

Task<ConcreteShop::QueuePlace> ConcreteShop::QueueAndUse(Ref<ShopVisitorModel> visitor, std::string productId,
                                                         QueueStep step) {
  const CancellationSource token = GetLinkedToken(visitor->MoveToken);
  VisitorCharacter& character = visitor->Character();
  visitor->CurrentState() = step.Moving;
  character.ShowSingleNeed(productId);

  QueuePlace place = co_await MoveToContainer(visitor, productId, token);
  // Only the head of a queue gets here, since MoveToContainer completes at index 0. It keeps its
  // place until this object or another supplier can serve it; those behind it wait in
  // MoveToContainer.
  while (place && !place.Object().CanInteractWithVisitor(character)) {
    co_await WaitBetweenCheckOrLifecycleExpiredAsync();
    if (!IsAnyContainerCanServe(productId, character, place.Object())) continue;
    // The assignment below happens only when the visitor has reached the head of the new queue.
    // Without this call it would stand in both queues until then and block the old one.
    place.Leave();
    place = co_await MoveToContainer(visitor, productId, token);
  }
  if (!place) {
    CoreLogger::LogError("Shop", step.NoSupplierError);
    co_return place;
  }

  visitor->CurrentState() = step.Using;
  if (step.HidesNeedDuringUse) character.HideAllIndicators();
  co_await place.Object().InteractWithVisitor(&character, token);
  token.Token().ThrowIfCancelled();
  co_return place;
}

// ---- reserving an intermediate

ConcreteShop::Reservation::Reservation(BaseShopObject& object) : _object(&object) {
  object.MarkAsPendingForInteraction();
}

ConcreteShop::Reservation::Reservation(Reservation&& other) noexcept = default;

ConcreteShop::Reservation::~Reservation() {
  // The object may have been destroyed before the reservation ends. The cancelling goes through
  // Attempt because an exception that escapes a destructor ends the program.
  if (_object && _object->IsAlive())
    Attempt("the end of a reservation", [this] { _object->CancelPendingInteraction(); });
}

Ref<BaseShopObject> ConcreteShop::Reservation::Release() { return std::exchange(_object, nullptr); }

std::vector<BaseShopObject*> ConcreteShop::GetFreeIntermediates(const VisitorCharacter& character) const {
  std::vector<BaseShopObject*> free;
  for (const Element& element : IntermediateShopElements())
    if (element.ShopObject().CanInteractWithVisitor(character)) free.push_back(&element.ShopObject());
  return free;
}

BaseShopObject* ConcreteShop::ChooseIntermediate(const VisitorCharacter& character, const std::string&) const {
  const std::vector<BaseShopObject*> free = GetFreeIntermediates(character);
  return free.empty() ? nullptr : free.front();
}

BaseShopObject* ConcreteShop::ChooseRandomIntermediate(const VisitorCharacter& character) const {
  const std::vector<BaseShopObject*> free = GetFreeIntermediates(character);
  return free.empty() ? nullptr : Random::Pick(free);
}

Task<ConcreteShop::Reservation> ConcreteShop::WaitAndReserve(Ref<ShopVisitorModel> visitor, std::string productId) {
  VisitorCharacter& character = visitor->Character();
  while (true) {
    // There is no co_await between the choice and the Reservation, so another visitor's coroutine
    // on the same thread cannot take the object in between.
    if (BaseShopObject* object = ChooseIntermediate(character, productId)) {
      character.HideAllIndicators();
      co_return Reservation(*object);
    }
    // The state doubles as a flag that the warning is already shown, so it is requested once and
    // not at each check. A caller must therefore not enter with WaitingForIntermediate already
    // set.
    if (visitor->CurrentState() != VisitorState::WaitingForIntermediate) {
      visitor->CurrentState() = VisitorState::WaitingForIntermediate;
      if (_traits.WarnsByProduct)
        character.ShowWarningByProductId(productId);
      else
        character.ShowWarning(Type());
    }
    co_await WaitBetweenCheckOrLifecycleExpiredAsync();
  }
}

Task<> ConcreteShop::WalkAndUse(Ref<ShopVisitorModel> visitor, Reservation reservation) {
  const CancellationSource token = StartNewMove(*visitor);
  visitor->CurrentState() = VisitorState::MovingToIntermediate;
  co_await visitor->Character().MoveToShopObject(&reservation.Object(), token);
  token.Token().ThrowIfCancelled();

  visitor->CurrentState() = VisitorState::InteractingWithIntermediate;
  // Up to Release, a cancelled walk frees the object through the reservation's destructor. From
  // here on the destructor does nothing, and the use itself has to end the pending state.
  co_await reservation.Release()->InteractWithVisitor(&visitor->Character(), token);
  token.Token().ThrowIfCancelled();
}

Task<> ConcreteShop::ReserveAndUse(Ref<ShopVisitorModel> visitor, QueuePlace place, std::string productId) {
  Reservation reservation = co_await WaitAndReserve(visitor, std::move(productId));
  // Without this call the place would last as long as the coroutine's frame, and the queue would
  // stand still during the whole walk and use.
  place.Leave();
  co_await WalkAndUse(visitor, std::move(reservation));
}

}  // namespace Tidewell
