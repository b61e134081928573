/*
 * Builds a timeline in a SequenceRun that starts with length 0: appending inserts at the current
 * length, and an interval just moves that length on.
 */
#include "engine/motion/Sequence.h"

namespace Engine {

Sequence::Sequence(const Object& owner) : Tween(Start(New<SequenceRun>(owner), 0)) {}

Sequence& Sequence::Append(const Tween& tween) { return Insert(Run().Options.Length, tween); }
Sequence& Sequence::Join(const Tween& tween) { return Insert(Run().LastStart(), tween); }

Sequence& Sequence::Insert(float time, const Tween& tween) {
  // An empty tween adds nothing, but the sequence itself needs a run, since Run() dereferences it
  // unchecked.
  if (tween._run) Run().Insert(time, tween._run);
  return *this;
}

Sequence& Sequence::AppendInterval(float seconds) {
  Run().Options.Length += seconds;
  return *this;
}

Sequence& Sequence::AppendCallback(std::function<void()> callback) {
  return InsertCallback(Run().Options.Length, std::move(callback));
}

Sequence& Sequence::InsertCallback(float time, std::function<void()> callback) {
  Run().Insert(time, std::move(callback));
  return *this;
}

}  // namespace Engine
