/*
 * Draws a coloured sphere for each cell of a window on the grid, as soon as the component starts.
 * Positions come from the same CellCenter() as the grid's own geometry, and colours from each
 * hex's place in the grid's list, so gaps and ordering become visible. The neighbours view only
 * registers its settings.
 */
#include "game/metamap/grid/HexMapGridDebugView.h"

#include "engine/motion/ModelView.h"
#include "game/metamap/grid/HexCell.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/hexes/BaseHex.h"

namespace Tidewell {

void HexMapGridDebugView::DescribeFields(FieldList<HexMapGridDebugView>& f) {
  FIELD(_hexMapGrid).Required();
  FIELD(_debugGridViewSize).Range(0, 100).Tip("columns and rows");
  FIELD(_debugGridViewOffset).Range(-1000, 1000).Tip("the cell at the window's centre");
  FIELD(_sphereRadius).Range(0, 10);
  FIELD(_heightLevelOffset).Range(-10, 10);
  FIELD(_sphereModel).Model().Tip("a white sphere of radius 1");
}

void HexMapGridDebugView::Started() {
  // Centres the window: size 10 and offset 0 cover cells -5 to 4.
  const glm::ivec2 first = _debugGridViewOffset - _debugGridViewSize / 2;
  for (int i = 0; i < _debugGridViewSize.x; ++i) {
    for (int j = 0; j < _debugGridViewSize.y; ++j) {
      const glm::ivec3 cell(first.x + i, first.y + j, 0);
      const auto mark = New<SceneObject>(CellToText(cell));
      mark->SetParent(&Owner(), false);
      mark->SetPosition(CellCenter(cell, _hexMapGrid->CellSize()) + glm::vec3(0, _heightLevelOffset, 0));
      // The model has radius 1, so the scale is the radius.
      mark->SetLocalScale(_sphereRadius);
      auto& view = mark->Add<ModelView>();
      view.SetModel(_sphereModel);
      view.SetTint(ColorOf(cell));
    }
  }
}

Color HexMapGridDebugView::ColorOf(glm::ivec3 cell) const {
  const auto& hexes = _hexMapGrid->Hexes();
  // For an empty cell the lookup gives null, which matches no connected link.
  const auto hex = std::ranges::find(hexes, _hexMapGrid->TryGetHexByCellPos(cell), &Link<BaseHex>::Get);
  if (hex == hexes.end()) return {};
  // At least 1, so a grid with a single hex does not divide by zero. Among 11 hexes, index 5 gets
  // red 0.5.
  const auto lastIndex = static_cast<float>(std::max(_hexMapGrid->TotalHexesCount() - 1, 1));
  return {static_cast<float>(hex - hexes.begin()) / lastIndex, 0, 0, 1};
}

void HexMapGridDebugNeighboursView::DescribeFields(FieldList<HexMapGridDebugNeighboursView>& f) {
  FIELD(_hexMapGrid).Required();
  FIELD(_sphereRadius).Range(0, 10);
  FIELD(_targetHexColor);
  FIELD(_neighbourHexesColors);
  FIELD(_heightLevelOffset).Range(-10, 10);
  FIELD(_neighbourHexes);
}

}  // namespace Tidewell
