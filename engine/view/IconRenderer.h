#pragma once
#include "engine/draw/TexturePart.h"

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace Engine {

class ModelLibrary;
class Renderer;

// Renders models into texture atlases for use as UI icons. Each is rendered on first request, scaled to fill its
// square, and cached for the life of this object.
class IconRenderer {
 public:
  IconRenderer(Renderer& renderer, ModelLibrary& models);
  ~IconRenderer();
  IconRenderer(const IconRenderer&) = delete;
  IconRenderer& operator=(const IconRenderer&) = delete;

  // `name` is a model's name; the suffix "@large" doubles the resolution. Empty for a model without a mesh.
  TexturePart GetIcon(const std::string& name);

 private:
  // The render targets and atlas textures for one icon size.
  struct Press {
    int CellSize, CellsInRow, Rows;
    std::vector<unsigned> Sheets;
    int CellsInUse = 0;  // of the last sheet
    unsigned Framebuffers[3]{}, Buffers[2]{}, Cell = 0;
  };
  static void Prepare(Press& press);
  TexturePart Draw(const std::string& modelName, Press& press);

  Renderer& _renderer;
  ModelLibrary& _models;
  std::unordered_map<std::string, TexturePart> _icons;
  Press _usual{256, 8, 8}, _large{512, 4, 2};
};

}  // namespace Engine
