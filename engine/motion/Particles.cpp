/*
 * Computes an emitter's particles afresh from a seed, the particle numbers and the elapsed time.
 * Play() takes a new seed and sets the stop time, and Update() just moves the clock. AddTo() calls
 * Flying(), which finds the range of numbers that may still be alive, and AddIfFlying() rebuilds
 * those particles in the batch. A particle replays its random sequence in each frame, so a draw
 * added or skipped partway through its life would make its later properties jump.
 */
#include "engine/motion/Particles.h"

#include "engine/model/Models.h"
#include "engine/motion/WorldView.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

constexpr double Endless = std::numeric_limits<double>::infinity();

// Random number generator of one particle; the same seed and number always give the same sequence.
class Luck {
 public:
  Luck(std::uint32_t seed, std::uint32_t number) : _state(seed * 0x9E3779B9u ^ number * 0x85EBCA6Bu) {}
  float Next() {
    _state += 0x9E3779B9u;
    std::uint32_t mixed = _state;
    mixed = (mixed ^ mixed >> 16) * 0x21F0AAADu;
    mixed = (mixed ^ mixed >> 15) * 0x735A2D97u;
    // The top 24 bits fit a float exactly, so the result is at least 0 and stays below 1. The
    // choice of a colour by index relies on that.
    return float((mixed ^ mixed >> 15) >> 8) / float(1 << 24);
  }
  float Between(glm::vec2 range) { return range.x + (range.y - range.x) * Next(); }
  // Uniformly distributed in a cone of `spread` degrees around +y.
  glm::vec3 Direction(float spread) {
    // Heights on a sphere are uniform for evenly spread points, so the height is drawn directly: a
    // spread of 180 gives 1 down to -1, the whole sphere.
    const float up = 1 - Next() * (1 - std::cos(glm::radians(spread)));
    const float around = Next() * glm::two_pi<float>(), flat = std::sqrt(std::max(0.f, 1 - up * up));
    return {flat * std::cos(around), up, flat * std::sin(around)};
  }

 private:
  std::uint32_t _state;
};

glm::quat FromUp(glm::vec3 direction) {
  if (glm::length(direction) < 1e-6f) return {1, 0, 0, 0};
  direction = glm::normalize(direction);
  // Straight down, the formula below would normalise a quaternion near zero, so a half turn about
  // x replaces it.
  if (direction.y < -0.9999f) return {0, 1, 0, 0};
  return glm::normalize(glm::quat(1 + direction.y, glm::cross(glm::vec3(0, 1, 0), direction)));
}

Color ColorAt(const std::vector<Color>& colors, float share) {
  if (colors.empty()) return {};
  // With three colours, a share of 0.75 gives place 1.5, halfway between the second and the third.
  const float place = share * float(colors.size() - 1);
  const std::size_t from = std::min(std::size_t(place), colors.size() - 1), to = std::min(from + 1, colors.size() - 1);
  return Color::Mix(colors[from], colors[to], place - float(from));
}

}  // namespace

void Particles::DescribeFields(FieldList<Particles>& f) {
  FIELD(_duration).Range(0.01, 1000).Tip("seconds of emission");
  FIELD(_isLooping);
  FIELD(_isAutomatic).Tip("plays whenever its object is activated");
  FIELD(_destroysItself).Tip("destroys its object after the last particle has expired");
  FIELD(_simulationSpeed).Range(0, 100);
  FIELD(_rate).Range(0, 1000).Tip("particles emitted per second");
  FIELD(_bursts).Tip("groups of particles emitted at once");
  FIELD(_life).Range(0.01, 60).Tip("seconds, minimum and maximum");
  FIELD(_speed).Range(-100, 100).Tip("minimum and maximum");
  FIELD(_direction);
  FIELD(_spread).Range(0, 180).Tip("largest angle from the direction, in degrees");
  FIELD(_radius).Range(0, 100).Tip("radius of the sphere in which particles start");
  FIELD(_gravity).Range(-100, 100);
  FIELD(_comesHome).Tip("each particle ends its life at the object's position");
  FIELD(_offset).Tip("local position of the emitter");
  FIELD(_size).Range(0, 100).Tip("minimum and maximum");
  FIELD(_sizeOverLife).Tip("multiplies the size; time runs from 0 to 1");
  FIELD(_colors).Tip("each particle gets one of these at random");
  FIELD(_colorOverLife).Tip("multiplies the colour; a gradient with evenly spaced stops over the lifetime");
  FIELD(_spin).Tip("degrees per second, minimum and maximum");
  FIELD(_model).Tip("a model in place of a flat shape");
  FIELD(_shape);
}

