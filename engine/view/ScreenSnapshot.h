#pragma once
#include "engine/draw/TexturePart.h"

#include <functional>
#include <optional>

namespace Engine {

struct BlurStyle {
  int Passes = 1;   // 0 leaves the picture sharp
  float Width = 1;  // how far each pass reaches
};

// Asks whoever draws the next picture for a blurred one of the world. Where nobody looks nothing is drawn, so it may
// never be taken.
class ScreenSnapshot {
 public:
  explicit ScreenSnapshot(const BlurStyle& style);
  ~ScreenSnapshot();
  ScreenSnapshot(const ScreenSnapshot&) = delete;
  ScreenSnapshot& operator=(const ScreenSnapshot&) = delete;

  bool IsTaken() const { return _picture.has_value(); }
  // Draws nothing if it wasn't taken.
  TexturePart Picture() const { return _picture.value_or(TexturePart()); }

  static void TakeAll(const std::function<TexturePart(const BlurStyle&)>& draw);

 private:
  BlurStyle _style;
  std::optional<TexturePart> _picture;
};

}  // namespace Engine
