#pragma once
#include "framework/Framework.h"
#include "framework/debug/menu/IDebugEntry.h"

namespace Zolt::Core {

// The debug menu's read-only page on BuildInfo.
class BuildInfoDrawer : public Object, public IDebugEntry {
 public:
  std::string Name() const override { return "Build Info"; }
  bool Foldable() const override { return false; }
  float SortingWeight() const override { return 0.9f; }
  DebugEntryResult Draw(Prefs& prefs) override;
};

}  // namespace Zolt::Core
