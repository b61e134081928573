#pragma once
#include <memory>
#include <string>
#include <string_view>

namespace Engine {

class Model;

// Reads a binary glTF file: nodes, meshes with vertex colours, node animations. Negates z to convert to our left-handed
// space. Returns null and sets `error` (one line) if the file is missing, damaged or unsupported.
std::shared_ptr<Model> LoadModel(const std::string& path, std::string name, std::string& error);
// Like LoadModel, from memory; `error` has no path.
std::shared_ptr<Model> ReadModel(std::string_view bytes, std::string name, std::string& error);

}  // namespace Engine
