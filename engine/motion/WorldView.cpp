#include "engine/motion/WorldView.h"

#include "engine/motion/FollowNode.h"
#include "engine/motion/Landscape.h"
#include "engine/motion/ModelView.h"
#include "engine/motion/Particles.h"
#include "engine/world/World.h"

namespace Engine {

void WorldView::Fill(DrawList& list) {
  auto& view = World::Current().System<WorldView>();
  for (auto* follower : view._followers) follower->Follow();
  for (auto* landscape : view._landscapes) landscape->AddTo(list);
  for (auto* model : view._models) model->AddTo(list);
  for (auto* particles : view._particles) particles->AddTo(list);
}

void WorldView::Add(ModelView& view) {
  view._place = _models.size();
  _models.push_back(&view);
}

void WorldView::Remove(ModelView& view) {
  _models.back()->_place = view._place;
  _models[view._place] = _models.back();
  _models.pop_back();
}

}  // namespace Engine
