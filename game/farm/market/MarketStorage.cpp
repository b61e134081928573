#include "game/farm/market/MarketStorage.h"

#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Image.h"
#include "framework/core/saves/CommonProfile.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketCashboxPurchaseArea.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/storage/ShownProducts.h"
#include "game/interactive/objects/ContainersCounter.h"
#include "game/interactive/objects/ShopObjectExtensions.h"

namespace Tidewell {

void MarketStorage::DescribeFields(FieldList<MarketStorage>& f) {
  FIELD(_productId).Required().Tip("id of the product sold here");
  FIELD(_modelRootObject).Required().Tip("bounces when a product is added or taken");
  FIELD(_interactionPoint).Required();
  FIELD(_playerTrigger).Required();
  FIELD(_capacityCounter).Required();
  FIELD(_productIcon).Required();
  FIELD(_productObjects).Required().Tip("product models, shown in order as it fills");
  FIELD(_cameraRotationConfig);
}

void MarketStorage::Initialize(const std::string& progressId, int maxCapacity, PlayerProgressProfile& progressProfile,
                               const ProductsConfig& productsConfig) {
  _maxCapacity = maxCapacity;
  _initialPos = Owner().Position();
  _capacityCounter->Owner().SetRotation(_cameraRotationConfig->Rotation());
  _playerEntered = _playerTrigger->LetPlayerWorkAt(*this);
  _fillState = &progressProfile.InteractiveObjectsFillStates[progressId];
  ShownProducts::InitProductMeshesAndIcons(_productObjects, *_productIcon, _productId, productsConfig);
  SetFill(*_fillState);
}

void MarketStorage::Dispose() { _playerEntered.Dispose(); }

void MarketStorage::SetFill(int fill) {
  *_fillState = fill;
  ShownProducts::Show(_productObjects, fill);
  _capacityCounter->UpdateView(fill, _maxCapacity);
}

// ---- filling

bool MarketStorage::HasRoom() const {
  return IsAlive() && Owner().IsActiveInHierarchy() && _fillState && *_fillState < _maxCapacity;
}

bool MarketStorage::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return HasRoom() && _occupied.IsOpenTo(character) && character.ProductsHolder().HasProduct(_productId);
}

SceneObject* MarketStorage::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  const auto& hands = player.ProductsHolder();
  const bool isRefused = HasRoom() ? hands.CarriesOtherThan(_productId) : hands.HasProduct(_productId);
  return isRefused ? &_capacityCounter->Owner() : nullptr;
}

std::string MarketStorage::RefusalText(const BaseCharacterWithProductHolder& player) const {
  const std::string& product = player.ProductsHolder().LastProductId();
  if (product == _productId) return "Full";
  bool isForSale = false;
  if (const auto* market = Owner().GetInParents<MarketGallery>())
    for (const auto& area : market->MarketCashBoxes()) {
      if (!area->CashBox().FindStorage(product)) continue;
      if (area->IsPurchased()) return "Not for here";
      isForSale = isForSale || area->AreaIndicator().IsActiveInHierarchy();
    }
  return isForSale ? "Buy its stall first" : "Not for here";
}

bool MarketStorage::CanBeFilledByWorker(const BaseCharacterWithProductHolder& character) const {
  return HasRoom() && _occupied.IsFreeFor(character);
}

Task<> MarketStorage::InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) {
  const Ref<BaseProductsHolder> holder(&character->ProductsHolder());
  if (token.IsCancelled() || !HasRoom() || !holder->HasProduct(_productId)) co_return;
  const int place = *_fillState;
  SetFill(place + 1);
  ShopObjectExtensions::BounceOnProductReceivedOrTaken(_modelRootObject.Get(), _bounceOnProductTakenTween, *holder);
  co_await holder->RemoveProductAsync(_productId, ShownProducts::PositionOf(_productObjects, place, Owner()), token,
                                      BaseProductsHolder::Receipt::AtOnce);
}

PlayerActionEvent MarketStorage::GetPlayerInteractionEvent(int totalInteractions) const {
  return PlayerActionEvent("Get products from storage", _productId, totalInteractions, _initialPos,
                           _commonProfile->LevelNumber());
}

// ---- selling

Task<> MarketStorage::InteractWithVisitor(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) {
  if (token.IsCancelled() || *_fillState <= 0) co_return;
  const Ref<BaseProductsHolder> holder(&character->ProductsHolder());
  const glm::vec3 origin = ShownProducts::PositionOf(_productObjects, *_fillState - 1, Owner());
  SetFill(*_fillState - 1);
  ShopObjectExtensions::BounceOnProductReceivedOrTaken(_modelRootObject.Get(), _bounceOnProductTakenTween, *holder);
  const bool isTaken = co_await holder->AddProductAsync(_productId, origin, token);
  // The holder was full or the transfer was cancelled: undo the decrement.
  if (!isTaken && IsAlive()) SetFill(*_fillState + 1);
}

}  // namespace Tidewell
