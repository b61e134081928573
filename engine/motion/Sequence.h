#pragma once
#include "engine/motion/Tween.h"

namespace Engine {

// Several tweens as one:
//
//   Sequence(*this).Append(Tween::Scale(tip, 1, 0.3f).From(0.f)).AppendInterval(2).AppendCallback([this] { Hide(); });
//
// The owner is whoever the callbacks belong to: the sequence ends with it. Parts whose own target is gone are left out.
class Sequence : public Tween {
 public:
  Sequence() = default;  // one that has ended
  explicit Sequence(const Object& owner);

  Sequence& Append(const Tween& tween);
  // Begins together with what was added last.
  Sequence& Join(const Tween& tween);
  Sequence& Insert(float time, const Tween& tween);
  Sequence& AppendInterval(float seconds);
  Sequence& AppendCallback(std::function<void()> callback);
  Sequence& InsertCallback(float time, std::function<void()> callback);

 private:
  SequenceRun& Run() { return static_cast<SequenceRun&>(*_run); }
};

}  // namespace Engine
