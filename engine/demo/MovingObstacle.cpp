#include "engine/demo/MovingObstacle.h"

#include "engine/motion/Tween.h"

namespace Engine {

Task<> MovingObstacle::Wander(CancellationToken token) {
  for (std::size_t next = 0;; next = (next + 1) % _places.size()) {
    co_await Seconds(_rest, token);
    // Disabled while it moves, so that the navigation data is not rebuilt every frame.
    _obstacle->SetEnabled(false);
    co_await Tween::MoveLocal(Owner(), _places[next], 0.7f).SetEase(Ease::InOutBack).KillOn(token);
    token.ThrowIfCancelled();
    _obstacle->SetEnabled(true);
  }
}

}  // namespace Engine
