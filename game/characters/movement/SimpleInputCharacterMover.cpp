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
  const glm::vec3 input(Input::Axis(_config->HorizontalAxisKey), 0, Input::Axis(_config->VerticalAxisKey));
  if (input == glm::vec3(0)) return Stop();
  if (!_isMoving) {
    _isMoving = true;
    _baseCharacter->StartMove();
    _wayToNextStep = 0;
  }
  _baseCharacter->Move(input, Time::Delta());
  MakeStepSounds();
}

void SimpleInputCharacterMover::MakeStepSounds() {
  // Of the animations: a walk's steps are 0.7 long, a run's 1.15, and at speeds between them one takes 0.25 seconds.
  constexpr float Shortest = 0.7f, Longest = 1.15f, Duration = 0.25f;
  const float speed = glm::length(_baseCharacter->Velocity());
  if (_wayToNextStep <= 0) {
    _audioService->PlaySound(GameSounds::PlayerSteps);
    _wayToNextStep += std::clamp(speed * Duration, Shortest, Longest);
  }
  _wayToNextStep -= speed * Time::Delta();
}

void SimpleInputCharacterMover::Stop() {
  if (!_isMoving) return;
  _isMoving = false;
  _baseCharacter->EndMove();
  if (_audioService) _audioService->StopSound(GameSounds::PlayerSteps);
}

}  // namespace Tidewell
