/*
 * Turns a gate open while the player or a visitor stands in its zone and back to 0 once it is
 * empty. Update moves the angle, and Show applies it to the model's node.
 */
#include "game/farm/level/VisitorGate.h"

#include "engine/model/Model.h"
#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/foundation/util/CustomRectZone.h"

namespace Tidewell {

void VisitorGate::DescribeFields(FieldList<VisitorGate>& f) {
  FIELD(_zone).Required();
  FIELD(_node).Tip("the model's node that turns");
  FIELD(_openAngle).Range(-180, 180).Tip("degrees");
  FIELD(_speed).Range(1, 3600).Tip("degrees a second");
}

void VisitorGate::Construct(VisitorCharacterPositionManager& visitors, ILazyPlayerInstanceProvider& player) {
  _visitors = &visitors;
  _player = &player;
}

void VisitorGate::Started() { _zone->Initialize(); }

bool VisitorGate::IsSomebodyNear() const {
  // There may be no player yet; visitors alone can still open the gate.
  const PlayerCharacter* player = _player->PlayerInstance();
  return (player && _zone->IsPositionInsideRect(player->CurrentPosition())) ||
         _visitors->TryGetFirstCharacterInZone(*_zone, [](const VisitorCharacter&) { return true; });
}

void VisitorGate::Update() {
  const float target = IsSomebodyNear() ? _openAngle : 0;
  if (_angle == target) return;
  const float step = _speed * Time::Delta();
  // At 180 degrees a second and a 0.1 second frame the step is 18, so 0 goes to 18 on the way to
  // 90. The clamp lands exactly on the target, which lets the equality test above stop the
  // movement.
  _angle = std::clamp(target, _angle - step, _angle + step);
  ++_version;
}

void VisitorGate::Show(const Model& model, Pose& pose) {
  pose.Reset();
  // If the model lacks the node, the pose just stays reset.
  if (const int node = model.FindNode(_node); node >= 0) pose.At(node).Rotation = Turned(_angle);
}

}  // namespace Tidewell
