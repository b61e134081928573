/*
 * Sends the skater through its points and hides it again. StartSkating picks a model, shows the
 * object and starts Skating, which runs from point to point and then to the start point.
 * _moveToken holds a value while a round is under way, so it is both the busy flag and the means
 * by which Dispose stops the round.
 */
#include "game/mall/shops/IceRunner.h"

#include "engine/core/Random.h"
#include "engine/core/ScopeExit.h"
#include "engine/motion/ModelView.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/animation/SimpleMovementAnimationController.h"
#include "game/characters/movement/AutoNavigationCharacterMover.h"

namespace Tidewell {

void IceRunner::DescribeFields(FieldList<IceRunner>& f) {
  f.Base<BaseCharacter>();
  FIELD(_animationController).Required();
  FIELD(_characterMover).Required();
  FIELD(_meshRenderer).Required();
  FIELD(_meshes).Model().Required().Tip("each round shows one of these");
  FIELD(_skatePoints).Tip("the round, in order; not children of the skater");
  FIELD(_startPoint).Required().Tip("where every round ends");
}

IMovementAnimationController& IceRunner::MovementAnimationController() const { return *_animationController; }

void IceRunner::Initialize() {
  Owner().SetActive(false);
  BaseCharacter::Initialize();
}

void IceRunner::Dispose() {
  if (_moveToken) _moveToken->Cancel();
  BaseCharacter::Dispose();
}

void IceRunner::StartSkating() {
  if (IsSkating()) return CoreLogger::LogError("IceRunner", "Trying to start skate on already skating object");
  _meshRenderer->SetModel(Random::Pick(_meshes));
  Owner().SetActive(true);
  StartTask(Skating());
}

Task<> IceRunner::Skating() {
  const CancellationToken token = _moveToken.emplace().Token();
  // Runs on a normal end, on cancellation and on any other exception, so a round cannot leave the
  // skater marked as busy.
  const ScopeExit finish([this] {
    _moveToken.reset();
    // The round may be ending because the skater was destroyed, and then there is no object left
    // to hide.
    if (IsAlive()) Owner().SetActive(false);
  });
  for (const auto& point : _skatePoints) {
    co_await _characterMover->RunAsync(point->Position(), token);
    // Keeps a round that was cancelled during this leg from setting off for the next point.
    token.ThrowIfCancelled();
  }
  co_await _characterMover->RunAsync(_startPoint->Position(), token);
}

}  // namespace Tidewell
