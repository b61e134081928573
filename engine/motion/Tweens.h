#pragma once
#include "engine/motion/TweenRun.h"

#include <vector>

namespace Engine {

// Moves everything that plays, once a frame. Belongs to the world.
class Tweens {
 public:
  static void Start(Ref<TweenRun> run, bool withDelay = true);
  static void KillAll(const Object& target);

  void Update();
  std::size_t Count() const { return _runs.size(); }

 private:
  std::vector<Ref<TweenRun>> _runs;
};

}  // namespace Engine
