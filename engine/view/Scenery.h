#pragma once
#include "engine/view/DrawList.h"
#include "engine/view/Ground.h"
#include "engine/view/SceneLight.h"
#include "engine/world/SceneObject.h"

#include <memory>

namespace Engine {

// What a scene stands on. Painted when it is first drawn.
class GroundView : public Component {
 public:
  FIELDS(GroundView);

  const GroundDescription& Description() const { return _ground; }
  // A building that appears darkens the grass around it.
  void AddBlot(const GroundDescription::Blot& blot);

  void Enabled() override;
  void Disabled() override;

 private:
  friend class Scenery;
  GroundDescription _ground;
  std::shared_ptr<Ground> _painted;
};

// The light of a scene. That of the scene which came last counts.
class LightView : public Component {
 public:
  FIELDS(LightView);
  SceneLight Light() const;
  void Enabled() override;
  void Disabled() override;

 private:
  glm::vec3 _sunDirection = SceneLight().SunDirection;
  glm::vec3 _sunColor = SceneLight().SunColor;
  Color _background{0x67AE42};
  float _mist = 0;
};

class Scenery {
 public:
  static void Fill(DrawList& list);
  static SceneLight Light();
};

}  // namespace Engine
