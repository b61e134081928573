/*
 * Both strategies hand the walk to the character and then turn cancellation into an exception. The
 * character's own move returns normally when cancelled, so without the check a caller could take a
 * broken-off walk for an arrival.
 */
#include "game/farm/animals/AnimalMovementStrategies.h"

#include "engine/core/Random.h"
#include "game/farm/animals/AnimalMoveableCharacter.h"

namespace Tidewell {

Task<> AnimalMoveStrategy::MoveToPointAsync(Ref<AnimalMoveableCharacter> character, Ref<SceneObject> point,
                                            CancellationToken token) {
  co_await character->MoveToPointAsync(point, token);
  token.ThrowIfCancelled();
}

Task<> AnimalStandAndMoveStrategy::MoveToPointAsync(Ref<AnimalMoveableCharacter> character, Ref<SceneObject> point,
                                                    CancellationToken token) {
  // A cancelled move leaves the walk animation running, because another move usually follows at once.
  character->EndMove();
  // Drawn again on each call. The character's default limits give a pause of 1 to 3 seconds.
  co_await Seconds(Random::Range(character->MinIdleTimeSeconds(), character->MaxIdleTimeSeconds()), token);
  co_await character->MoveToPointAsync(point, token);
  token.ThrowIfCancelled();
}

}  // namespace Tidewell
