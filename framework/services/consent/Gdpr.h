#pragma once
#include "framework/core/saves/ProfileSaverService.h"
#include "framework/services/consent/GdprPanel.h"
#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {

// Shows the consent panel at every start until the player accepts, and saves the answer. Its load, and so the game's
// start, lasts until the panel closes. It leaves the background showing; UserConsent hides that.
class Gdpr : public Service {
 public:
  void Construct(CommonProfile& commonProfile, SocialConfig& socialConfig, SystemView& systemView,
                 ProfileSaverService& profileSaver, PanelLoader<GdprPanel>& panelLoader);
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Gdpr"; }

 protected:
  Task<> InitializeAsync() override;

 private:
  CommonProfile* _commonProfile = nullptr;
  SocialConfig* _socialConfig = nullptr;
  SystemView* _systemView = nullptr;
  ProfileSaverService* _profileSaver = nullptr;
  PanelLoader<GdprPanel>* _panelLoader = nullptr;
};

}  // namespace Zolt::Core
