/*
 * Keeps the finished products of a converter as a number in the saved fill state and shows them
 * through slot objects and a counter. Changes to the fill go through SetFill, which keeps the
 * slots, the counter and the saved number in step. Giving a product away lowers the fill first and
 * puts the product back if the receiver does not take it.
 */
#include "game/mall/converters/ConverterProductSource.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/interactive/objects/ContainersCounter.h"
#include "game/mall/objects/IShopObjectParent.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void ConverterProductSource::DescribeFields(FieldList<ConverterProductSource>& f) {
  f.Base<BaseProductSource>();
  FIELD(_cameraRotationConfig);
  FIELD(_capacityCounter).Required();
  FIELD(_productObjects).Required().Tip("one for each visible product, in the order of filling");
}

void ConverterProductSource::Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) {
  _progressId = progressId;
  _progressProfile = &shopObjectParent.ProgressProfile();
  BaseProductSource::Initialize(shopObjectParent, progressId);
  _capacityCounter->Owner().SetRotation(_cameraRotationConfig->Rotation());
}

void ConverterProductSource::InitCapacity(ShopObjectProfileData& fillState) {
  _fillState = &fillState;
  // Writes the saved fill back unchanged, in order to redraw the slots and the counter.
  SetFill(Fill());
}

void ConverterProductSource::SetMaxCapacity(std::optional<int> maxCapacity) {
  _maxCapacity = maxCapacity;
  // Before the fill state is known, the limit is only stored; InitCapacity applies it later.
  if (_fillState) InitCapacity(*_fillState);
}

void ConverterProductSource::SetFill(int fill) {
  // With 3 slots, a fill of 2 shows the first two, and a fill of 5 shows all three while the
  // counter still gets 5.
  for (int slot = 0; slot < std::ssize(_productObjects); ++slot) _productObjects[slot]->SetActive(slot < fill);
  if (_maxCapacity)
    _capacityCounter->UpdateView(fill, *_maxCapacity);
  else
    _capacityCounter->UpdateView(fill);
  _fillState->CurrentFill = fill;
}

bool ConverterProductSource::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return BaseProductSource::CanInteractWithWorker(character) && Fill() > 0;
}

glm::vec3 ConverterProductSource::GetLastProductPosition() const {
  // With 3 slots, a fill of 5 gives index 2. An empty source gives index 0, the place of the first
  // slot; `at` throws if there are no slots at all.
  const int shown = std::min(Fill(), static_cast<int>(_productObjects.size()));
  return _productObjects.at(std::max(shown - 1, 0))->Position();
}

bool ConverterProductSource::CanAddProduct(const std::string& productId, int count) const {
  // With a limit of 10 and a fill of 8, a count of 2 fits and 3 does not.
  return productId == ProductId() && (!_maxCapacity || Fill() + count <= *_maxCapacity);
}

void ConverterProductSource::AddProduct(const std::string& productId, int count) {
  if (productId != ProductId())
    return Log::Error("[" + Owner().Name() + "] Cannot add product " + productId + ", expected " + ProductId());
  SetFill(Fill() + count);
}

Task<> ConverterProductSource::AddProductAsync(std::string productId, int count, glm::vec3, CancellationToken) {
  AddProduct(productId, count);
  return {};
}

Task<> ConverterProductSource::GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token) {
  if (Fill() < 1) co_return;
  // Taken before the fill drops, since afterwards the last product is a different one.
  const glm::vec3 origin = GetLastProductPosition();
  // Lowered before the wait below, so that nobody else can take the same product meanwhile.
  SetFill(Fill() - 1);
  _productCollected.Send();
  BounceModel(_bounceOnProductTakenTween, *destinationHolder);
  // The source may be gone when this runs, hence the weak reference. The limit is tested again
  // because the converter can have refilled the slot during the wait.
  const auto putBack = [self = Weak(this)] {
    if (self && self->CanAddProduct(self->ProductId(), 1)) self->AddProduct(self->ProductId(), 1);
  };
  // The holder refuses if the step is cancelled while it still receives another product.
  const bool isTaken = co_await destinationHolder->AddProductAsync(
      ProductId(), origin, std::move(token),
      [putBack, taken = New<TakenProduct>(_progressProfile->TakenProducts, _progressId)] { putBack(); });
  if (!isTaken) putBack();
}

}  // namespace Tidewell
