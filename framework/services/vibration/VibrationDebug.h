#pragma once
#include "framework/debug/menu/IDebugEntry.h"
#include "framework/services/vibration/VibrationService.h"

namespace Zolt::Core {

// Debug menu entry with a button for each vibration pattern.
class VibrationDebug : public Object, public IDebugEntry {
 public:
  void Construct(VibrationService& vibrationService) { _vibrationService = &vibrationService; }

  std::string Name() const override { return "Vibration"; }
  bool Foldable() const override { return true; }
  float SortingWeight() const override { return 0.1f; }
  DebugEntryResult Draw(Prefs& prefs) override;

 private:
  VibrationService* _vibrationService = nullptr;
};

}  // namespace Zolt::Core
