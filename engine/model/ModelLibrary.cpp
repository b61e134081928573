/*
 * Reads the file for a name at most once: the first Get() fills the map entry and later calls
 * return it. Put() writes to the same map, so a name registered beforehand is never looked for in
 * the folder.
 */
#include "engine/model/ModelLibrary.h"

#include "engine/model/ModelFile.h"
#include "engine/model/Shapes.h"

namespace Engine {

ModelLibrary::ModelLibrary(std::string folder, ErrorListener onError)
    : _folder(std::move(folder)), _onError(std::move(onError)) {}

std::shared_ptr<const Model> ModelLibrary::Get(const std::string& name) {
  const auto [entry, isNew] = _models.try_emplace(name);
  if (!isNew) return entry->second;
  std::string error;
  std::shared_ptr<const Model> model;
  try {
    model = LoadModel(_folder + "/" + name + ".glb", name, error);
  } catch (const std::exception& exception) {
    error = "The model \"" + name + "\" can't be read: " + exception.what();
  }
  if (!model) {
    model = std::make_shared<Model>(name, MakeBox({1, 1, 1}, {1, 0, 0.6f}));
    // Stored before the listener runs, so that a nested Get() for this name finds the box and not
    // null.
    entry->second = model;
    if (_onError) _onError(error);  // may call Get() and invalidate `entry`
    return model;
  }
  return entry->second = model;
}

void ModelLibrary::Put(const std::string& name, std::shared_ptr<const Model> model) {
  _models[name] = std::move(model);
}

}  // namespace Engine
