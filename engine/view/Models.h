#pragma once
#include "engine/view/Clip.h"
#include "engine/view/Model.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

class ModelLibrary;

// The models that ship with the game, for everybody: Models::Get("Hen").
class Models {
 public:
  static ModelLibrary& Library();
  static std::shared_ptr<const Model> Get(const std::string& name);
  static void Put(const std::string& name, std::shared_ptr<const Model> model);
  // "Hen:Walk", the clip of a model. Null, with a line in the log, if there is none.
  static std::shared_ptr<const Clip> GetClip(std::string_view name);
};

}  // namespace Engine
