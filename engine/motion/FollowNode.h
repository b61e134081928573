#pragma once
#include "engine/data/Link.h"
#include "engine/world/Component.h"

#include <string>

namespace Engine {

class ModelView;

// Hangs its object on a node of a model: a tool in a hand, a load on a back. It moves when somebody looks; without a
// picture it stays where it was at the start, so the game must not ask it where things are.
class FollowNode : public Component {
 public:
  FIELDS(FollowNode);

  void SetNode(std::string node) { _node = std::move(node); }
  void Follow();

  void Enabled() override;
  void Disabled() override;

 private:
  Link<ModelView> _model;
  std::string _node;
};

}  // namespace Engine
