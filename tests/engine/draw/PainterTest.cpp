/*
 * Draws with a Painter on an offscreen device and checks the pixels that come back, as well as the
 * number of draw calls. Most tests pass their drawing to Paint, which clears to black, runs it
 * between Begin and End and returns the picture. Device and painter are made once and shared by
 * the tests, so a test that changes global OpenGL state has to undo it. Shapes are placed on a
 * canvas of 1080 by 2340 units while many pictures are only 216 by 468 pixels, so one pixel then
 * stands for five units.
 */
#include "engine/draw/Painter.h"
#include "engine/gpu/GraphicsDevice.h"
#include "tests/engine/draw/SampleScreens.h"

#include <cstdlib>
#include <filesystem>

#include <epoxy/gl.h>
#include <png.h>
#include <glm/gtc/matrix_transform.hpp>

namespace Engine {
namespace {

unsigned ToTexture(const Picture& picture) {
  unsigned texture = 0;
  glGenTextures(1, &texture);
  glBindTexture(GL_TEXTURE_2D, texture);
  // Rows of four-byte pixels fit OpenGL's default row alignment at any width, so even a picture of
  // one pixel needs no extra setting.
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, picture.Size.x, picture.Size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE,
               picture.Pixels.data());
  // The filter below reads from smaller copies of the picture. Without them the texture would be
  // incomplete and could not be sampled properly.
  glGenerateMipmap(GL_TEXTURE_2D);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
  return texture;
}

// Loads the PNG named by an environment variable into a texture; 0 if there is none.
unsigned Load(const char* variable) {
  const char* path = std::getenv(variable);
  png_image image{.version = PNG_IMAGE_VERSION};
  if (!path || !png_image_begin_read_from_file(&image, path)) return 0;
  // Set between the two reading calls, this makes libpng convert whatever the file holds to four
  // bytes per pixel. The buffer size below is worked out from it, so it must come first.
  image.format = PNG_FORMAT_RGBA;
  Picture picture{{image.width, image.height}, std::vector<uint8_t>(PNG_IMAGE_SIZE(image))};
  if (!png_image_finish_read(&image, nullptr, picture.Pixels.data(), 0, nullptr)) return 0;
  // Multiplies the colours by their opacity and leaves the opacity itself alone. For byte 5, 5 | 3
  // is 7, the opacity of the same pixel; a colour of 200 at opacity 128 becomes 100.
  for (size_t i = 0; i < picture.Pixels.size(); ++i)
    if (i % 4 != 3) picture.Pixels[i] = uint8_t(picture.Pixels[i] * picture.Pixels[i | 3] / 255);
  return ToTexture(picture);
}

// Draws five by five discs, each in a cell of 64 pixels, on a transparent sheet. Red grows with
// the column and green with the row, so the colour tells which icon was drawn; the first is 90,
// 90, 120.
unsigned PlainIcons() {
  Picture sheet{{320, 320}, std::vector<uint8_t>(320 * 320 * 4)};
  for (int y = 0; y < 320; ++y)
    for (int x = 0; x < 320; ++x)
      if (glm::distance(glm::vec2(x % 64, y % 64), glm::vec2(31.5f)) < 30) {
        // The division comes first and drops the remainder, so a cell has one colour: x = 130
        // gives column 2 and a red of 170.
        const uint8_t color[] = {uint8_t(90 + x / 64 * 40), uint8_t(90 + y / 64 * 40), 120, 255};
        std::copy_n(color, 4, &sheet.Pixels[(size_t(y) * 320 + x) * 4]);
      }
  return ToTexture(sheet);
}

class PainterTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    _device = GraphicsDevice::Create({.Size = {1080, 2340}, .Offscreen = true}, _error).release();
    // The painter is made only once there is a device and is deleted before it, since it draws on
    // that device.
    if (_device) _painter = new Painter;
  }
  static void TearDownTestSuite() {
    delete std::exchange(_painter, nullptr);
    delete std::exchange(_device, nullptr);
  }
  void SetUp() override {
    // A machine without a usable graphics device skips these tests and shows the reason kept from
    // the setup.
    if (!_device) GTEST_SKIP() << _error;
  }

  template <class Draw>
  static Picture Paint(glm::ivec2 size, Draw&& draw) {
    // Device and painter get the same size. The counts of the painter still describe this picture
    // after the return, and tests read them then.
    _device->Resize(size);
    _device->Clear({0, 0, 0, 1});
    _painter->Begin(size);
    draw(*_painter);
    _painter->End();
    return _device->ReadPixels();
  }

  static inline std::string _error;
  static inline GraphicsDevice* _device = nullptr;
  static inline Painter* _painter = nullptr;
};

