/*
 * Carries a hex from not active through purchasable to bought, and performs the purchase.
 * UpdateState() is the one place that assigns the state, and it brings the mesh, work status,
 * subclass hook and buy label into line with it. Taps enter through OnClicked(), where the current
 * state routes them to the region's lock, to TryBuy() or to the bought hex's work. Construct() and
 * then Initialize() must run before either, because both use the stored pointers unchecked.
 */
#include "game/metamap/hexes/BaseHex.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/ads/GameAdsBridge.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/ResourceChangeInfo.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/metamap/effects/HexMapVfxController.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/grid/HexCell.h"
#include "game/metamap/grid/HexMapEntity.h"
#include "game/metamap/grid/HexRegion.h"
#include "game/metamap/hexes/HexMeshControllers.h"
#include "game/metamap/hexes/HexVisualSettingsConfig.h"
#include "game/metamap/roads/HexWorkStatusController.h"
#include "game/metamap/ui/HexBubbles.h"

namespace Tidewell {

void BaseHex::DescribeFields(FieldList<BaseHex>& f) {
  FIELD(_config).Required();
  FIELD(_gridCellPos).Range(-1000, 1000);
  FIELD(_meshController).Required();
}

void BaseHex::Construct(CurrencyStorage& currencyStorage, CommonProfile& commonProfile,
                        ProfilesMediator& profilesMediator, MonoPoolsManager& poolsManager, GameAdsBridge& adsBridge,
                        HexMapVfxController& vfxController, AudioService& audioService) {
  _currencyStorage = &currencyStorage;
  _commonProfile = &commonProfile;
  _profilesMediator = &profilesMediator;
  _poolsManager = &poolsManager;
  _adsBridge = &adsBridge;
  _vfxController = &vfxController;
  _audioService = &audioService;
}

void BaseHex::Initialize(HexArea& parentArea, AnalyticsService& analyticsService, int hexCost) {
  _parentArea = &parentArea;
  _analyticsService = &analyticsService;
  _hexCost = hexCost;
  _meshController->Initialize(*_config, *_vfxController);
  // Built after the mesh controller is initialized, because it is handed that controller. Type()
  // is virtual and pure here, so this cannot move into the constructor.
  _workStatusController =
      New<HexWorkStatusController>(*_meshController, *_config, *_poolsManager, Type(), Owner().Position());
}

void BaseHex::Dispose() {
  _currencyDisposable.Dispose();
  _state.Dispose();
  _meshController->Dispose();
  // Still null if Initialize() never ran.
  if (_workStatusController) _workStatusController->Dispose();
}

const HexVisualSettingsConfig& BaseHex::VisualSettings() const { return *_config; }

std::string BaseHex::CellId() const { return Format("{0}_hex_{1}", Type(), CellToText(_gridCellPos)); }

// States are compared by their enum order. Repeating the current state does nothing, and a hex may
// skip CanBuy and go straight from NotActive to Bought.
void BaseHex::UpdateState(HexState newState) {
  if (newState == _state.Get()) return;
  if (newState < _state.Get()) return CoreLogger::LogError("BaseHex", "new state cannot be less than current state!");
  // A NotActive hex looks different once its region is active, so the region's state is passed
  // along.
  _meshController->UpdateViewImmediate(newState,
                                       _parentArea->ParentRegion().State().Get() == HexMapEntityState::Active);
  _workStatusController->OnHexStateUpdated(newState);
  OnStateUpdatedInternal(newState);
  // Assigned only now, so the calls above, including the subclass hook, still read the old value
  // from State(), while subscribers find the mesh and work status already updated.
  _state = newState;
  if (newState == HexState::Bought) {
    // No further change can follow, so the subscribers are released. OnClicked() goes on reading
    // the value.
    _state.Dispose();
    HideBuyLabel();
  } else if (newState == HexState::CanBuy) {
    ShowBuyLabel();
  }
}

void BaseHex::OnClicked() {
  if (_state.Get() == HexState::CanBuy) return TryBuy();
  if (_state.Get() == HexState::NotActive) return _parentArea->ParentRegion().PulseLock();
  if (_state.Get() != HexState::Bought) return;
  if (_workStatusController->CanWork())
    OnClickedInBoughtStateInternal();
  else
    _workStatusController->ClickWhenNotWorking();
}

// The area check keeps a purchase at the border from opening hexes of an area that is not active
// yet.
void BaseHex::OnNeighbourWasBought() {
  if (_state.Get() == HexState::NotActive && _parentArea->State().Get() == HexMapEntityState::Active)
    UpdateState(HexState::CanBuy);
}

Task<> BaseHex::ShowRegionActivatedAnimation() { return _meshController->PlayUnlockAnimation(); }

// With too few coins, the label pulses and nothing is charged, logged or saved.
void BaseHex::TryBuy() {
  if (!_currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Coins, _hexCost)) {
    if (_buyLabel) _buyLabel->Pulse();
    return;
  }
  const std::string cell = CellToText(_gridCellPos);
  const glm::vec3 position = Owner().Position();
  _adsBridge->ShowInter({.Origin = AdsOrigins::HEX_BOUGHT, .Item = cell});
  _currencyStorage->RemoveCurrencyAsync(ConsumableCurrencyTypes::Coins, _hexCost, {"buy_hex", cell, position}).Forget();
  _analyticsService->LogEvent(
      ItemPurchasedEvent("global_map", _parentArea->Id(), CellId(), position, _commonProfile->LevelNumber()));
  // Started before the state change, so that the clip and not UpdateState() switches to the bought look.
  _meshController->PlayBoughtAnimation().Forget();
  _audioService->PlaySound(GameSounds::BuyHex);
  UpdateState(HexState::Bought);
  // Comes last, once the payment has been started and the state is Bought.
  _profilesMediator->Save();
}

void BaseHex::ShowBuyLabel() {
  _buyLabel = SpawnOverHex(*_poolsManager, _config->BuyLabelPrefab, Owner());
  if (!_buyLabel) return;
  _buyLabel->SetText(std::to_string(_hexCost));
  UpdateBuyLabelColor(_currencyStorage->GetCurrencyValue(ConsumableCurrencyTypes::Coins));
  // Subscribed only once a label exists, because UpdateBuyLabelColor() uses it unchecked.
  _currencyDisposable = _currencyStorage->RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    if (change.Type() == ConsumableCurrencyTypes::Coins) UpdateBuyLabelColor(change.NewValue());
  });
}

// Having exactly the price is enough: at a cost of 100, 100 coins count as affordable and 99 do
// not.
void BaseHex::UpdateBuyLabelColor(int coins) {
  const bool isEnough = coins >= _hexCost;
  _buyLabel->SetTextColor(isEnough ? _config->EnoughCoinsColor : _config->NotEnoughCoinsColor);
  _buyLabel->SetAffordable(isEnough);
}

// The subscription goes first, so that no balance change can reach UpdateBuyLabelColor() after the
// label is cleared. Without a label this does nothing, so it can be called for a hex that never
// showed one.
void BaseHex::HideBuyLabel() {
  _currencyDisposable.Dispose();
  if (const auto label = std::exchange(_buyLabel, nullptr)) label->DeSpawn();
}

}  // namespace Tidewell
