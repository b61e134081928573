/*
 * Converts world, viewport and screen positions through a simple camera whose results can be
 * worked out by hand. The fixture itself serves as the camera state provider, and it sizes the
 * screen before the canvas and converter are set up. A last test checks the perspective formulas
 * without any scene.
 */
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/view/Camera.h"
#include "game/foundation/cameras/CameraFrustumUtils.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/util/Bounds.h"
#include "tests/engine/TestWorld.h"

namespace Tidewell {
namespace {

// An orthographic camera 10 units above the ground, looking straight down, with a view 10 units high; +z is up.
class WorldToUIConverterTests : public TestWorld, ICameraStateProvider {
 protected:
  WorldToUIConverterTests() {
    Screen::SetSize({2160, 3840});  // two pixels per canvas unit
    auto eye = scene->Create("Camera");
    eye->SetPosition({0, 10, 0});
    eye->SetRotation(glm::angleAxis(glm::radians(90.f), glm::vec3(1, 0, 0)));
    camera = &eye->Add<Camera>();
    // The size is half the height of the view, so 5 gives the 10 units.
    camera->SetOrthographicSize(5);
    auto& canvas = scene->Create("Canvas")->Add<Canvas>();
    auto root = New<SceneObject>("Popups");
    root->SetParent(&canvas.Owner(), false);
    converter.Construct(*this, {&root->Add<RectTransform>()});
  }
  Camera& WorldCamera() const override { return *camera; }
  bool IsBlending() const override { return false; }

  // 3840 pixels of height divided by 10 units.
  static constexpr float PixelsPerUnit = 384;
  Camera* camera = nullptr;
  WorldToUIConverter converter;
};

TEST_F(WorldToUIConverterTests, WorldAndViewportPositionsMapToScreenPixels) {
  const glm::vec2 middle(1080, 1920);
  const glm::vec2 aside(converter.WorldToUIPosition({1, 0, 0}));
  // The absolute value leaves open on which side of the middle +x appears; just the distance of
  // one unit counts.
  EXPECT_NEAR(std::abs(aside.x - middle.x), PixelsPerUnit, 0.1);
  EXPECT_NEAR(aside.y, middle.y, 0.1);
  // Behind the camera the position is mirrored.
  const glm::vec2 behind(converter.WorldToUIPosition({1, 20, 0}));
  // The point is 10 units above the camera. The sign of the whole coordinate flips, so the mirror
  // is pixel 0 and not the middle of the screen: 1464 becomes -1464.
  EXPECT_NEAR(behind.x, -aside.x, 0.1);

  EXPECT_TRUE(converter.IsInCameraFrustum({0, 0, 4.99f}));
  EXPECT_FALSE(converter.IsInCameraFrustum({0, 0, 5.01f}));
  EXPECT_EQ(converter.ScreenToViewport(middle), glm::vec2(0.5f));
  EXPECT_EQ(glm::vec2(converter.ViewportToUIPosition({0.5f, 0.5f})), middle);
  EXPECT_EQ(glm::vec2(converter.ViewportToUIPosition({1, 1})), glm::vec2(2160, 3840));
}

TEST_F(WorldToUIConverterTests, ClickAreaIsTheFootprintInCanvasUnits) {
  // The bounds are a centre and a size. The height of 30 has no effect seen from above, which
  // leaves 2 by 1 units, or 384 by 192 canvas units at two pixels each. The centre is in screen
  // pixels, not canvas units: 1080 is half of 2160.
  const ClickArea area = converter.WorldToUIClickArea({{0, 1, 0}, {2, 30, 1}});
  EXPECT_NEAR(area.Size.x, 2 * PixelsPerUnit / 2, 0.1);
  EXPECT_NEAR(area.Size.y, PixelsPerUnit / 2, 0.1);
  EXPECT_NEAR(area.Center.x, 1080, 0.1);
}

TEST(CameraFrustumUtilsTests, FieldOfViewAndFrustumHeightRoundTrip) {
  // The height is 2 * 20 * tan(40 / 2 degrees) = 14.56, and the width is that times the aspect of
  // 0.5.
  const glm::vec2 size = CameraFrustumUtils::GetPerspectiveFrustumSize(40, 0.5f, 20);
  EXPECT_NEAR(size.y, 14.56, 0.01);
  EXPECT_NEAR(size.x, size.y / 2, 1e-4);
  EXPECT_NEAR(CameraFrustumUtils::GetFieldOfViewByFrustum(size.y, 20), 40, 1e-4);
}

}  // namespace
}  // namespace Tidewell
