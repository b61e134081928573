#pragma once
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>

namespace Engine {

class Model;

// Models by name, each read once. Where a file is missing or damaged, a box that nobody overlooks stands in for it,
// and the error is told once.
class ModelLibrary {
 public:
  using ErrorListener = std::function<void(const std::string&)>;

  ModelLibrary(std::string folder, ErrorListener onError);

  std::shared_ptr<const Model> Get(const std::string& name);
  // For shapes that the game makes itself.
  void Put(const std::string& name, std::shared_ptr<const Model> model);

 private:
  std::string _folder;
  ErrorListener _onError;
  std::unordered_map<std::string, std::shared_ptr<const Model>> _models;
};

}  // namespace Engine
