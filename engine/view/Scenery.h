#pragma once
#include "engine/view/DrawList.h"
#include "engine/view/Ground.h"
#include "engine/view/SceneLight.h"
#include "engine/world/SceneObject.h"

#include <memory>

namespace Engine {

// Component that draws a scene's ground. The texture is computed when it is first drawn.
class GroundView : public Component {
 public:
  FIELDS(GroundView) { FIELD(_ground); }

  const GroundDescription& Description() const { return _ground; }
  // Darkens the grass around an object. The texture is recomputed on the next draw.
  void AddBlot(const GroundDescription::Blot& blot);

  void Enabled() override;
  void Disabled() override;

 private:
  friend class Scenery;
  GroundDescription _ground;
  std::shared_ptr<Ground> _painted;
};

// Component that sets the scene's light. The one enabled last is used.
class LightView : public Component {
 public:
  FIELDS(LightView) {
    FIELD(_sunDirection).Tip("the direction in which the light travels");
    FIELD(_sunColor).Tip("linear");
    FIELD(_background);
    FIELD(_mist).Range(0, 1).Tip("opacity of the mist at the top of the screen");
    FIELD(_shade).Range(0, 4).Tip("multiplies the ambient light");
    FIELD(_vignette).Range(0, 1).Tip("how much the screen's edges darken");
  }
  SceneLight Light() const;
  void Enabled() override;
  void Disabled() override;

 private:
  glm::vec3 _sunDirection = SceneLight().SunDirection;
  glm::vec3 _sunColor = SceneLight().SunColor;
  Color _background{0x67AE42};
  float _mist = 0;
  float _shade = 1;
  float _vignette = SceneLight().Edges.a;
};

class Scenery {
 public:
  static void Fill(DrawList& list);
  static SceneLight Light();
};

}  // namespace Engine
