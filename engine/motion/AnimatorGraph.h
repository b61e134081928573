#pragma once
#include "engine/core/OrderedMap.h"
#include "engine/data/Fields.h"
#include "engine/motion/NameId.h"
#include "engine/view/Clip.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// "isEating", "!isEating", "moveSpeed >= 0"
class AnimatorCondition {
 public:
  static bool Parse(std::string_view text, AnimatorCondition& into);
  const std::string& ToText() const { return _text; }

  const std::string& Parameter() const { return _parameter; }
  bool Holds(float value) const;
  int index = -1;  // of the parameter

 private:
  enum class Comparison { Equal, Different, Less, LessOrEqual, Greater, GreaterOrEqual };
  std::string _text, _parameter;
  Comparison _comparison = Comparison::Different;
  float _value = 0;
};

struct AnimatorTransition {
  FIELDS(AnimatorTransition) {
    FIELD(to).Required();
    FIELD(when).Tip("all of them must hold");
    FIELD(after).Range(0, 1000).Tip("not before so many turns of the clip");
    FIELD(fade).Range(0, 10).Tip("seconds");
  }
  std::string to;
  std::vector<AnimatorCondition> when;
  float after = 0;
  float fade = 0.15f;
  int target = -1;
};

struct AnimatorEvent {
  FIELDS(AnimatorEvent) {
    FIELD(at).Range(0, 1000).Tip("seconds of the clip");
    FIELD(call).Required().Tip("what listeners know it by");
  }
  float at = 0;
  std::string call;
};

struct AnimatorMotion {
  FIELDS(AnimatorMotion) {
    FIELD(clip).Required();
    FIELD(at).Tip("the value of the parameter where only this clip shows");
    FIELD(stride).Range(0, 100).Tip("how far one turn carries a body; its feet then match its way");
  }
  std::string clip;
  float at = 0;
  float stride = 0;
  NameId id;
  std::shared_ptr<const Clip> loaded;
};

struct AnimatorState {
  FIELDS(AnimatorState) {
    FIELD(clip);
    FIELD(blendBy).Tip("a parameter that chooses between several clips");
    FIELD(blend);
    FIELD(seconds).Range(0, 1000).Tip("the length of a state without clips");
    FIELD(speed).Range(0, 100);
    FIELD(speedBy).Tip("a parameter that multiplies the speed");
    FIELD(isOnce).Tip("holds its last moment");
    FIELD(isInStep).Tip("keeps time with the first layer");
    FIELD(transitions);
    FIELD(events);
  }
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

  const std::string* name = nullptr;
  NameId id, fullId;
  int blendIndex = -1, speedIndex = -1;
};

struct AnimatorLayer {
  FIELDS(AnimatorLayer) {
    FIELD(name).Required();
    FIELD(below).Tip("the node from which on it moves the body: Body; without it, everything");
    FIELD(weight).Range(0, 1);
    FIELD(states).Required().Tip("begins with the first one");
    FIELD(fromAny).Tip("transitions that count in every state");
  }
  std::string name;
  std::string below;
  float weight = 1;
  OrderedMap<std::string, AnimatorState> states;
  std::vector<AnimatorTransition> fromAny;
  std::vector<const AnimatorState*> list;
};

// What an Animator can do, written in assets/animators: parameters that the game sets, and layers of states that play
// clips and lead to one another.
struct AnimatorGraph {
  FIELDS(AnimatorGraph) {
    FIELD(clips).Tip("the model whose clips are meant where only a clip is named");
    FIELD(parameters).Tip("with the values they start from; yes is 1 and no is 0");
    FIELD(triggers).Tip("parameters that fall back when a transition has used them");
    FIELD(pace).Tip("a parameter that holds how fast the object moves, in units a second");
    FIELD(layers).Required();
    f.AfterRead(&AnimatorGraph::Connect);
    f.Check(&AnimatorGraph::_mistake);
  }
  // "person" is assets/animators/person.json. One that can't be read does nothing.
  static const AnimatorGraph& Get(const std::string& name);

  int IndexOf(NameId parameter) const;  // -1: none

  std::string clips;
  OrderedMap<std::string, float> parameters;
  std::vector<std::string> triggers;
  std::string pace;
  std::vector<AnimatorLayer> layers;

  std::vector<NameId> parameterIds;  // triggers come last
  std::vector<float> startValues;
  int firstTrigger = 0;
  int paceIndex = -1;

 private:
  void Connect();
  void ConnectTransition(const AnimatorLayer& layer, AnimatorTransition& transition);
  int Look(const std::string& parameter);
  void Complain(std::string mistake);
  std::string _mistake;  // the first one
};

}  // namespace Engine
