#pragma once
#include <functional>
#include <memory>
#include <string>

#include <glm/vec2.hpp>

namespace Engine {

class Painter;

// Renders offscreen screenshots of the UI over a sample farm.
class PictureStage {
 public:
  PictureStage();
  ~PictureStage();

  // Why no graphics device could be created; empty on success.
  const std::string& Problem() const { return _problem; }
  // Writes build/pictures/NAME.png, with the farm blurred if `blurred`. Returns the UI's draw call count.
  int Take(const std::string& name, glm::ivec2 size, bool blurred, const std::function<void(Painter&)>& paint);

 private:
  struct Tools;
  std::unique_ptr<Tools> _tools;
  std::string _problem;
};

}  // namespace Engine
