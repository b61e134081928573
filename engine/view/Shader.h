#pragma once
#include <string>
#include <utility>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

// A vertex and a fragment program. Sources start without a version line; the language is GLSL ES 3.00.
class Shader {
 public:
  // Throws std::runtime_error with the driver's complaint and the program's name.
  Shader(std::string name, const std::string& vertexSource, const std::string& fragmentSource);
  ~Shader();
  Shader(const Shader&) = delete;
  Shader& operator=(const Shader&) = delete;

  void Use() const;

  // All of them want the shader in use. Names that the program does not read are ignored.
  void Set(const char* uniform, int value);
  void Set(const char* uniform, float value);
  void Set(const char* uniform, glm::vec2 value);
  void Set(const char* uniform, glm::vec3 value);
  void Set(const char* uniform, glm::vec4 value);
  void Set(const char* uniform, const glm::mat4& value);

 private:
  int Location(const char* uniform);

  std::string _name;
  unsigned _program = 0;
  std::vector<std::pair<std::string, int>> _locations;
};

}  // namespace Engine
