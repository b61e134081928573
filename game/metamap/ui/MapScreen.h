#pragma once
#include "framework/ui/Panel.h"
#include "game/Game.h"
#include "game/foundation/session/INonBlockingPanel.h"

namespace Engine {
class Button;
}

namespace Zolt::Core {
class AudioService;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

class ClickableFlyCurrencyWidget;
class FlyCurrencyWidget;
class MapToken;
class SettingsPopup;
class WorldToUIConverter;

// The map's HUD: four currency counters, the settings button and the way back to the farm. Gains fly to the counters
// from the hex that paid them.
class MapScreen : public Panel, public INonBlockingPanel {
 public:
  DECLARE_FIELDS(MapScreen);
  void Construct(AudioService& audioService, PanelLoader<SettingsPopup>& settingsPopupLoader,
                 WorldToUIConverter& worldToUIConverter, MapToken& moduleToken);

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  Task<> ShowSettingsPopupAsync();
  glm::vec3 GetHexCurrencyFlyAnimationStartPos() const;
  glm::vec3 GetGemsStartFlyAnimationPosition() const;

  Link<ClickableFlyCurrencyWidget> _gemsAmountDisplay;
  Link<FlyCurrencyWidget> _metaCurrencyAmountDisplay, _moneyCurrencyAmountDisplay, _coinsCurrencyAmountDisplay;
  Link<Button> _settingsButton, _goToMallButton;

  AudioService* _audioService = nullptr;
  PanelLoader<SettingsPopup>* _settingsPopupLoader = nullptr;
  WorldToUIConverter* _worldToUIConverter = nullptr;
  MapToken* _moduleToken = nullptr;
};

}  // namespace Tidewell
