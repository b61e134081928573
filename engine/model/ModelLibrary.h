#pragma once
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>

namespace Engine {

class Model;

// Cache of models by name. A missing or damaged file yields a magenta box and calls the ErrorListener once.
class ModelLibrary {
 public:
  using ErrorListener = std::function<void(const std::string&)>;

  ModelLibrary(std::string folder, ErrorListener onError);

  std::shared_ptr<const Model> Get(const std::string& name);
  // Registers a generated model, replacing any of that name.
  void Put(const std::string& name, std::shared_ptr<const Model> model);

 private:
  std::string _folder;
  ErrorListener _onError;
  std::unordered_map<std::string, std::shared_ptr<const Model>> _models;
};

}  // namespace Engine
