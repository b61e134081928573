#include "framework/core/util/AssetReferenceExtensions.h"
#include "framework/core/util/CameraExtensions.h"
#include "framework/core/util/ListExtensions.h"
#include "tests/framework/TestApplication.h"

#include "engine/view/Camera.h"

namespace Zolt::Core {
namespace {

TEST(ExtensionTests, CullingMaskIsEditedByLayerNameAndMask) {
  auto camera = New<Camera>();
  using Cameras = CameraExtensions;
  camera->SetCullingMask(1);
  EXPECT_FALSE(Cameras::LayerCullingIncludes(*camera, "UI"));
  Cameras::LayerCullingToggle(*camera, "UI", false);
  EXPECT_EQ(camera->CullingMask(), 1u);
  Cameras::LayerCullingToggle(*camera, "UI", true);
  Cameras::LayerCullingToggle(*camera, "UI", true);
  EXPECT_EQ(camera->CullingMask(), 33u);
  Cameras::LayerCullingToggle(*camera, 3);
  EXPECT_EQ(camera->CullingMask(), 34u);
  Cameras::LayerCullingHide(*camera, "UI");
  EXPECT_EQ(camera->CullingMask(), 2u);

  camera->SetCullingMask(~0u);
  EXPECT_FALSE(Cameras::LayerCullingIncludes(*camera, "no such layer"));
  Cameras::LayerCullingHide(*camera, "no such layer");
  EXPECT_EQ(camera->CullingMask(), ~0u >> 1);
}

TEST(ExtensionTests, ReferencesAreValidIfTheAssetIsThere) {
  ASSERT_TRUE(Assets::FindFolder());
  struct Case {
    const char* text;
    bool isValid;
  };
  for (const Case& one : {Case{"Configs/Common.json", true},
                          {"Configs/Common.json:Part", true},
                          {"templates/ui/VersionPanel", true},
                          {"templates/ui/NoSuchPanel", false},
                          {"", false},
                          {":", false},
                          {"../CMakeLists.txt", false}})
    EXPECT_EQ(AssetReferenceExtensions::IsValidReference(AssetReferenceExtensions::CreateAssetReference(one.text)),
              one.isValid)
        << one.text;
  EXPECT_FALSE(AssetReferenceExtensions::IsValidReference(TemplateRef<SceneObject>()));
  EXPECT_TRUE(AssetReferenceExtensions::IsValidReference(TemplateRef<SceneObject>("templates/ui/VersionPanel")));
}

TEST(ExtensionTests, ListSearchesReturnTheFirstPositionOrMinusOne) {
  using Utilities::ListExtensions;
  std::vector<int> list{4, 7, 7};
  EXPECT_EQ(ListExtensions::IndexOf(list, 7), 1);
  EXPECT_EQ(ListExtensions::IndexOf(list, 5), -1);
  EXPECT_EQ(ListExtensions::FindIndex(std::vector<int>(), [](int) { return true; }), -1);

  ListExtensions::ForEach(ListExtensions::SwapElements(list, 0, 2), [](int& item) { ++item; });
  EXPECT_THAT(list, testing::ElementsAre(8, 8, 5));
  EXPECT_THROW(ListExtensions::SwapElements(list, 0, 3), std::out_of_range);

  auto set = ListExtensions::ToHashSet(list);
  EXPECT_EQ(ListExtensions::AddRange(set, std::vector{5, 1, 2}), 3) << "also counts the item that was there";
  EXPECT_THAT(set, testing::UnorderedElementsAre(1, 2, 5, 8));
}

}  // namespace
}  // namespace Zolt::Core
