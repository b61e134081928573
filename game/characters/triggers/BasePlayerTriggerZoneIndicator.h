#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/motion/Tween.h"
#include "game/Game.h"
#include "game/foundation/config/AnimationConfigs.h"

namespace Tidewell {

// Scales a zone's ground marker up while its trigger is occupied.
class BasePlayerTriggerZoneIndicator : public Component {
 public:
  FIELDS(BasePlayerTriggerZoneIndicator) {
    FIELD(_indicatorRoot).Tip("the object to scale; default: this object");
    FIELD(_animationConfig);
  }
  void Created() override;
  void Enabled() override;
  void Disabled() override;

 protected:
  virtual void SubscribeToTrigger() = 0;
  virtual void UnSubscribeFromTrigger() { _triggerSubscriptions.Clear(); }
  void OnPlayerEnteredZone();
  void OnPlayerExitedZone();
  // The linked trigger, or else the nearest one on this object or its parents.
  template <class TTrigger>
  TTrigger* Find(const Link<TTrigger>& given) const {
    return given ? given.Get() : Owner().GetInParents<TTrigger>();
  }

  Subscriptions _triggerSubscriptions;

 private:
  SceneObject& Root() const { return _indicatorRoot ? *_indicatorRoot : Owner(); }
  void PlayTween(float endScale);

  Link<SceneObject> _indicatorRoot;
  ConfigRef<TriggerZoneIndicatorAnimationConfig> _animationConfig;
  float _originScale = 1;
  Tween _indicatorTween;
};

}  // namespace Tidewell
