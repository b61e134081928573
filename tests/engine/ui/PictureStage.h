#pragma once
#include <functional>
#include <memory>
#include <string>

#include <glm/vec2.hpp>

namespace Engine {

class Painter;

// Takes pictures of the interface over a farm, without a window.
class PictureStage {
 public:
  PictureStage();
  ~PictureStage();

  // Empty, or why there is nothing to draw with.
  const std::string& Problem() const { return _problem; }
  // Into build/pictures; with `blurred`, the farm lies behind a popup. Returns the number of draw calls of the interface.
  int Take(const std::string& name, glm::ivec2 size, bool blurred, const std::function<void(Painter&)>& paint);

 private:
  struct Tools;
  std::unique_ptr<Tools> _tools;
  std::string _problem;
};

}  // namespace Engine
