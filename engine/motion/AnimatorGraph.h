/*
 * Describes an animation state machine as data: a graph holds layers, a layer holds named states,
 * and a state holds its clip or blended clips with their transitions and events. Reading fills the
 * members listed in the field blocks, after which Connect() runs. Members outside those blocks,
 * such as Target or ParameterIds, hold the resolved form, so that running the graph needs no text
 * lookups. In those, -1 stands for nothing found or nothing set.
 */
#pragma once
#include "engine/core/OrderedMap.h"
#include "engine/data/Fields.h"
#include "engine/model/Clip.h"
#include "engine/motion/NameId.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A transition condition on one parameter, parsed from text such as "isEating", "!isEating" or "moveSpeed >= 0".
class AnimatorCondition {
 public:
  static bool Parse(std::string_view text, AnimatorCondition& into);
  const std::string& ToText() const { return _text; }

  const std::string& Parameter() const { return _parameter; }
  bool Holds(float value) const;
  // Stays -1 until the name has been looked up in a graph; Parse() sees only text and no parameter
  // list.
  int Index = -1;  // of the parameter

 private:
  enum class Comparison { Equal, Different, Less, LessOrEqual, Greater, GreaterOrEqual };
  std::string _text, _parameter;
  // Together with the zero below, the default asks whether the parameter differs from 0, which is
  // what a bare name means, since true is stored as 1.
  Comparison _comparison = Comparison::Different;
  float _value = 0;
};

// The two times use different units: with a clip of 2 seconds at speed 1, an `after` of 1.5 is
// reached after 3 seconds, while a `fade` of 1.5 lasts 1.5 seconds.
struct AnimatorTransition {
  FIELDS(AnimatorTransition) {
    FIELD(to).Required();
    FIELD(when).Tip("conditions that must all hold");
    FIELD(after).Range(0, 1000).Tip("earliest time, in loops of the clip");
    FIELD(fade).Range(0, 10).Tip("seconds");
  }
  std::string to;
  std::vector<AnimatorCondition> when;
  float after = 0;
  float fade = 0.15f;
  int Target = -1;
};

struct AnimatorEvent {
  FIELDS(AnimatorEvent) {
    FIELD(at).Range(0, 1000).Tip("seconds from the start of the clip");
    FIELD(call).Required().Tip("the name passed to Animator::OnEvent");
  }
  float at = 0;
  std::string call;
};

// With motions at 0 and 2, a blend parameter of 2 plays only the second one. A stride of 1.5 on an
// object moving 3 units per second calls for two loops per second; 0 leaves the playback speed
// alone.
struct AnimatorMotion {
  FIELDS(AnimatorMotion) {
    FIELD(clip).Required();
    FIELD(at).Tip("the blend parameter's value at which only this clip plays");
    FIELD(stride).Range(0, 100).Tip("distance covered by one loop; if set, playback speed follows the object's speed");
  }
  std::string clip;
  float at = 0;
  float stride = 0;
  NameId Id;
  std::shared_ptr<const Clip> Loaded;
};

struct AnimatorState {
  DECLARE_FIELDS(AnimatorState);
  std::string clip;
  std::string blendBy;
  std::vector<AnimatorMotion> blend;
  float seconds = 0;
  float speed = 1;
  std::string speedBy;
  bool isOnce = false;
  bool isInStep = false;
  std::vector<AnimatorTransition> transitions;
  std::vector<AnimatorEvent> events;

  // Not owned: the string it points to must outlive this state and stay at its address.
  const std::string* name = nullptr;
  NameId Id, FullId;
  int BlendIndex = -1, SpeedIndex = -1;
};

struct AnimatorLayer {
  FIELDS(AnimatorLayer) {
    FIELD(name).Required();
    FIELD(below).Tip("affects only this node and its descendants, e.g. Body; empty for the whole model");
    FIELD(weight).Range(0, 1);
    FIELD(states).Required().Tip("the first one is the initial state");
    FIELD(fromAny).Tip("transitions checked in every state");
  }
  std::string name;
  std::string below;
  float weight = 1;
  OrderedMap<std::string, AnimatorState> states;
  std::vector<AnimatorTransition> fromAny;
  // Bare pointers that own nothing. Copying a layer copies these addresses and not the states
  // behind them, and the states must stay in place while the list is in use.
  std::vector<const AnimatorState*> List;
};

// The definition of an Animator's state machine, loaded from assets/animators: parameters, and layers of states with
// clips and transitions. Names are resolved to indices after reading.
struct AnimatorGraph {
  FIELDS(AnimatorGraph) {
    FIELD(clips).Tip("the model that provides clips named without a model");
    FIELD(parameters).Tip("names and initial values; true is 1 and false is 0");
    FIELD(triggers).Tip("parameters that are reset when a transition uses them");
    FIELD(pace).Tip("a parameter that is set to the object's speed, in units per second");
    FIELD(isMachine).Tip("whether this is a building or a vehicle; a player behind it shows through");
    FIELD(layers).Required();
    f.AfterRead(&AnimatorGraph::Connect);
    f.Check(&AnimatorGraph::_mistake);
  }
  // Cached; "person" loads assets/animators/person.json. An unreadable file gives a graph that does nothing.
  static const AnimatorGraph& Get(const std::string& name);

  int IndexOf(NameId parameter) const;  // -1: none

  std::string clips;
  OrderedMap<std::string, float> parameters;
  std::vector<std::string> triggers;
  std::string pace;
  bool isMachine = false;
  std::vector<AnimatorLayer> layers;

  std::vector<NameId> ParameterIds;  // triggers come last
  std::vector<float> StartValues;
  // Indices from here on are triggers: with two plain parameters at 0 and 1, it is 2, and one
  // comparison tells whether a parameter has to be reset after use.
  int FirstTrigger = 0;
  int PaceIndex = -1;

 private:
  void Connect();
  void ConnectTransition(const AnimatorLayer& layer, AnimatorTransition& transition);
  int Look(const std::string& parameter);
  void Complain(std::string mistake);
  std::string _mistake;  // the first error found by Connect()
};

}  // namespace Engine
