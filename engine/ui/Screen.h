#pragma once
#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include "engine/core/EnumNames.h"
#include "engine/core/Reactive.h"

namespace Engine {

enum class ScreenOrientation { Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight };
ENUM_NAMES(ScreenOrientation, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight)

// What the game is seen on. Places on it are pixels, counted from the lower left corner, y up.
class Screen {
 public:
  static glm::vec2 Size();
  // What neither notches nor round corners cover: x, y, width, height.
  static glm::vec4 SafeArea();
  static ScreenOrientation Orientation();
  // Size, safe area or orientation are others now.
  static const Signal& Changed();

  // For the host.
  static void SetSize(glm::ivec2 pixels);
  static void SetOrientation(ScreenOrientation orientation);
  // What is covered at the left, lower, right and upper edge. Also to try a notch where there is none.
  static void SetCovered(glm::vec4 edges);
};

}  // namespace Engine
