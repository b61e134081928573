/*
 * Keeps the fill of one trough and shows it as a counter, a filling and an empty bubble.
 * Initialize ties the trough to its saved fill and must run before the capacity is updated or an
 * animal eats. Workers add products one at a time through an asynchronous task, while animals take
 * theirs at once. Both paths end in SetFill, which refreshes the view and stores the number.
 * Worker and animal reservations are checked separately, so a worker can fill the trough while an
 * animal holds it.
 */
#include "game/farm/animals/AnimalYardProductContainer.h"

#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Image.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/interactive/objects/ContainersCounter.h"
#include "game/interactive/objects/ShopObjectExtensions.h"

namespace Tidewell {
namespace {

constexpr const char* Tag = "AnimalYardProductContainer";

}  // namespace

void AnimalYardProductContainer::DescribeFields(FieldList<AnimalYardProductContainer>& f) {
  FIELD(_cameraRotationConfig);
  FIELD(_modelRootObject).Required().Tip("bounces when a product arrives");
  FIELD(_workerInteractionPoint).Required();
  FIELD(_animalInteractionPoint).Required();
  FIELD(_playerTrigger).Required();
  FIELD(_capacityCounter).Required();
  FIELD(_emptyBubble).Required().Tip("active while the trough is empty");
  FIELD(_productIcon).Required();
  FIELD(_meshFilter).Required().Tip("shows the filling");
}

void AnimalYardProductContainer::Initialize(const std::string& containerId, const std::string& productId,
                                            int maxCapacity, const std::string& filledMesh,
                                            PlayerProgressProfile& progress, const ProductsConfig& productsConfig) {
  _productId = productId;
  _maxCapacity = maxCapacity;
  _meshFilter->SetModel(filledMesh);
  // Player events report this position, even if the trough moves later.
  _initialPos = Owner().Position();
  _playerEntered = _playerTrigger->LetPlayerWorkAt(*this);
  // Read once, so the counter and bubble keep this rotation until the trough is initialized again.
  const glm::quat towardsCamera = _cameraRotationConfig->Rotation();
  _capacityCounter->Owner().SetRotation(towardsCamera);
  _emptyBubble->SetRotation(towardsCamera);
  // Points at the saved property itself, so each later SetFill updates the progress directly.
  _fillState = &progress.InteractiveObjectsFillStates[containerId];
  // A negative saved value starts as 0. A value above the capacity is kept.
  SetFill(std::max(0, _fillState->Get()));
  // An unknown product leaves the icon as it was.
  if (const ProductInfo* info = productsConfig.TryGetProductInfoById(productId)) _productIcon->SetIcon(info->Icon);
}

void AnimalYardProductContainer::Dispose() {
  _playerEntered.Dispose();
  _occupiedByAnimal.Dispose();
}

const std::string& AnimalYardProductContainer::ProductIcon() const { return _productIcon->Icon(); }

// Running SetFill with the unchanged fill redraws the counter, so 3 of 5 becomes 3 of 8. A
// capacity below the fill removes nothing: 5 products in a trough for 4 stay, and HasSpace is
// false until animals eat enough.
void AnimalYardProductContainer::UpdateMaxCapacity(int maxCapacity) {
  _maxCapacity = maxCapacity;
  SetFill(*_fillState);
}

// Expects a fill that the caller has already checked, since nothing is clamped here. At 0 the
// filling is hidden and the bubble is active; from 1 up it is the other way round.
void AnimalYardProductContainer::SetFill(int fill) {
  _capacityCounter->UpdateView(fill, _maxCapacity);
  _meshFilter->SetVisible(fill > 0);
  _emptyBubble->SetActive(fill < 1);
  *_fillState = fill;
}

// ---- filling

PlayerActionEvent AnimalYardProductContainer::GetPlayerInteractionEvent(int totalInteractions) const {
  return PlayerActionEvent("Fill animal yard food container", _productId, totalInteractions, _initialPos,
                           _commonProfile->LevelNumber());
}

bool AnimalYardProductContainer::HasSpace() const {
  // This also runs after an await, when the component may be gone, so IsAlive comes first. The
  // null check makes the answer false before Initialize.
  return IsAlive() && Owner().IsActiveInHierarchy() && _fillState && *_fillState < _maxCapacity;
}

bool AnimalYardProductContainer::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return HasSpace() && _occupied.IsOpenTo(character) && character.ProductsHolder().HasProduct(_productId);
}

