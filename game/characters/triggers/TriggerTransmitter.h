#pragma once
#include "engine/physics/Collider.h"
#include "game/Game.h"

namespace Tidewell {

// Publishes the trigger events of this object's collider. Only the collider that entered last gets an exit event, which
// is also sent when the component is disabled.
class TriggerTransmitter : public Component {
 public:
  FIELDS(TriggerTransmitter) { FIELD(_layerMask).Name("layerMask").Tip("only colliders on these layers are reported"); }

  const Subject<Collider*>& TriggerEntered() const { return _triggerEntered; }
  const Subject<Collider*>& TriggerExited() const { return _triggerExited; }

  void TriggerEntered(Collider& other) override;
  void TriggerExited(Collider& other) override;
  void Disabled() override;

 private:
  void Leave();

  LayerMask _layerMask;
  Weak<Collider> _playerCollider;
  Subject<Collider*> _triggerEntered;
  Subject<Collider*> _triggerExited;
};

}  // namespace Tidewell
