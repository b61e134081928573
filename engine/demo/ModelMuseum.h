#pragma once
#include "engine/world/Template.h"

namespace Engine {

// Stands every model that ships with the game in rows, each with its name.
class ModelMuseum : public Component {
 public:
  FIELDS(ModelMuseum) {
    FIELD(_stand).Required().Tip("holds one model: the object \"Model\" shows it, \"Name\" says its name");
    FIELD(_columns).Range(1, 100);
    FIELD(_cell).Tip("x and z from one to the next");
    FIELD(_size).Range(0.1, 100).Tip("larger ones are made so small");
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