// The pictures lie in build/pictures. To see them with the game's own icons over the farm, name two PNG files in
// SAMPLE_ICONS (five by five icons) and SAMPLE_BACKDROP.
TEST_F(PainterTest, DrawsWholeScreensInFewCalls) {
  const unsigned icons = Load("SAMPLE_ICONS"), backdrop = Load("SAMPLE_BACKDROP");
  SampleScreens screens(*_painter, icons ? icons : PlainIcons(), backdrop);
  std::filesystem::create_directories("build/pictures");
  for (const int width : {1080, 540}) {
    // Keeps the shape of the design size: 1080 gives 2340 and 540 gives 1170.
    const glm::ivec2 size{width, width * 13 / 6};
    std::string error;
    const Picture farm = Paint(size, [&](Painter&) { screens.Farm(); });
    EXPECT_LE(_painter->Counts().Calls, 20);
    EXPECT_TRUE(farm.SavePng("build/pictures/farm-" + std::to_string(width) + ".png", error)) << error;
    const Picture popup = Paint(size, [&](Painter&) { screens.Popup(); });
    EXPECT_LE(_painter->Counts().Calls, 20);
    EXPECT_TRUE(popup.SavePng("build/pictures/popup-" + std::to_string(width) + ".png", error)) << error;
  }
}

// Ten rows of three overlapping shapes make 30 shapes but only 3 calls. The rows do not touch, so
// the red boxes can share a call, then the pictures, then the blue boxes, and within a row the
// later shape still covers the earlier one.
TEST_F(PainterTest, SeparateShapesShareCallsWhileOverlappingOnesKeepTheirOrder) {
  const TexturePart green{ToTexture({{1, 1}, {0, 255, 0, 255}})};
  const Engine::Picture picture = Paint({216, 468}, [&](Painter& painter) {
    for (float y = 0; y < 2000; y += 200) {
      painter.Box({0, y, 300, 150}, {.Fill = 0xFF0000});
      painter.Picture({100, y, 300, 150}, green);
      painter.Box({200, y, 100, 150}, {.Fill = 0x0000FF});
    }
  });

  EXPECT_EQ(_painter->Counts().Calls, 3);
  // Pixel row 15 is canvas height 75, the middle of the first row, and 40 pixels are the 200 units
  // to the next. The columns 10, 30 and 50 are at 50, 150 and 250, where one, two and three shapes
  // overlap.
  for (int y = 15; y < 400; y += 40) {
    EXPECT_EQ(picture.At(10, y).r, 255);
    EXPECT_EQ(picture.At(30, y).g, 255);
    EXPECT_EQ(picture.At(50, y).b, 255);
  }
}

