#include "tests/engine/ui/PictureStage.h"

#include <filesystem>

#include <gtest/gtest.h>

#include "engine/draw/Painter.h"
#include "engine/gpu/GraphicsDevice.h"
#include "engine/view/IconRenderer.h"
#include "tests/engine/view/SampleFarm.h"

namespace Engine {

struct PictureStage::Tools {
  explicit Tools(std::unique_ptr<GraphicsDevice> made)
      : Device(std::move(made)),
        Renderer(*Device),
        Models("assets/models", [](const std::string& error) { ADD_FAILURE() << error; }),
        Icons(Renderer, Models),
        Farm(Models) {
    Painter.SetIcons([this](std::string_view name) { return Icons.GetIcon(std::string(name)); });
  }
  std::unique_ptr<GraphicsDevice> Device;
  Renderer Renderer;
  ModelLibrary Models;
  IconRenderer Icons;
  SampleFarm Farm;
  Painter Painter;
};

PictureStage::PictureStage() {
  auto device = GraphicsDevice::Create({.Size = {1080, 2340}, .Offscreen = true}, _problem);
  if (device) _tools = std::make_unique<Tools>(std::move(device));
}
PictureStage::~PictureStage() = default;

int PictureStage::Take(const std::string& name, glm::ivec2 size, bool blurred,
                       const std::function<void(Painter&)>& paint) {
  auto& [device, renderer, models, icons, farm, painter] = *_tools;
  device->Resize(size);
  DrawList list;
  farm.Fill(list, 1);
  const CameraView camera = farm.Camera();
  renderer.Draw(list, {&camera, 1}, {});
  const TexturePart behind = blurred ? renderer.BlurBackdrop() : TexturePart();
  // Paint twice: icons are rendered on first request, so they are missing in the first pass.
  for (int round = 0; round < 2; ++round) {
    painter.Begin(size);
    if (blurred) painter.Picture({0, 0, painter.CanvasSize().x, painter.CanvasSize().y}, behind);
    paint(painter);
  }
  renderer.BindScreen();
  painter.End();
  std::filesystem::create_directories("build/pictures");
  std::string error;
  EXPECT_TRUE(device->ReadPixels().SavePng("build/pictures/" + name + ".png", error)) << error;
  return painter.Counts().Calls;
}

}  // namespace Engine
