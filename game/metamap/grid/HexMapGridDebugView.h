#pragma once
#include "engine/core/Color.h"
#include "game/Game.h"

namespace Tidewell {

class HexMapGrid;

// Authoring aid: marks a window of grid cells with spheres. An empty cell is white; a hex's red channel grows with its
// index in the grid. Its object is inactive in the shipped level.
class HexMapGridDebugView : public Component {
 public:
  FIELDS(HexMapGridDebugView);
  void Started() override;

 private:
  Color ColorOf(glm::ivec3 cell) const;

  Link<HexMapGrid> _hexMapGrid;
  glm::ivec2 _debugGridViewSize{10, 10};
  glm::ivec2 _debugGridViewOffset{0, 0};
  float _sphereRadius = 0.3f;
  float _heightLevelOffset = 0;
  std::string _sphereModel;
};

}  // namespace Tidewell
