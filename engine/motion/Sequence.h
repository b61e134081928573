#pragma once
#include "engine/motion/Tween.h"

namespace Engine {

// A tween that plays other tweens and callbacks on a timeline:
//
//   Sequence(*this).Append(Tween::Scale(tip, 1, 0.3f).From(0.f)).AppendInterval(2).AppendCallback([this] { Hide(); });
//
// It is killed when `owner` is destroyed, so callbacks may capture the owner. Parts with a destroyed target are
// skipped.
class Sequence : public Tween {
 public:
  Sequence() = default;  // an empty handle; nothing may be added to it
  explicit Sequence(const Object& owner);

  Sequence& Append(const Tween& tween);
  // Starts at the same time as the last part added.
  Sequence& Join(const Tween& tween);
  Sequence& Insert(float time, const Tween& tween);
  Sequence& AppendInterval(float seconds);
  Sequence& AppendCallback(std::function<void()> callback);
  Sequence& InsertCallback(float time, std::function<void()> callback);

 private:
  SequenceRun& Run() { return static_cast<SequenceRun&>(*_run); }
};

}  // namespace Engine
