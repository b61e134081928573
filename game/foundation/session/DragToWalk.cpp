/*
 * Watches input each frame and cancels the token on the first drag, direction key or tap that
 * counts. Cancelling the parent leaves HasEndedShow() false, which lets callers tell the two
 * endings apart.
 */
#include "game/foundation/session/DragToWalk.h"

#include "engine/core/FrameLoop.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"

namespace Tidewell {
DragToWalk::DragToWalk(const CancellationToken& parent) : _show(parent) {
  // Fingers already down at the start are ignored until they lift, so the touch that opened the
  // show can't end it.
  for (const Touch& touch : Input::Touches()) _earlierTouches.push_back(touch.Id);
  _updates = FrameLoop::Get().EveryUpdate.Subscribe([this] { Update(); });
}

void DragToWalk::Update() {
  if (_hasEndedShow) return;
  // Forgets lifted fingers before the loop below, so a later touch that reuses an id counts as
  // new.
  std::erase_if(_earlierTouches, [](int id) { return !Input::Find(id); });
  bool isDragging = Input::Keys() != glm::vec2(0);
  for (const Touch& touch : Input::Touches()) {
    if (std::ranges::find(_earlierTouches, touch.Id) != _earlierTouches.end()) continue;
    if (EventSystem::IsDrag(Input::StartOf(touch), touch.Position))
      isDragging = true;
    else if (touch.Phase == TouchPhase::Ended)
      _tap = touch.Position;
  }
  if (!isDragging && !_tap) return;
  // Set before cancelling, so code that reacts to the token already sees that the player ended the
  // show.
  _hasEndedShow = true;
  _show.Cancel();
}

}  // namespace Tidewell
