/*
 * Wears a shop object out: every completed visitor use raises a counter, and at the limit the
 * object turns dirty and refuses visitors until it is cleaned or repaired. SetCleanView and
 * SetDirtyView are the two places that write the dirty flag, and both update the status bubble and
 * the authored strategies along with it. The strategies are told which look came before, so that
 * they can choose a transition. The converter runs the same use cycle and swaps products after it,
 * so its work depends on the parent coroutine having ended without cancellation.
 */
#include "game/mall/objects/DirtableObject.h"

#include "engine/core/Random.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/foundation/pools/BaseMonoPoolable.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/mall/config/CommonShopObjectsConfig.h"

namespace Tidewell {
namespace {

constexpr const char* NoOutputError = "ProductsOutput list is empty!";

}  // namespace

// ---- DirtableObject

void DirtableObject::DescribeFields(FieldList<DirtableObject>& f) {
  f.Base<BaseShopObject>();
  FIELD(_trashProductId).Required();
  FIELD(_trashLocalPoint);
  FIELD(_shouldGiveTrashOnClean);
  FIELD(_usageBeforeDirty).Range(1, 100000);
  FIELD(_playerTrigger).Required();
  FIELD(_repairMark).Tip("shown while the object is broken, where the player has to stand");
  FIELD(_dirtyStrategies);
  FIELD(_visitorInteractionData);
  FIELD(_reactionsToVisitorInteractions);
  FIELD(_queuePositions);
}

void DirtableObject::Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) {
  // The trash point is converted to world space once here, so the strategies keep the old point if
  // the object is moved later.
  for (auto& strategy : _dirtyStrategies)
    strategy->Initialize(*_templatesContainer, shopObjectParent, _trashProductId, TrashPoint());
  for (auto& reaction : _reactionsToVisitorInteractions) reaction->Initialize(this);
  // Clean is named as the previous look, so a strategy that plays clips by transition looks for a
  // Clean to Clean entry and does not play the cleaning clip at start.
  SetCleanView(DirtableObjectState::Clean);
  BaseShopObject::Initialize(shopObjectParent, progressId);
  InteractWithPlayerIn(*_playerTrigger);
  // The test for an existing queue keeps the same list and its entries if Initialize runs again.
  if (!_queuePositions.empty() && !_rxVisitorsQueue) _rxVisitorsQueue.emplace();
}

void DirtableObject::Dispose() {
  BaseShopObject::Dispose();
  HideDirtyStatusBubble();  // it is no child of this object, and would outlast it
}

bool DirtableObject::CanInteractWithVisitor(const VisitorCharacter& visitor) const {
  const ShopObjectState state = CurrentState();
  return BaseShopObject::CanInteractWithVisitor(visitor) && !_rxIsDirty &&
         state != ShopObjectState::PendingInteraction && state != ShopObjectState::Interacting;
}

// Room for the trash product is required even when _shouldGiveTrashOnClean is off, so full hands
// refuse the cleaning in both cases.
bool DirtableObject::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return BaseShopObject::CanInteractWithWorker(character) && CurrentState().Get() != ShopObjectState::Interacting &&
         character.ProductsHolder().CanAddProduct(_trashProductId) && _rxIsDirty;
}

PlayerActionEvent DirtableObject::GetPlayerInteractionEvent(int totalInteractions) const {
  return MakePlayerActionEvent("Clean object", ProgressId(), totalInteractions);
}

// The bubble exists while the object is dirty and not broken, so a player with full hands gets no
// sign from a clean or broken object.
SceneObject* DirtableObject::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  const bool lacksFreeHands = !player.ProductsHolder().CanAddProduct(_trashProductId);
  return _dirtyStatusBubble && lacksFreeHands ? &_dirtyStatusBubble->Owner() : nullptr;
}

Task<> DirtableObject::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  // Clean is passed as the previous look because CanInteractWithVisitor turns visitors away from a
  // dirty object.
  for (auto& strategy : _dirtyStrategies) strategy->SetInUseView(DirtableObjectState::Clean);
  co_await BaseShopObject::InteractWithVisitorInternal(std::move(visitor), token);
  // A cancelled visit does not count as a use. The object can also be destroyed while the
  // coroutine is suspended, so IsAlive is tested before any member is touched.
  if (token.IsCancelled() || !IsAlive()) co_return;
  ++_currentUsagesCount;
  for (auto& reaction : _reactionsToVisitorInteractions) reaction->StopActiveReactionsIfAny();
  // With _usageBeforeDirty at 3, the first two uses give counts 1 and 2 and return to the clean
  // look; the third gives 3, which is not below 3, and makes the object dirty. With the default of
  // 1, each use does.
  if (_currentUsagesCount < _usageBeforeDirty)
    SetCleanView(DirtableObjectState::InUse);
  else
    SetDirtyView(DirtableObjectState::InUse);
}

void DirtableObject::HandleInteractionClipChange(CharacterInteractionType type, float totalTime, float cycleTime,
                                                 CancellationToken) {
  for (auto& reaction : _reactionsToVisitorInteractions)
    reaction->HandleInteractionClipChange(type, totalTime, cycleTime);
}

