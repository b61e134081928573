#pragma once
#include "framework/services/consent/LegalDocuments.h"
#include "framework/ui/Popup.h"
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {
class AudioService;
class CommonProfile;
class UserInfo;
struct IContactUs;
}  // namespace Zolt::Core

namespace Tidewell {

class SettingsSwitch;

// Music, sound and vibration switches, legal links, and the user id and version for support.
class SettingsPopup : public PopupBase {
 public:
  DECLARE_FIELDS(SettingsPopup);
  void Construct(CommonProfile& commonProfile, LegalDocuments& documents, AudioService& audioService,
                 UserInfo& userInfo, IContactUs* contactUs);

 protected:
  void Initialize() override;
  void DeInitialize() override;
  void HideByCloseButton() override;

 private:
  void InitializeSwitches();
  void InitializeButtons();

  Link<SettingsSwitch> _musicSwitch;
  Link<SettingsSwitch> _soundSwitch;
  Link<SettingsSwitch> _vibrationSwitch;
  Link<Button> _termsOfUseButton;
  Link<Button> _privacyPolicyButton;
  Link<Button> _copyUserIdButton;
  Link<Button> _contactusButton;
  Link<Label> _userIdField;
  Link<Label> _appVersionLabel;
  std::string _appVersionFormat = "Version {0}";

  CommonProfile* _commonProfile = nullptr;
  LegalDocuments* _documents = nullptr;
  AudioService* _audioService = nullptr;
  UserInfo* _userInfo = nullptr;
  IContactUs* _contactUs = nullptr;
  Subscriptions _buttonDisposables;
};

}  // namespace Tidewell
