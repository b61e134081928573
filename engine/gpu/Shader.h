#pragma once
#include <string>
#include <utility>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

// A linked OpenGL program. The sources are GLSL ES 3.00 without the version line.
class Shader {
 public:
  // Throws std::runtime_error with the name and the driver's log if compiling or linking fails.
  Shader(std::string name, const std::string& vertexSource, const std::string& fragmentSource);
  ~Shader();
  Shader(const Shader&) = delete;
  Shader& operator=(const Shader&) = delete;

  // Also applies the ShaderGlobals.
  void Use() const;

  // Call Use() first. Unknown uniforms are ignored.
  void Set(const char* uniform, int value);
  void Set(const char* uniform, float value);
  void Set(const char* uniform, glm::vec2 value);
  void Set(const char* uniform, glm::vec3 value);
  void Set(const char* uniform, glm::vec4 value);
  void Set(const char* uniform, const glm::mat4& value);

 private:
  int Location(const char* uniform) const;

  std::string _name;
  unsigned _program = 0;
  mutable std::vector<std::pair<std::string, int>> _locations;
};

}  // namespace Engine
