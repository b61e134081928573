/*
 * Draws small scenes offscreen and judges the pictures by the color found at chosen points of the
 * world. A test fills a DrawList, the fixture's Draw sets the target size, renders and reads the
 * pixels back, and ColorAt projects a world point through _camera to find its pixel. Device and
 * renderer are static and outlive each test, so target size and counts carry over from one test to
 * the next. Tests that need another size or fresh counts therefore set or take them before
 * drawing.
 */
#include "engine/gpu/GraphicsDevice.h"
#include "engine/model/Shapes.h"
#include "engine/view/IconRenderer.h"
#include "engine/view/Renderer.h"
#include "engine/view/ScreenSnapshot.h"
#include "tests/engine/view/SampleFarm.h"

#include <filesystem>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

class RendererTest : public testing::Test {
 protected:
  // Shared by the suite, because creating a context takes longer than drawing.
  static void SetUpTestSuite() {
    // Without a device both pointers stay null, and SetUp then skips every test with the text in
    // _error.
    _device = GraphicsDevice::Create({.Offscreen = true}, _error);
    if (_device) _renderer = std::make_unique<Renderer>(*_device);
  }
  static void TearDownTestSuite() {
    // The renderer was built on *_device, so it has to go first.
    _renderer.reset();
    _device.reset();
  }
  void SetUp() override {
    if (!_device) GTEST_SKIP() << _error;
  }

  // Draws a small picture without vignette and glow.
  Picture Draw(const DrawList& list, std::initializer_list<CameraView> cameras) {
    // The size gives the aspect ratio 240 / 200 = 1.2 that ColorAt passes to the camera; change
    // them together.
    _device->Resize({240, 200});
    SceneLight light;
    light.Edges = light.Glow = glm::vec4(0);
    _renderer->Draw(list, std::span(cameras.begin(), cameras.size()), light);
    return _device->ReadPixels();
  }
  glm::ivec3 ColorAt(const Picture& picture, glm::vec3 place) const {
    // Viewport height counts upwards but picture rows count from the top, hence 1 - seen.y. The
    // viewport's center (0.5, 0.5) becomes pixel (120, 100). The place must be in view: seen.x = 1
    // would already give column 240, one past the last.
    const glm::vec3 seen = _camera.WorldToViewport(place, 1.2f);
    return picture.At(int(seen.x * 240), int((1 - seen.y) * 200));
  }

  void Save(const char* name) {
    std::filesystem::create_directories("build/pictures");
    std::string error;
    EXPECT_TRUE(_device->ReadPixels().SavePng(std::string("build/pictures/") + name, error)) << error;
  }

  static inline std::string _error;
  static inline std::unique_ptr<GraphicsDevice> _device;
  static inline std::unique_ptr<Renderer> _renderer;
  const CameraView _camera = CameraView::LookingAt({0, 0, 0}, 20, 50);
  const Model _red{"Red", MakeBox({1, 1, 1}, {1, 0, 0})}, _blue{"Blue", MakeBox({1, 1, 1}, {0, 0, 1})};
};

glm::mat4 At(float x, float y, float z) { return glm::translate(glm::mat4(1), {x, y, z}); }
// Compares channels with each other and not with fixed values, so shading may darken a color
// without changing the answer. (100, 40, 40) counts as red, (100, 60, 40) does not.
bool IsRed(glm::ivec3 color) { return color.r > 2 * color.b && color.r > 2 * color.g; }
bool IsBlue(glm::ivec3 color) { return color.b > 2 * color.r && color.b > 2 * color.g; }

TEST_F(RendererTest, NearThingsHideFarOnesUnlessACameraClearsTheDepth) {
  DrawList list;
  list.Add(_red, At(2, 0, 0));
  list.Add(_blue, At(0, 0, 2));
  list.Add(_red, At(-2, 0, 0));
  // Lies lower and farther back than the red box at x = -2, on the same line of sight, so the two
  // compete for the contested pixel.
  list.Add(_blue, At(-2, -1.2f, 1), {.Layer = 3});
  const glm::vec3 contested(-2, 0.5f, 0);
  CameraView world = _camera, overlay = _camera;
  // Bit 3 stands for layer 3: world draws all layers but that one, overlay nothing else.
  world.Layers = ~(1u << 3);
  overlay.Layers = 1u << 3;

  const Picture together = Draw(list, {_camera});
  EXPECT_TRUE(IsRed(ColorAt(together, {2, 0.5f, 0})));
  EXPECT_TRUE(IsBlue(ColorAt(together, {0, 0.5f, 2})));
  EXPECT_TRUE(IsRed(ColorAt(together, contested)));
  // The overlay is drawn second and clears the depth by default, so its box covers the nearer red
  // one. With ClearDepth off, the depth left by the world camera hides it again.
  EXPECT_TRUE(IsBlue(ColorAt(Draw(list, {world, overlay}), contested)));
  overlay.ClearDepth = false;
  EXPECT_TRUE(IsRed(ColorAt(Draw(list, {world, overlay}), contested)));
}

