#pragma once
#include <memory>

namespace Engine {

class Shader;

// Draws the last pass of the current GuiContext onto the bound framebuffer. It creates its OpenGL objects when it first
// has something to draw, and must be destroyed before the OpenGL context.
class GuiRenderer {
 public:
  GuiRenderer();
  ~GuiRenderer();

  void Draw();

 private:
  void CreateObjects();
  void UploadFont();

  std::unique_ptr<Shader> _shader;
  unsigned _vertexArray = 0, _vertices = 0, _indices = 0, _font = 0;
  int _fontVersion = 0;
};

}  // namespace Engine
