/*
 * Tests scene components and a scroll helper on live objects: registering with the cameras,
 * disabling by animation event, centring a list item and turning a sign once. Objects come from
 * JSON text or are put together by hand. The tests then let frames pass and look at the state
 * before and after.
 */
#include "engine/data/JsonText.h"
#include "engine/motion/Animator.h"
#include "engine/ui/widgets/ScrollView.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/cameras/LookAtCamera.h"
#include "game/foundation/cameras/LookAtCameraOnStart.h"
#include "game/foundation/util/DisableAnimationObject.h"
#include "game/foundation/util/ScrollRectExtensions.h"
#include "tests/engine/ui/TestScreen.h"

namespace Tidewell {
namespace {

class SceneHelperTests : public TestScreen {};

// Keeps duplicates in its list, so a double registration shows up as a second entry. Asking for
// the camera controller throws, which would expose a component that reaches for it.
struct Cameras : Object, ICamerasSpecification {
  CameraRigController& CameraController() const override { throw std::logic_error("not asked for"); }
  void AddLookAtCameraListener(LookAtCamera& listener) override { listeners.push_back(&listener); }
  void RemoveLookAtCameraListener(LookAtCamera& listener) override { std::erase(listeners, &listener); }
  std::vector<LookAtCamera*> listeners;
};

TEST_F(SceneHelperTests, LookAtCameraIsRegisteredOnceAndOnlyWhileActive) {
  ComponentRegister::Add<LookAtCamera>();
  // Bound before the sign is shown, because the component registers as soon as it appears.
  container->Bind<Cameras>();
  auto& cameras = container->Get<Cameras>();
  SceneObject& sign = Show(R"({"components": {"LookAtCamera": {}}})");
  const std::vector once{sign.Get<LookAtCamera>()};
  EXPECT_EQ(cameras.listeners, once);
  sign.SetActive(false);
  EXPECT_TRUE(cameras.listeners.empty());
  sign.SetActive(true);
  EXPECT_EQ(cameras.listeners, once);
  sign.Destroy();
  Frame();
  EXPECT_TRUE(cameras.listeners.empty());
}

TEST_F(SceneHelperTests, AnimationEventDisablesTheObject) {
  AnimatorGraph graph;
  // The event sits at the very end of a state that plays once, where it must not get lost.
  ASSERT_THAT(ReadJson(R"({"layers": [{"name": "Base", "states": {
      "Fading": {"seconds": 0.5, "isOnce": true, "events": [{"at": 0.5, "call": "DisableObject"}]}}}]})",
                       graph, JsonMode::Authored),
              testing::IsEmpty());
  const auto object = scene->Create("Sparkle");
  object->Add<Animator>().SetGraph(graph);
  object->Add<DisableAnimationObject>();

  Advance(0.4);
  EXPECT_TRUE(object->IsActive());
  Advance(0.2);
  EXPECT_FALSE(object->IsActive());
  object->DestroyNow();
}

TEST_F(SceneHelperTests, ScrollImmediateToCentresTheItem) {
  SceneObject& list = Show(R"({
    "components": {"RectTransform": {"_size": [400, 600]}, "ScrollView": {"_content": "Content"}},
    "children": {"Content": {
      "components": {"RectTransform": {"_anchor": "TopEdge", "_size": [0, 3000]}},
      "children": {"Item": {"components": {"RectTransform": {"_anchor": "Top", "_position": [0, -1500], "_size": [100, 100]}}}}
    }}})");
  auto& item = *list.Find("Content/Item")->Get<RectTransform>();
  // The item lies about halfway down content five times as high as the view, so it can reach the
  // middle without hitting either end of the scroll range.
  ScrollRectExtensions::ScrollImmediateTo(*list.Get<ScrollView>(), item, canvas->ScaleFactor());
  Frame();
  EXPECT_NEAR(item.Owner().Position().y, list.Position().y, 1);
}

TEST_F(SceneHelperTests, LookAtCameraOnStartSetsTheWorldRotationOnce) {
  const auto building = scene->Create("Building"), sign = scene->Create("Sign");
  // The parent's turn makes world and local rotation differ, so writing the target into the local
  // one would fail.
  building->SetRotation(glm::quat(glm::radians(glm::vec3(0, 90, 0))));
  sign->SetParent(building.Get(), false);
  sign->Add<LookAtCameraOnStart>();
  const glm::vec3 towardsCamera =
      glm::quat(glm::radians(LookAtCameraConfig().LookAtCameraRotation)) * glm::vec3(0, 0, 1);

  Advance(0.1);
  EXPECT_NEAR(glm::distance(sign->Forward(), towardsCamera), 0, 1e-4);
  // Turning the parent back carries the sign along, and the component must not correct it again.
  building->SetRotation({1, 0, 0, 0});
  Advance(0.1);
  EXPECT_GT(glm::distance(sign->Forward(), towardsCamera), 0.5f);
  building->DestroyNow();
}

}  // namespace
}  // namespace Tidewell
