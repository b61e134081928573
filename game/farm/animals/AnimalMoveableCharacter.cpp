/*
 * Spawns an animal's body and moves it around the yard. The factory instantiates a template,
 * records the spawn point and then initializes the character. Every move ends up in
 * MoveToPointAsync, which walks and then turns, and the moves share one routing token source, so a
 * new move replaces the one under way. Dispose cancels that source too.
 */
#include "game/farm/animals/AnimalMoveableCharacter.h"

#include "game/characters/movement/AutoNavigationCharacterMover.h"
#include "game/farm/animals/AnimalAnimationController.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/level/NearbySound.h"
#include "game/ui/bubbles/BaseBubbleView.h"

namespace Tidewell {

AnimalMoveableCharacter* AnimalMoveableCharacter::Factory::SpawnCharacter(
    const TemplateRef<AnimalMoveableCharacter>& source, SceneObject& spawnPoint, SceneObject& parent) const {
  auto* character = source.Instantiate(*_container, &parent, Place{spawnPoint.Position(), spawnPoint.Rotation()});
  if (!character) return nullptr;
  // MoveToInitialSpawnPointAsync needs this later, and the template cannot hold it because it
  // differs for each spawned animal.
  character->_initialSpawnPoint = &spawnPoint;
  character->Initialize();
  return character;
}

void AnimalMoveableCharacter::DescribeFields(FieldList<AnimalMoveableCharacter>& f) {
  f.Base<BaseCharacter>();
  FIELD(_animationController).Required();
  FIELD(_characterMover).Tip("defaults to the mover on the same object");
  FIELD(_requireProductBubble).Required();
  FIELD(_collectResourceBubble).Required();
  FIELD(_minIdleTimeSeconds).Range(0, 600);
  FIELD(_maxIdleTimeSeconds).Range(0, 600);
  FIELD(_voice);
}

void AnimalMoveableCharacter::Initialize() {
  BaseCharacter::Initialize();
  // A mover linked in the template is kept; the lookup on the owner only fills an empty link.
  if (!_characterMover) _characterMover.Connect(Owner().Get<AutoNavigationCharacterMover>());
}

void AnimalMoveableCharacter::Dispose() {
  BaseCharacter::Dispose();
  _routingTokenSource.Cancel();
  // The link is still empty if none was authored and Initialize has not run.
  if (_characterMover) _characterMover->Dispose();
}

Task<> AnimalMoveableCharacter::MoveToPointAsync(Ref<SceneObject> point, CancellationToken token) {
  if (!IsAlive()) co_return;
  // Renew ends the previous move. The combined source is cancelled by the next move or by the
  // caller's token, whichever comes first.
  const CancellationSource move(_routingTokenSource.Renew(), token);
  co_await _characterMover->RunAsync(point->Position(), move);
  co_await RotateToDirection(point->Forward(), move);
}

Task<> AnimalMoveableCharacter::MoveToProductContainerAsync(Ref<AnimalYardProductContainer> container,
                                                            CancellationToken token) {
  return MoveToPointAsync(&container->GetAnimalInteractionPoint(), std::move(token));
}

Task<> AnimalMoveableCharacter::MoveToInitialSpawnPointAsync(CancellationToken token) {
  return MoveToPointAsync(_initialSpawnPoint, std::move(token));
}

void AnimalMoveableCharacter::RecalculateRote() { _characterMover->RecalculateRote(); }

void AnimalMoveableCharacter::PlayVoice() const {
  if (_voice) _voice->Play();
}

IMovementAnimationController& AnimalMoveableCharacter::MovementAnimationController() const {
  return *_animationController;
}

}  // namespace Tidewell
