/*
 * Builds OpenGL programs from GLSL sources and sets their uniforms. The constructor compiles both
 * stages and links them, or throws with the driver's log. Use makes the program current and
 * applies the ShaderGlobals; Set writes to the current program, so it must follow Use. Both look
 * uniforms up through Location, which remembers the answers.
 */
#include "engine/gpu/Shader.h"

#include <stdexcept>

#include <epoxy/gl.h>

#include "engine/gpu/RenderTexture.h"
#include "engine/gpu/ShaderGlobals.h"

namespace Engine {
namespace {

unsigned Compile(unsigned kind, const std::string& name, const std::string& source) {
  const std::string text =
      "#version 300 es\nprecision highp float;\nprecision highp int;\n"
      "precision highp sampler2DShadow;\n" +
      source;
  const char* pointer = text.c_str();
  const unsigned shader = glCreateShader(kind);
  glShaderSource(shader, 1, &pointer, nullptr);
  glCompileShader(shader);
  int good = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
  if (good) return shader;
  char complaint[1024] = "";
  glGetShaderInfoLog(shader, sizeof complaint, nullptr, complaint);
  glDeleteShader(shader);
  throw std::runtime_error("shader " + name + ": " + complaint);
}

}  // namespace

Shader::Shader(std::string name, const std::string& vertexSource, const std::string& fragmentSource)
    : _name(std::move(name)) {
  const unsigned vertex = Compile(GL_VERTEX_SHADER, _name, vertexSource);
  unsigned fragment = 0;
  try {
    fragment = Compile(GL_FRAGMENT_SHADER, _name, fragmentSource);
  } catch (...) {
    // The destructor does not run for a constructor that throws, so whatever exists by then is
    // deleted by hand, here and after a failed link.
    glDeleteShader(vertex);
    throw;
  }
  _program = glCreateProgram();
  glAttachShader(_program, vertex);
  glAttachShader(_program, fragment);
  glLinkProgram(_program);
  // OpenGL keeps attached shaders alive until the program is deleted.
  glDeleteShader(vertex);
  glDeleteShader(fragment);
  int good = 0;
  glGetProgramiv(_program, GL_LINK_STATUS, &good);
  if (good) return;
  char complaint[1024] = "";
  glGetProgramInfoLog(_program, sizeof complaint, nullptr, complaint);
  glDeleteProgram(_program);
  throw std::runtime_error("shader " + _name + ": " + complaint);
}

Shader::~Shader() { glDeleteProgram(_program); }

void Shader::Use() const {
  glUseProgram(_program);
  const ShaderGlobals& globals = ShaderGlobals::Get();
  for (const auto& [name, value] : globals.Vectors) glUniform4fv(Location(name.c_str()), 1, &value[0]);
  int unit = 15;  // the highest that every device has; the shaders' own textures count up from 0
  for (const auto& [name, texture] : globals.Textures) {
    const int location = Location(name.c_str());
    // A texture that this program does not use takes no unit. If the second of three is unused,
    // the first gets unit 15 and the third 14.
    if (location < 0) continue;
    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, texture->Texture);
    glActiveTexture(GL_TEXTURE0);
    glUniform1i(location, unit--);
  }
}

int Shader::Location(const char* uniform) const {
  for (const auto& [name, location] : _locations)
    if (name == uniform) return location;
  // A missing uniform is remembered too, as -1, which glUniform calls ignore.
  return _locations.emplace_back(uniform, glGetUniformLocation(_program, uniform)).second;
}

void Shader::Set(const char* uniform, int value) { glUniform1i(Location(uniform), value); }
void Shader::Set(const char* uniform, float value) { glUniform1f(Location(uniform), value); }
void Shader::Set(const char* uniform, glm::vec2 value) { glUniform2fv(Location(uniform), 1, &value[0]); }
void Shader::Set(const char* uniform, glm::vec3 value) { glUniform3fv(Location(uniform), 1, &value[0]); }
void Shader::Set(const char* uniform, glm::vec4 value) { glUniform4fv(Location(uniform), 1, &value[0]); }
void Shader::Set(const char* uniform, const glm::mat4& value) {
  glUniformMatrix4fv(Location(uniform), 1, GL_FALSE, &value[0][0]);
}

}  // namespace Engine
