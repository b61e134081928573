#pragma once
#include "engine/core/Curve.h"
#include "engine/view/DrawList.h"
#include "engine/view/Model.h"
#include "engine/world/Component.h"

#include <string>
#include <vector>

namespace Engine {

// Many small things that fly: confetti, drops, coins, sparks. Where each of them is follows from the time alone, so
// nothing is computed until somebody looks.
class Particles : public Component {
 public:
  FIELDS(Particles);

  // From the beginning.
  void Play();
  // Nothing new comes; what flies flies on.
  void Stop();
  // Something flies, or will.
  bool IsPlaying() const;

  float Duration() const { return _duration; }
  float SimulationSpeed() const { return _simulationSpeed; }
  void SetSimulationSpeed(float speed) { _simulationSpeed = speed; }
  // Where they come out, seen from the object.
  glm::vec3 Offset() const { return _offset; }
  void SetOffset(glm::vec3 offset) { _offset = offset; }

  void AddTo(DrawList& list);
  const std::vector<Particle>& Flying();

  void Enabled() override;
  void Disabled() override;
  void Update();

 private:
  struct Burst {
    FIELDS(Burst);
    float at = 0;
    int count = 10;
  };
  void AddIfFlying(std::uint32_t number, float born);

  float _duration = 1;
  bool _isLooping = false;
  bool _isAutomatic = true;
  bool _destroysItself = false;
  float _simulationSpeed = 1;
  float _rate = 0;
  std::vector<Burst> _bursts;
  glm::vec2 _life{1, 1};
  glm::vec2 _speed{1, 2};
  glm::vec3 _direction{0, 1, 0};
  float _spread = 30;
  float _radius = 0;
  float _gravity = 0;
  bool _comesHome = false;
  glm::vec3 _offset{0};
  glm::vec2 _size{0.2f, 0.2f};
  Curve _sizeOverLife;
  std::vector<Color> _colors;
  std::vector<Color> _colorOverLife;
  glm::vec2 _spin{0, 0};
  std::string _model;
  FlatShape::Kind _shape = FlatShape::Kind::Star;

  std::uint32_t _seed = 0;
  float _time = 0;
  float _stopTime = 0;
  ParticleBatch _batch;
  std::shared_ptr<const Model> _loadedModel;
};

}  // namespace Engine
