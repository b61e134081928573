#include "game/mall/objects/ShopExitTrigger.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/TriggerTransmitter.h"

namespace Tidewell {

void ShopExitTrigger::DescribeFields(FieldList<ShopExitTrigger>& f) { FIELD(_playerTrigger).Required(); }

void ShopExitTrigger::Enabled() {
  _entered = _playerTrigger->TriggerEntered().Subscribe([](Collider* collider) {
    auto* player = collider->Owner().Get<PlayerCharacter>();
    if (player && player->ProductsHolder().ProductsCount() > 0) player->ProductsHolder().ClearProducts();
  });
}

}  // namespace Tidewell
