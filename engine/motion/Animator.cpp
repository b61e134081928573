#include "engine/motion/Animator.h"

#include "engine/motion/ModelView.h"
#include "engine/world/SceneObject.h"

namespace Engine {

void Animator::DescribeFields(FieldList<Animator>& f) {
  FIELD(_graphName).Name("_graph").Tip("a file in assets/animators, without its ending");
  FIELD(_speed).Range(0, 100);
}

void Animator::Created() {
  if (!_graph && !_graphName.empty()) SetGraph(std::string(_graphName));
}

void Animator::SetGraph(const std::string& name) {
  _graphName = name;
  SetGraph(AnimatorGraph::Get(name));
}

void Animator::SetGraph(const AnimatorGraph& graph) {
  _graph = &graph;
  _values = _graph->startValues;
  _layers.clear();
  for (const AnimatorLayer& layer : _graph->layers) {
    if (layer.list.empty()) continue;
    Layer& made = _layers.emplace_back();
    made.graph = &layer;
    made.weight = layer.weight;
  }
  for (std::size_t i = 0; i < _layers.size(); ++i) Enter(int(i), 0, 0);
}

// ---- parameters

int Animator::FindParameter(NameId parameter) const {
  if (!_graph) return -1;
  const int index = _graph->IndexOf(parameter);
  if (index < 0) {
    std::string known;
    for (auto& [name, value] : _graph->parameters) known += " " + name;
    for (auto& name : _graph->triggers) known += " " + name;
    ReportUnknown(parameter, "parameter", known);
  }
  return index;
}

// Once for each name: the game may ask every frame.
void Animator::ReportUnknown(NameId id, const char* what, const std::string& known) const {
  static std::set<std::pair<std::string, std::int32_t>> reported;
  if (reported.emplace(_graphName, id.Number()).second)
    Log::Warning(Owner().Path() + " is asked for a " + what + " that animators/" + _graphName +
                 ".json doesn't have; it has" + known);
}

void Animator::SetFloat(NameId parameter, float value) {
  if (const int index = FindParameter(parameter); index >= 0) _values[index] = value;
}

float Animator::GetFloat(NameId parameter) const {
  const int index = FindParameter(parameter);
  return index >= 0 ? _values[index] : 0;
}

// ---- layers and states

int Animator::FindLayer(std::string_view name) const {
  for (std::size_t i = 0; i < _layers.size(); ++i)
    if (_layers[i].graph->name == name) return int(i);
  return -1;
}

float Animator::LayerWeight(int layer) const {
  return layer >= 0 && layer < int(_layers.size()) ? _layers[layer].weight : 0;
}

void Animator::SetLayerWeight(int layer, float weight) {
  if (layer < 0 || layer >= int(_layers.size())) return;
  _layers[layer].weight = std::clamp(weight, 0.f, 1.f);
  ChangePose();
}

const std::string& Animator::CurrentState(int layer) const {
  static const std::string none;
  return layer >= 0 && layer < int(_layers.size()) ? *_layers[layer].playing[0].state->name : none;
}

float Animator::Turns(int layer) const {
  if (layer < 0 || layer >= int(_layers.size())) return 0;
  const Playing& playing = _layers[layer].playing[0];
  return float(playing.turns) + playing.phase;
}

void Animator::CrossFade(NameId state, float seconds, int layer) {
  if (layer < 0 || layer >= int(_layers.size())) return;
  const auto& list = _layers[layer].graph->list;
  for (std::size_t i = 0; i < list.size(); ++i)
    if (list[i]->id == state || list[i]->fullId == state) return Enter(layer, int(i), seconds);
  std::string known;
  for (auto* one : list) known += " " + *one->name;
  ReportUnknown(state, "state", known);
}

void Animator::Enter(int index, int state, float fadeSeconds) {
  Layer& layer = _layers[index];
  if (fadeSeconds > 0 && layer.count > 0) {
    std::move_backward(layer.playing.begin(), layer.playing.end() - 1, layer.playing.end());
    layer.count = std::min(layer.count + 1, int(layer.playing.size()));
  } else {
    layer.count = 1;
  }
  Playing& playing = layer.playing[0];
  playing = {.state = layer.graph->list[state], .fade = layer.count > 1 ? 0.f : 1.f, .fadeSeconds = fadeSeconds};
  if (!_overrides.IsEmpty() && playing.state->blend.size() == 1)
    playing.override = _overrides.Find(playing.state->blend[0].id);
  ChangePose();
  if (!_entered.HasListeners()) return;
  TaskScope::Enter enter(GetScope());
  _entered.Send({index, *playing.state->name});
}

Subscription Animator::OnEvent(std::string name, std::function<void()> action) {
  return _events.Subscribe([name = std::move(name), action = std::move(action)](const std::string& event) {
    if (event == name) action();
  });
}

// ---- time

void Animator::Advance(float seconds) {
  if (!_graph) return;
  if (_graph->paceIndex >= 0 && seconds > 0) MeasurePace(seconds);
  for (std::size_t i = 0; i < _layers.size(); ++i) {
    Layer& layer = _layers[i];
    for (int p = 0; p < layer.count; ++p) Run(layer, layer.playing[p], seconds);
    while (layer.count > 1 && layer.playing[layer.count - 2].fade >= 1) --layer.count;
    Follow(int(i));
  }
  if (seconds > 0) ChangePose();
  if (_dueEvents.empty()) return;
  TaskScope::Enter enter(GetScope());
  for (const AnimatorEvent* event : std::exchange(_dueEvents, {})) _events.Send(event->call);
}

void Animator::MeasurePace(float seconds) {
  constexpr float Smoothing = 0.08f;  // bodies move in steps of their own, which don't fall evenly into frames
  constexpr float Jump = 40;          // faster than this nobody walks
  const glm::mat4& place = Owner().WorldMatrix();
  const glm::vec3 position(place[3]);
  const float speed = _lastPosition ? glm::distance(position, *_lastPosition) / seconds : 0;
  _lastPosition = position;
  if (speed < Jump) _pace += (speed - _pace) * std::min(1.f, seconds / Smoothing);
  _scale = glm::length(glm::vec3(place[1]));
  _values[_graph->paceIndex] = _pace / std::max(_scale, 1e-3f);
}

Animator::Mix Animator::MixOf(const Playing& playing) {
  const auto& motions = playing.state->blend;
  std::size_t next = 1;
  while (next < motions.size() && motions[next].at < playing.blend) ++next;
  const AnimatorMotion& from = motions[next - 1];
  if (next == motions.size()) return {&from, &from, 0};
  const AnimatorMotion& to = motions[next];
  return {&from, &to, std::clamp((playing.blend - from.at) / std::max(to.at - from.at, 1e-6f), 0.f, 1.f)};
}

void Animator::Run(Layer& layer, Playing& playing, float seconds) {
  const AnimatorState& state = *playing.state;
  if (playing.fade < 1) playing.fade = std::min(1.f, playing.fade + seconds / playing.fadeSeconds);
  if (state.isOnce && playing.turns > 0) return;
  // What fades keeps the look it had.
  if (state.blendIndex >= 0 && &playing == &layer.playing[0]) playing.blend = _values[state.blendIndex];
  if (state.isInStep && layer.graph != _layers[0].graph) {
    playing.phase = _layers[0].playing[0].phase;
    return;
  }

  float length = state.seconds, stride = 0;
  if (playing.override) {
    length = playing.override->Length();
  } else if (!state.blend.empty()) {
    const Mix mix = MixOf(playing);
    const auto lengthOf = [](const AnimatorMotion& motion) { return motion.loaded ? motion.loaded->Length() : 0; };
    length = lengthOf(*mix.from) + (lengthOf(*mix.to) - lengthOf(*mix.from)) * mix.share;
    stride = mix.from->stride + (mix.to->stride - mix.from->stride) * mix.share;
  }
  if (length <= 0) {
    playing.turns = std::max(playing.turns, 1);
    return;
  }
  float step = seconds * _speed * state.speed / length;
  if (state.speedIndex >= 0) step *= _values[state.speedIndex];
  // Feet stay where they stand. Somebody who pushes against a wall still moves them.
  if (stride > 0) step *= std::clamp(_pace / std::max(_scale, 1e-3f) * length / stride, 0.5f, 2.5f);

  const float before = playing.phase, end = before + std::max(0.f, step);
  const int turns = int(end);
  playing.phase = end - float(turns);
  playing.turns += turns;
  if (state.isOnce && playing.turns > 0) playing.phase = 0;
  for (const AnimatorEvent& event : state.events) {
    const float at = std::clamp(event.at / length, 1e-4f, 1.f);
    if ((at > before && at <= end) || at + 1 <= end) _dueEvents.push_back(&event);
  }
}

bool Animator::Holds(const AnimatorTransition& transition, const Playing& playing) const {
  if (transition.target < 0 || float(playing.turns) + playing.phase < transition.after) return false;
  for (const AnimatorCondition& condition : transition.when)
    if (condition.index < 0 || !condition.Holds(_values[condition.index])) return false;
  return true;
}

void Animator::Follow(int index) {
  const Layer& layer = _layers[index];
  const Playing& playing = layer.playing[0];
  for (const auto* transitions : {&layer.graph->fromAny, &playing.state->transitions}) {
    for (const AnimatorTransition& transition : *transitions) {
      if (!Holds(transition, playing)) continue;
      for (const AnimatorCondition& condition : transition.when)
        if (condition.index >= _graph->firstTrigger) _values[condition.index] = 0;
      return Enter(index, transition.target, transition.fade);
    }
  }
}

// ---- looks

void Animator::ShowState(const Playing& playing, Pose& pose, const NodeMask& mask) {
  const bool isOver = playing.state->isOnce && playing.turns > 0;
  const auto timeIn = [&](const Clip& clip) { return (isOver ? 1 : playing.phase) * clip.Length(); };
  if (playing.override) return pose.Overlay(*playing.override, timeIn(*playing.override), 1, mask);
  if (playing.state->blend.empty()) return;
  const Mix mix = MixOf(playing);
  if (mix.from->loaded) pose.Overlay(*mix.from->loaded, timeIn(*mix.from->loaded), 1, mask);
  if (mix.to->loaded && mix.to != mix.from) pose.Overlay(*mix.to->loaded, timeIn(*mix.to->loaded), mix.share, mask);
}

void Animator::Show(const Model& model, Pose& pose) {
  pose.Reset();
  for (Layer& layer : _layers) {
    if (layer.weight <= 0) continue;
    if (layer.maskModel != &model) {
      layer.maskModel = &model;
      layer.mask = layer.graph->below.empty() ? NodeMask() : MaskBelow(model, layer.graph->below);
    }
    if (layer.count == 1 && layer.weight >= 1) {
      ShowState(layer.playing[0], pose, layer.mask);
      continue;
    }
    const Pose below = pose;
    Pose shown = below;
    ShowState(layer.playing[layer.count - 1], shown, layer.mask);
    for (int i = layer.count - 2; i >= 0; --i) {
      Pose next = below;
      ShowState(layer.playing[i], next, layer.mask);
      const float fade = layer.playing[i].fade;
      shown.Blend(next, fade * fade * (3 - 2 * fade), layer.mask);
    }
    pose.Blend(shown, layer.weight, layer.mask);
  }
}

}  // namespace Engine
