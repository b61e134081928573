/*
 * Checks that the configured interaction states exist in the animator graph, so that a mistyped
 * name or layer is reported with the config instead of showing up as a missing animation.
 */
#include "game/characters/animation/CharacterInteractionAnimationsConfig.h"

#include "engine/motion/AnimatorGraph.h"

namespace Tidewell {

std::string CharacterInteractionAnimationsConfig::FindMissingState() const {
  const AnimatorGraph& graph = AnimatorGraph::Get(OriginAnimatorController);
  // The search stops at the first state that is missing, so one message is returned at a time. An
  // empty result means that all four were found.
  for (auto* wanted :
       {&IdleInteractionStateData, &StartInteractionStateData, &LoopInteractionStateData, &EndInteractionStateData}) {
    const NameId id = wanted->StateAndLayerNameHash;
    const auto isIt = [&](const AnimatorState* state) { return state->FullId == id; };
    const auto layer = static_cast<std::size_t>(wanted->LayerIndex);
    // The layer is tested before it is used as an index. In a graph with two layers, a LayerIndex
    // of 2 is reported as missing.
    if (layer >= graph.layers.size() ||
        std::none_of(graph.layers[layer].List.begin(), graph.layers[layer].List.end(), isIt))
      return Format("the animator \"{0}\" has no state \"{1}\" in layer {2}", OriginAnimatorController,
                    wanted->StateAndLayerNameHash.ToText(), wanted->LayerIndex);
  }
  return {};
}

}  // namespace Tidewell
