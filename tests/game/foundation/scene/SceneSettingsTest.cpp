/*
 * Checks that scene settings reach the shaders and that a locked rotation holds. Objects are built
 * from JSON snippets, and their components write masks and colours into the global shader values
 * or set up a camera. One test reads those values directly, another draws a pixel with a real
 * shader to see what arrives there.
 */
#include "game/foundation/scene/SceneSettings.h"

#include <epoxy/gl.h>

#include "engine/gpu/GraphicsDevice.h"
#include "engine/gpu/Shader.h"
#include "engine/gpu/ShaderGlobals.h"
#include "engine/view/RenderTextures.h"
#include "engine/world/Template.h"
#include "tests/engine/TestWorld.h"

namespace Tidewell {
namespace {

constexpr const char* MaskCamera = R"("children": {"Camera": {"rotation": [90, 0, 0], "components": {"Camera": {}}}})";

class SceneSettingsTest : public TestWorld {
 protected:
  // The shader globals are shared by the whole process, so they are emptied to keep one test's
  // values out of the next.
  ~SceneSettingsTest() override { globals = {}; }

  SceneObject& Make(const std::string& members) {
    Problems problems;
    const auto made = Template::FromText("{" + members + "}", "test", problems);
    for (const Problem& problem : problems) ADD_FAILURE() << problem.ToText();
    return *made->Instantiate(scene->GetContainer());
  }
  // The texture text is pasted in front of another member, so unless empty it has to end with its
  // own comma.
  SceneObject& MakeMasks(const std::string& texture) {
    return Make(R"("components": {"SceneMasksSettings": {)" + texture +
                R"("masksRenderingCamera": "Camera", "sceneMasksBottomLeftCorner": [-50, -30]}}, )" + MaskCamera);
  }

  ShaderGlobals& globals = ShaderGlobals::Get();
};

TEST_F(SceneSettingsTest, MaskCameraCoversTheSquareAndLeavesTheScreen) {
  auto& camera = *MakeMasks(R"("sceneMasksRenderTexture": {},)").GetInChildren<Camera>();

  // The square is 100 wide, so a position is scaled by 1 / 100 and shifted by 50 / 100 and 30 /
  // 100. The corner at -50, -30 thus lands on 0, 0.
  EXPECT_EQ(globals.Vectors.at("_SceneMasksTextureParams"), glm::vec4(0.5f, 0.3f, 0.01f, 0));
  // The middle of the square: -50 + 50 = 0 and -30 + 50 = 20. The camera size of 50 is half the
  // side.
  EXPECT_EQ(camera.Owner().Position(), glm::vec3(0, 5, 20));
  EXPECT_EQ(camera.OrthographicSize(), 50);
  EXPECT_EQ(camera.TargetTexture(), globals.Textures.at("_SceneMasksTexture"));
  EXPECT_EQ(Camera::Main(), nullptr);
  EXPECT_TRUE(Camera::InDrawingOrder().empty());
}

TEST_F(SceneSettingsTest, ShaderSeesTheMaskAndTheShadowColourOfTheLastEnabledSettings) {
  std::string error;
  // Declared before the textures and the shader, so that the graphics context outlives them.
  const auto device = GraphicsDevice::Create({.Size = {64, 64}, .Offscreen = true}, error);
  ASSERT_TRUE(device) << error;
  RenderTextures textures;
  // Three vertices at (-1, -1), (3, -1) and (-1, 3) form one triangle that covers the screen
  // without a vertex buffer.
  Shader shader("test",
                "void main() { gl_Position = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0, 0, 1); }",
                R"(uniform sampler2D _SceneMasksTexture; uniform vec4 _ShadowColor; out vec4 result;
                   void main() { result = vec4(texture(_SceneMasksTexture, vec2(0.5)).rg, _ShadowColor.b, 1); })");
  const auto drawnPixel = [&] {
    textures.Update([](RenderTarget& target, glm::ivec2 size, const CameraView&) {
      target.Bind({.Size = size, .HasDepth = true});
      glClearColor(1, 0, 0, 1);
      glClear(GL_COLOR_BUFFER_BIT);
    });
    // The update leaves the mask's target bound when there is one, so the screen has to be bound
    // again before drawing.
    device->BindScreen();
    shader.Use();
    glDrawArrays(GL_TRIANGLES, 0, 3);
    return device->ReadPixels().At(1, 1);
  };
  SceneObject& first = Make(R"("components": {"SceneShadowSettings": {"shadowColor": "#000011"}})");
  Make(R"("components": {"SceneShadowSettings": {"shadowColor": "#000022"}})");

  EXPECT_EQ(MakeMasks("").Find("Camera")->Position(), glm::vec3(0)) << "without a texture the camera is left alone";
  EXPECT_FALSE(globals.Vectors.contains("_SceneMasksTextureParams"));
  // Without a mask texture the shader reads a neutral half, 127.5 of 255, in red and green. Blue
  // is 0x22, from the settings created last.
  EXPECT_LE(glm::distance(glm::vec4(drawnPixel()), glm::vec4(127.5f, 127.5f, 0x22, 255)), 1);

  MakeMasks(R"("sceneMasksRenderTexture": {},)");
  // Switching it off and on makes the first object the last one enabled, so its 0x11 replaces
  // 0x22. The mask now shows the red it was cleared to.
  first.SetActive(false);
  first.SetActive(true);
  EXPECT_EQ(drawnPixel(), glm::ivec4(255, 0, 0x11, 255));
}

TEST_F(SceneSettingsTest, RotationLockerUndoesTheParentsTurnInTheSameFrame) {
  SceneObject& parent =
      Make(R"("children": {"Sign": {"components": {"RotationLocker": {"_lockedRotation": [0, 90, 0]}}}})");

  parent.SetRotation(Turned(35));
  Advance(Frame);

  // Turned 90 degrees about y, forward is +x in the world. Without the lock the parent's 35
  // degrees would be added, giving 125.
  EXPECT_LT(glm::distance(parent.Find("Sign")->Forward(), glm::vec3(1, 0, 0)), 1e-5f);
}

}  // namespace
}  // namespace Tidewell
