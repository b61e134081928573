#pragma once
#include "engine/ui/Button.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// In development builds: which build this is, and the way to the debug menu.
class VersionPanel : public Component {
 public:
  FIELDS(VersionPanel);
  Button& OpenDebug() const { return *_openDebug; }

 private:
  Link<Button> _openDebug;
};

}  // namespace Zolt::Core