void Particles::Enabled() {
  World::Current().System<WorldView>().Add(*this);
  // A stop time of 0 means not played yet: IsPlaying() is false and the object isn't destroyed.
  _time = _stopTime = 0;
  if (_isAutomatic) Play();
}

void Particles::Disabled() { World::Current().System<WorldView>().Remove(*this); }

void Particles::Play() {
  static std::uint32_t plays = 0;
  // The counter is shared by all emitters, so two with equal settings still look different.
  _seed = ++plays;
  _time = 0;
  _stopTime = _isLooping ? Endless : _duration;
}

void Particles::Stop() { _stopTime = std::min(_stopTime, _time); }

bool Particles::IsPlaying() const { return _stopTime > 0 && _time < _stopTime + std::max(_life.x, _life.y); }

void Particles::Update() {
  _time += Time::Delta() * _simulationSpeed;
  if (_destroysItself && _stopTime > 0 && !IsPlaying()) Owner().Destroy();
}

void Particles::AddIfFlying(std::uint32_t number, double born) {
  Luck luck(_seed, number);
  const float life = luck.Between(_life), age = float(_time - born);
  if (age < 0 || age >= life || born > _stopTime) return;
  const float share = age / life;
  // Volume grows with the cube of the distance, so the cube root fills the sphere evenly instead
  // of crowding its centre.
  const glm::vec3 start = _offset + luck.Direction(180) * (_radius * std::cbrt(luck.Next()));
  const glm::vec3 pull(0, -_gravity, 0);
  glm::vec3 velocity = FromUp(_direction) * luck.Direction(_spread) * luck.Between(_speed);
  // Solves start + velocity * life + pull * life² / 2 = 0, replacing the random velocity. From (2,
  // 0, 0) with a life of 2 and no gravity it is (-1, 0, 0).
  if (_comesHome) velocity = -start / life - pull * (life / 2);

  const glm::mat4& place = Owner().WorldMatrix();
  Particle& particle = _batch.Particles.emplace_back();
  particle.Position = glm::vec3(place * glm::vec4(start + velocity * age + pull * (age * age / 2), 1));
  particle.Size =
      luck.Between(_size) * (_sizeOverLife.IsEmpty() ? 1 : _sizeOverLife.At(share)) * glm::length(glm::vec3(place[1]));
  // The starting angle is drawn even when there is no spin, so the draws after it don't shift.
  const float turn = glm::radians(luck.Between(_spin) * age) + luck.Next() * (_spin == glm::vec2(0) ? 0 : 6.28f);
  particle.Rotation = glm::angleAxis(turn, _loadedModel ? luck.Direction(180) : glm::vec3(0, 0, 1));
  const Color own = _colors.empty() ? Color() : _colors[std::size_t(luck.Next() * float(_colors.size()))];
  const Color now = ColorAt(_colorOverLife, share);
  particle.Color = {own.R * now.R, own.G * now.G, own.B * now.B, own.A * now.A};
}

const std::vector<Particle>& Particles::Flying() {
  _batch.Particles.clear();
  if (!IsPlaying()) return _batch.Particles;
  if (!_model.empty() && !_loadedModel) _loadedModel = Models::Get(_model);
  const double oldest = std::max(0.0, _time - std::max(_life.x, _life.y));
  if (_rate > 0) {
    const auto last = std::uint32_t(_time * _rate);
    // Particle n is born at n / rate. At a rate of 10, time 2.5 and longest life 1, numbers 15 to
    // 25 are tried.
    for (auto number = std::uint32_t(oldest * _rate); number <= last; ++number)
      AddIfFlying(number, number / double(_rate));
  }
  const float length = std::max(_duration, 0.01f);
  const int lastRound = _isLooping ? int(_time / length) : 0;
  for (int round = int(oldest / length); round <= lastRound; ++round) {
    // Bursts count from the upper half of the range, apart from the steady particles, with 4096
    // numbers per round so that rounds differ.
    std::uint32_t number = 0x80000000u + std::uint32_t(round) * 4096u;
    for (const Burst& burst : _bursts)
      for (int i = 0; i < burst.count; ++i) AddIfFlying(number++, double(round) * length + burst.at);
  }
  return _batch.Particles;
}

void Particles::AddTo(DrawList& list) {
  // Flying() has to run first, as it fills the batch and loads the model used below.
  if (Flying().empty()) return;
  _batch.Shape = _loadedModel.get();
  _batch.Flat = _shape;
  _batch.Layer = std::uint8_t(Owner().Layer());
  list.Add(_batch);
}

}  // namespace Engine
