#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/Game.h"
#include "game/ui/popups/SettingsPopup.h"

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class BottomBarPanel;
class DefaultCurrencyWidget;

// What lies over the farm while it is played.
class GameScreen : public Panel {
 public:
  FIELDS(GameScreen);
  void Construct(AudioService& audioService, PanelLoader<SettingsPopup>& settingsPopupLoader);

  // While another panel shows what the player has. The counter stays: nothing covers it.
  void SetCurrenciesVisible(bool isVisible);

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  Task<> OpenSettings();

  Link<BottomBarPanel> _bottomBarPanel;
  Link<DefaultCurrencyWidget> _moneyCurrencyWidget;
  Link<Button> _settingsButton;

  AudioService* _audioService = nullptr;
  PanelLoader<SettingsPopup>* _settingsPopupLoader = nullptr;
  Subscriptions _buttonClickDisposable;
};

}  // namespace Tidewell
