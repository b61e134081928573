/*
 * Renders small scenes on an offscreen device and judges them by the pixels read back or by how
 * far a sign's canvas was shifted. SetUp supplies the camera and a red sign; the tests add blocks
 * or further canvases, let time pass with Advance and call Draw. A block's components decide its
 * part: KeepInSight makes it the player, Animator a character, and neither leaves it scenery.
 * Shifts need both time and drawing, so the tests that expect one advance before they draw.
 */
#include <epoxy/gl.h>

#include "engine/EngineComponents.h"
#include "engine/data/Assets.h"
#include "engine/gpu/RenderTexture.h"
#include "engine/gpu/Shader.h"
#include "engine/host/FrameDrawer.h"
#include "engine/model/Models.h"
#include "engine/model/Shapes.h"
#include "engine/view/Camera.h"
#include "tests/engine/ui/TestScreen.h"

namespace Engine {
namespace {

constexpr glm::ivec2 Size(200, 400);

// A camera that looks along z at a red sign in the middle of the screen.
class FrameDrawerTest : public TestScreen {
 protected:
  void SetUp() override {
    std::string error;
    auto device = GraphicsDevice::Create({.Size = Size, .Offscreen = true}, error);
    // A machine that cannot create a device skips these tests instead of failing them.
    if (!device) GTEST_SKIP() << error;
    Assets::FindFolder();
    AddEngineComponents();
    Screen::SetSize(Size);
    Models::Put("TestBlock", std::make_shared<Model>("TestBlock", MakeBox({1, 2, 0.2f}, {0, 0, 1})));
    // The drawer takes over the device, so pixels are read through it from here on.
    _drawer = std::make_unique<FrameDrawer>(std::move(device));
    _camera = Put(R"({ "position": [0, 1, -20], "components": { "Camera": {} } })").Get<Camera>();
    Put(R"({ "position": [0, 1, 0], "components": {
      "Canvas": { "_kind": "World", "_facesCamera": true }, "RectTransform": { "_size": [60, 60] },
      "Box": { "_style": "sign", "_color": "#FF0000" } } })");
  }

  SceneObject& Put(const std::string& text) { return Show(text, _root.Get()); }
  // `moreComponents` is pasted in front of the model's entry, so it must be empty or end with a
  // comma.
  SceneObject& PutBlock(float z, const std::string& moreComponents) {
    return Put(R"({ "position": [0, 0, )" + std::to_string(z) + R"(], "components": { )" + moreComponents +
               R"( "ModelView": { "_model": "TestBlock" } } })");
  }
  // Hands the camera to the canvases before drawing, so that a camera moved since the last call
  // takes effect.
  Picture Draw() {
    Canvas::SetCamera(_camera->WorldToClip(), _camera->Owner().Rotation());
    _drawer->Draw();
    return _drawer->Device().ReadPixels();
  }
  static bool IsRed(glm::ivec4 color) { return color.r > 200 && color.g < 60; }
  static int RedPixels(const Picture& picture) {
    int count = 0;
    for (int y = 0; y < Size.y; ++y)
      for (int x = 0; x < Size.x; ++x) count += IsRed(picture.At(x, y));
    return count;
  }

  Ref<SceneObject> _root{scene->Create("World")};
  // Borrowed from the scene object that SetUp creates.
  Camera* _camera = nullptr;
  std::unique_ptr<FrameDrawer> _drawer;
};

TEST_F(FrameDrawerTest, SignCoversSceneryButNotCharactersInFrontNorThePlayer) {
  const std::string character = R"("Animator": { "_graph": "person" },)", player = R"("KeepInSight": {},)";
  const struct {
    std::string Components;
    // The camera stands at z = -20, so -2 is in front of the sign and 2 behind it.
    float Z;
    bool ShowsSign;
  } cases[] = {{"", -2, true}, {character, -2, false}, {character, 2, true}, {player, -2, false}, {player, 2, false}};
  for (const auto& [components, z, showsSign] : cases) {
    SceneObject& block = PutBlock(z, components);
    EXPECT_EQ(IsRed(Draw().At(Size.x / 2, Size.y / 2)), showsSign) << components << " at " << z;
    // Removed at once, so that the next case does not see two blocks.
    block.DestroyNow();
  }
}

TEST_F(FrameDrawerTest, PlayerShowsThroughSceneryButAnotherCharacterDoesNot) {
  Models::Put("TestWall", std::make_shared<Model>("TestWall", MakeBox({4, 4, 0.2f}, {0, 1, 0})));
  Put(R"({ "position": [0, 0, -3], "components": { "ModelView": { "_model": "TestWall" } } })");
  // The wall at -3 hides the block at 0 from the camera. The wall's own colour is taken before
  // there is a block, and a clear gain in blue then means that the block shows through.
  const auto pixel = [&] { return Draw().At(Size.x / 2, Size.y / 2 + 30); };  // below the sign
  const glm::ivec4 wall = pixel();
  const struct {
    std::string Components;
    bool ShowsThrough;
  } cases[] = {{R"("KeepInSight": {},)", true}, {R"("Animator": { "_graph": "person" },)", false}};
  for (const auto& [components, showsThrough] : cases) {
    SceneObject& block = PutBlock(0, components);
    EXPECT_EQ(pixel().b > wall.b + 100, showsThrough) << components;
    block.DestroyNow();
  }
}

