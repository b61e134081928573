#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/config/AnimationConfigs.h"

namespace Tidewell {

// An object whose model and colliders grow in when it is bought.
class AnimatedCollidersObject : public Component {
 public:
  DECLARE_FIELDS(AnimatedCollidersObject);

  // Runs in the background. Does nothing if `isImmediately`. Cancellation leaves the scales as they are at that moment.
  virtual void AnimateOnBought(bool isImmediately, CancellationToken token);

 protected:
  SceneObject& ModelRootObject() const { return *_modelRootObject; }
  bool IsAppearing() const { return _isAppearing; }

 private:
  Task<> Appear(CancellationToken token);
  void HoldFootprints(bool areHeld);

  ConfigRef<ShopObjectShowConfig> _showConfig;
  Link<SceneObject> _modelRootObject;
  std::vector<Link<Collider>> _colliders;
  bool _isAppearing = false;
};

}  // namespace Tidewell
