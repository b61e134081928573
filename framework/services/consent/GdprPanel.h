#pragma once
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/consent/LegalDocuments.h"
#include "framework/ui/Popup.h"
#include "framework/ui/RichTextBuilder.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {

// Asks the player to accept the terms of use and the privacy policy. Yields Declined unless closed by Accept().
class GdprPanel : public PopupOf<GdprState> {
 public:
  static constexpr const char* TermsLinkId = "terms";
  static constexpr const char* PrivacyLinkId = "privacy";

  DECLARE_FIELDS(GdprPanel);
  void Construct(LegalDocuments& documents) { _documents = &documents; }

  void Accept() { HideWithResult(GdprState::Applied); }
  // Opens the terms for TermsLinkId and the privacy policy for any other id, one frame later.
  void OpenLink(const std::string& linkId);

 protected:
  void Initialize() override;
  GdprState GetDefaultResult() override { return GdprState::Declined; }

 private:
  void Setup();
  std::string BuildLink(const std::string& text, const char* id) const;
  Task<> Open(bool isTerms);

  Link<Label> _title, _description, _play;
  Link<Button> _playButton;
  std::string _linksMaterial;
  bool _linksClicks = true;
  RichTextProps _linksStyle = RichTextProps::None;
  RichTextCase _linksCase = RichTextCase::Normal;
  Color _linksColor{0, 0, 0, 1};
  std::string _titleText = "Welcome!";
  std::string _descriptionText = "By tapping Play, you are confirming that you reviewed and accepted our {0} and {1}";
  std::string _termsText = "Terms of Use";
  std::string _policyText = "Privacy Policy";
  std::string _playText = "Play";
  LegalDocuments* _documents = nullptr;
};

}  // namespace Zolt::Core
