#include "engine/motion/Tweens.h"

#include "engine/core/Failure.h"
#include "engine/world/World.h"

namespace Engine {

void Tweens::Start(Ref<TweenRun> run, bool withDelay) {
  run->Play(withDelay);
  if (std::exchange(run->_isListed, true)) return;
  World::Current().System<Tweens>()._runs.push_back(std::move(run));
}

void Tweens::KillAll(const Object& target) {
  auto& runs = World::Current().System<Tweens>()._runs;
  for (std::size_t i = 0; i < runs.size(); ++i) {
    Ref<TweenRun> run = runs[i];  // a copy: resumed tasks may start tweens and reallocate `runs`
    run->KillFor(target);
  }
}

void Tweens::Update() {
  const std::size_t count = _runs.size();  // tweens started during this loop first advance in the next frame
  for (std::size_t i = 0; i < count; ++i) {
    Ref<TweenRun> run = _runs[i];
    if (!run->_isPlaying || run->_isPart) continue;
    TaskScope::Enter enter(run->ScopeOfTarget());
    try {
      run->Advance();
    } catch (...) {
      ReportFailure([] { return "what a tween has called"; });
      run->Kill();
    }
  }
  std::erase_if(_runs, [](const Ref<TweenRun>& run) {
    if (run->_isPlaying && !run->_isPart) return false;
    run->_isListed = false;
    return true;
  });
}

}  // namespace Engine
