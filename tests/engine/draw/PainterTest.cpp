#include "engine/draw/Painter.h"

#include <chrono>
#include <cstdlib>
#include <filesystem>

#include <epoxy/gl.h>
#include <png.h>

#include "engine/view/GraphicsDevice.h"
#include "tests/engine/draw/SampleScreens.h"

namespace Engine {
namespace {

unsigned ToTexture(const Picture& picture) {
  unsigned texture = 0;
  glGenTextures(1, &texture);
  glBindTexture(GL_TEXTURE_2D, texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, picture.Size.x, picture.Size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE,
               picture.Pixels.data());
  glGenerateMipmap(GL_TEXTURE_2D);
  return texture;
}

// Zero where there is no such picture.
unsigned Load(const char* variable) {
  const char* path = std::getenv(variable);
  png_image image{.version = PNG_IMAGE_VERSION};
  if (!path || !png_image_begin_read_from_file(&image, path)) return 0;
  image.format = PNG_FORMAT_RGBA;
  Picture picture{{image.width, image.height}, std::vector<uint8_t>(PNG_IMAGE_SIZE(image))};
  if (!png_image_finish_read(&image, nullptr, picture.Pixels.data(), 0, nullptr)) return 0;
  for (size_t i = 0; i < picture.Pixels.size(); ++i)
    if (i % 4 != 3) picture.Pixels[i] = uint8_t(picture.Pixels[i] * picture.Pixels[i | 3] / 255);
  return ToTexture(picture);
}

unsigned PlainIcons() {
  Picture sheet{{320, 320}, std::vector<uint8_t>(320 * 320 * 4)};
  for (int y = 0; y < 320; ++y)
    for (int x = 0; x < 320; ++x)
      if (glm::distance(glm::vec2(x % 64, y % 64), glm::vec2(31.5f)) < 30) {
        const uint8_t color[] = {uint8_t(90 + x / 64 * 40), uint8_t(90 + y / 64 * 40), 120, 255};
        std::copy_n(color, 4, &sheet.Pixels[(size_t(y) * 320 + x) * 4]);
      }
  return ToTexture(sheet);
}

class PainterTest : public testing::Test {
 protected:
  void SetUp() override {
    std::string error;
    _device = GraphicsDevice::Create({.Size = {1080, 2340}, .Offscreen = true, .Samples = 1}, error);
    if (!_device) GTEST_SKIP() << error;
    _painter = std::make_unique<Painter>();
  }

  template <class Draw>
  Picture Paint(glm::ivec2 size, Draw&& draw) {
    _device->Resize(size);
    _device->Clear({0, 0, 0, 1});
    _painter->Begin(size);
    draw(*_painter);
    _painter->End();
    return _device->ReadPixels();
  }

  std::unique_ptr<GraphicsDevice> _device;
  std::unique_ptr<Painter> _painter;
};

// The pictures lie in build/pictures. To see them with the game's own icons over the farm, name two PNG files in
// SAMPLE_ICONS (five by five icons) and SAMPLE_BACKDROP.
TEST_F(PainterTest, DrawsWholeScreensInOneCall) {
  const unsigned icons = Load("SAMPLE_ICONS"), backdrop = Load("SAMPLE_BACKDROP");
  SampleScreens screens(*_painter, icons ? icons : PlainIcons(), backdrop);
  std::filesystem::create_directories("build/pictures");
  for (const int width : {1080, 540}) {
    const glm::ivec2 size{width, width * 13 / 6};
    std::string error;
    const Picture farm = Paint(size, [&](Painter&) { screens.Farm(); });
    EXPECT_EQ(_painter->DrawCalls(), 1);
    EXPECT_TRUE(farm.SavePng("build/pictures/farm-" + std::to_string(width) + ".png", error)) << error;
    const Picture popup = Paint(size, [&](Painter&) { screens.Popup(); });
    EXPECT_EQ(_painter->DrawCalls(), 1);
    EXPECT_TRUE(popup.SavePng("build/pictures/popup-" + std::to_string(width) + ".png", error)) << error;
  }
}

}  // namespace
}  // namespace Engine
