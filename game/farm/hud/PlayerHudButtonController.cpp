/*
 * Unlocks the player button and marks it while an upgrade can be bought. A locked button listens
 * to its condition; the unlock swaps that subscription for one on the upgrades provider, so a
 * condition that later turns false doesn't lock the button again. A click plays the window sound
 * before the popup is loaded, so the sound doesn't wait for the loading.
 */
#include "game/farm/hud/PlayerHudButtonController.h"

#include "framework/core/util/CoreLogger.h"
#include "framework/services/audio/AudioService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/stats/IPlayerUpgradesInfoProvider.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"

namespace Tidewell {

void PlayerHudButtonController::Construct(IPlayerUpgradesInfoProvider& upgrades,
                                          PanelLoader<PlayerCharacterPopup>& playerPopupLoader,
                                          GameConditionsController& conditionsController,
                                          PlayerUpgradesConfig& upgradesConfig, AudioService& audioService) {
  _upgrades = &upgrades;
  _playerPopupLoader = &playerPopupLoader;
  _conditionsController = &conditionsController;
  _upgradesConfig = &upgradesConfig;
  _audioService = &audioService;
}

const BaseStaticConditionData* PlayerHudButtonController::UnlockCondition() const {
  return _upgradesConfig->ShowUpgradesButtonCondition.get();
}

void PlayerHudButtonController::InitializeInternal() {
  const auto* condition = UnlockCondition();
  if (!condition) return OnPlayerButtonShowStateChanged(true);
  const Property<bool>& isOpen = _conditionsController->ObserveCondition(*condition);
  // An open condition needs no watching. The call below applies the present state in both cases,
  // so the button is set up even if the property never changes.
  if (!isOpen)
    _disposable += isOpen.SubscribeToChanges([this](bool isUnlocked) { OnPlayerButtonShowStateChanged(isUnlocked); });
  OnPlayerButtonShowStateChanged(isOpen);
}

void PlayerHudButtonController::OnPlayerButtonShowStateChanged(bool isUnlocked) {
  UpdateUnlockedState(isUnlocked);
  if (!isUnlocked) return;
  // Subscriptions collects what is added to it, so the wait for the unlock must be dropped
  // explicitly. Otherwise each later change of the condition would come back here.
  _disposable.Clear();
  _disposable += _upgrades->RxCanBuyAnyUpgrade().Subscribe([this](bool canBuy) { ShowNotification(canBuy); });
}

Task<> PlayerHudButtonController::OpenPlayerPopup() {
  CoreLogger::Log("Player button clicked");
  _audioService->PlaySound(UiSounds::WindowOpen);
  const auto popup = co_await _playerPopupLoader->LoadPanel();
  if (popup) popup->Show();
}

}  // namespace Tidewell
