#include "game/interactive/zones/RisingForPlayer.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"

namespace Tidewell {

void RisingForPlayer::DescribeFields(FieldList<RisingForPlayer>& f) {
  FIELD(_playerTrigger).Required();
  FIELD(_position).Tip("local position when raised");
  FIELD(_rotation);
  FIELD(_seconds).Range(0.01, 10);
  FIELD(_board).Tip("background that fades in as the label rises");
}

void RisingForPlayer::Enabled() {
  _rest = {Owner().LocalPosition(), Owner().LocalRotation()};
  if (_board) _board->SetAlpha(0);
  _visits = _playerTrigger->RxIsPlayerInZone().SubscribeToChanges([this](bool isInside) { Move(isInside); });
}

void RisingForPlayer::Disabled() {
  _visits.Dispose();
  _movement.Kill();
  _way = 0;
  SetInFront(false);
  Owner().SetLocalPosition(_rest.Position);
  Owner().SetLocalRotation(_rest.Rotation);
}

void RisingForPlayer::SetInFront(bool isInFront) {
  if (auto* canvas = Owner().Get<Canvas>()) canvas->SetInFront(isInFront);
}

void RisingForPlayer::Move(bool isUp) {
  const glm::quat up(glm::radians(_rotation));
  _movement.Kill();
  _movement = Tween::Value<float>(*this, _way, isUp ? 1 : 0, _seconds, [this, up](float way) {
                _way = way;
                Owner().SetLocalPosition(glm::mix(_rest.Position, _position, way));
                Owner().SetLocalRotation(glm::slerp(_rest.Rotation, up, way));
                if (_board) _board->SetAlpha(way);
                SetInFront(way > 0.01f);
              }).SetEase(isUp ? Ease::OutBack : Ease::InOutSine);
}

}  // namespace Tidewell
