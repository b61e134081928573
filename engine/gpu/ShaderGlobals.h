#pragma once
#include <map>
#include <memory>
#include <string>

#include <glm/vec4.hpp>

namespace Engine {

struct RenderTexture;

// Values for every shader that declares a uniform (vec4 or sampler2D) of that name. Shader::Use() applies them. They
// stay in force until they are replaced, also across scenes.
struct ShaderGlobals {
  static ShaderGlobals& Get();

  std::map<std::string, glm::vec4> Vectors;
  std::map<std::string, std::shared_ptr<RenderTexture>> Textures;  // not null
};

}  // namespace Engine
