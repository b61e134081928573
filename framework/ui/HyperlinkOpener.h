#pragma once
#include "engine/input/PointerHandlers.h"
#include "framework/Framework.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {

// Sends `OnLinkClicked` with the id of the link that was tapped in the owner's Label. Taps near a link count too.
class HyperlinkOpener : public Component, public IClickHandler {
 public:
  FIELDS(HyperlinkOpener) { FIELD(_alwaysOpenURL).Tip("also opens the link's id as an address"); }

  bool AlwaysOpenURL() const { return _alwaysOpenURL; }
  void SetAlwaysOpenURL(bool opens) { _alwaysOpenURL = opens; }
  const Subject<std::string>& OnLinkClicked() const { return _onLinkClicked; }
  // Opens a web or mail address with the system's handler. Other schemes are refused with a warning.
  static void OpenAddress(const std::string& address);

  void Created() override;
  void PointerClicked(const PointerEvent& event) override;

 private:
  std::string FindLink(glm::vec2 place) const;

  Label* _text = nullptr;
  bool _alwaysOpenURL = false;
  Subject<std::string> _onLinkClicked;
};

}  // namespace Zolt::Core
