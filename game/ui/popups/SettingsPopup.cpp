#include "game/ui/popups/SettingsPopup.h"

#include "engine/host/Application.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/app/BuildInfo.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/audio/AudioService.h"
#include "framework/services/sdk/UserInfo.h"
#include "framework/services/support/IContactUs.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/ui/popups/SettingsSwitch.h"

namespace Tidewell {

void SettingsPopup::DescribeFields(FieldList<SettingsPopup>& f) {
  f.Base<Panel>();
  FIELD(_musicSwitch).Required();
  FIELD(_soundSwitch).Required();
  FIELD(_vibrationSwitch).Required();
  FIELD(_termsOfUseButton).Required();
  FIELD(_privacyPolicyButton).Required();
  FIELD(_copyUserIdButton).Required();
  FIELD(_contactusButton).Required();
  FIELD(_userIdField).Required();
  FIELD(_appVersionLabel).Required();
  FIELD(_appVersionFormat).Tip("{0}: version and build number");
}

void SettingsPopup::Construct(CommonProfile& commonProfile, LegalDocuments& documents, AudioService& audioService,
                              UserInfo& userInfo, IContactUs* contactUs) {
  _commonProfile = &commonProfile;
  _documents = &documents;
  _audioService = &audioService;
  _userInfo = &userInfo;
  _contactUs = contactUs;
}

void SettingsPopup::Initialize() {
  PopupBase::Initialize();
  _appVersionLabel->SetText(_appVersionFormat, Format("{0}({1})", BuildInfo::Version(), BuildInfo::VersionCode()));
  std::string shownId = _userInfo->Id();
  std::erase(shownId, '<');  // the id comes from a save file and must not inject rich text tags
  _userIdField->SetText("<u>Copy ID: </u> " + shownId);
  InitializeSwitches();
  InitializeButtons();
}

void SettingsPopup::InitializeSwitches() {
  const auto follow = [this](SettingsSwitch& view, Property<AudioState>& state) {
    view.Initialize(!IsMuted(state));
    _buttonDisposables +=
        view.RxClicked().Subscribe([&state](bool isOn) { state = isOn ? AudioState::Enabled : AudioState::Muted; });
  };
  follow(*_musicSwitch, _commonProfile->Music);
  follow(*_soundSwitch, _commonProfile->Sounds);
  _vibrationSwitch->Initialize(_commonProfile->Vibration == VibrationState::Enabled);
  _buttonDisposables += _vibrationSwitch->RxClicked().Subscribe(
      [this](bool isOn) { _commonProfile->Vibration = isOn ? VibrationState::Enabled : VibrationState::Disabled; });
}

void SettingsPopup::InitializeButtons() {
  _buttonDisposables += _termsOfUseButton->Clicked().Subscribe([this] { _documents->OpenTermsOfUse(); });
  _buttonDisposables += _privacyPolicyButton->Clicked().Subscribe([this] { _documents->OpenPrivacyPolicy(); });
  _buttonDisposables +=
      _copyUserIdButton->Clicked().Subscribe([this] { Application::Get().CopyToClipboard(_userInfo->Id()); });
  _contactusButton->Owner().SetActive(_contactUs != nullptr);
  _buttonDisposables += _contactusButton->Clicked().Subscribe([this] {
    if (!_contactUs) return;
    _contactUs->Contact();
    Hide();  // the support window takes the place of this one
  });
}

void SettingsPopup::DeInitialize() {
  PopupBase::DeInitialize();
  for (auto* view : {&_musicSwitch, &_soundSwitch, &_vibrationSwitch}) (*view)->DeInitialize();
  _buttonDisposables.Clear();
}

void SettingsPopup::HideByCloseButton() {
  _audioService->PlaySound(UiSounds::WindowClose);
  PopupBase::HideByCloseButton();
}

}  // namespace Tidewell
