#include "game/ui/popups/PlayerCharacterPopup.h"

#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/ui/popups/PlayerUpgradesTab.h"

namespace Tidewell {

void PlayerCharacterPopup::DescribeFields(FieldList<PlayerCharacterPopup>& f) {
  f.Base<Panel>();
  FIELD(_upgradesTab).Required();
}

void PlayerCharacterPopup::Initialize() {
  Popup::Initialize();
  _upgradesTab->Initialize();
}

void PlayerCharacterPopup::DeInitialize() {
  Popup::DeInitialize();
  _upgradesTab->Dispose();
}

void PlayerCharacterPopup::HideByCloseButton() {
  _audioService->PlaySound(UiSounds::WindowClose);
  Popup::HideByCloseButton();
}

}  // namespace Tidewell
