/*
 * Runs the farm's main screen: it starts and stops the child widgets, opens the settings popup and
 * hands boost countdowns to a fixed set of timer slots. A slot is looked up by its boost type,
 * where BuffType::None stands for a free one. Construct has to come before the first click,
 * because OpenSettings uses both pointers that it stores.
 */
#include "game/farm/hud/GameScreen.h"

#include "framework/services/audio/AudioService.h"
#include "game/economy/boosts/BuffGameScreenTimer.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/ui/currency/DefaultCurrencyWidget.h"
#include "game/ui/hud/BottomBarPanel.h"

namespace Tidewell {

void GameScreen::DescribeFields(FieldList<GameScreen>& f) {
  f.Base<Panel>();
  FIELD(_bottomBarPanel).Required();
  FIELD(_moneyCurrencyWidget).Required();
  FIELD(_settingsButton).Required();
  FIELD(_buffTimers).Tip("in screen order");
}

void GameScreen::Construct(AudioService& audioService, PanelLoader<SettingsPopup>& settingsPopupLoader) {
  _audioService = &audioService;
  _settingsPopupLoader = &settingsPopupLoader;
}

void GameScreen::Initialize() {
  _bottomBarPanel->Initialize();
  _moneyCurrencyWidget->Initialize();
  for (auto& timer : _buffTimers) timer->Hide();
  _buttonClickDisposable += _settingsButton->Clicked().Subscribe([this] { StartTask(OpenSettings()); });
  Panel::Initialize();
}

void GameScreen::DeInitialize() {
  _bottomBarPanel->DeInitialize();
  _moneyCurrencyWidget->Dispose();
  // The click handler captures this and is added on each Initialize. Without the clearing, a
  // second Initialize would leave two handlers, and one click would load the popup twice.
  _buttonClickDisposable.Clear();
  Panel::DeInitialize();
}

void GameScreen::SetCurrenciesVisible(bool isVisible) {
  Log::Info(Format("Changed state CurrencyVisible to: {0}", isVisible));
}

void GameScreen::StartBuffTimer(BuffType type, const Subject<std::string>& timeLeft) {
  // With no free slot the boost gets no countdown on screen. EndBuffTimer then finds no slot for
  // it and does nothing.
  if (auto* freeSlot = BuffGameScreenTimer::Find(_buffTimers, BuffType::None)) freeSlot->Show(type, timeLeft);
}

void GameScreen::EndBuffTimer(BuffType type) {
  if (auto* slot = BuffGameScreenTimer::Find(_buffTimers, type)) slot->Hide();
}

Task<> GameScreen::OpenSettings() {
  _audioService->PlaySound(UiSounds::WindowOpen);
  const auto popup = co_await _settingsPopupLoader->LoadPanel();
  if (popup) popup->Show();
}

}  // namespace Tidewell
