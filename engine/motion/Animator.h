#pragma once
#include "engine/core/Reactive.h"
#include "engine/motion/AnimatorGraph.h"
#include "engine/motion/ClipOverrides.h"
#include "engine/motion/NodeAnimation.h"

#include <array>
#include <functional>
#include <string>
#include <vector>

namespace Engine {

// Animation state machine for the ModelView on the same object. Callers set parameters; the AnimatorGraph selects
// states and clips. States and events also run without a model and without rendering.
class Animator : public NodeAnimation {
 public:
  FIELDS(Animator) {
    FIELD(_graphName).Name("_graph").Tip("a file in assets/animators, without extension");
    FIELD(_speed).Range(0, 100);
  }

  const std::string& GraphName() const { return _graphName; }
  void SetGraph(const std::string& name);
  // Not owned: `graph` must outlive the animator.
  void SetGraph(const AnimatorGraph& graph);
  bool IsMachine() const { return _graph && _graph->isMachine; }

  // ---- parameters; an unknown name logs one warning and reads as 0
  void SetFloat(NameId parameter, float value);
  void SetInt(NameId parameter, int value) { SetFloat(parameter, float(value)); }
  void SetBool(NameId parameter, bool value) { SetFloat(parameter, value ? 1.f : 0.f); }
  void SetTrigger(NameId parameter) { SetFloat(parameter, 1); }
  void ResetTrigger(NameId parameter) { SetFloat(parameter, 0); }
  float GetFloat(NameId parameter) const;
  bool GetBool(NameId parameter) const { return GetFloat(parameter) != 0; }

  // ---- playing
  float Speed() const { return _speed; }
  void SetSpeed(float speed) { _speed = speed; }
  // `state` is "State" or "Layer.State". The fade's duration is independent of Speed().
  void CrossFade(NameId state, float seconds, int layer = 0);
  void Play(NameId state, int layer = 0) { CrossFade(state, 0, layer); }
  // Evaluates transitions now instead of in the next frame.
  void Evaluate() { Advance(0); }

  int FindLayer(std::string_view name) const;  // -1: none
  float LayerWeight(int layer) const;
  void SetLayerWeight(int layer, float weight);
  // During a cross-fade, the state being entered. Empty if there is no such layer.
  const std::string& CurrentState(int layer = 0) const;
  // Normalized time of the current state: loops completed, plus the fraction of the current one.
  float Turns(int layer = 0) const;

  // Takes effect the next time a state is entered.
  void SetOverrides(ClipOverrides overrides) { _overrides = std::move(overrides); }

  // ---- events
  struct Entry {
    int Layer = 0;
    std::string_view State;
  };
  // Also sent when a state is re-entered.
  const Subject<Entry>& StateEntered() const { return _entered; }
  // Calls `action` whenever playback passes an AnimatorEvent whose `call` is `name`.
  [[nodiscard]] Subscription OnEvent(std::string name, std::function<void()> action);

  void Advance(float seconds) override;
  void Show(const Model& model, Pose& pose) override;
  void Created() override;

 private:
  // The current state of a layer, or one that is fading out.
  struct Playing {
    const AnimatorState* State = nullptr;
    std::shared_ptr<const Clip> Override;
    float Blend = 0;
    float Phase = 0;  // position in the current loop, 0 to 1
    int Turns = 0;
    float Fade = 1, FadeSeconds = 0;
  };
  struct Layer {
    const AnimatorLayer* Graph = nullptr;
    float Weight = 1;
    int Count = 0;
    std::array<Playing, 3> Playing;  // the newest first
    const Model* MaskModel = nullptr;
    NodeMask Mask;
  };
  struct Mix {
    const AnimatorMotion *From, *To;
    float Share;
  };

  int FindParameter(NameId parameter) const;
  void ReportUnknown(NameId id, const char* what, const std::string& known) const;
  void MeasurePace(float seconds);
  void Run(Layer& layer, Playing& playing, float seconds);
  void Follow(int layer);
  bool Holds(const AnimatorTransition& transition, const Playing& playing) const;
  void Enter(int layer, int state, float fadeSeconds);
  bool IsIdle(const Layer& layer) const;
  static Mix MixOf(const Playing& playing);
  static void ShowState(const Playing& playing, Pose& pose, const NodeMask& mask);

  // What Advance() needs comes first and together: every character needs it in every frame.
  float _speed = 1;
  float _pace = 0, _scale = 1;
  std::optional<glm::vec3> _lastPosition;
  const AnimatorGraph* _graph = nullptr;
  std::vector<float> _values;
  std::vector<Layer> _layers;
  std::vector<const AnimatorEvent*> _dueEvents;
  std::string _graphName;
  ClipOverrides _overrides;
  Subject<Entry> _entered;
  Subject<std::string> _events;
};

}  // namespace Engine
