#pragma once
#include "engine/draw/TexturePart.h"
#include "engine/gpu/RenderTarget.h"

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace Engine {

class Model;
class ModelLibrary;
class Renderer;

// Renders models into texture atlases for use as UI icons. Each is rendered on first request, scaled to fill its
// square, and cached.
class IconRenderer {
 public:
  IconRenderer(Renderer& renderer, ModelLibrary& models);
  ~IconRenderer();
  IconRenderer(const IconRenderer&) = delete;
  IconRenderer& operator=(const IconRenderer&) = delete;

  // `name` is a model's name; the suffix "@large" doubles the resolution. Empty for a model without a mesh.
  TexturePart GetIcon(const std::string& name);
  // The same icon as pixels, with premultiplied alpha. Not cached.
  Picture GetPicture(const std::string& modelName);
  // Keeps icons at half their resolution, in a quarter of the memory. A change invalidates all icons returned so far.
  void SetHalfResolution(bool isHalf);

 private:
  // The render targets and atlas textures for one icon size.
  struct Atlas {
    int CellSize, CellsInRow, Rows;
    std::vector<unsigned> Sheets;
    int CellsInUse = 0;  // of the last sheet
    unsigned Framebuffers[2]{}, Cell = 0;
    RenderTarget Target;
  };
  static void Prepare(Atlas& atlas);
  void ForgetIcons();
  // Leaves the result bound as the read framebuffer.
  void Render(const Model& model, Atlas& atlas);
  TexturePart Draw(const std::string& modelName, Atlas& atlas);

  Renderer& _renderer;
  ModelLibrary& _models;
  std::unordered_map<std::string, TexturePart> _icons;
  int _firstLevel = 0;  // the largest mipmap level of a cell that the sheets keep
  Atlas _usual{256, 8, 4}, _large{512, 4, 2};
};

}  // namespace Engine
