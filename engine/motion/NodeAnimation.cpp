/*
 * Connects animations to the world: enabling one lists it for updates and makes it the pose source
 * of a ModelView on the same object.
 */
#include "engine/motion/NodeAnimation.h"

#include "engine/core/Failure.h"
#include "engine/motion/ModelView.h"
#include "engine/motion/Tweens.h"
#include "engine/world/World.h"

namespace Engine {

void NodeAnimation::Enabled() {
  World::Current().System<Animations>().Add(*this);
  if (auto* view = Owner().Get<ModelView>()) view->SetPoseSource(this);
}

void NodeAnimation::Disabled() { World::Current().System<Animations>().Remove(*this); }

Animations::Animations() { World::Current().System<Tweens>(); }

void Animations::Remove(NodeAnimation& animation) {
  // Blanking the entry leaves the indices of a running Update() valid.
  std::replace(_all.begin(), _all.end(), &animation, static_cast<NodeAnimation*>(nullptr));
  if (!_isUpdating) std::erase(_all, nullptr);
}

void Animations::Update() {
  const float seconds = Time::Delta();
  if (seconds <= 0) return;
  _isUpdating = true;
  // Animations added by a callback lie beyond this count and wait for the next frame.
  const std::size_t count = _all.size();
  for (std::size_t i = 0; i < count; ++i)
    if (_all[i]) Attempt("what an animation has called", [&] { _all[i]->Advance(seconds); });
  _isUpdating = false;
  std::erase(_all, nullptr);
}

}  // namespace Engine
