/*
 * Declares the bottom bar's player button, which waits for a configured condition and then
 * reflects whether an upgrade can be bought. Construct supplies the services and must run before
 * the base class's hooks, which use them without a null check. A click starts the popup as a task,
 * so the handler doesn't wait for the loading.
 */
#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/ui/hud/BottomBarButtonController.h"
#include "game/ui/popups/PlayerCharacterPopup.h"

namespace Tidewell {

class GameConditionsController;
struct IPlayerUpgradesInfoProvider;
struct PlayerUpgradesConfig;

// HUD button that opens PlayerCharacterPopup. Shows a notification while a player upgrade is affordable.
class PlayerHudButtonController : public BottomBarButtonController {
 public:
  FIELDS(PlayerHudButtonController) { f.Base<BottomBarButtonController>(); }
  void Construct(IPlayerUpgradesInfoProvider& upgrades, PanelLoader<PlayerCharacterPopup>& playerPopupLoader,
                 GameConditionsController& conditionsController, PlayerUpgradesConfig& upgradesConfig,
                 AudioService& audioService);

 protected:
  // May return null; InitializeInternal then unlocks the button at once.
  const BaseStaticConditionData* UnlockCondition() const override;
  void InitializeInternal() override;
  void DeInitializeInternal() override { _disposable.Clear(); }
  void OnButtonClickedInternal() override { StartTask(OpenPlayerPopup()); }

 private:
  void OnPlayerButtonShowStateChanged(bool isUnlocked);
  Task<> OpenPlayerPopup();

  IPlayerUpgradesInfoProvider* _upgrades = nullptr;
  PanelLoader<PlayerCharacterPopup>* _playerPopupLoader = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  PlayerUpgradesConfig* _upgradesConfig = nullptr;
  AudioService* _audioService = nullptr;
  // Holds the wait for the unlock first and the upgrade subscription afterwards, not both.
  Subscriptions _disposable;
};

}  // namespace Tidewell
