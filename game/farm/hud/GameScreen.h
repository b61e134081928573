#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"
#include "game/foundation/session/INonBlockingPanel.h"
#include "game/ui/popups/SettingsPopup.h"

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class BottomBarPanel;
class BuffGameScreenTimer;
class DefaultCurrencyWidget;

// The farm's HUD: money counter, settings button, boost countdowns and bottom bar.
class GameScreen : public Panel, public INonBlockingPanel {
 public:
  DECLARE_FIELDS(GameScreen);
  void Construct(AudioService& audioService, PanelLoader<SettingsPopup>& settingsPopupLoader);

  // Called by panels that show their own currency widgets. Only logs: no panel covers the farm's money counter.
  void SetCurrenciesVisible(bool isVisible);
  // See IGameHud.
  void StartBuffTimer(BuffType type, const Subject<std::string>& timeLeft);
  void EndBuffTimer(BuffType type);

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  Task<> OpenSettings();

  Link<BottomBarPanel> _bottomBarPanel;
  Link<DefaultCurrencyWidget> _moneyCurrencyWidget;
  Link<Button> _settingsButton;
  std::vector<Link<BuffGameScreenTimer>> _buffTimers;

  AudioService* _audioService = nullptr;
  PanelLoader<SettingsPopup>* _settingsPopupLoader = nullptr;
  Subscriptions _buttonClickDisposable;
};

}  // namespace Tidewell
