/*
 * Times how long the player's hands have broken the rule. Update keeps the start of the current
 * breach, and IsBroken reports it once it has lasted long enough.
 */
#include "game/tutorials/TutorialHandsRule.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"

namespace Tidewell {

void TutorialHandsRule::Update() {
  const PlayerCharacter* player = _playerProvider->PlayerInstance();
  if (!player || Allows(player->ProductsHolder()))
    _brokenSince.reset();
  else if (!_brokenSince)
    _brokenSince = Time::Now();
}

// With hands wrong from 10.0 this turns true at 10.6. If an update finds them right at 10.3, the
// count starts again.
bool TutorialHandsRule::IsBroken() const {
  constexpr double SettlingSeconds = 0.6;
  if (!_brokenSince || Time::Now() < *_brokenSince + SettlingSeconds) return false;
  // He may have emptied his hands since the last update.
  const PlayerCharacter* player = _playerProvider->PlayerInstance();
  return player && !Allows(player->ProductsHolder());
}

bool TutorialHandsRule::Allows(const BaseProductsHolder& hands) const {
  return _isRequired ? hands.HasProduct(_product) : !hands.CarriesOtherThan(_product);
}

}  // namespace Tidewell
