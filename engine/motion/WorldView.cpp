/*
 * Gathers the enabled drawable components into one draw list. Fill() lets followers update first,
 * so that their changes are in place before anything is added, and collects all roles before the
 * models that look them up.
 */
#include "engine/motion/WorldView.h"

#include <unordered_map>

#include "engine/motion/Animator.h"
#include "engine/motion/FollowNode.h"
#include "engine/motion/Landscape.h"
#include "engine/motion/ModelView.h"
#include "engine/motion/Particles.h"
#include "engine/ui/KeepInSight.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

using Roles = std::unordered_map<const SceneObject*, DrawRole>;

// An object inherits the role of its ancestors, so that tools and carried goods count as part of a character.
DrawRole RoleOf(const SceneObject& object, const Roles& roles) {
  // The greatest role on the way up wins, so the order of DrawRole's values matters.
  DrawRole role = DrawRole::Scenery;
  for (const SceneObject* at = &object; at; at = at->Parent())
    if (const auto found = roles.find(at); found != roles.end()) role = std::max(role, found->second);
  return role;
}

}  // namespace

void WorldView::Fill(DrawList& list) {
  auto& view = World::Current().System<WorldView>();
  for (auto* follower : view._followers) follower->Follow();
  for (auto* landscape : view._landscapes) landscape->AddTo(list);
  Roles roles;
  for (auto* model : view._models)
    if (const auto* animator = dynamic_cast<Animator*>(model->_poseSource))
      roles[&model->Owner()] = animator->IsMachine() ? DrawRole::Machine : DrawRole::Character;
  // Assigned after the animators' roles, so it replaces one that the same object already has.
  if (const auto* player = KeepInSight::Current()) roles[&player->Owner()] = DrawRole::Player;
  for (auto* model : view._models) model->AddTo(list, RoleOf(model->Owner(), roles));
  for (auto* particles : view._particles) particles->AddTo(list);
}

void WorldView::Add(ModelView& view) {
  view._place = _models.size();
  _models.push_back(&view);
}

// Fills the gap with the last view, which is fast but changes the order. `view` must be in the
// list.
void WorldView::Remove(ModelView& view) {
  _models.back()->_place = view._place;
  _models[view._place] = _models.back();
  _models.pop_back();
}

}  // namespace Engine
