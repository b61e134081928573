/*
 * Fills the consent panel with its texts and links and turns clicks into results or opened
 * documents. Initialize() connects the Play button to Accept() and then calls Setup(), which skips
 * labels that are not assigned.
 */
#include "framework/services/consent/GdprPanel.h"

#include "engine/ui/widgets/Label.h"
#include "framework/ui/HyperlinkOpener.h"

namespace Zolt::Core {

void GdprPanel::DescribeFields(FieldList<GdprPanel>& f) {
  f.Base<Panel>();
  FIELD(_title);
  FIELD(_description);
  FIELD(_play).Tip("the label of the Play button");
  FIELD(_playButton).Required();
  FIELD(_linksMaterial);
  FIELD(_linksClicks);
  FIELD(_linksStyle);
  FIELD(_linksCase);
  FIELD(_linksColor);
  FIELD(_titleText);
  FIELD(_descriptionText).Tip("{0}: the terms link; {1}: the privacy link");
  FIELD(_termsText);
  FIELD(_policyText);
  FIELD(_playText);
}

void GdprPanel::Initialize() {
  PopupOf::Initialize();
  Disposers() += _playButton->Clicked().Subscribe([this] { Accept(); });
  Setup();
}

void GdprPanel::Setup() {
  if (_title) _title->SetText(_titleText);
  if (_play) _play->SetText(_playText);
  if (!_description) return;
  // The order matters: the terms link fills {0} and the privacy link {1}.
  _description->SetText(_descriptionText, BuildLink(_termsText, TermsLinkId), BuildLink(_policyText, PrivacyLinkId));
  if (!_linksClicks) return;
  // The link ids are "terms" and "privacy", not addresses, so clicks are passed to OpenLink().
  auto& opener = _description->Owner().GetOrAdd<HyperlinkOpener>();
  opener.SetAlwaysOpenURL(false);
  Disposers() += opener.OnLinkClicked().Subscribe([this](const std::string& id) { OpenLink(id); });
}

std::string GdprPanel::BuildLink(const std::string& text, const char* id) const {
  return RichTextBuilder::Build(text, _linksStyle, _linksCase, _linksColor, _linksClicks ? id : "", _linksMaterial);
}

// The id is compared before the task starts, so the task keeps no reference to the caller's string
// across the frame it waits.
void GdprPanel::OpenLink(const std::string& linkId) { Open(linkId == TermsLinkId).Forget(); }

Task<> GdprPanel::Open(bool isTerms) {
  co_await NextFrame();
  if (isTerms)
    _documents->OpenTermsOfUse();
  else
    _documents->OpenPrivacyPolicy();
}

}  // namespace Zolt::Core
