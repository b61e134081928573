#include "engine/ui/LayoutGroup.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "tests/engine/ui/TestScreen.h"

namespace Engine {
namespace {

class LayoutTest : public TestScreen {
 protected:
  // Left, bottom, width and height in canvas units.
  glm::vec4 PlaceOf(SceneObject& object) {
    const auto corners = object.Get<RectTransform>()->WorldCorners();
    const glm::vec3 a = canvas->Owner().ToLocal(corners[0]), b = canvas->Owner().ToLocal(corners[2]);
    const glm::vec2 origin = canvas->GetRect().LowerLeft();
    return glm::round(glm::vec4(glm::vec2(a) - origin, glm::vec2(b - a)) * 100.0f) / 100.0f;
  }
};

TEST_F(LayoutTest, AnchorsPivotAndMarginsDetermineTheRectangle) {
  struct {
    const char* fields;
    glm::vec4 place;
  } cases[] = {
      {R"("_size": [100, 50])", {490, 1145, 100, 50}},
      {R"("_anchor": "TopLeft", "_position": [56, -112], "_size": [250, 92])", {56, 2136, 250, 92}},
      {R"("_anchor": "BottomRight", "_position": [-10, 20], "_size": [100, 50])", {970, 20, 100, 50}},
      {R"("_anchor": "Fill")", {0, 0, 1080, 2340}},
      {R"("_anchor": "Fill", "_margins": [10, 20, 30, 40])", {10, 20, 1040, 2280}},
      {R"("_anchor": "Fill", "_size": [-80, -20])", {40, 10, 1000, 2320}},
      {R"("_anchor": "TopEdge", "_margins": [40, 0, 40, 0], "_position": [0, -100], "_size": [0, 60])",
       {40, 2180, 1000, 60}},
      {R"("_anchorMin": [0.25, 0], "_anchorMax": [0.75, 0.5])", {270, 0, 540, 1170}},
      {R"("_anchor": "Center", "_pivot": [0, 1], "_size": [10, 20])", {540, 1150, 10, 20}},
  };
  for (auto& one : cases) {
    auto& object = Show(R"({ "components": { "RectTransform": { )" + std::string(one.fields) + " } } }");
    EXPECT_EQ(PlaceOf(object), one.place) << one.fields;
  }
}

TEST_F(LayoutTest, ResizingTheWindowResizesTheCanvasAndMovesAnchoredChildren) {
  auto& object = Show(R"({ "components": { "RectTransform": { "_anchor": "Right", "_size": [100, 100] } } })");
  struct {
    glm::ivec2 window;
    glm::vec2 canvas;
  } cases[] = {
      {{1080, 2340}, {1080, 2340}}, {{540, 1170}, {1080, 2340}},      {{1080, 1920}, {1080, 1920}},
      {{1536, 2048}, {1440, 1920}}, {{2400, 1080}, {4266.67f, 1920}},
  };
  for (auto& one : cases) {
    Screen::SetSize(one.window);
    EXPECT_LT(glm::distance(canvas->GetRect().Size(), one.canvas), 0.1f) << one.window.x;
    EXPECT_FLOAT_EQ(object.Get<RectTransform>()->WorldCorners()[2].x, static_cast<float>(one.window.x));
  }
}

TEST_F(LayoutTest, MovingTheObjectChangesItsAnchoredPosition) {
  auto& object = Show(R"({ "components": { "RectTransform": { "_position": [10, 20] } } })");
  auto& rect = *object.Get<RectTransform>();
  object.SetPosition({740, 1170, 0});  // in screen pixels, as a tween would move it
  EXPECT_EQ(rect.AnchoredPosition(), glm::vec2(200, 0));
  rect.SetAnchor(Anchor::Left);
  Screen::SetSize({2160, 2340});
  EXPECT_EQ(rect.AnchoredPosition(), glm::vec2(200, 0));

  auto& other = Show(R"({ "components": { "RectTransform": { "_anchor": "TopEdge", "_size": [0, 300] } } })");
  const glm::vec3 before = object.Position();
  object.SetParent(&other);
  EXPECT_LT(glm::distance(object.Position(), before), 0.01f);
  object.SetParent(&canvas->Owner(), false);
  object.SetParent(&other, false);
  EXPECT_NEAR(PlaceOf(object).y, PlaceOf(other).y + 150 + rect.AnchoredPosition().y - 50, 0.1f);
}

TEST_F(LayoutTest, LayoutGroupsPlaceTheirActiveChildren) {
  struct {
    const char* layout;
    std::vector<glm::vec4> places;  // of the two active 100 x 40 children, in a 400 x 300 parent
  } cases[] = {
      {R"("HorizontalLayout": { "_spacing": 10 })", {{0, 260, 100, 40}, {110, 260, 100, 40}}},
      {R"("HorizontalLayout": { "_padding": [5, 6, 7, 8], "_align": "BottomRight" })",
       {{193, 6, 100, 40}, {293, 6, 100, 40}}},
      {R"("HorizontalLayout": { "_spacing": 20, "_childWidth": "Grow", "_childHeight": "Grow" })",
       {{0, 0, 190, 300}, {210, 0, 190, 300}}},
      {R"("VerticalLayout": { "_spacing": 10, "_align": "Center" })", {{150, 155, 100, 40}, {150, 105, 100, 40}}},
      {R"("VerticalLayout": { "_childWidth": "Grow" }, "ContentFitter": { "_height": true })",
       {{0, 40, 400, 40}, {0, 0, 400, 40}}},
      {R"("GridLayout": { "_cell": [50, 60], "_spacing": 5, "_columns": 1 })", {{0, 240, 50, 60}, {0, 175, 50, 60}}},
      {R"("GridLayout": { "_cell": [50, 60], "_spacing": 5 })", {{0, 240, 50, 60}, {55, 240, 50, 60}}},
  };
  for (auto& one : cases) {
    auto& object = Show(R"({ "components": { "RectTransform": { "_anchor": "BottomLeft", "_size": [400, 300] }, )" +
                        std::string(one.layout) + R"( }, "children": {
      "A": { "components": { "RectTransform": { "_size": [100, 40] } } },
      "Hidden": { "active": false, "components": { "RectTransform": { "_size": [100, 40] } } },
      "B": { "components": { "RectTransform": { "_size": [100, 40] } } } } })");
    EXPECT_EQ(PlaceOf(*object.Find("A")), one.places[0]) << one.layout;
    EXPECT_EQ(PlaceOf(*object.Find("B")), one.places[1]) << one.layout;
  }
}

