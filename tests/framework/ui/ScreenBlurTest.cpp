#include "engine/view/ScreenSnapshot.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/ui/ScreenBlur.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {
namespace {

constexpr std::uint32_t Interface = 1 << 5;

class ScreenBlurTests : public TestApplication {
 protected:
  ScreenBlurTests() {
    history->SetBaseCamera(&base);
    overlay.SetCullingMask(Interface | 2);
    base.Stack() = {Weak<Camera>(&overlay), Weak<Camera>(&overlay)};
    blur->Construct(*history);
  }
  static Task<> Capture(Ref<ScreenBlur> blur, std::vector<unsigned>* pictures) {
    const TexturePart picture = co_await blur->CaptureScreenshotAndBlurIt();
    pictures->push_back(picture.Texture);
  }
  // Simulates drawing one frame.
  void Draw(unsigned texture) {
    ScreenSnapshot::TakeAll([&](const BlurStyle&) {
      EXPECT_EQ(base.CullingMask(), ~Interface);
      EXPECT_EQ(overlay.CullingMask(), 2u);
      return TexturePart{texture};
    });
    Advance(Frame);
  }
  void ExpectOwnMasks() const {
    EXPECT_EQ(base.CullingMask(), ~0u);
    EXPECT_EQ(overlay.CullingMask(), Interface | 2);
  }

  Ref<Scene> scene = world->AddScene("Stage");
  Camera& base = scene->Create("Base")->Add<Camera>();
  Camera& overlay = scene->Create("Overlay")->Add<Camera>();
  Ref<ModuleHistory> history = New<ModuleHistory>();
  Ref<ScreenBlur> blur = New<ScreenBlur>();
  std::vector<unsigned> pictures;
};

TEST_F(ScreenBlurTests, CaptureHidesTheUiLayerAndRestoresTheCullingMasks) {
  Capture(blur, &pictures).Forget();
  Capture(blur, &pictures).Forget();  // queued behind the first
  Draw(7);
  Advance(Frame);
  Draw(8);
  Advance(Frame);
  EXPECT_THAT(pictures, testing::ElementsAre(7, 8));
  ExpectOwnMasks();

  blur->Release({8});
  EXPECT_TRUE(problems.empty());
  blur->Release({8});
  EXPECT_THAT(problems, testing::ElementsAre(testing::HasSubstr("Trying to release unexpected blur texture")));
}

TEST_F(ScreenBlurTests, CaptureReturnsNoTextureIfNothingIsDrawn) {
  Capture(blur, &pictures).Forget();
  Advance(1);
  EXPECT_THAT(pictures, testing::ElementsAre(0));
  ExpectOwnMasks();
}

}  // namespace
}  // namespace Zolt::Core