TEST_F(FrameDrawerTest, CameraWithATargetTextureDrawsIntoItAndLeavesTheScreenUnchanged) {
  PutBlock(5, "");
  const Picture without = Draw();
  const auto texture = std::make_shared<RenderTexture>(RenderTexture{.Size = {32, 32}});
  // Looks straight down at the block's top. The tiny orthographic size lets that surface fill the
  // whole texture.
  Put(R"({ "position": [0, 5, 5], "rotation": [90, 0, 0], "components": { "Camera": { "_orthographicSize": 0.05 } } })")
      .Get<Camera>()
      ->SetTargetTexture(texture);

  // This call also fills the texture that is read below.
  EXPECT_EQ(Draw().Pixels, without.Pixels);

  // The three vertices become (-1, -1), (3, -1) and (-1, 3), a triangle that covers the whole
  // screen. Each pixel takes the colour from the middle of the texture, so any pixel can be
  // checked.
  Shader copy("copy", "void main() { gl_Position = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0, 0, 1); }",
              "uniform sampler2D mask; out vec4 result; void main() { result = texture(mask, vec2(0.5)); }");
  copy.Use();
  // Either test might still be on after the frame and could reject the triangle.
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_SCISSOR_TEST);
  glBindTexture(GL_TEXTURE_2D, texture->Texture);
  glDrawArrays(GL_TRIANGLES, 0, 3);
  const glm::ivec4 blockTop = _drawer->Device().ReadPixels().At(1, 1);
  EXPECT_GT(blockTop.b, 150);
  EXPECT_LT(blockTop.g, 30);
}

TEST_F(FrameDrawerTest, SignThatAStandingPlayerCoversMovesOverHisHeadAndReturnsWhenHeLeaves) {
  const int whole = RedPixels(Draw());
  SceneObject& player = PutBlock(0.5f, R"("KeepInSight": {},)");
  // The sign has had no time to move yet, so the player still hides it.
  EXPECT_LT(RedPixels(Draw()), whole / 2);

  Advance(1);
  const Picture lifted = Draw();
  // The tolerance of a sixth allows for slight differences at the edges in the new place.
  EXPECT_NEAR(RedPixels(lifted), whole, whole / 6);
  EXPECT_GT(_root->GetInChildren<Canvas>()->Shift.y, 0);

  player.SetPosition({3, 0, 0});
  Advance(1);
  EXPECT_TRUE(IsRed(Draw().At(Size.x / 2, Size.y / 2)));
}

TEST_F(FrameDrawerTest, SignAtThePlayersFeetStaysWithWhatItBelongsTo) {
  SceneObject& player = PutBlock(0.5f, R"("KeepInSight": {},)");
  Advance(1);
  Draw();
  // A reference, so the last check sees the value after the loop and not the one from here.
  const float& lift = _root->GetInChildren<Canvas>()->Shift.y;
  EXPECT_GT(lift, 0);
  // Raised by 1.1, the player has the sign, which is at height 1, at his feet.
  player.SetPosition({0, 1.1f, 0.5f});
  // Two seconds in small steps with a frame after each, so the shift can run all the way back to
  // exactly 0.
  for (int i = 0; i < 20; ++i) {
    Advance(0.1f);
    Draw();
  }
  EXPECT_EQ(lift, 0);
}

TEST_F(FrameDrawerTest, CoveredSignStaysIfAnotherIsOverThePlayersHead) {
  PutBlock(0.5f, R"("KeepInSight": {},)");
  // This second sign takes the place over his head to which the first would move.
  Put(R"({ "position": [0, 2.5, 0], "components": { "Canvas": { "_kind": "World" }, "RectTransform": { "_size": [60, 60] },
    "Box": { "_style": "sign" } } })");
  Advance(1);
  Draw();
  EXPECT_EQ(_root->GetInChildren<Canvas>()->Shift, glm::vec2(0));
}

TEST_F(FrameDrawerTest, SignsOfAWalkingPlayerDoNotCoverEachOther) {
  SceneObject& player = PutBlock(0.5f, R"("KeepInSight": {},)");
  const auto putSign = [&](int order, float height) {
    return Show(R"({ "position": [0, )" + std::to_string(height) + R"(, 0], "components": {
      "Canvas": { "_kind": "World", "_facesCamera": true, "_order": )" +
                    std::to_string(order) +
                    R"( }, "RectTransform": { "_size": [60, 30] }, "Box": { "_style": "sign" } } })",
                &player)
        .Get<Canvas>();
  };
  // The heights lie closer together than the signs are tall and do not follow the order values.
  // The checks below expect the stack to follow the order: 2, then 3, then 4.
  const Canvas* signs[] = {putSign(2, 1.9f), putSign(3, 1.8f), putSign(4, 1.85f)};
  // Walks 1.5 units in 1.5 seconds, drawing each step, so the signs must sort themselves out while
  // moving.
  for (int i = 0; i < 30; ++i) {
    player.SetPosition(player.Position() + glm::vec3(0.05f, 0, 0));
    Advance(0.05f);
    Draw();
  }
  const auto place = [](const Canvas* sign) { return sign->ContentOnScreen().Moved(sign->Shift); };
  EXPECT_GE(place(signs[1]).Y, place(signs[0]).Bottom());
  EXPECT_GE(place(signs[2]).Y, place(signs[1]).Bottom());
}

