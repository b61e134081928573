/*
 * Loads animation graphs and resolves their names to indices, ids and clips, so that the Animator
 * needn't search by text in every frame. Parse() turns the text of a condition into a comparison.
 * Connect() must run once on a filled graph, because it appends to its lists: parameters come
 * first, then the states of a layer, then the transitions that refer to both. Names that aren't
 * found stay at -1 or null, and the first mistake is kept.
 */
#include "engine/motion/AnimatorGraph.h"

#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/model/Models.h"

#include <charconv>

namespace Engine {

void AnimatorState::DescribeFields(FieldList<AnimatorState>& f) {
  FIELD(clip);
  FIELD(blendBy).Tip("the parameter that blends between several clips");
  FIELD(blend);
  FIELD(seconds).Range(0, 1000).Tip("the length of a state without clips");
  FIELD(speed).Range(0, 100);
  FIELD(speedBy).Tip("a parameter that multiplies the speed");
  FIELD(isOnce).Tip("plays once and holds the last frame");
  FIELD(isInStep).Tip("synchronizes its phase with the first layer");
  FIELD(transitions);
  FIELD(events);
}

bool AnimatorCondition::Parse(std::string_view text, AnimatorCondition& into) {
  AnimatorCondition made;
  made._text = text;
  text = TrimText(text);
  // Starts at the second character, so that a leading "!" is left for the negation below.
  const auto sign = text.find_first_of("<>=!", 1);
  if (sign == text.npos) {
    if (text.starts_with('!')) made._comparison = Comparison::Equal, text.remove_prefix(1);
    made._parameter = TrimText(text);
  } else {
    // The longer signs must come first: "<" would also match "<= 2" and leave "= 2" as the number.
    static constexpr std::pair<std::string_view, Comparison> Signs[] = {
        {"==", Comparison::Equal},          {"!=", Comparison::Different}, {"<=", Comparison::LessOrEqual},
        {">=", Comparison::GreaterOrEqual}, {"<", Comparison::Less},       {">", Comparison::Greater}};
    const auto* found = std::find_if(std::begin(Signs), std::end(Signs),
                                     [&](auto& one) { return text.substr(sign).starts_with(one.first); });
    if (found == std::end(Signs)) return false;
    made._comparison = found->second;
    made._parameter = TrimText(text.substr(0, sign));
    const std::string_view number = TrimText(text.substr(sign + found->first.size()));
    const auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), made._value);
    // The number must fill the rest of the text: "speed > 2x" fails because parsing stops at the
    // x.
    if (error != std::errc() || end != number.data() + number.size()) return false;
  }
  if (made._parameter.empty()) return false;
  // Assigned only here, so a failed parse leaves `into` as it was.
  into = std::move(made);
  return true;
}

bool AnimatorCondition::Holds(float value) const {
  switch (_comparison) {
    case Comparison::Equal: return value == _value;
    case Comparison::Different: return value != _value;
    case Comparison::Less: return value < _value;
    case Comparison::LessOrEqual: return value <= _value;
    case Comparison::Greater: return value > _value;
    case Comparison::GreaterOrEqual: return value >= _value;
  }
  return false;
}

const AnimatorGraph& AnimatorGraph::Get(const std::string& name) {
  return Assets::Load<AnimatorGraph>("animators/" + name + ".json");
}

int AnimatorGraph::IndexOf(NameId parameter) const {
  for (std::size_t i = 0; i < ParameterIds.size(); ++i)
    if (ParameterIds[i] == parameter) return int(i);
  return -1;
}

// ---- name resolution

void AnimatorGraph::Complain(std::string mistake) {
  if (_mistake.empty()) _mistake = std::move(mistake);
}

// An empty name means that the option isn't used, so it gives -1 without a complaint.
int AnimatorGraph::Look(const std::string& parameter) {
  if (parameter.empty()) return -1;
  const int index = IndexOf(parameter);
  if (index < 0) Complain("there is no parameter \"" + parameter + "\"");
  return index;
}

void AnimatorGraph::ConnectTransition(const AnimatorLayer& layer, AnimatorTransition& transition) {
  for (AnimatorCondition& condition : transition.when) condition.Index = Look(condition.Parameter());
  // Stays -1 if the layer has no such state, which makes Animator::Holds() refuse the transition.
  transition.Target = -1;
  for (std::size_t i = 0; i < layer.List.size(); ++i)
    if (*layer.List[i]->name == transition.to) transition.Target = int(i);
  if (transition.Target < 0) Complain("layer " + layer.name + " has no state \"" + transition.to + "\"");
}

void AnimatorGraph::Connect() {
  for (auto& [name, value] : parameters) {
    ParameterIds.emplace_back(name);
    StartValues.push_back(value);
  }
  // Triggers share the index range and follow the parameters: with 3 parameters, every index from
  // 3 on is a trigger, which Animator::Follow() resets after use.
  FirstTrigger = int(ParameterIds.size());
  for (auto& name : triggers) ParameterIds.emplace_back(name);
  // Adds a start value of 0 for each trigger.
  StartValues.resize(ParameterIds.size());
  PaceIndex = Look(pace);

  for (AnimatorLayer& layer : layers) {
    for (auto& [name, state] : layer.states) {
      // List and `name` point into `states`, so its entries must stay in place from here on.
      layer.List.push_back(&state);
      state.name = &name;
      state.Id = name;
      state.FullId = layer.name + "." + name;
      state.BlendIndex = Look(state.blendBy);
      state.SpeedIndex = Look(state.speedBy);
      // Turns the short form into a blend entry, so that playback only has to deal with `blend`.
      if (!state.clip.empty()) state.blend.insert(state.blend.begin(), 1, {.clip = state.clip});
      for (AnimatorMotion& motion : state.blend) {
        const bool namesModel = motion.clip.find(':') != std::string::npos;
        // A clip without a model takes the graph's: with `clips` "Hen", "Walk" loads "Hen:Walk".
        // The Id below leaves out the model, so overrides are found by the clip's name alone.
        motion.Loaded = Models::GetClip(namesModel ? motion.clip : clips + ":" + motion.clip);
        motion.Id = std::string_view(motion.clip).substr(namesModel ? motion.clip.find(':') + 1 : 0);
        if (!motion.Loaded) Complain("there is no clip \"" + motion.clip + "\"");
      }
      if (state.blend.size() > 1 && state.BlendIndex < 0) Complain("state " + name + " needs a blendBy for its clips");
      // Animator::MixOf() relies on ascending `at`; clips with equal values keep their order.
      std::stable_sort(state.blend.begin(), state.blend.end(), [](auto& a, auto& b) { return a.at < b.at; });
    }
    if (layer.List.empty()) Complain("layer " + layer.name + " has no states");
    // Needs a second pass, because a transition may lead to a state further down the list.
    for (auto& [name, state] : layer.states)
      for (AnimatorTransition& transition : state.transitions) ConnectTransition(layer, transition);
    for (AnimatorTransition& transition : layer.fromAny) ConnectTransition(layer, transition);
  }
}

}  // namespace Engine
