#pragma once
#include "engine/core/Curve.h"
#include "engine/data/ConfigRef.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

// What a clip can ask of the hex's mesh controller.
enum class HexAnimationEvent { SetUnlockedMesh, SetBoughtMesh, SpawnUnlockedEffect, SpawnBoughtEffect };
ENUM_NAMES(HexAnimationEvent, SetUnlockedMesh, SetBoughtMesh, SpawnUnlockedEffect, SpawnBoughtEffect)

// An authored animation of one object's transform, with events. All times are in seconds from the clip's start.
struct HexAnimationClip {
  struct TimedEvent {
    FIELDS(TimedEvent) {
      FIELD(At).Range(0, 60);
      FIELD(Call).Required();
    }
    float At = 0;
    HexAnimationEvent Call = HexAnimationEvent::SetUnlockedMesh;
  };

  FIELDS(HexAnimationClip) {
    FIELD(Name).Required();
    FIELD(Length).Range(0.01, 60);
    FIELD(Width);
    FIELD(Height);
    FIELD(Lift);
    FIELD(Roll);
    FIELD(Events);
  }
  std::string Name;
  float Length = 1;
  Curve Width{{{0, 1}}};   // scale along x and z
  Curve Height{{{0, 1}}};  // scale along y
  Curve Lift;              // world units
  Curve Roll;              // degrees about z
  std::vector<TimedEvent> Events;
};

// Plays HexAnimationClips on a target object, whose rest pose must be the identity.
class HexAnimation : public Component {
 public:
  FIELDS(HexAnimation) {
    FIELD(_target).Required();
    FIELD(_clip).Tip("the default clip");
  }

  bool IsPlaying() const { return _playback.IsPlaying(); }
  const Subject<HexAnimationEvent>& EventReached() const { return _eventReached; }
  // Replaces the running clip. The clip must outlive the playback, which can be awaited.
  Tween Play(const HexAnimationClip& clip);
  // Plays the default clip.
  Tween Play() { return Play(*_clip); }

 private:
  void Sample(const HexAnimationClip& clip, float time);

  Link<SceneObject> _target;
  ConfigRef<HexAnimationClip> _clip;
  Subject<HexAnimationEvent> _eventReached;
  Sequence _playback;
};

}  // namespace Tidewell
