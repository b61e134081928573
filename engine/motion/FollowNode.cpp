/*
 * Moves its object to a node of a model, taking over position and rotation but not scale.
 * Enabled() finds a model if none is set, registers with WorldView and follows once, so that the
 * object doesn't wait at its old place for the next update.
 */
#include "engine/motion/FollowNode.h"

#include "engine/motion/ModelView.h"
#include "engine/motion/WorldView.h"
#include "engine/world/World.h"

namespace Engine {

void FollowNode::DescribeFields(FieldList<FollowNode>& f) {
  FIELD(_model).Tip("the model to follow; by default the nearest ModelView among the ancestors");
  FIELD(_node).Required().Tip("name of the node, e.g. HandR or Back");
}

void FollowNode::Enabled() {
  // The search starts at the parent, and a model that is already set is kept.
  if (!_model && Owner().Parent()) _model.Connect(Owner().Parent()->GetInParents<ModelView>());
  World::Current().System<WorldView>().Add(*this);
  Follow();
}

void FollowNode::Disabled() { World::Current().System<WorldView>().Remove(*this); }

void FollowNode::Follow() {
  if (!_model) return;
  const glm::mat4 place = _model->NodeInWorld(_node);
  // Remove the scale, so that attached objects don't squash and stretch with the body.
  const glm::mat3 axes(glm::normalize(glm::vec3(place[0])), glm::normalize(glm::vec3(place[1])),
                       glm::normalize(glm::vec3(place[2])));
  Owner().SetPosition(glm::vec3(place[3]));
  Owner().SetRotation(glm::quat_cast(axes));
}

}  // namespace Engine
