/*
 * Remembers the collider that entered last, provided its layer is in the mask, and passes its
 * entry and exit on to subscribers.
 */
#include "game/characters/triggers/TriggerTransmitter.h"

namespace Tidewell {

void TriggerTransmitter::TriggerEntered(Collider& other) {
  if (!_layerMask.Has(other.Layer())) return;
  _playerCollider = other;
  _triggerEntered.Send(&other);
}

void TriggerTransmitter::TriggerExited(Collider& other) {
  // An earlier collider that leaves after another one has entered is no longer remembered, so its
  // exit is dropped.
  if (_playerCollider.Get() == &other) Leave();
}

void TriggerTransmitter::Disabled() {
  if (_playerCollider) Leave();
}

// The exchange clears the field before the event goes out, so a subscriber that disables this
// component doesn't cause a second exit.
void TriggerTransmitter::Leave() { _triggerExited.Send(std::exchange(_playerCollider, nullptr).Get()); }

}  // namespace Tidewell
