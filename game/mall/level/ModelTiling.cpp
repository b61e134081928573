/*
 * Covers each area with a centred grid of child objects when the component is created, scaling the
 * copies to close any gap.
 */
#include "game/mall/level/ModelTiling.h"

#include "engine/motion/ModelView.h"
#include "engine/world/World.h"

namespace Tidewell {

void ModelTiling::Created() {
  for (const Area& area : _areas) Fill(area);
}

void ModelTiling::Fill(const Area& area) {
  const glm::vec2 size(area.Size.x > 0 ? area.Size.x : _tileSize.x, area.Size.y > 0 ? area.Size.y : _tileSize.y);
  // Rounds to the nearest whole number, at least one: 9 units with tiles of 4 give 2 copies, a
  // step of 4.5 and a scale of 1.125, centred at -2.25 and 2.25.
  const glm::ivec2 count = glm::max(glm::round(size / _tileSize), 1.f);
  const glm::vec2 step = size / glm::vec2(count);
  const glm::quat turn = Turned(area.Turn);
  for (int i = 0; i < count.x * count.y; ++i) {
    const glm::vec2 offset = (glm::vec2(i % count.x, i / count.x) + 0.5f) * step - size / 2.f;
    const auto tile = Owner().GetScene()->Create(_model);
    tile->SetParent(&Owner(), false);
    tile->SetLocalPosition(glm::vec3(area.Center.x, 0, area.Center.y) + turn * glm::vec3(offset.x, 0, offset.y));
    tile->SetLocalRotation(turn);
    tile->SetLocalScale({step.x / _tileSize.x, 1, step.y / _tileSize.y});
    auto& view = tile->Add<ModelView>();
    view.SetModel(_model);
    view.SetShadow(_hasShadow);
  }
}

}  // namespace Tidewell
