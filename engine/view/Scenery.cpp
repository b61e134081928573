/*
 * Keeps the enabled grounds and lights in two lists, which components join in Enabled and leave in
 * Disabled, and from which Scenery fills a DrawList and picks the light.
 */
#include "engine/view/Scenery.h"

namespace Engine {
namespace {
std::vector<GroundView*> grounds;
std::vector<LightView*> lights;
}  // namespace

void GroundView::Enabled() { grounds.push_back(this); }
void GroundView::Disabled() { std::erase(grounds, this); }

void GroundView::AddBlot(const GroundDescription::Blot& blot) {
  _ground.Blots.push_back(blot);
  // The next Fill paints the ground anew, once for however many blots were added.
  _painted = nullptr;
}

void LightView::Enabled() { lights.push_back(this); }
void LightView::Disabled() { std::erase(lights, this); }

SceneLight LightView::Light() const {
  SceneLight light;
  light.SunDirection = _sunDirection;
  light.SunColor = _sunColor;
  light.Background = {_background.R, _background.G, _background.B, 1};
  light.Mist.a = _mist;
  light.ShadeAbove *= _shade;
  light.ShadeBelow *= _shade;
  light.Edges.a = _vignette;
  return light;
}

void Scenery::Fill(DrawList& list) {
  for (auto* ground : grounds) {
    if (!ground->_painted) ground->_painted = std::make_shared<Ground>(ground->_ground);
    list.Add(*ground->_painted);
  }
}

// Erasing keeps the order, so disabling the last light brings back the one enabled before it.
SceneLight Scenery::Light() { return lights.empty() ? SceneLight() : lights.back()->Light(); }

}  // namespace Engine
