/*
 * Asks Screen for the size on each call and keeps no copy; width and height drop any fraction, the
 * aspect does not.
 */
#pragma once
#include "engine/ui/Screen.h"
#include "framework/Framework.h"

namespace Zolt::Core {

struct ScreenResolution {
  int Width() const { return static_cast<int>(Screen::Size().x); }
  int Height() const { return static_cast<int>(Screen::Size().y); }
  float Aspect() const { return Screen::Size().x / Screen::Size().y; }
  bool IsDevice() const { return true; }
};

}  // namespace Zolt::Core
