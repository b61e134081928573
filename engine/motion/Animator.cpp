/*
 * Runs an AnimatorGraph as layered state machines and shows the result in a pose. SetGraph()
 * enters the first state of each layer. Advance() moves the phases on, follows at most one
 * transition per layer and sends the due clip events last. Show() stacks the layers in order and
 * leaves playback alone. Layer 0 runs first because in-step states of the others copy its phase.
 */
#include "engine/motion/Animator.h"

#include "engine/world/UncachedPosition.h"

namespace Engine {

void Animator::Created() {
  if (!_graph && !_graphName.empty()) SetGraph(std::string(_graphName));
}

void Animator::SetGraph(const std::string& name) {
  _graphName = name;
  SetGraph(AnimatorGraph::Get(name));
}

void Animator::SetGraph(const AnimatorGraph& graph) {
  _graph = &graph;
  _values = _graph->StartValues;
  _layers.clear();
  for (const AnimatorLayer& layer : _graph->layers) {
    // Playing[0].State is read without a check elsewhere, so a layer without states is left out.
    // Indices in _layers can therefore differ from those in the graph.
    if (layer.List.empty()) continue;
    Layer& made = _layers.emplace_back();
    made.Graph = &layer;
    made.Weight = layer.weight;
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

// Logs once per name, because callers may repeat the call every frame.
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
    if (_layers[i].Graph->name == name) return int(i);
  return -1;
}

float Animator::LayerWeight(int layer) const {
  return layer >= 0 && layer < int(_layers.size()) ? _layers[layer].Weight : 0;
}

void Animator::SetLayerWeight(int layer, float weight) {
  if (layer < 0 || layer >= int(_layers.size())) return;
  Layer& changed = _layers[layer];
  // Advance() skips a hidden idle layer, so its phase may be old. Running it for 0 seconds copies
  // the first layer's phase before it shows.
  if (changed.Weight <= 0 && IsIdle(changed)) Run(changed, changed.Playing[0], 0);
  changed.Weight = std::clamp(weight, 0.f, 1.f);
  ChangePose();
}

const std::string& Animator::CurrentState(int layer) const {
  static const std::string none;
  return layer >= 0 && layer < int(_layers.size()) ? *_layers[layer].Playing[0].State->name : none;
}

float Animator::Turns(int layer) const {
  if (layer < 0 || layer >= int(_layers.size())) return 0;
  const Playing& playing = _layers[layer].Playing[0];
  return float(playing.Turns) + playing.Phase;
}

void Animator::CrossFade(NameId state, float seconds, int layer) {
  if (layer < 0 || layer >= int(_layers.size())) return;
  const auto& list = _layers[layer].Graph->List;
  for (std::size_t i = 0; i < list.size(); ++i)
    if (list[i]->Id == state || list[i]->FullId == state) return Enter(layer, int(i), seconds);
  std::string known;
  for (auto* one : list) known += " " + *one->name;
  ReportUnknown(state, "state", known);
}

// With a fade, the playing states move back one slot and stay visible under the new one; a fourth
// pushes out the oldest. Without a fade they are dropped.
void Animator::Enter(int index, int state, float fadeSeconds) {
  Layer& layer = _layers[index];
  if (fadeSeconds > 0 && layer.Count > 0) {
    std::move_backward(layer.Playing.begin(), layer.Playing.end() - 1, layer.Playing.end());
    layer.Count = std::min(layer.Count + 1, int(layer.Playing.size()));
  } else {
    layer.Count = 1;
  }
  Playing& playing = layer.Playing[0];
  // Fade starts at 0 only after the branch with fadeSeconds > 0, so Run() never divides by zero.
  playing = {.State = layer.Graph->List[state], .Fade = layer.Count > 1 ? 0.f : 1.f, .FadeSeconds = fadeSeconds};
  if (!_overrides.IsEmpty() && playing.State->blend.size() == 1)
    playing.Override = _overrides.Find(playing.State->blend[0].Id);
  ChangePose();
  if (!_entered.HasListeners()) return;
  TaskScope::Enter enter(GetScope());
  _entered.Send({index, *playing.State->name});
}

Subscription Animator::OnEvent(std::string name, std::function<void()> action) {
  return _events.Subscribe([name = std::move(name), action = std::move(action)](const std::string& event) {
    if (event == name) action();
  });
}

// ---- time

void Animator::Advance(float seconds) {
  if (!_graph) return;
  // Evaluate() passes 0 seconds, which can't serve as the divisor for a speed.
  if (_graph->PaceIndex >= 0 && seconds > 0) MeasurePace(seconds);
  for (std::size_t i = 0; i < _layers.size(); ++i) {
    Layer& layer = _layers[i];
    if (layer.Weight <= 0 && IsIdle(layer)) continue;
    // Afterwards the oldest state is dropped once the next newer one has faded in fully and covers
    // it: at Count 2, slot 0 reaching 1 leaves Count 1.
    for (int p = 0; p < layer.Count; ++p) Run(layer, layer.Playing[p], seconds);
    while (layer.Count > 1 && layer.Playing[layer.Count - 2].Fade >= 1) --layer.Count;
    Follow(int(i));
  }
  if (seconds > 0) ChangePose();
  if (_dueEvents.empty()) return;
  TaskScope::Enter enter(GetScope());
  // Sent after all layers have moved, because an action may change states. The list is emptied
  // first, so that a nested Evaluate() doesn't add to the one being walked.
  for (const AnimatorEvent* event : std::exchange(_dueEvents, {})) _events.Send(event->call);
}

// Whether the layer only follows the first one. While it is hidden, it need not: SetLayerWeight() catches up.
bool Animator::IsIdle(const Layer& layer) const {
  const AnimatorState& state = *layer.Playing[0].State;
  // Rules out whatever needs updates of its own, such as a fade or a transition. No events are
  // lost, because Run() raises none for an in-step state.
  return &layer != &_layers[0] && state.isInStep && layer.Count == 1 && layer.Graph->List.size() == 1 &&
         state.transitions.empty() && layer.Graph->fromAny.empty();
}

void Animator::MeasurePace(float seconds) {
  constexpr float Smoothing = 0.08f;  // seconds; bodies move in fixed steps that don't align with frames
  constexpr float Jump = 40;          // units per second; anything faster is a teleport
  const glm::vec3 position = UncachedPosition(Owner());
  const float speed = _lastPosition ? glm::distance(position, *_lastPosition) / seconds : 0;
  _lastPosition = position;
  // A frame of 0.016 s covers 0.016 / 0.08 = 20% of the gap to the new speed. A teleport leaves
  // the pace unchanged, and the next frame already measures from the new position.
  if (speed < Jump) _pace += (speed - _pace) * std::min(1.f, seconds / Smoothing);
  _scale = std::abs(Owner().WorldScale().y);
  // In the model's own units: an object of scale 2 moving at 4 units per second gets 2.
  _values[_graph->PaceIndex] = _pace / std::max(_scale, 1e-3f);
}

// Picks the neighbours of the blend value; `blend` must be sorted by `at` and not empty. With
// clips at 0, 2 and 6, a value of 3 gives the second and third with share 0.25. Values outside the
// range show the first or the last clip alone.
Animator::Mix Animator::MixOf(const Playing& playing) {
  const auto& motions = playing.State->blend;
  std::size_t next = 1;
  while (next < motions.size() && motions[next].at < playing.Blend) ++next;
  const AnimatorMotion& from = motions[next - 1];
  if (next == motions.size()) return {&from, &from, 0};
  const AnimatorMotion& to = motions[next];
  return {&from, &to, std::clamp((playing.Blend - from.at) / std::max(to.at - from.at, 1e-6f), 0.f, 1.f)};
}

void Animator::Run(Layer& layer, Playing& playing, float seconds) {
  const AnimatorState& state = *playing.State;
  if (playing.Fade < 1) playing.Fade = std::min(1.f, playing.Fade + seconds / playing.FadeSeconds);
  if (state.isOnce && playing.Turns > 0) return;
  // A state that is fading out keeps its last blend value.
  if (state.BlendIndex >= 0 && &playing == &layer.Playing[0]) playing.Blend = _values[state.BlendIndex];
  if (state.isInStep && layer.Graph != _layers[0].Graph) {
    playing.Phase = _layers[0].Playing[0].Phase;
    return;
  }

  float length = state.seconds, stride = 0;
  if (playing.Override) {
    length = playing.Override->Length();
  } else if (!state.blend.empty()) {
    // The length is mixed like the poses: 1.2 s and 0.8 s at share 0.5 loop in 1 s, with both
    // clips at the same phase.
    const Mix mix = MixOf(playing);
    const auto lengthOf = [](const AnimatorMotion& motion) { return motion.Loaded ? motion.Loaded->Length() : 0; };
    length = lengthOf(*mix.From) + (lengthOf(*mix.To) - lengthOf(*mix.From)) * mix.Share;
    stride = mix.From->stride + (mix.To->stride - mix.From->stride) * mix.Share;
  }
  if (length <= 0) {
    // Counts as one finished turn, so a transition with `after` up to 1 needn't wait.
    playing.Turns = std::max(playing.Turns, 1);
    return;
  }
  float step = seconds * _speed * state.speed / length;
  if (state.SpeedIndex >= 0) step *= _values[state.SpeedIndex];
  // Match the clip to the movement so that feet don't slide. The lower limit keeps them moving against a wall.
  if (stride > 0) step *= std::clamp(_pace / std::max(_scale, 1e-3f) * length / stride, 0.5f, 2.5f);

  const float before = playing.Phase, end = before + std::max(0.f, step);
  // A long step can pass several loops: 0.9 + 1.3 = 2.2 adds 2 turns and leaves phase 0.2.
  const int turns = int(end);
  playing.Phase = end - float(turns);
  playing.Turns += turns;
  if (state.isOnce && playing.Turns > 0) playing.Phase = 0;
  // An event is due if its point lies in (before, end], or does so one loop later: from 0.9 to
  // 1.2, an event at 0.1 is met as 1.1. The lower limit lets an event at 0 s pass the strict test
  // when `before` is 0.
  for (const AnimatorEvent& event : state.events) {
    const float at = std::clamp(event.at / length, 1e-4f, 1.f);
    if ((at > before && at <= end) || at + 1 <= end) _dueEvents.push_back(&event);
  }
}

bool Animator::Holds(const AnimatorTransition& transition, const Playing& playing) const {
  // `after` counts loops, not seconds: 1.5 is the middle of the second loop. Unresolved names have
  // a negative index and keep the transition from ever holding.
  if (transition.Target < 0 || float(playing.Turns) + playing.Phase < transition.after) return false;
  for (const AnimatorCondition& condition : transition.when)
    if (condition.Index < 0 || !condition.Holds(_values[condition.Index])) return false;
  return true;
}

void Animator::Follow(int index) {
  const Layer& layer = _layers[index];
  const Playing& playing = layer.Playing[0];
  // Transitions from any state are tried first; within a list, the first that holds wins.
  for (const auto* transitions : {&layer.Graph->fromAny, &playing.State->transitions}) {
    for (const AnimatorTransition& transition : *transitions) {
      if (!Holds(transition, playing)) continue;
      // Uses up the triggers before Enter(), whose listeners could otherwise spend them a second
      // time through Evaluate().
      for (const AnimatorCondition& condition : transition.when)
        if (condition.Index >= _graph->FirstTrigger) _values[condition.Index] = 0;
      return Enter(index, transition.Target, transition.fade);
    }
  }
}

// ---- poses

void Animator::ShowState(const Playing& playing, Pose& pose, const NodeMask& mask) {
  const bool isOver = playing.State->isOnce && playing.Turns > 0;
  // Clips share the phase, not the time: at 0.5, a 1.2 s clip is read at 0.6 s and a 0.8 s clip at
  // 0.4 s.
  const auto timeIn = [&](const Clip& clip) { return (isOver ? 1 : playing.Phase) * clip.Length(); };
  if (playing.Override) return pose.Overlay(*playing.Override, timeIn(*playing.Override), 1, mask);
  if (playing.State->blend.empty()) return;
  const Mix mix = MixOf(playing);
  if (mix.From->Loaded) pose.Overlay(*mix.From->Loaded, timeIn(*mix.From->Loaded), 1, mask);
  if (mix.To->Loaded && mix.To != mix.From) pose.Overlay(*mix.To->Loaded, timeIn(*mix.To->Loaded), mix.Share, mask);
}

void Animator::Show(const Model& model, Pose& pose) {
  pose.Reset();
  for (Layer& layer : _layers) {
    if (layer.Weight <= 0) continue;
    if (layer.MaskModel != &model) {
      layer.MaskModel = &model;
      layer.Mask = layer.Graph->below.empty() ? NodeMask() : MaskBelow(model, layer.Graph->below);
    }
    if (layer.Count == 1 && layer.Weight >= 1) {
      ShowState(layer.Playing[0], pose, layer.Mask);
      continue;
    }
    // Each state is laid over the same copy of the lower layers, then blended in, oldest first.
    // The layer's weight applies once, to the finished mix.
    const Pose below = pose;
    Pose shown = below;
    ShowState(layer.Playing[layer.Count - 1], shown, layer.Mask);
    for (int i = layer.Count - 2; i >= 0; --i) {
      Pose next = below;
      ShowState(layer.Playing[i], next, layer.Mask);
      const float fade = layer.Playing[i].Fade;
      shown.Blend(next, fade * fade * (3 - 2 * fade), layer.Mask);
    }
    pose.Blend(shown, layer.Weight, layer.Mask);
  }
}

}  // namespace Engine
