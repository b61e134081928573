/*
 * Turns the screen's safe area into anchors for the owner's RectTransform, given as fractions of
 * the screen size. The area is stored first, then both corners are derived from it, and on iOS one
 * side in landscape may run to the screen edge.
 */
#include "framework/ui/ScreenSafeArea.h"

#include "engine/ui/RectTransform.h"
#include "framework/core/util/CoreLogger.h"

#ifdef __APPLE__
#include <TargetConditionals.h>
#endif

namespace Zolt::Core {

bool ScreenSafeArea::IsAsymmetricalSafeArea() const {
#if defined(TARGET_OS_IPHONE) && TARGET_OS_IPHONE
  return _isAsymmetricalIOSSafeArea;
#else
  return false;
#endif
}

glm::vec2 ScreenSafeArea::AnchorMinInPixels() const {
  const bool isFree = IsAsymmetricalSafeArea() && Screen::Orientation() == ScreenOrientation::LandscapeRight;
  return {isFree ? 0 : _safeArea.x, _safeArea.y};
}

glm::vec2 ScreenSafeArea::AnchorMaxInPixels() const {
  const bool isFree = IsAsymmetricalSafeArea() && Screen::Orientation() == ScreenOrientation::LandscapeLeft;
  // z and w are sizes, so x = 100 and z = 2200 put the right edge at 2300.
  return {isFree ? Screen::Size().x : _safeArea.x + _safeArea.z, _safeArea.y + _safeArea.w};
}

void ScreenSafeArea::Created() {
  _transform = Owner().Get<RectTransform>();
  // Nothing is applied or subscribed without a transform, so ApplySafeArea can use it unchecked.
  if (!_transform) return;
  Refresh();
  _orientationChanged = _orientation.Subscribe([this](const auto&) { ApplySafeArea(SafeArea()); });
}

void ScreenSafeArea::Refresh() {
  if (SafeArea() != _safeArea || _orientation.Get() != Screen::Orientation()) ApplySafeArea(SafeArea());
}

void ScreenSafeArea::ApplySafeArea(glm::vec4 area) {
  const glm::vec2 size = Screen::Size();
  // A zero size would break the divisions below; the previous area and anchors stay.
  if (size.x == 0 || size.y == 0) return;
  // Must precede the anchors: both corner methods read this field, not the parameter.
  _safeArea = area;
  _transform->SetAnchors(AnchorMinInPixels() / size, AnchorMaxInPixels() / size);
  _orientation = Screen::Orientation();
  CoreLogger::Log("SafeArea",
                  "New safe area applied to {0}: x={1}, y={2}, w={3}, h={4} on full extents w={5}, h={6}. Screen "
                  "orientation={7}",
                  Owner().Name(), area.x, area.y, area.z, area.w, size.x, size.y, Format("{0}", Screen::Orientation()));
}

}  // namespace Zolt::Core
