/*
 * Holds the input stock of one converter. Characters add products one at a time through
 * InteractWithWorker, and the converter takes them out through WithdrawProduct. Both change the
 * count through SetFill, which writes it straight into the progress profile and refreshes the
 * sign. The refusal methods tell a player why the zone won't take what they carry.
 */
#include "game/farm/manufacture/ManufactureConverterLoadZone.h"

#include "framework/core/saves/CommonProfile.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/manufacture/ManufactureConverterProgressWidget.h"

namespace Tidewell {

void ManufactureConverterLoadZoneData::DescribeFields(FieldList<ManufactureConverterLoadZoneData>& f) {
  CONFIG_FIELD(CameraRotationConfig);
  CONFIG_FIELD(ModelRootObject).Required().Tip("loaded products fly here");
  CONFIG_FIELD(InteractionPoint).Required();
  CONFIG_FIELD(PlayerTrigger).Required();
  CONFIG_FIELD(ProgressWidget).Required();
}

void ManufactureConverterLoadZone::Initialize(const std::string& progressId, std::string productId, int maxCapacity,
                                              const ManufactureConverterLoadZoneData& data,
                                              PlayerProgressProfile& progress, const CommonProfile& commonProfile) {
  _productId = std::move(productId);
  _data = &data;
  _modelRoot = *data.ModelRootObject;
  _commonProfile = &commonProfile;
  _maxCapacity = maxCapacity;
  _playerEntered = data.PlayerTrigger->LetPlayerWorkAt(*this);
  // Points at the entry inside the profile, so each change of the fill is a change of the saved
  // state and no separate copy has to be kept in step.
  _fillState = &progress.InteractiveObjectsFillStates[progressId];
  // A negative saved count becomes 0. A count above the capacity is kept: 7 saved with a capacity
  // of 5 stays 7, and the zone counts as full until enough is withdrawn. The call also draws the
  // sign for the first time.
  SetFill(std::max(_fillState->Get(), 0));
}

void ManufactureConverterLoadZone::Dispose() { _playerEntered.Dispose(); }

void ManufactureConverterLoadZone::MarkAsFree(const BaseCharacterWithProductHolder& character) {
  // A cancelled worker may release its reservation after the converter has been destroyed.
  if (_modelRoot) _occupied.MarkAsFree(character, *_modelRoot);
}

bool ManufactureConverterLoadZone::CanBeFilledByWorker(const BaseCharacterWithProductHolder& character) const {
  return _occupied.IsFreeFor(character) && !IsFull();
}

// Unlike CanBeFilledByWorker, this also requires the product in hand, since it decides on a step
// now and not on a future target.
bool ManufactureConverterLoadZone::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return _occupied.IsOpenTo(character) && !IsFull() && character.ProductsHolder().HasProduct(_productId);
}

SceneObject* ManufactureConverterLoadZone::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  const auto& hands = player.ProductsHolder();
  // Whoever comes with empty hands may be waiting for what is already loaded.
  if (hands.ProductsCount() == 0 && *_fillState > 0) return nullptr;
  // The comparison covers two refusals: the right product at a full zone, and a missing product at
  // a zone with room. The right product with room is accepted, and a wrong product at a full zone
  // gets no sign.
  const bool isRefused = hands.HasProduct(_productId) == IsFull();
  return isRefused ? &_data->ProgressWidget->Owner() : nullptr;
}

// Assumes that FindRefusalSign has refused the player. Holding the right product can then only
// mean that the zone is full.
std::string ManufactureConverterLoadZone::RefusalText(const BaseCharacterWithProductHolder& player) const {
  const auto& hands = player.ProductsHolder();
  if (hands.HasProduct(_productId)) return "Full";
  return hands.ProductsCount() > 0 ? "Not for here"
                                   : Format("Bring <icon=\"{0}\">", _data->ProgressWidget->RequiredProductIcon());
}

Task<> ManufactureConverterLoadZone::InteractWithWorker(Ref<BaseCharacterWithProductHolder> character,
                                                        CancellationToken token) {
  if (token.IsCancelled() || IsFull()) co_return;
  const bool isRemoved =
      co_await character->ProductsHolder().RemoveProductAsync(_productId, _modelRoot->Position(), token);
  // The fill is checked again because another character may have loaded the last free place during
  // the await. The token is not, since a removed product has already left the hands and must be
  // counted.
  if (!isRemoved || IsFull()) co_return;
  // The count is raised before the signal, so listeners of ItemLoaded already see the new product.
  SetFill(*_fillState + 1);
  _itemLoaded.Send();
}

PlayerActionEvent ManufactureConverterLoadZone::GetPlayerInteractionEvent(int totalInteractions) const {
  return PlayerActionEvent("Load product to manufacture converter", _productId, totalInteractions,
                           _modelRoot ? _modelRoot->Position() : glm::vec3(0), _commonProfile->LevelNumber());
}

int ManufactureConverterLoadZone::GetLoadedProductCount(const std::string& productId) const {
  return productId == _productId ? _fillState->Get() : 0;
}

// The id is ignored because the zone holds a single product. Nothing is clamped here, so the
// caller must not withdraw more than GetLoadedProductCount returns.
void ManufactureConverterLoadZone::WithdrawProduct(const std::string&, int count) { SetFill(*_fillState - count); }

void ManufactureConverterLoadZone::SetFill(int fill) {
  *_fillState = fill;
  // The sign is redrawn only while the model root lives; the saved count is updated either way.
  if (_modelRoot) _data->ProgressWidget->UpdateLoadCapacityView(fill, _maxCapacity);
}

}  // namespace Tidewell
