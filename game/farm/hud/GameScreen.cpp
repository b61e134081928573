#include "game/farm/hud/GameScreen.h"

#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/ui/currency/DefaultCurrencyWidget.h"
#include "game/ui/hud/BottomBarPanel.h"

namespace Tidewell {

void GameScreen::DescribeFields(FieldList<GameScreen>& f) {
  f.Base<Panel>();
  FIELD(_bottomBarPanel).Required();
  FIELD(_moneyCurrencyWidget).Required();
  FIELD(_settingsButton).Required();
}

void GameScreen::Construct(AudioService& audioService, PanelLoader<SettingsPopup>& settingsPopupLoader) {
  _audioService = &audioService;
  _settingsPopupLoader = &settingsPopupLoader;
}

void GameScreen::Initialize() {
  _bottomBarPanel->Initialize();
  _moneyCurrencyWidget->Initialize();
  _buttonClickDisposable += _settingsButton->Clicked().Subscribe([this] { StartTask(OpenSettings()); });
  Panel::Initialize();
}

void GameScreen::DeInitialize() {
  _bottomBarPanel->DeInitialize();
  _moneyCurrencyWidget->Dispose();
  _buttonClickDisposable.Clear();
  Panel::DeInitialize();
}

void GameScreen::SetCurrenciesVisible(bool isVisible) {
  Log::Info(Format("Changed state CurrencyVisible to: {0}", isVisible));
}

Task<> GameScreen::OpenSettings() {
  _audioService->PlaySound(UiSounds::WindowOpen);
  const auto popup = co_await _settingsPopupLoader->LoadPanel();
  if (popup) popup->Show();
}

}  // namespace Tidewell
