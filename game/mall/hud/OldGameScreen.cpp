/*
 * Runs the mall's main screen by wiring currency counters, buttons and the experience bar to the
 * services that Construct receives. Initialize starts the child widgets and subscribes to clicks,
 * and DeInitialize stops them and cancels the screen's token. Product return is connected in a
 * second stage, once a player exists, because its state comes from the player. Gained crystals
 * take their start point and their visibility test from the same world position.
 */
#include "game/mall/hud/OldGameScreen.h"

#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelLoader.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/player/PlayerCharacterStateReturnProduct.h"
#include "game/economy/boosts/BuffGameScreenTimer.h"
#include "game/economy/currency/IInappShop.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/hud/OfferHudButtons.h"
#include "game/mall/hud/PlayerExpProgressBar.h"
#include "game/mall/hud/UiPopupText.h"
#include "game/mall/stock/CurrencyShowMeManager.h"
#include "game/ui/currency/ClickableCurrencyWidgets.h"
#include "game/ui/hud/BottomBarPanel.h"
#include "game/ui/popups/SettingsPopup.h"

namespace Tidewell {

// The offer buttons, map button and other targets are linked here but not driven by this class;
// outside code reaches them through the getters.
void OldGameScreen::DescribeFields(FieldList<OldGameScreen>& f) {
  f.Base<Panel>();
  FIELD(_currenciesRoot).Required();
  FIELD(_gemsAmountDisplay).Required();
  FIELD(_goldAmountDisplay).Required();
  FIELD(_metaCurrencyAmountDisplay).Required();
  FIELD(_bottomBarPanel).Required();
  FIELD(_playerExpProgressBar).Required();
  FIELD(_uiPopupText).Required();
  FIELD(_settingsButton).Required();
  FIELD(_returnProductsButton).Required();
  FIELD(_buffTimers).Tip("in screen order");
  FIELD(_managerCardsStorageButton).Required();
  FIELD(_mapButton).Required();
  FIELD(_highlightUpgradePlayerCharacterVfxRoot).Required();
  FIELD(_inAppButtonPoint).Required();
  FIELD(_inappEndlessOffersHudButton).Required();
  FIELD(_specialOfferHudButton).Required();
  FIELD(_piggyBankHudButton).Required();
  FIELD(_playerAnimationOffset).Tip("from the player's feet to where gained crystals start");
}

void OldGameScreen::Construct(AudioService& audioService, IInappShop& inappShop,
                              PanelLoader<SettingsPopup>& settingsPopupLoader,
                              ILazyPlayerInstanceProvider& lazyPlayerInstanceProvider,
                              WorldToUIConverter& worldToUIConverter, CurrencyShowMeManager& showMeManager,
                              ICameraStateProvider& cameraStateProvider, CancellationToken moduleLifetime) {
  // Only addresses are kept, so the services must outlive the screen, and this has to run before
  // Initialize uses them.
  _audioService = &audioService;
  _inappShop = &inappShop;
  _settingsPopupLoader = &settingsPopupLoader;
  _lazyPlayerInstanceProvider = &lazyPlayerInstanceProvider;
  _worldToUIConverter = &worldToUIConverter;
  _showMeManager = &showMeManager;
  _cameraStateProvider = &cameraStateProvider;
  _moduleLifetime = std::move(moduleLifetime);
}

void OldGameScreen::Initialize() {
  Panel::Initialize();
  _uiPopupText->Initialize(*_cameraStateProvider);
  _bottomBarPanel->Initialize();
  _goldAmountDisplay->Initialize();
  // The show-me task is started and let go, so the tap handler doesn't wait for it to end.
  _metaCurrencyAmountDisplay->Initialize([this] { _showMeManager->Show(ConsumableCurrencyTypes::Meta).Forget(); });
  // The first two callbacks are evaluated when the widget asks, not now, so a flight starts from
  // where the player is at that moment. The third opens the shop.
  _gemsAmountDisplay->Initialize([this] { return GetStartFlyAnimationPosition(); },
                                 [this] { return FlyAnimationStartCondition(); }, [this] { OnShopButtonClicked(); });
  Disposers() += _settingsButton->Clicked().Subscribe([this] { OnSettingButtonClicked(); });
  Disposers() += _returnProductsButton->Clicked().Subscribe([this] { OnReturnProductsButtonClicked(); });
  _playerExpProgressBar->Initialize();
  InitializeRxExpressions();
  // The screen closes only after the module's last save, too late for the products that are still flying back.
  _lifeCycleCts = CancellationSource(_moduleLifetime, {});
}

// Undoes Initialize for each child widget. Cancelling the source last also signals any product
// return that was started with it.
void OldGameScreen::DeInitialize() {
  Panel::DeInitialize();
  _uiPopupText->Dispose();
  _bottomBarPanel->DeInitialize();
  _gemsAmountDisplay->Dispose();
  _goldAmountDisplay->Dispose();
  _metaCurrencyAmountDisplay->Dispose();
  _playerExpProgressBar->Dispose();
  _lifeCycleCts.Cancel();
}

void OldGameScreen::StartBuffTimer(BuffType buffType, const Subject<std::string>& timer) {
  // BuffType::None marks a free slot. When each slot is taken, Find gives null and the buff simply
  // has no countdown on the HUD.
  if (auto* freeSlot = BuffGameScreenTimer::Find(_buffTimers, BuffType::None)) freeSlot->Show(buffType, timer);
}

void OldGameScreen::EndBuffTimer(BuffType buffType) {
  // Looks the slot up by buff, so ending one that never got a slot does nothing.
  if (auto* slot = BuffGameScreenTimer::Find(_buffTimers, buffType)) slot->Hide();
}

void OldGameScreen::SetCurrenciesVisible(bool isVisible) { _currenciesRoot->SetActive(isVisible); }

Task<> OldGameScreen::ShowPopupText(std::string text, const UiPopupTextAnimationConfig* config) {
  return _uiPopupText->Play(std::move(text), config);
}

Task<> OldGameScreen::ShowSettingsPopupAsync() {
  _audioService->PlaySound(UiSounds::WindowOpen);
  // The panel is loaded asynchronously and may come back null, in which case nothing is shown
  // although the sound has already played.
  if (const auto popup = co_await _settingsPopupLoader->LoadPanel()) popup->Show();
}

// Also the tap handler of the crystal counter. While the shop is locked, the tap explains the
// unlock condition in a tooltip at the shop button's point instead of opening anything.
void OldGameScreen::OnShopButtonClicked() {
  if (_inappShop->RxCanShowShopButton())
    _inappShop->OpenShop(InappShopCategory::None);
  else
    _bottomBarPanel->ShowLockedTooltip(_inAppButtonPoint->Owner().Position(), &_inappShop->ActivationCondition());
}

glm::vec3 OldGameScreen::GetStartFlyAnimationPosition() const {
  return _worldToUIConverter->WorldToUIPosition(GetFlyStartInWorld());
}

// Tests the same point that GetStartFlyAnimationPosition converts, so the answer is about the
// place where the flight would really begin.
bool OldGameScreen::FlyAnimationStartCondition() const {
  return _worldToUIConverter->IsInCameraFrustum(GetFlyStartInWorld());
}

glm::vec3 OldGameScreen::GetFlyStartInWorld() const {
  const PlayerCharacter* player = _lazyPlayerInstanceProvider->PlayerInstance();
  // Before the player exists the world origin stands in, which keeps both callers working without
  // a null check.
  return (player ? player->Owner().Position() : glm::vec3(0)) + _playerAnimationOffset;
}

// ---- the button that returns carried products

void OldGameScreen::InitializeRxExpressions() {
  // Starts hidden and stays so until the player reports something to return. The click handler
  // relies on this, since it uses the player without a null check.
  OnReturnProductsButtonStateChanged(false);
  Disposers() += WhenTrue(_lazyPlayerInstanceProvider->HasPlayer(), [this] { FollowCarriedProducts(); });
}

// Runs from WhenTrue once HasPlayer is true, which is why the player and its return state are
// dereferenced directly. The subscriptions go into Disposers like those made in Initialize.
void OldGameScreen::FollowCarriedProducts() {
  Disposers() += _lazyPlayerInstanceProvider->PlayerProductReturnState()->RxIsCanReturnProducts().Subscribe(
      [this](bool canReturn) { OnReturnProductsButtonStateChanged(canReturn); });
  Disposers() +=
      _lazyPlayerInstanceProvider->PlayerInstance()->Refused().Subscribe([this] { PulseReturnProductsButton(); });
}

void OldGameScreen::PulseReturnProductsButton() {
  SceneObject& button = _returnProductsButton->Owner();
  // A refusal while the button is hidden is ignored, and repeated refusals don't restart a running
  // pulse. Otherwise quick refusals would keep throwing the button back to its starting size.
  if (!button.IsActiveInHierarchy() || _returnProductsPulse.IsPlaying()) return;
  // Starting explicitly from scale 1 keeps the size from drifting between pulses.
  _returnProductsPulse = Tween::Scale(button, 1.22f, 0.22f).From(glm::vec3(1)).SetEase(Ease::InOutSine).SetYoyo(4);
}

void OldGameScreen::OnReturnProductsButtonClicked() {
  // The token lets the return be cancelled by the module's end as well as by the screen closing.
  _lazyPlayerInstanceProvider->PlayerInstance()->PutBackProducts(_lifeCycleCts);
}

}  // namespace Tidewell