TEST_F(RendererTest, PlayerShowsThroughThingsButNotThroughCharactersWhileMostOfHimIsHidden) {
  // Puts a red wall in front of a blue player and looks at a pixel where the wall covers him. If
  // that pixel is no longer red, the player shows through.
  const auto isTinted = [&](DrawRole role, float width, float x, float z) {
    DrawList list;
    list.Add(_blue, At(0, 0, 0), {.Role = DrawRole::Player});
    const Model wall("Wall", MakeBox({width, 4, 0.1f}, {1, 0, 0}));
    list.Add(wall, At(x, 0, z), {.Role = role});
    return !IsRed(ColorAt(Draw(list, {_camera}), {0, 0.5f, -0.5f}));
  };
  for (const DrawRole thing : {DrawRole::Scenery, DrawRole::Machine}) {
    EXPECT_TRUE(isTinted(thing, 2, 0, -2));
    EXPECT_TRUE(isTinted(thing, 2, 0, -0.8f)) << "close to him";
    EXPECT_FALSE(isTinted(thing, 0.4f, 0, -2)) << "a post";
    // A wall 2 wide centered at 0.95 begins at x = -0.05, while the player reaches from -0.5 to
    // 0.5, so about half of him stays uncovered.
    EXPECT_FALSE(isTinted(thing, 2, 0.95f, -2)) << "half of him is in sight";
  }
  // The same wall that is tinted as scenery stays opaque once its role is Character.
  EXPECT_FALSE(isTinted(DrawRole::Character, 2, 0, -2));
}

TEST_F(RendererTest, ShadowsFallAwayFromTheSun) {
  const Ground ground({.Minimum = {-8, -8}, .Maximum = {8, 8}});
  DrawList list;
  list.Add(ground);
  // The bare ground is the yardstick: comparing the same pixel in both pictures cancels out the
  // ground's own color there.
  const Picture empty = Draw(list, {_camera});
  list.Add(_red, At(0, 0, 0));
  const Picture picture = Draw(list, {_camera});
  const glm::vec3 away(0.7f, 0, 0.95f), towards(-0.7f, 0, -0.95f);
  EXPECT_LT(ColorAt(picture, away).g, ColorAt(empty, away).g * 0.8f);
  // Exact equality, because the box must not change a pixel on the sunny side at all.
  EXPECT_EQ(ColorAt(picture, towards).g, ColorAt(empty, towards).g);

  DrawList shadowless;
  shadowless.Add(ground);
  shadowless.Add(_red, At(0, 0, 0), {.HasShadow = false});
  EXPECT_EQ(ColorAt(Draw(shadowless, {_camera}), away).g, ColorAt(empty, away).g);
}

TEST_F(RendererTest, FloorTakesShadowsButNeitherItsOwnNorThoseOnTheGroundBelow) {
  // The ground lies just 0.06 below the floor's origin, close enough for shadows of one to show up
  // wrongly on the other.
  const Ground ground({.Minimum = {-8, -8}, .Maximum = {8, 8}, .Height = -0.06f});
  const Model floor("Floor", MakeBox({6, 0.03f, 6}, {0, 1, 0}));
  const glm::vec3 shaded(0.7f, 0, 0.95f), lit(-1.5f, 0, -1.5f), upstairs(0, 2, 0);
  const auto drawWithFloorAt = [&](glm::vec3 place, bool hasGround) {
    DrawList list;
    if (hasGround) list.Add(ground);
    list.Add(floor, At(place.x, place.y, place.z));
    list.Add(_red, At(0, 0, 0));
    return Draw(list, {_camera});
  };
  // Brightness of the floor with no ground at all, the reference for the three checks below.
  const int inSun = ColorAt(drawWithFloorAt({}, false), lit).g;
  const Picture onGround = drawWithFloorAt({}, true);
  EXPECT_NEAR(ColorAt(onGround, lit).g, inSun, 2);
  EXPECT_LT(ColorAt(onGround, shaded).g, inSun * 0.8f);
  // At height 2 the floor is above the box, which is 1 high, so the box's shadow must fall below
  // it and the floor must look as bright as in the sun.
  EXPECT_NEAR(ColorAt(drawWithFloorAt(upstairs, true), upstairs + shaded).g, inSun, 2);
}

TEST_F(RendererTest, FullBlinkReplacesTheModelsColor) {
  DrawList list;
  // The fourth number is the strength: at 1 nothing of the red is left.
  list.Add(_red, At(0, 0, 0), {.Blink = {0, 0, 1, 1}});
  EXPECT_TRUE(IsBlue(ColorAt(Draw(list, {_camera}), {0, 0.5f, 0})));
}

