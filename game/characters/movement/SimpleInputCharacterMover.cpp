/*
 * Turns the joystick axes into movement commands in each Update and plays the step sound during a
 * walk. _isMoving pairs each StartMove with one EndMove, whether the input returns to zero or the
 * component is disabled.
 */
#include "game/characters/movement/SimpleInputCharacterMover.h"

#include "engine/input/Input.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/JoystickInputConfig.h"

namespace Tidewell {

void SimpleInputCharacterMover::DescribeFields(FieldList<SimpleInputCharacterMover>& f) {
  FIELD(_baseCharacter).Name("baseCharacter").Required();
}

void SimpleInputCharacterMover::Construct(JoystickInputConfig& config, AudioService& audioService) {
  _config = &config;
  _audioService = &audioService;
}

void SimpleInputCharacterMover::Update() {
  // The vertical axis drives z, so input moves the character on the ground plane.
  const glm::vec3 input(Input::Axis(_config->HorizontalAxisKey), 0, Input::Axis(_config->VerticalAxisKey));
  if (input == glm::vec3(0)) return Stop();
  // Only the first frame of a walk gets here, or the sound would be started in every frame.
  if (!_isMoving) {
    _isMoving = true;
    _baseCharacter->StartMove();
    _audioService->PlaySound(GameSounds::PlayerSteps);
  }
  _baseCharacter->Move(input, Time::Delta());
}

void SimpleInputCharacterMover::Stop() {
  // Stop runs in every idle frame, so it must do nothing when no walk is on.
  if (!_isMoving) return;
  _isMoving = false;
  _baseCharacter->EndMove();
  if (_audioService) _audioService->StopSound(GameSounds::PlayerSteps);
}

}  // namespace Tidewell