Task<> DirtableObject::InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder> character,
                                                  CancellationToken token) {
  if (token.IsCancelled()) co_return;
  // The look and the counter are reset before the trash is handed over, so a cancellation during
  // the await does not leave the object dirty.
  SetCleanView(DirtableObjectState::Dirty);
  _currentUsagesCount = 0;
  if (_shouldGiveTrashOnClean)
    co_await character->ProductsHolder().AddProductAsync(_trashProductId, TrashPoint(), std::move(token));
}

void DirtableObject::OnStateUpdated(ShopObjectState oldState, ShopObjectState newState) {
  if (_repairMark) _repairMark->SetActive(newState == ShopObjectState::Broken);
  // Breaking hides the bubble but leaves the dirty flag as it is, because the repair below still
  // needs it.
  if (newState == ShopObjectState::Broken) HideDirtyStatusBubble();
  if (oldState == ShopObjectState::Broken) {
    _currentUsagesCount = 0;
    // A repair also cleans. The argument is evaluated before SetCleanView clears the flag, so the
    // strategies still learn whether the object was dirty when it broke.
    SetCleanView(_rxIsDirty ? DirtableObjectState::Dirty : DirtableObjectState::Clean);
  }
  BaseShopObject::OnStateUpdated(oldState, newState);
}

void DirtableObject::SetCleanView(DirtableObjectState previousState) {
  _rxIsDirty = false;
  HideDirtyStatusBubble();
  for (auto& strategy : _dirtyStrategies) strategy->SetCleanView(previousState);
}

void DirtableObject::SetDirtyView(DirtableObjectState previousState) {
  _rxIsDirty = true;
  ShowDirtyStatusBubble();
  for (auto& strategy : _dirtyStrategies) strategy->SetDirtyView(previousState);
}

void DirtableObject::ShowDirtyStatusBubble() {
  // A second spawn would overwrite the handle to the first bubble, which could then no longer be
  // despawned from here.
  if (_dirtyStatusBubble) return;
  _dirtyStatusBubble = PoolsManager().Spawn(TemplateRef<BaseMonoPoolable>(Config().DirtyStatusBubblePrefab.Address()));
  if (_dirtyStatusBubble) _dirtyStatusBubble->Owner().SetPosition(StatusBubblePoint());
}

void DirtableObject::HideDirtyStatusBubble() {
  // The member is emptied before the despawn, so a repeated call, such as Dispose after a
  // breakdown, does nothing.
  if (auto bubble = std::exchange(_dirtyStatusBubble, nullptr)) bubble->DeSpawn();
}

// ---- DirtableObjectConverter

std::string DirtableObjectConverter::FindMistake() const {
  if (_productsOutput.empty()) return NoOutputError;
  // For inputs A, B, C and outputs B, C this collects "B, C". An input that is listed twice is
  // also named twice.
  std::string inBoth;
  for (const std::string& productId : _productsInput)
    if (HasOutcomeProduct(productId)) inBoth += (inBoth.empty() ? "" : ", ") + productId;
  // The data check adds the file and the line.
  return inBoth.empty() ? "" : "There are products that are in both ProductsInput and ProductsOutput: " + inBoth;
}

// With an empty input list this is false for every product, although the object then serves any
// visitor.
bool DirtableObjectConverter::CanConvertProduct(const std::string& productId) const {
  return std::ranges::find(_productsInput, productId) != _productsInput.end();
}

bool DirtableObjectConverter::HasOutcomeProduct(const std::string& productId) const {
  return std::ranges::find(_productsOutput, productId) != _productsOutput.end();
}

bool DirtableObjectConverter::CanInteractWithVisitor(const VisitorCharacter& visitor) const {
  // One carried input product is enough; the visitor does not need the whole list.
  const auto isCarried = [&](const std::string& productId) { return visitor.ProductsHolder().HasProduct(productId); };
  return (_productsInput.empty() || std::ranges::any_of(_productsInput, isCarried)) &&
         DirtableObject::CanInteractWithVisitor(visitor);
}

Task<> DirtableObjectConverter::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  // The visitor is copied into the call, not moved, because its holder is needed after the await.
  co_await DirtableObject::InteractWithVisitorInternal(visitor, token);
  if (token.IsCancelled() || !IsAlive()) co_return;
  // Random::Pick needs at least one element. Leaving before the removal below lets the visitor
  // keep the input product.
  if (_productsOutput.empty()) co_return Log::Error(NoOutputError);
  BaseProductsHolder& holder = visitor->ProductsHolder();
  // Takes at most one product, in the authored order. With inputs A and B and a visitor who
  // carries just B, removing A fails, removing B succeeds and the loop ends. The output is added
  // even if nothing was removed, as with an empty input list.
  for (const std::string& productId : _productsInput)
    if (holder.RemoveProduct(productId)) break;
  holder.AddProduct(Random::Pick(_productsOutput));
}

}  // namespace Tidewell
