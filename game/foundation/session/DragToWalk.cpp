#include "game/foundation/session/DragToWalk.h"

#include "engine/core/FrameLoop.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"

namespace Tidewell {
namespace {

bool IsOver(const Touch& touch) { return touch.Phase == TouchPhase::Ended || touch.Phase == TouchPhase::Cancelled; }

}  // namespace

DragToWalk::DragToWalk(const CancellationToken& parent) : _show(parent) {
  for (const Touch& touch : Input::Touches())
    if (!IsOver(touch)) _earlierTouches.push_back(touch.Id);
  _updates = FrameLoop::Get().EveryUpdate.Subscribe([this] { Update(); });
}

void DragToWalk::Update() {
  if (_hasBegun) return;
  std::erase_if(_earlierTouches, [](int id) { return !Input::Find(id); });
  const bool isDragging = std::ranges::any_of(Input::Touches(), [this](const Touch& touch) {
    return std::ranges::find(_earlierTouches, touch.Id) == _earlierTouches.end() &&
           EventSystem::IsDrag(Input::StartOf(touch), touch.Position);
  });
  if (!isDragging && Input::Keys() == glm::vec2(0)) return;
  _hasBegun = true;
  _show.Cancel();
}

}  // namespace Tidewell
