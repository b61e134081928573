#include "game/characters/animation/CharacterInteractionAnimationsConfig.h"

#include "engine/motion/AnimatorGraph.h"

namespace Tidewell {

std::string CharacterInteractionAnimationsConfig::FindMissingState() const {
  const AnimatorGraph& graph = AnimatorGraph::Get(_originAnimatorController);
  for (auto* wanted : {&_idleInteractionStateData, &_startInteractionStateData, &_loopInteractionStateData,
                       &_endInteractionStateData}) {
    const NameId id = wanted->StateAndLayerNameHash();
    const auto isIt = [&](const AnimatorState* state) { return state->fullId == id; };
    const auto layer = static_cast<std::size_t>(wanted->LayerIndex());
    if (layer >= graph.layers.size() ||
        std::none_of(graph.layers[layer].list.begin(), graph.layers[layer].list.end(), isIt))
      return Format("the animator \"{0}\" has no state \"{1}\" in layer {2}", _originAnimatorController,
                    wanted->StateAndLayerNameHash().ToText(), wanted->LayerIndex());
  }
  return {};
}

}  // namespace Tidewell
