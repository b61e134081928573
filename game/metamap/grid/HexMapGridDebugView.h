#pragma once
#include "engine/core/Color.h"
#include "game/Game.h"

namespace Tidewell {

class BaseHex;
class HexMapGrid;

// Authoring aid: marks a window of grid cells with spheres. An empty cell is white; a hex's red channel grows with its
// index in the grid. Its object is inactive in the shipped level.
class HexMapGridDebugView : public Component {
 public:
  DECLARE_FIELDS(HexMapGridDebugView);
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

// Authoring settings for marking a hex and its neighbours. It only holds them and draws nothing.
class HexMapGridDebugNeighboursView : public Component {
 public:
  DECLARE_FIELDS(HexMapGridDebugNeighboursView);

 private:
  Link<HexMapGrid> _hexMapGrid;
  float _sphereRadius = 0.3f;
  Color _targetHexColor{1, 0.92156863f, 0.015686275f, 1};
  Color _neighbourHexesColors{0, 1, 1, 1};
  float _heightLevelOffset = 0;
  std::vector<Link<BaseHex>> _neighbourHexes;
};

}  // namespace Tidewell