TEST_F(RendererTest, IconsAndBlurredPicturesCanBeShown) {
  ModelLibrary models("", nullptr);
  models.Put("Red", std::make_shared<Model>("Red", MakeBall(0.1f, {1, 0, 0})));
  IconRenderer icons(*_renderer, models);
  const glm::vec3 right = _camera.Rotation * glm::vec3(1, 0, 0), up = _camera.Rotation * glm::vec3(0, 1, 0);
  // Goes to half resolution and back, so the icon must come out right after a switch in either
  // direction.
  for (const bool isHalf : {false, true, false}) {
    icons.SetHalfResolution(isHalf);
    DrawList list;
    list.Add(FlatShape{.Of = FlatShape::Kind::Picture, .Size = glm::vec2(4), .Image = icons.GetIcon("Red")});
    const Picture drawn = Draw(list, {_camera});
    EXPECT_TRUE(IsRed(ColorAt(drawn, {0, 0, 0})));
    // The picture is 4 wide, so its edge is 2 from the center and a ball that fills it still
    // covers 1.9. The corner point below is 1.9 * 1.41 = 2.7 away, outside the ball though inside
    // the square.
    EXPECT_TRUE(IsRed(ColorAt(drawn, right * 1.9f)));  // it fills its square
    EXPECT_FALSE(IsRed(ColorAt(drawn, (right + up) * 1.9f)));
  }

  DrawList scene;
  scene.Add(_blue, At(0, 0, 3));  // in the upper half
  // The returned picture is not needed; the call leaves the frame that BlurBackdrop takes up.
  Draw(scene, {_camera});
  // 4.8 by 4 has the same aspect ratio as the target, 1.2, so the backdrop is not stretched.
  const FlatShape behind{.Of = FlatShape::Kind::Picture, .Size = {4.8f, 4}, .Image = _renderer->BlurBackdrop()};
  DrawList popup;
  popup.Add(behind);
  const Picture shown = Draw(popup, {_camera});
  const glm::vec3 seen = _camera.WorldToViewport({0, 0.5f, 3}, 1.2f);
  // Turns the box's height on the screen into a place on the 4 high picture: seen.y = 0.75 means 1
  // above its center. An upside-down backdrop would have the blue in the lower half and fail.
  EXPECT_TRUE(IsBlue(ColorAt(shown, up * (seen.y - 0.5f) * 4.f)));
}

TEST_F(RendererTest, SnapshotIsNotOverwrittenByTheBackdrop) {
  DrawList before, after;
  before.Add(_red, At(0, 0, 0));
  after.Add(_blue, At(0, 0, 0));
  // Order matters: the red snapshot is made first and must survive both the blue frame and its
  // blurring. If they shared a texture, both pictures would show the same color.
  const TexturePart snapshot = _renderer->DrawSnapshot(before, {&_camera, 1}, {}, {.Passes = 2});
  Draw(after, {_camera});
  const TexturePart behind = _renderer->BlurBackdrop();
  auto show = [&](TexturePart image) {
    DrawList popup;
    popup.Add(FlatShape{.Of = FlatShape::Kind::Picture, .Size = {4.8f, 4}, .Image = image});
    return ColorAt(Draw(popup, {_camera}), {0, 0, 0});
  };
  EXPECT_TRUE(IsRed(show(snapshot)));
  EXPECT_TRUE(IsBlue(show(behind)));
}

TEST_F(RendererTest, GroundContinuesBeyondItsTexture) {
  // The ground spans only 2 by 2, so the corner pixel lies far outside it and must still show the
  // water that covers its edges.
  const Ground pond({.Minimum = {-1, -1}, .Maximum = {1, 1}, .Areas = {{.Size = {9, 9}, .Of = GroundSurface::Water}}});
  DrawList list;
  list.Add(pond);
  const glm::ivec4 corner = Draw(list, {_camera}).At(0, 0);
  EXPECT_GT(corner.b, corner.g);
}

TEST_F(RendererTest, FarmWithACrowdStaysWithinTheTriangleBudget) {
  ModelLibrary models("assets/models", nullptr);
  SampleFarm farm(models);
  DrawList list;
  farm.Fill(list, 1);
  // Ten rows of ten, one apart: i = 37 stands at x = 2.5, z = -2. The integer division i / 10
  // picks the row.
  for (int i = 0; i < 100; ++i) list.Add(*models.Get("VisitorGirl"), At(float(i % 10) - 4.5f, 0, float(i / 10) - 5));
  const CameraView camera = farm.Camera();
  _device->Resize({424, 918});
  // Throws away what earlier draws have counted, so that the result below covers this one draw.
  _renderer->TakeCounts();

  _renderer->Draw(list, {&camera, 1}, {});

  const int triangles = _renderer->TakeCounts().Triangles;
  EXPECT_LT(triangles, 120'000);
  EXPECT_GT(triangles, 50'000) << "no coarser than needed";
}

// Also writes build/pictures/farm.png for inspection.
TEST_F(RendererTest, DrawsAWholeFarmInFewCalls) {
  // Declared before the library, whose callback refers to it, so that it is destroyed after the
  // library.
  std::vector<std::string> errors;
  ModelLibrary models("assets/models", [&](const std::string& error) { errors.push_back(error); });
  SampleFarm farm(models);
  DrawList list;
  farm.Fill(list, 1);
  const CameraView camera = farm.Camera();
  _device->Resize({1080, 2340});
  _renderer->TakeCounts();
  _renderer->Draw(list, {&camera, 1}, {});
  EXPECT_LT(_renderer->TakeCounts().Calls, 80);
  EXPECT_THAT(errors, testing::IsEmpty());
  Save("farm.png");
}

}  // namespace
}  // namespace Engine
