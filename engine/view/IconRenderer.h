#pragma once
#include "engine/draw/TexturePart.h"

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace Engine {

class ModelLibrary;
class Renderer;

// Pictures of the game's own models for the interface. Each is drawn once, when first asked for, cut to fill its
// square.
class IconRenderer {
 public:
  IconRenderer(Renderer& renderer, ModelLibrary& models);
  ~IconRenderer();
  IconRenderer(const IconRenderer&) = delete;
  IconRenderer& operator=(const IconRenderer&) = delete;

  TexturePart GetIcon(const std::string& modelName);

 private:
  TexturePart Draw(const std::string& modelName);

  Renderer& _renderer;
  ModelLibrary& _models;
  std::unordered_map<std::string, TexturePart> _icons;
  std::vector<unsigned> _sheets;
  int _cellsInUse = 0;  // of the last sheet
  unsigned _framebuffers[3]{}, _buffers[2]{}, _cell = 0;
};

}  // namespace Engine
