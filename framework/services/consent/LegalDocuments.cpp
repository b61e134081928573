/*
 * Chooses how each legal document is shown. Both public methods pass their address and popup
 * loader to Open(), which picks the popup for an empty address and the browser for a web address.
 */
#include "framework/services/consent/LegalDocuments.h"

#include "engine/core/Text.h"
#include "engine/host/Application.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/ui/PanelLoader.h"
#include "framework/ui/Popup.h"

namespace Zolt::Core {

void LegalDocuments::Construct(Container& container, SocialConfig& config) {
  _config = &config;
  _termsLoader = &container.Get<PanelLoader<Popup>>(TermsPopupId);
  _privacyLoader = &container.Get<PanelLoader<Popup>>(PrivacyPopupId);
}

void LegalDocuments::OpenTermsOfUse() { Open(_config->TermsOfUseLink, *_termsLoader); }

void LegalDocuments::OpenPrivacyPolicy() { Open(_config->PrivacyPolicyLink, *_privacyLoader); }

void LegalDocuments::Open(const std::string& address, PanelLoader<Popup>& loader) {
  if (address.empty()) return ShowPopup(&loader).Forget();
  const std::string_view scheme = SplitText(address, ':').front();
  if (EqualsIgnoringCase(scheme, "https") || EqualsIgnoringCase(scheme, "http"))
    Application::Get().OpenAddress(address);
  else
    CoreLogger::Warning("LegalDocuments", "Not opened, as it is no web address: " + address);
}

Task<> LegalDocuments::ShowPopup(PanelLoader<Popup>* loader) {
  // Ignores a repeated request while the popup is loading or loaded, so a double tap does not open
  // it twice.
  if (loader->State().Get() != PanelLoaderState::Unloaded) co_return;
  const Ref<Popup> popup = co_await loader->LoadPanel();
  popup->Show();
}

}  // namespace Zolt::Core
