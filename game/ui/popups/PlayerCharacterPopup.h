#pragma once
#include "framework/ui/Popup.h"
#include "game/Game.h"

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class PlayerUpgradesTab;

// Popup with the player character's upgrades.
class PlayerCharacterPopup : public Popup {
 public:
  DECLARE_FIELDS(PlayerCharacterPopup);
  void Construct(AudioService& audioService) { _audioService = &audioService; }

 protected:
  void Initialize() override;
  void DeInitialize() override;
  void HideByCloseButton() override;

  PlayerUpgradesTab& UpgradesTab() const { return *_upgradesTab; }

 private:
  Link<PlayerUpgradesTab> _upgradesTab;
  AudioService* _audioService = nullptr;
};

}  // namespace Tidewell
