#pragma once
#include "engine/draw/TexturePart.h"

#include <functional>
#include <optional>

namespace Engine {

struct BlurStyle {
  int Passes = 1;   // 0 leaves the picture sharp
  float Width = 1;  // blur radius of each pass, as a factor
};

// A request for a blurred picture of the world, fulfilled by the next drawn frame. A headless run may never draw one,
// so do not wait for IsTaken().
class ScreenSnapshot {
 public:
  explicit ScreenSnapshot(const BlurStyle& style);
  ~ScreenSnapshot();
  ScreenSnapshot(const ScreenSnapshot&) = delete;
  ScreenSnapshot& operator=(const ScreenSnapshot&) = delete;

  bool IsTaken() const { return _picture.has_value(); }
  // Empty until IsTaken().
  TexturePart Picture() const { return _picture.value_or(TexturePart()); }

  static void TakeAll(const std::function<TexturePart(const BlurStyle&)>& draw);

 private:
  BlurStyle _style;
  std::optional<TexturePart> _picture;
};

}  // namespace Engine
