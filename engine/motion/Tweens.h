#pragma once
#include "engine/motion/TweenRun.h"

#include <vector>

namespace Engine {

// World system that keeps the playing tweens alive and advances them once per frame.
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