TEST_F(LayoutTest, ContentFitterFollowsTextLengthAndRemovedChildren) {
  auto& list = Show(R"({ "components": {
      "RectTransform": { "_anchor": "Top", "_size": [400, 0] },
      "VerticalLayout": { "_childWidth": "Grow", "_childHeight": "Preferred", "_spacing": 10 },
      "ContentFitter": { "_height": true } },
    "children": {
      "Text": { "components": { "RectTransform": {}, "Label": { "_text": "Short" } } },
      "Below": { "components": { "RectTransform": { "_size": [0, 30] } } } } })");
  const float oneLine = PlaceOf(*list.Find("Text")).w;
  EXPECT_EQ(PlaceOf(list).w, oneLine + 10 + 30);
  list.Find("Text")->Get<Label>()->SetText("A text that is so long that it needs more than {0} line", 1);
  Layout::RebuildNow(*list.Get<RectTransform>());
  EXPECT_GE(PlaceOf(*list.Find("Text")).w, 2 * oneLine - 1);
  EXPECT_EQ(PlaceOf(list).w, PlaceOf(*list.Find("Text")).w + 10 + 30);
  list.Find("Text")->SetActive(false);
  Layout::Update();
  EXPECT_EQ(PlaceOf(list).w, 30);
  list.Find("Below")->Destroy();
  Frame();
  EXPECT_EQ(PlaceOf(list).w, 0);
}

TEST_F(LayoutTest, ThrowingSizeSubscriberSpoilsNeitherOtherNorLaterLayouts) {
  constexpr const char* List = R"({
    "components": { "RectTransform": { "_size": [400, 40] }, "HorizontalLayout": { "_childWidth": "Grow" } },
    "children": { "Item": { "components": { "RectTransform": {} } } } })";
  SceneObject *first = &Show(List), *second = &Show(List);
  const auto widthOf = [&](SceneObject* list) { return PlaceOf(*list->Find("Item")).z; };
  const auto resize = [&](float width) {
    for (SceneObject* list : {first, second}) list->Get<RectTransform>()->SetWidth(width);
    Layout::Update();
  };
  auto failing = first->Find("Item")->Get<RectTransform>()->SizeChanged().Subscribe(
      [] { throw std::runtime_error("a subscriber's fault"); });

  Log::SetQuiet(true);
  EXPECT_NO_THROW(resize(500));
  Log::SetQuiet(false);
  EXPECT_EQ(widthOf(second), 500);

  failing.Dispose();
  resize(600);
  EXPECT_EQ(widthOf(first), 600);
  EXPECT_EQ(widthOf(second), 600);
}

TEST_F(LayoutTest, ProgressBarFillsUpToItsClampedValue) {
  auto& object = Show(R"({ "base": "templates/ui/ProgressBar", "components": { "ProgressBar": { "_most": 50 } } })");
  auto& bar = *object.Get<ProgressBar>();
  for (float value : {0.0f, 5.0f, 25.0f, 50.0f, 60.0f}) {
    bar.SetValue(value);
    const auto track = PlaceOf(object);
    EXPECT_NEAR(bar.Filling()->WorldCorners()[2].x, track.x + track.z * std::min(value, 50.0f) / 50, 0.1f);
  }
}

}  // namespace
}  // namespace Engine