// Each case draws a small picture and checks the colour of one point.
TEST_F(PainterTest, ShapesClipsAndTransformsColorTheExpectedPixels) {
  const unsigned icons = PlainIcons();
  const Color red = 0xFF0000, green = 0x00FF00, white = 0xFFFFFF;
  // Takes canvas units to OpenGL's clip space: x from 0 to 1080 becomes -1 to 1, and y from 0 to
  // 2340 becomes 1 to -1, since the canvas counts downwards.
  const glm::mat4 onScreen = glm::scale(glm::translate(glm::mat4(1), {-1, 1, 0}), {1 / 540.f, -1 / 1170.f, 1});
  const TexturePart coin{icons, {0, 0, 0.2f, 0.2f}};
  struct Case {
    const char* Name;
    std::function<void(Painter&)> Draw;
    glm::vec2 Point;
    Color Expected;
  };
  const Rect box{200, 200, 600, 400};
  // The two clips share x from 400 to 800. The round corner of the first has its centre at 600,
  // 400, and the point 780, 220 is about 255 away from it, beyond the radius of 200.
  const auto clipped = [&](Painter& p) {
    p.Clip(box, 200);
    p.Clip({400, 100, 600, 600});
    p.Box({0, 0, 1080, 2340}, {.Fill = red});
  };
  const auto moved = [&](Painter& p) {
    p.Save();
    // The call nearest to the box acts on it first: it is stretched to 200 by 100, then turned,
    // then moved, and ends up at x 400 to 500 and y 1000 to 1200.
    p.Move({500, 1000});
    p.Turn(90);
    p.Scale({2, 1});
    p.Box({0, 0, 100, 100}, {.Fill = red});  // goes down by 200 and left by 100
    p.Restore();
    p.Box({0, 0, 100, 100}, {.Fill = green});
  };
  // The amount runs clockwise from the top. The right side is at a quarter and so filled, and the
  // upper left point is at about 0.87, past the 0.7, where the track shows.
  const auto pie = [&](Painter& p) {
    p.Ring({500, 500}, 200, {.Fill = red, .Track = green, .Thickness = 80, .Amount = 0.7f});
  };
  const auto slice = [&](Painter& p) {
    p.Ring({500, 500}, 200, {.Fill = red, .Track = Color::Clear(), .Amount = 0.4f});
  };
  const auto turnedInClip = [&](Painter& p) {
    // The clip is set before the turn and stays upright. The turned box covers both tested points,
    // so the clip alone makes 190, 205 black.
    p.Clip(box);
    p.Turn(30, {500, 500});
    p.Box({0, 0, 1080, 1080}, {.Fill = red});
  };
  const auto faded = [&](Painter& p) {
    // White at half strength over black gives an even grey. If the red shadow shone through the
    // box, the red part would be higher.
    p.Fade(0.5f);
    p.Box(box, {.Fill = white, .Edge = red, .EdgeHeight = 60, .Shadow = red, .ShadowDrop = 50, .ShadowBlur = 50});
  };
  // Half of 600 units are filled, so the red stops at x = 500. That end is round as well, which
  // leaves the point 480, 230 black.
  const auto filling = [&](Painter& p) { p.Box(box, {.Fill = red, .Radius = 200, .Amount = 0.5f}); };
  const auto onPanel = [&](Painter& p) {
    p.Move({5000, 5000});  // Place() resets the transform
    p.Place(onScreen);
    p.Box(box, {.Fill = red});
  };
  const Case cases[] = {
      {"inside both clips", clipped, {500, 400}, red},
      {"only inside the first clip", clipped, {300, 400}, 0x000000},
      {"in the corner of a round clip", clipped, {780, 220}, 0x000000},
      {"moved, turned and scaled", moved, {450, 1180}, red},
      {"beside the turned box", moved, {550, 1050}, 0x000000},
      {"after going back", moved, {50, 50}, green},
      {"a ring's filled part", pie, {660, 500}, red},
      {"a ring's last part", pie, {380, 390}, green},
      {"a ring's hole", pie, {500, 500}, 0x000000},
      {"the end of a slice without a track", slice, {615, 595}, red},
      {"a clip's corner on a turned box", turnedInClip, {205, 205}, red},
      {"beside a clip on a turned box", turnedInClip, {190, 205}, 0x000000},
      {"a faded box hides its own shadow", faded, {500, 400}, 0x808080},
      {"filled", filling, {300, 400}, red},
      {"the round end of a filling", filling, {480, 230}, 0x000000},
      {"not yet filled", filling, {600, 400}, 0x000000},
      {"on a panel in the world", onPanel, {500, 400}, red},
      {"a picture", [&](Painter& p) { p.Picture(box, coin); }, {500, 400}, {90 / 255.f, 90 / 255.f, 120 / 255.f, 1}},
      {"a grey picture", [&](Painter& p) { p.Picture(box, coin, {.Grey = 1}); }, {500, 400}, 0x5D5D5D},
      {"the missing half of a picture",
       [&](Painter& p) { p.Picture(box, coin, {.Amount = 0.5f}); },
       {600, 400},
       0x000000},
      {"the missing slice of a picture",
       [&](Painter& p) { p.Picture(box, coin, {.Amount = 0.5f, .From = FillFrom::Clockwise}); },
       {400, 400},
       0x000000},
  };
  for (const Case& test : cases) {
    const Engine::Picture picture = Paint({216, 468}, test.Draw);
    const glm::ivec4 found = picture.At(int(test.Point.x / 5), int(test.Point.y / 5));
    const glm::vec3 expected{test.Expected.R, test.Expected.G, test.Expected.B};
    // Allows a difference of 0.02 of full strength, about 5 steps of 255, for rounding and
    // blending.
    EXPECT_LT(glm::distance(glm::vec3(found) / 255.f, expected), 0.02f)
        << test.Name << ": " << found.r << " " << found.g << " " << found.b;
  }
}

