#pragma once
#include "engine/input/PointerHandlers.h"
#include "framework/Framework.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {

// Tells which link of a text was tapped. A finger is thick: near it is enough.
class HyperlinkOpener : public Component, public IClickHandler {
 public:
  FIELDS(HyperlinkOpener);

  bool AlwaysOpenURL() const { return _alwaysOpenURL; }
  void SetAlwaysOpenURL(bool opens) { _alwaysOpenURL = opens; }
  const Subject<std::string>& OnLinkClicked() const { return _onLinkClicked; }
  // In the browser. Anything but web and mail addresses is refused.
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
