/*
 * Runs the consent step of the start. If the profile already says Applied it ends at once;
 * otherwise it waits, shows the background, loads the panel, stores the answer in the profile and
 * saves it.
 */
#include "framework/services/consent/Gdpr.h"

#include "framework/ui/system/StaticLogoHider.h"

namespace Zolt::Core {

void Gdpr::Construct(CommonProfile& commonProfile, SocialConfig& socialConfig, SystemView& systemView,
                     ProfileSaverService& profileSaver, PanelLoader<GdprPanel>& panelLoader) {
  _commonProfile = &commonProfile;
  _socialConfig = &socialConfig;
  _systemView = &systemView;
  _profileSaver = &profileSaver;
  _panelLoader = &panelLoader;
}

// The profile must be loaded first, as the saved status decides whether the panel appears.
std::vector<RequireService> Gdpr::Requirements() const {
  return {RequireService::Of<StaticLogoHider>(), RequireService::Of<ProfileService>()};
}

Task<> Gdpr::InitializeAsync() {
  Log(Format("Current gdpr status: {0}", _commonProfile->Gdpr.Get()));
  if (_commonProfile->Gdpr.Get() == GdprState::Applied) co_return;

  Log(Format("Delay before gdpr {0}s", _socialConfig->GdprDelay));
  co_await Seconds(_socialConfig->GdprDelay);
  Log("Show background and load gdpr panel");
  co_await _systemView->ShowBackground();
  const Ref<GdprPanel> panel = co_await _panelLoader->LoadPanel();
  Log("Show gdpr panel");
  // Declined is stored as well, but only Applied skips the panel, so it returns at the next start.
  _commonProfile->Gdpr = co_await panel->ShowAndWaitForResult();
  Log(Format("Gdpr panel closed with result {0}", _commonProfile->Gdpr.Get()));
  co_await NextFrame();
  _profileSaver->Save();
}

}  // namespace Zolt::Core
