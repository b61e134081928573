/*
 * Connects the map's HUD to the rest of the game: counters get a source for their fly animations,
 * and the two buttons open the settings or finish the map module. Construct() stores the services
 * that these handlers use later, so it has to come before Initialize(). Start positions are worked
 * out when a counter asks for them, from the world position last recorded by the hex controllers.
 */
#include "game/metamap/ui/MapScreen.h"

#include "engine/ui/widgets/Button.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelLoader.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/session/GameModules.h"
#include "game/metamap/production/HexProductionControllers.h"
#include "game/metamap/roads/HexWorkStatusController.h"
#include "game/ui/currency/ClickableCurrencyWidgets.h"
#include "game/ui/popups/SettingsPopup.h"

namespace Tidewell {

void MapScreen::DescribeFields(FieldList<MapScreen>& f) {
  f.Base<Panel>();
  FIELD(_gemsAmountDisplay).Required();
  FIELD(_metaCurrencyAmountDisplay).Required();
  FIELD(_moneyCurrencyAmountDisplay).Required();
  FIELD(_coinsCurrencyAmountDisplay).Required();
  FIELD(_settingsButton).Required();
  FIELD(_goToMallButton).Required();
}

void MapScreen::Construct(AudioService& audioService, PanelLoader<SettingsPopup>& settingsPopupLoader,
                          WorldToUIConverter& worldToUIConverter, MapToken& moduleToken) {
  _audioService = &audioService;
  _settingsPopupLoader = &settingsPopupLoader;
  _worldToUIConverter = &worldToUIConverter;
  _moduleToken = &moduleToken;
}

void MapScreen::Initialize() {
  Panel::Initialize();
  // Goes through pointers so that the links themselves are used, not copies. The gems counter has
  // another type and another start position, so it is set up apart.
  for (const auto* widget : {&_metaCurrencyAmountDisplay, &_moneyCurrencyAmountDisplay, &_coinsCurrencyAmountDisplay})
    (*widget)->Initialize([this] { return GetHexCurrencyFlyAnimationStartPos(); });
  _gemsAmountDisplay->Initialize([this] { return GetGemsStartFlyAnimationPosition(); }, nullptr, nullptr);
  Disposers() += _settingsButton->Clicked().Subscribe([this] { StartTask(ShowSettingsPopupAsync()); });
  // Finishing the token with a result is all the screen does to leave; it loads nothing itself.
  Disposers() += _goToMallButton->Clicked().Subscribe([this] { _moduleToken->Finish(MapResult::GoToMall); });
}

// Mirrors Initialize(): a counter added there needs its Dispose() here, since its callback
// captures this screen.
void MapScreen::DeInitialize() {
  Panel::DeInitialize();
  _gemsAmountDisplay->Dispose();
  for (const auto* widget : {&_metaCurrencyAmountDisplay, &_moneyCurrencyAmountDisplay, &_coinsCurrencyAmountDisplay})
    (*widget)->Dispose();
}

Task<> MapScreen::ShowSettingsPopupAsync() {
  _audioService->PlaySound(UiSounds::WindowOpen);
  // Loading may yield no popup, in which case nothing is shown. The sound has been played by then,
  // as it doesn't wait for the load.
  if (const auto popup = co_await _settingsPopupLoader->LoadPanel()) popup->Show();
}

// The last position is shared by all producers, so three counters start their flight at the hex
// collected from most recently.
glm::vec3 MapScreen::GetHexCurrencyFlyAnimationStartPos() const {
  return _worldToUIConverter->WorldToUIPosition(SingleHexCurrencyProductionController::LastCurrencyCollectedPosition);
}

glm::vec3 MapScreen::GetGemsStartFlyAnimationPosition() const {
  return _worldToUIConverter->WorldToUIPosition(HexWorkStatusController::LastFixBrokenHexPosition);
}

}  // namespace Tidewell
