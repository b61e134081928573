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
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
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

// Without a graphics card the driver colours pixels on the processor, so the picture is tiny here: what counts is the
// work before them.
TEST_F(PainterTest, DrawsAFullScreenInAFractionOfAFrame) {
  SampleScreens screens(*_painter, PlainIcons(), 0);
  _device->Resize({4, 8});
  using Clock = std::chrono::steady_clock;
  double best = 1e9, collected = 1e9;
  for (int frame = 0; frame < 200; ++frame) {
    const auto start = Clock::now();
    _painter->Begin({1080, 2340});
    screens.Farm();
    const auto middle = Clock::now();
    _painter->End();
    collected = std::min(collected, std::chrono::duration<double, std::milli>(middle - start).count());
    best = std::min(best, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
  }
  std::printf("%d shapes: collected in %.4f ms, with the driver's part %.4f ms\n", _painter->Shapes(), collected, best);
  EXPECT_LT(best, 0.3);
}

TEST_F(PainterTest, Tmp) {
  const unsigned icons = Load("SAMPLE_ICONS");
  _painter->SetIcons([&](std::string_view name) { return TexturePart{icons, {name == "Coin" ? 0.6f : 0.f, 0, 0.2f, 0.2f}}; });
  _painter->SetMaterial("gold", {.Fill = 0xFFCB2E, .Outline = 0x8A4B14, .OutlineWidth = 5});
  std::string e;
  Picture p = Paint({1080, 1400}, [&](Painter& q) {
    const glm::vec2 c = q.CanvasSize();
    q.Box({0, 0, c.x, c.y}, {.Fill = 0x98D257});
    q.Move({(c.x - 1080) / 2, 0});
    q.Text(TextLayout("Outline & <i>italic</i>", {.Size = 120}), {40, 20}, {.Fill = 0xFFFFFF, .Outline = 0x6B4128, .OutlineWidth = 10, .Shadow = {0x000000, 0.4f}, .ShadowOffset = {0, 10}, .ShadowBlur = 8});
    q.Text(TextLayout("<b>bold</b> plain <u>under line</u> <s>struck</s> <smallcaps>Small Caps</smallcaps> <uppercase>straße żółć</uppercase>", {.Size = 60}, {1000, 300}), {40, 190});
    q.Text(TextLayout("Pay <icon=\"Coin\">200 or <icon=\"Wheat\"> 3 🐔🌾❤️ ← ↑ → ↓ ✓ ✕ Ж € <size=60%>small</size> <material=\"gold\">GOLD!</material>", {.Size = 60}, {1000, 300}), {40, 370});
    q.Text(TextLayout("ÄÖÜäöüß ÁČĎÉĚŇŘŠŤŮŽ ąęłńśźż ĞİŞğış ÀÇÊÏ ŐŰ Đđ Ţţ Șș ¿¡ñ «…» AV To Te Yo", {.Size = 48}, {1000, 300}), {40, 540});
    for (int i = 0; i <= 6; ++i) {
      const float amount = i / 6.f;
      q.Box({40, 690.f + i * 44, 400, 34}, {.Fill = 0xD9B06C, .Radius = 17});
      q.Box({40, 690.f + i * 44, 400, 34}, {.Fill = 0xFFB51E, .Radius = 17, .Amount = amount, .From = i % 2 ? FillFrom::Right : FillFrom::Left});
      q.Ring({500.f + i * 84, 730}, 38, {.Fill = 0x58C94B, .Track = 0xFFFFFF, .Thickness = 12, .Amount = amount});
      q.Ring({500.f + i * 84, 815}, 38, {.Fill = {0x000000, 0.5f}, .Amount = amount});
      q.Picture({462.f + i * 84, 860, 76, 76}, {icons, {0.6f, 0, 0.2f, 0.2f}}, {.Grey = amount, .Amount = amount, .From = i < 3 ? FillFrom::Clockwise : FillFrom::Bottom});
    }
    q.Save();
    q.Clip({40, 1020, 300, 300}, 80);
    q.Box({0, 1000, 500, 500}, {.Fill = 0x4B8CEB});
    q.Clip({140, 1120, 300, 300}, 80);
    q.Box({0, 1000, 500, 500}, {.Fill = 0xF4604A});
    q.Text(TextLayout("Clipped text", {.Size = 60}), {120, 1180}, {.Fill = 0xFFFFFF});
    q.Restore();
    q.Save();
    q.Turn(-12, {560, 1150});
    q.Scale({1.2f, 1.2f}, {560, 1150});
    q.Fade(0.6f);
    q.Box({440, 1080, 240, 140}, {.Fill = 0xFFF6E2, .Radius = 40, .Border = 0xFFFFFF, .BorderWidth = 8, .Edge = 0xDDB582, .EdgeHeight = 14, .ShadowDrop = 20, .ShadowBlur = 20});
    q.Text(TextLayout("Turned", {.Size = 54, .AlignX = TextStyle::Across::Center, .AlignY = TextStyle::Down::Middle}, {240, 140}), {440, 1080});
    q.Restore();
    const glm::mat4 view = glm::perspective(glm::radians(30.f), 1080 / 1400.f, 0.1f, 100.f) *
        glm::lookAt(glm::vec3(0, 20, 16), glm::vec3(0, 0, 0), glm::vec3(0, 1, 0));
    glm::mat4 board = view * glm::translate(glm::mat4(1), {1.3f, 0, 3.2f}) * glm::rotate(glm::mat4(1), glm::radians(90.f), glm::vec3(1, 0, 0)) * glm::scale(glm::mat4(1), glm::vec3(0.01f));
    q.Place(board);
    q.Box({0, 0, 270, 160}, {.Fill = 0xFFF6DA, .Radius = 30, .Border = 0xFFFFFF, .BorderWidth = 10});
    q.Text(TextLayout("<icon=\"Coin\"> 28", {.Size = 70}), {50, 20}, {});
    q.Box({35, 115, 200, 20}, {.Fill = 0xD9B06C, .Radius = 10});
    q.Box({35, 115, 200, 20}, {.Fill = 0xFFB51E, .Radius = 10, .Amount = 0.3f});
  });
  p.SavePng("build/pictures/features.png", e);
  std::printf("calls %d\n", _painter->DrawCalls());
}

}  // namespace
}  // namespace Engine
