#pragma once
#include "game/Game.h"

namespace Tidewell {

// Fills rectangles on the ground with copies of one model: floors, walls, rows of ornaments. The copies are created as
// children in Created(), and are stretched so that a whole number of them fits.
class ModelTiling : public Component {
 public:
  struct Area {
    FIELDS(Area) {
      FIELD(Center).Range(-1000, 1000).Tip("x and z");
      FIELD(Size).Range(0, 100).Tip("along the model's x and z; 0 means one copy, unstretched");
      FIELD(Turn).Range(-360, 360).Tip("degrees");
    }
    glm::vec2 Center{0};
    glm::vec2 Size{0};
    float Turn = 0;
  };

  FIELDS(ModelTiling) {
    FIELD(_model).Model().Required();
    FIELD(_tileSize).Range(1, 100).Tip("the model's own width and depth");
    FIELD(_hasShadow);
    FIELD(_areas);
  }
  void Created() override;

 private:
  void Fill(const Area& area);

  std::string _model;
  glm::vec2 _tileSize{1};
  bool _hasShadow = true;
  std::vector<Area> _areas;
};

}  // namespace Tidewell
