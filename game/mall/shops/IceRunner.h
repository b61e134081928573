#pragma once
#include "game/Game.h"
#include "game/characters/BaseCharacter.h"

namespace Engine {
class ModelView;
}

namespace Tidewell {

class AutoNavigationCharacterMover;
class SimpleMovementAnimationController;

// The skater of an ice-rink cabin: hidden, except while it skates one round. It has no effect on the game.
class IceRunner : public BaseCharacter {
 public:
  DECLARE_FIELDS(IceRunner);
  IMovementAnimationController& MovementAnimationController() const override;
  void Initialize() override;
  // Ends the round under way, and so does destroying the skater.
  void Dispose() override;

  // Starts a round with a random look. Logs an error and changes nothing during a round.
  void StartSkating();
  bool IsSkating() const { return _moveToken.has_value(); }

 private:
  Task<> Skating();

  Link<SimpleMovementAnimationController> _animationController;
  Link<AutoNavigationCharacterMover> _characterMover;
  Link<ModelView> _meshRenderer;
  std::vector<std::string> _meshes;
  std::vector<Link<SceneObject>> _skatePoints;
  Link<SceneObject> _startPoint;
  std::optional<CancellationSource> _moveToken;
};

}  // namespace Tidewell
