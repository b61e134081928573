/*
 * Stands in for the device's haptics: each vibrate call appends a fixed name to Played, so a test
 * can compare which patterns were asked for and in what order.
 */
#pragma once
#include "framework/Framework.h"
#include "framework/services/vibration/IHaptics.h"

namespace Zolt::Core {

// Records the patterns that are played.
struct FakeHaptics : Object, IHaptics {
  void Init() override {}
  int PlatformVersion() const override { return 34; }
  void Vibrate() override { Played.push_back("default"); }
  void VibratePop() override { Played.push_back("pop"); }
  void VibratePeek() override { Played.push_back("peek"); }
  void VibrateNope() override { Played.push_back("nope"); }

  std::vector<std::string> Played;
};

}  // namespace Zolt::Core
