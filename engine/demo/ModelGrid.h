#pragma once
#include "engine/world/Template.h"

namespace Engine {

// Lays out every shipped model on a grid, each with its name.
class ModelGrid : public Component {
 public:
  FIELDS(ModelGrid) {
    FIELD(_stand).Required().Tip(
        "template for one model, with the children \"Model\" (ModelView) and \"Name\" (Label)");
    FIELD(_columns).Range(1, 100);
    FIELD(_cell).Tip("grid spacing in x and z");
    FIELD(_size).Range(0.1, 100).Tip("larger models are scaled down to this size");
  }
  void Construct(Container& container) { _container = &container; }
  void Started() override;

 private:
  TemplateRef<SceneObject> _stand;
  int _columns = 5;
  glm::vec2 _cell{2};
  float _size = 1.4f;
  Container* _container = nullptr;
};

}  // namespace Engine
