#pragma once
#include "engine/model/Model.h"
#include "engine/model/ModelLibrary.h"
#include "engine/model/Pose.h"
#include "engine/view/DrawList.h"
#include "engine/view/Ground.h"
#include "engine/view/Renderer.h"

#include <memory>
#include <optional>
#include <random>
#include <string>
#include <vector>

namespace Engine {

// A DrawList fixture that resembles the first farm, built from the shipped models.
class SampleFarm {
 public:
  explicit SampleFarm(ModelLibrary& models);

  // Adds the scene as it is at `time` (seconds).
  void Fill(DrawList& list, float time);
  CameraView Camera() const { return CameraView::LookingAt({0, 0, 0}, 40, 50); }

 private:
  struct Thing {
    std::shared_ptr<const Model> Shape;
    glm::mat4 Matrix;
    DrawStyle Style;
  };
  struct Person {
    std::shared_ptr<const Model> Shape;
    std::string Clip;
    glm::vec3 From, To;  // equal for a standing person
    float Turn = 0;      // degrees; 0 looks away from the camera
    int Sheaves = 0;
  };

  static glm::mat4 At(float x, float z, float turn = 0, float scale = 1, float y = 0);
  void Put(const char* model, glm::mat4 matrix) { _things.push_back({_models.Get(model), matrix, {}}); }
  void Scatter();
  void Fence(glm::vec2 from, glm::vec2 to);
  void Draw(DrawList& list, const Person& person, float time);

  ModelLibrary& _models;
  std::shared_ptr<const Model> _clips;
  GroundDescription _description;
  std::vector<Thing> _things;
  std::vector<Person> _people;
  std::optional<Ground> _ground;
  std::vector<glm::mat4> _parts;
};

}  // namespace Engine
