#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/widgets/Label.h"

namespace Engine {

// Shows the id of the link that was tapped in a label.
class LinkListener : public Component, public IClickHandler {
 public:
  FIELDS(LinkListener) {
    FIELD(_text).Required();
    FIELD(_answer).Required();
    FIELD(_format);
  }
  void PointerClicked(const PointerEvent& event) override {
    const std::string link = _text->LinkAt(event.Position);
    if (!link.empty()) _answer->SetText(_format, link);
  }

 private:
  Link<Label> _text, _answer;
  std::string _format = "{0}";
};

}  // namespace Engine
