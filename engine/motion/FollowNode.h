#pragma once
#include "engine/data/Link.h"
#include "engine/world/Component.h"

#include <string>

namespace Engine {

class ModelView;

// Attaches its object to a node of a model, such as a tool to a hand. The transform is updated only when a frame is
// rendered, so game logic must not depend on it.
class FollowNode : public Component {
 public:
  DECLARE_FIELDS(FollowNode);

  void SetNode(std::string node) { _node = std::move(node); }
  void Follow();

  void Enabled() override;
  void Disabled() override;

 private:
  Link<ModelView> _model;
  std::string _node;
};

}  // namespace Engine
