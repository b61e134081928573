/*
 * Listens to the button while enabled; the subscription is kept so that disabling can end it and
 * enabling again doesn't open the link twice.
 */
#include "game/ui/buttons/HyperLinkButton.h"

#include "engine/host/Application.h"
#include "engine/ui/widgets/Button.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void HyperLinkButton::DescribeFields(FieldList<HyperLinkButton>& f) {
  FIELD(_link).Name("link");
  FIELD(_button).Name("button").Required();
}

void HyperLinkButton::Enabled() {
  _clicked = _button->Clicked().Subscribe([this] { OpenLink(); });
}

void HyperLinkButton::OpenLink() const {
  // The prefix must match exactly, in lower case, before the address is handed on.
  if (_link.starts_with("https://") || _link.starts_with("http://"))
    Application::Get().OpenAddress(_link);
  else if (!_link.empty())
    CoreLogger::Warning("HyperLinkButton", "Not a web address: " + _link);
}

}  // namespace Tidewell
