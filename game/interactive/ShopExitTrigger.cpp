/*
 * Takes all carried products from the player when the player enters the linked trigger.
 */
#include "game/interactive/ShopExitTrigger.h"

#include "game/characters/BaseProductsHolder.h"
#include "game/characters/PlayerCharacter.h"
#include "game/foundation/TriggerTransmitter.h"

namespace Tidewell {

void ShopExitTrigger::DescribeFields(FieldList<ShopExitTrigger>& f) { FIELD(_playerTrigger).Required(); }

void ShopExitTrigger::Enabled() {
  _entered = _playerTrigger->TriggerEntered().Subscribe([](Collider* collider) {
    // Other colliders can enter the trigger too; without a PlayerCharacter on their owner they are
    // ignored.
    auto* player = collider->Owner().Get<PlayerCharacter>();
    if (player && player->ProductsHolder().ProductsCount() > 0) player->ProductsHolder().ClearProducts();
  });
}

}  // namespace Tidewell
