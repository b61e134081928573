#include "engine/view/GraphicsDevice.h"
#include "engine/view/Renderer.h"
#include "tests/engine/view/SampleFarm.h"

#include <filesystem>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

class RendererTest : public testing::Test {
 protected:
  void SetUp() override {
    std::string error;
    _device = GraphicsDevice::Create({.Size = {1080, 2340}, .Offscreen = true}, error);
    if (!_device) GTEST_SKIP() << error;
    _renderer = std::make_unique<Renderer>(*_device);
  }

  void Save(const char* name) {
    std::filesystem::create_directories("build/pictures");
    std::string error;
    EXPECT_TRUE(_device->ReadPixels().SavePng(std::string("build/pictures/") + name, error)) << error;
  }

  std::unique_ptr<GraphicsDevice> _device;
  std::unique_ptr<Renderer> _renderer;
};

// To look at: build/pictures/farm.png.
TEST_F(RendererTest, DrawsAWholeFarmInFewCalls) {
  std::vector<std::string> errors;
  ModelLibrary models("assets/models", [&](const std::string& error) { errors.push_back(error); });
  SampleFarm farm(models);
  DrawList list;
  farm.Fill(list, 1);
  const CameraView camera = farm.Camera();
  _renderer->Draw(list, {&camera, 1}, {});
  EXPECT_LT(_renderer->DrawCalls(), 80);
  EXPECT_THAT(errors, testing::IsEmpty());
  Save("farm.png");
}

}  // namespace
}  // namespace Engine
