/*
 * Ties the upgrades tab to the popup's life: the tab is initialized after the popup and disposed
 * after it, and the close button plays a sound before the usual hiding.
 */
#include "game/ui/PlayerCharacterPopup.h"

#include "framework/services/AudioService.h"
#include "game/foundation/SoundKeys.h"
#include "game/ui/PlayerUpgradesTab.h"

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
