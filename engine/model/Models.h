#pragma once
#include "engine/model/Clip.h"
#include "engine/model/Model.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

class ModelLibrary;

// Global access to the ModelLibrary for assets/models: Models::Get("Hen").
class Models {
 public:
  static ModelLibrary& Library();
  static std::shared_ptr<const Model> Get(const std::string& name);
  static void Put(const std::string& name, std::shared_ptr<const Model> model);
  // `name` is "Model:Clip", as in "Hen:Walk". Logs an error and returns null if there is no such clip.
  static std::shared_ptr<const Clip> GetClip(std::string_view name);
};

}  // namespace Engine
