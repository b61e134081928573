/*
 * Turns a tap on a label into a link id: PointerClicked() gets the id from FindLink(), sends it to
 * the subscribers of OnLinkClicked() and, if so set, opens it.
 */
#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/Label.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// Makes the links in the label of its object answer to taps.
class HyperlinkOpener : public Component, public IClickHandler {
 public:
  FIELDS(HyperlinkOpener) { FIELD(_alwaysOpenURL).Tip("the ids of the links are addresses"); }

  bool AlwaysOpenURL() const { return _alwaysOpenURL; }
  void SetAlwaysOpenURL(bool opens) { _alwaysOpenURL = opens; }
  const Subject<std::string>& OnLinkClicked() const { return _onLinkClicked; }

  void Created() override;
  void PointerClicked(const PointerEvent& event) override;

 private:
  std::string FindLink(glm::vec2 position) const;

  // Set in Created(); FindLink() uses it without a null check.
  Label* _text = nullptr;
  bool _alwaysOpenURL = false;
  Subject<std::string> _onLinkClicked;
};

}  // namespace Zolt::Core
