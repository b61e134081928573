#pragma once
#include "framework/Framework.h"
#include "framework/services/consent/SocialConfig.h"

namespace Zolt::Core {

template <class TPanel>
class PanelLoader;
class Popup;

// Opens the terms of use and the privacy policy: in the browser if SocialConfig has the document's address, otherwise
// as a popup with the text that the game ships. An address that is not http or https is refused with a warning.
class LegalDocuments : public Object {
 public:
  // Binding ids of the two popups' loaders.
  static constexpr const char* TermsPopupId = "TermsOfUse";
  static constexpr const char* PrivacyPopupId = "PrivacyPolicy";

  void Construct(Container& container, SocialConfig& config);

  void OpenTermsOfUse();
  void OpenPrivacyPolicy();

 private:
  void Open(const std::string& address, PanelLoader<Popup>& loader);
  Task<> ShowPopup(PanelLoader<Popup>* loader);

  SocialConfig* _config = nullptr;
  PanelLoader<Popup>* _termsLoader = nullptr;
  PanelLoader<Popup>* _privacyLoader = nullptr;
};

}  // namespace Zolt::Core