TEST_F(FrameDrawerTest, SignOfAPlayerBesideTheEdgeOfTheScreenStaysOnItButNotThatOfAPlayerWhoIsOutOfSight) {
  SceneObject& player = PutBlock(0.5f, R"("KeepInSight": {},)");
  const Canvas& sign = *Show(R"({ "position": [0, 1.9, 0], "components": { "Canvas": { "_kind": "World" },
    "RectTransform": { "_size": [160, 30] }, "Box": { "_style": "sign" } } })",
                             &player)
                            .Get<Canvas>();
  const auto leftEnd = [&](float onScreen) {
    // Turns a screen position into a world x. The difference in the divisor is the number of
    // pixels per world unit: at 40 pixels, position 3 would give (3 - 100) / 40 = -2.425.
    player.SetPosition({(onScreen - Size.x / 2) / (Canvas::WorldToScreen({1, 2, 0}).x - Size.x / 2), 0, 0});
    Advance(1);
    Draw();
    return sign.ContentOnScreen().Moved(sign.Shift).X;
  };
  // At 3 the player is still on the screen and his sign is held at the edge. At -5 he is beyond
  // it, and the sign may run off with him.
  EXPECT_NEAR(leftEnd(3), 0, 1);
  EXPECT_LT(leftEnd(-5), -1);
}

TEST_F(FrameDrawerTest, CanvasInFrontIsDrawnOverSignsAndThePlayer) {
  PutBlock(-2, R"("KeepInSight": {},)");
  // The player in front hides the sign, so the red seen afterwards comes from SetInFront alone.
  EXPECT_LT(RedPixels(Draw()), 10);
  _root->GetInChildren<Canvas>()->SetInFront(true);
  EXPECT_TRUE(IsRed(Draw().At(Size.x / 2, Size.y / 2)));
}

TEST_F(FrameDrawerTest, ScreenCanvasAmongSignsIsCoveredBySignsOfAHigherOrder) {
  // The red sign sets no order of its own, and the large blue element is put once below and once
  // above it.
  for (const int order : {-1, 1}) {
    SceneObject& arrow = Put(R"({ "components": { "Canvas": { "_isAmongSigns": true, "_order": )" +
                             std::to_string(order) + R"( } }, "children": { "Disc": { "components": {
      "RectTransform": { "_size": [400, 400] }, "Box": { "_style": "sign", "_color": "#0000FF" } } } } })");
    EXPECT_EQ(IsRed(Draw().At(Size.x / 2, Size.y / 2)), order < 0);
    // Blue beside the sign proves that the element is drawn in both cases and not merely missing
    // when red wins.
    EXPECT_GT(Draw().At(Size.x / 2 + 25, Size.y / 2).b, 200) << "beside the sign";
    arrow.DestroyNow();
  }
}

TEST_F(FrameDrawerTest, SignIsHiddenWhileAnElementWithCoversSignsLiesOverIt) {
  const int whole = RedPixels(Draw());
  SceneObject& button = Show(R"({ "components": { "RectTransform": { "_size": [150, 150] }, "CoversSigns": {} } })");
  EXPECT_EQ(RedPixels(Draw()), 0);

  // Moves the button away from the sign. The second element has no area of its own and must hide
  // nothing.
  button.SetLocalPosition({0, 800, 0});
  Show(R"({ "components": { "CoversSigns": {} } })");  // without a RectTransform
  EXPECT_EQ(RedPixels(Draw()), whole);
}

TEST_F(FrameDrawerTest, BehindAPopupSignsAreBlurredAndTheWorldIsDrawnOnlyOnce) {
  PutBlock(5, "");
  const int sharp = RedPixels(Draw());
  Show(R"({ "components": { "WorldBlur": {} } })");

  const Picture first = Draw();
  // Blurring spreads the red out, so fewer pixels pass the threshold of IsRed.
  EXPECT_LT(RedPixels(first), sharp / 2);
  EXPECT_EQ(Draw().Pixels, first.Pixels);
  // Counts the repeated frame, which must reuse the blurred picture instead of drawing the block
  // and the sign again.
  EXPECT_EQ(_drawer->Counts().Calls, 1);

  // Moving the camera must make the kept picture outdated.
  _camera->Owner().SetPosition({1, 1, -20});
  EXPECT_NE(Draw().Pixels, first.Pixels) << "the backdrop follows the camera";
}

}  // namespace
}  // namespace Engine
