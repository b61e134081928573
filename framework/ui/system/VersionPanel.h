#pragma once
#include "engine/ui/widgets/Button.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// Development builds only: shows the version and has the button that opens the debug menu.
class VersionPanel : public Component {
 public:
  FIELDS(VersionPanel) { FIELD(_openDebug).Required(); }
  Button& OpenDebug() const { return *_openDebug; }

 private:
  Link<Button> _openDebug;
};

}  // namespace Zolt::Core
