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

  // "Barn@large" is finer, for pictures that fill a good part of the screen.
  TexturePart GetIcon(const std::string& name);

 private:
  // What icons of one size are made with, and the sheets on which they lie.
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
