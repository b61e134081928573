#pragma once
#include <memory>
#include <string>
#include <string_view>

namespace Engine {

class Model;

// Reads a binary glTF file: nodes, shapes with vertex colours, node animations. Its right-handed space becomes ours
// by turning z round. Null, with one line in `error`, for anything it cannot use.
std::shared_ptr<Model> LoadModel(const std::string& path, std::string name, std::string& error);
// The same from memory; `error` then doesn't say where.
std::shared_ptr<Model> ReadModel(std::string_view bytes, std::string name, std::string& error);

}  // namespace Engine