SceneObject* AnimalYardProductContainer::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  const auto& hands = player.ProductsHolder();
  // The two answers differ in just two cases: the player has the product but there is no space, or
  // there is space but the player lacks the product. If both are true the trough can be filled,
  // and if both are false the player has nothing to do here, so neither shows a sign.
  const bool isRefused = hands.HasProduct(_productId) != HasSpace();
  return isRefused ? &_capacityCounter->Owner() : nullptr;
}

// Meant for a player whom FindRefusalSign has refused. For such a player, holding the product
// implies that there is no space, hence "Full". Otherwise the text depends on whether the hands
// hold something else or are empty.
std::string AnimalYardProductContainer::RefusalText(const BaseCharacterWithProductHolder& player) const {
  const auto& hands = player.ProductsHolder();
  if (hands.HasProduct(_productId)) return "Full";
  return hands.ProductsCount() > 0 ? "Not for here" : Format("Bring <icon=\"{0}\">", ProductIcon());
}

bool AnimalYardProductContainer::CanBeFilledWithProduct(const BaseCharacterWithProductHolder& character) const {
  return HasSpace() && _occupied.IsFreeFor(character);
}

Task<> AnimalYardProductContainer::InteractWithWorker(Ref<BaseCharacterWithProductHolder> character,
                                                      CancellationToken token) {
  if (token.IsCancelled() || !HasSpace()) co_return;
  const Ref<BaseProductsHolder> holder(&character->ProductsHolder());
  const bool isTaken = co_await holder->RemoveProductAsync(_productId, Owner().Position(), token);
  // The state is checked again because others may have acted during the flight. With 3 of 4 filled
  // and two products on their way, the first to arrive makes it 4 and the second is not counted.
  if (!isTaken || token.IsCancelled() || !HasSpace()) co_return;
  ShopObjectExtensions::BounceOnProductReceivedOrTaken(_modelRootObject.Get(), _bounceTween, *holder);
  // Reads the fill afresh after the await, so anything eaten during the flight stays subtracted.
  SetFill(*_fillState + 1);
}

// ---- eating

bool AnimalYardProductContainer::IsFreeFor(const BaseCharacter& animal) const {
  return !_occupiedByAnimal.Get() || _occupiedByAnimal.Get() == &animal;
}

void AnimalYardProductContainer::MarkAsBusyByAnimal(const BaseCharacter& animal) {
  // A failed check means that another animal is set, so its name can be read for the message.
  if (!IsFreeFor(animal))
    return CoreLogger::LogError(Tag, "Cannot mark an object as busy cause it is already occupied by " +
                                         _occupiedByAnimal.Get()->Owner().Name());
  _occupiedByAnimal = &animal;
}

void AnimalYardProductContainer::MarkAsFreeFromAnimal(const BaseCharacter& animal) {
  // Freeing a trough that nobody has reserved also logs the error, because null doesn't match the
  // animal.
  if (_occupiedByAnimal.Get() != &animal)
    return CoreLogger::LogError(Tag, "Cannot mark object as free cause occupant animal do not match");
  _occupiedByAnimal = nullptr;
}

// A reservation isn't required: an unreserved trough serves any animal. The whole count must be
// there, so a fill of 3 allows 3 but not 4.
bool AnimalYardProductContainer::CanRemoveProductByAnimal(const BaseCharacter& animal, const std::string& productId,
                                                          int count) const {
  return productId == _productId && *_fillState >= count && IsFreeFor(animal);
}

void AnimalYardProductContainer::RemoveProductByAnimal(const BaseCharacter& animal, const std::string& productId,
                                                       int count) {
  // Repeating the check here keeps the fill from dropping below zero when a caller skipped it. The
  // animal's reservation stays until MarkAsFreeFromAnimal.
  if (!CanRemoveProductByAnimal(animal, productId, count))
    return CoreLogger::LogError(
        Tag, Format("[{0}] Cannot remove product {1} in count of {2}", Owner().Name(), productId, count));
  SetFill(*_fillState - count);
}

}  // namespace Tidewell
