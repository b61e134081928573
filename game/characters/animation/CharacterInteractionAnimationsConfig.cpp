#include "game/characters/animation/CharacterInteractionAnimationsConfig.h"

#include "engine/motion/AnimatorGraph.h"

namespace Tidewell {

void CharacterInteractionAnimatorStateData::DescribeFields(FieldList<CharacterInteractionAnimatorStateData>& f) {
  FIELD(_layerIndex).Range(0, 100);
  FIELD(_stateAndLayerNameHash).Name("_stateAndLayerName").Required();
  FIELD(_motionNameHash).Name("_motionName").Tip("the state's default clip, which interactions override");
}

void CharacterInteractionAnimationsConfig::DescribeFields(FieldList<CharacterInteractionAnimationsConfig>& f) {
  FIELD(_originAnimatorController).Required().Tip("the animator graph shared by all human characters");
  FIELD(_crossFadeTransitionDurationSeconds).Range(0, 10);
  FIELD(_idleInteractionStateData).Required();
  FIELD(_startInteractionStateData).Required();
  FIELD(_loopInteractionStateData).Required();
  FIELD(_endInteractionStateData).Required();
  f.Check(&CharacterInteractionAnimationsConfig::FindMissingState);
}

std::string CharacterInteractionAnimationsConfig::FindMissingState() const {
  const AnimatorGraph& graph = AnimatorGraph::Get(_originAnimatorController);
  for (auto* wanted : {&_idleInteractionStateData, &_startInteractionStateData, &_loopInteractionStateData,
                       &_endInteractionStateData}) {
    const NameId id = wanted->StateAndLayerNameHash();
    const auto isIt = [&](const AnimatorState* state) { return state->FullId == id; };
    const auto layer = static_cast<std::size_t>(wanted->LayerIndex());
    if (layer >= graph.layers.size() ||
        std::none_of(graph.layers[layer].List.begin(), graph.layers[layer].List.end(), isIt))
      return Format("the animator \"{0}\" has no state \"{1}\" in layer {2}", _originAnimatorController,
                    wanted->StateAndLayerNameHash().ToText(), wanted->LayerIndex());
  }
  return {};
}

}  // namespace Tidewell
