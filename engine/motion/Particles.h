#pragma once
#include "engine/core/Curve.h"
#include "engine/model/Model.h"
#include "engine/view/DrawList.h"
#include "engine/world/Component.h"

#include <string>
#include <vector>

namespace Engine {

// A particle emitter. Each particle's state is a function of the elapsed time, so nothing is simulated and particles
// are computed only when they are drawn.
class Particles : public Component {
 public:
  DECLARE_FIELDS(Particles);

  // Restarts from time 0.
  void Play();
  // Stops emitting; existing particles live out their lifetime.
  void Stop();
  // True while emitting, and for the longest lifetime after that.
  bool IsPlaying() const;

  float Duration() const { return _duration; }
  void SetSimulationSpeed(float speed) { _simulationSpeed = speed; }
  // Local position of the emitter.
  void SetOffset(glm::vec3 offset) { _offset = offset; }

  void AddTo(DrawList& list);
  const std::vector<Particle>& Flying();

  void Enabled() override;
  void Disabled() override;
  void Update();

 private:
  struct Burst {
    FIELDS(Burst) {
      FIELD(at).Range(0, 1000).Tip("seconds");
      FIELD(count).Range(0, 1000);
    }
    float at = 0;
    int count = 10;
  };
  void AddIfFlying(std::uint32_t number, double born);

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
  double _time = 0;  // a float would stand still after a few days
  double _stopTime = 0;
  ParticleBatch _batch;
  std::shared_ptr<const Model> _loadedModel;
};

}  // namespace Engine