TEST_F(PainterTest, DrawsNothingWhereClipsHaveNoCommonArea) {
  Paint({216, 468}, [](Painter& painter) {
    painter.Clip({0, 0, 500, 500});
    painter.Clip({600, 0, 500, 500});
    // The first clip ends at x = 500 and the second starts at 600. The ring is large enough to
    // reach into both, so it is the empty overlap that keeps the count at 0.
    painter.Ring({500, 250}, 800, {.Fill = 0xFF0000});  // reaches into both
  });
  EXPECT_EQ(_painter->Counts().Calls, 0);
}

TEST_F(PainterTest, HidesPanelsBehindNearerThings) {
  // Takes effect at the clear inside Paint. The panel below is at z = 0, which is depth 0.5 and so
  // behind 0.2.
  glClearDepthf(0.2f);  // something near covers all of the screen
  const auto draw = [&](bool hidden) {
    return Paint({216, 468}, [&](Painter& painter) {
      // The scale turns the box into -0.5 to 0.5 of clip space, so it covers the centre pixel that
      // is read. The flag decides whether depth counts.
      painter.Place(glm::scale(glm::mat4(1), glm::vec3(0.01f)), hidden);
      painter.Box({-50, -50, 100, 100}, {.Fill = 0xFFFFFF});
    });
  };
  const int behind = draw(true).At(108, 234).r, above = draw(false).At(108, 234).r;
  // Back to OpenGL's default, because the later tests draw on the same device.
  glClearDepthf(1);
  EXPECT_EQ(behind, 0);
  EXPECT_EQ(above, 255);
}

TEST_F(PainterTest, DrawsFromAnyNumberOfTextures) {
  std::vector<unsigned> textures;
  // Each texture has its own red, from 20 to 200, so a picture drawn with its neighbour's texture
  // is noticed.
  for (int i = 0; i < 10; ++i) textures.push_back(ToTexture({{1, 1}, {uint8_t(20 * i + 20), 0, 0, 255}}));
  const Engine::Picture picture = Paint({1080, 2340}, [&](Painter& painter) {
    for (int i = 0; i < 10; ++i) painter.Picture({i * 100.f, 0, 100, 100}, {textures[i]});
  });
  for (int i = 0; i < 10; ++i) EXPECT_EQ(picture.At(i * 100 + 50, 50).r, 20 * i + 20) << i;
}

TEST_F(PainterTest, LettersStandWhereTheyWereMeasured) {
  const TextLayout layout("Hello", {.Size = 200, .AlignX = TextStyle::Across::Center}, {1080, 400});
  const Engine::Picture picture =
      Paint({540, 1170}, [&](Painter& painter) { painter.Text(layout, {0, 300}, {.Fill = 0xFFFFFF}); });
  // The start values lie beyond the picture on the wrong sides, so the first bright pixel sets
  // both corners. The picture has half the canvas size, hence the doubling below.
  glm::ivec2 least(10000), most(0);
  for (int y = 0; y < 1170; ++y)
    for (int x = 0; x < 540; ++x)
      if (picture.At(x, y).r > 128) least = glm::min(least, {x, y}), most = glm::max(most, {x, y});
  const Rect bounds = layout.Bounds();
  EXPECT_NEAR(float(least.x) * 2, bounds.X, 30);
  EXPECT_NEAR(float(most.x) * 2, bounds.Right(), 30);
  // The capital stands on the base line.
  EXPECT_NEAR(float(most.y - least.y) * 2, Font::Shared().CapitalHeight() * 200, 12);
  // No letter of "Hello" goes below the base line, so the lowest bright row has to be that line:
  // the 300 the text was moved by plus the letter's own position.
  EXPECT_NEAR(float(most.y) * 2, 300 + layout.Letters()[0].Position.y, 8);
}

// The canvas is never smaller than DesignSize, so nothing is cut off.
TEST_F(PainterTest, FitsTheCanvasToTheWindow) {
  // The side that is shorter against the design sets the scale. A window of 1080 by 1170 has half
  // the height, so a pixel is two units and the canvas grows to 2160 wide; one of 1080 by 2700
  // keeps the scale and gains height.
  const std::pair<glm::ivec2, glm::vec2> cases[] = {{{1080, 2340}, {1080, 2340}},
                                                    {{540, 1170}, {1080, 2340}},
                                                    {{1080, 1170}, {2160, 2340}},
                                                    {{1080, 2700}, {1080, 2700}}};
  for (const auto& [window, canvas] : cases) {
    _painter->Begin(window);
    EXPECT_EQ(_painter->CanvasSize(), canvas);
    EXPECT_EQ(_painter->ToCanvas(window), canvas);
  }
}

}  // namespace
}  // namespace Engine
