#include "tests/engine/ui/PictureStage.h"
#include "tests/engine/ui/TestScreen.h"

namespace Engine {
namespace {

// Checks draw call counts and writes screenshots to build/pictures for visual review.
class ScreenPictureTest : public TestScreen {
 protected:
  void SetUp() override {
    if (!stage.Problem().empty()) GTEST_SKIP() << stage.Problem();
  }
  void Take(const std::string& name, glm::ivec2 size, bool blurred) {
    Screen::SetSize(size);
    Layout::Update();
    const auto paint = [](Painter& painter) { Canvas::PaintAll(painter, CanvasPass::Screen); };
    EXPECT_LE(stage.Take(name, size, blurred, paint), 20);
  }
  PictureStage stage;
};

constexpr const char* Counters = R"(
  "Money": { "base": "templates/ui/Counter", "components": { "RectTransform": { "_position": [56, -112] }, "Label": { "_text": "340" } } },
  "Crystals": { "base": "templates/ui/Counter", "components": { "RectTransform": { "_position": [372, -112] }, "Label": { "_text": "5" } },
                "children": { "Icon": { "components": { "Image": { "_icon": "Crystal" } } } } })";

TEST_F(ScreenPictureTest, PopupTakesFewDrawCalls) {
  Show(std::string(R"({
    "components": { "RectTransform": { "_anchor": "Fill" }, "Box": { "_style": "behind popups" } },
    "children": {)") +
       Counters + R"(,
      "Market": {
        "base": "templates/ui/Panel",
        "components": { "RectTransform": { "_position": [0, 9] } },
        "children": {
          "Title": { "base": "templates/ui/TitleRibbonWithIcon", "components": { "Label": { "_text": "Market" } },
                     "children": { "Icon": { "components": { "Image": { "_icon": "WheatSheaf" } } } } },
          "Content": { "children": {
            "Helpers": { "base": "templates/ui/ListRow", "children": {
              "Frame": { "children": { "Icon": { "components": { "Image": { "_icon": "WorkerHead" } } }, "Level": { "components": { "Label": { "_text": "Lv 2" } } } } },
              "Name": { "components": { "Label": { "_text": "Helpers" } } },
              "Value": { "components": { "Label": { "_text": "1 <color=#C79A66>→</color> <color=#2FA84F>2" } } },
              "Buy": { "base": "templates/ui/PriceButton", "components": { "RectTransform": { "_anchor": "Right", "_position": [-28, 5] }, "Button": { "_isInteractable": false } },
                       "children": { "Text": { "components": { "Label": { "_text": "800", "_color": "#E2523F" } } } } }
            } },
            "Carry": { "base": "templates/ui/ListRow", "children": {
              "Frame": { "children": { "Icon": { "components": { "Image": { "_icon": "Sack" } } }, "Level": { "components": { "Label": { "_text": "Lv 1" } } } } },
              "Name": { "components": { "Label": { "_text": "Carry more" } } },
              "Value": { "components": { "Label": { "_text": "3 <color=#C79A66>→</color> <color=#2FA84F>4" } } },
              "Buy": { "base": "templates/ui/PriceButton", "components": { "RectTransform": { "_anchor": "Right", "_position": [-28, 5] } },
                       "children": { "Text": { "components": { "Label": { "_text": "200" } } } } }
            } },
            "Speed": { "base": "templates/ui/ListRow", "children": {
              "Frame": { "children": { "Icon": { "components": { "Image": { "_icon": "Boot" } } }, "Level": { "components": { "Label": { "_text": "Lv 3" } } } } },
              "Name": { "components": { "Label": { "_text": "Walk faster" } } },
              "Value": { "components": { "Label": { "_text": "3.0 <color=#C79A66>→</color> <color=#2FA84F>3.6" } } },
              "Buy": { "base": "templates/ui/AdvertisementButton", "components": { "RectTransform": { "_anchor": "Right", "_position": [-28, 5] } },
                       "children": { "Text": { "components": { "Label": { "_text": "1/2" } } } } }
            } },
            "Shelf": { "base": "templates/ui/ListRow", "children": {
              "Frame": { "children": { "Icon": { "components": { "Image": { "_icon": "CrateArrow" } } }, "Level": { "components": { "Label": { "_text": "Lv 5" } } } } },
              "Name": { "components": { "Label": { "_text": "Shelf space" } } },
              "Value": { "components": { "Label": { "_text": "16" } } },
              "Max": { "components": { "RectTransform": { "_anchor": "Right", "_position": [-28, 5], "_size": [262, 116] }, "Label": { "_style": "max", "_text": "<icon=\"Tick\"> Max" } } }
            } }
          } }
        }
      }
    }
  })");
  Take("popup-phone", {1080, 2340}, true);
  Take("popup-short-phone", {1080, 1920}, true);
  Take("popup-tablet", {1536, 2048}, true);
}

TEST_F(ScreenPictureTest, HudTakesFewDrawCalls) {
  Show(std::string(R"({
    "components": { "RectTransform": { "_anchor": "Fill" } },
    "children": {
      "Joystick": { "base": "templates/ui/Joystick" },)") +
       Counters + R"(,
      "Settings": { "base": "templates/ui/SmallButton", "components": { "RectTransform": { "_anchor": "TopRight", "_position": [-40, -100] } } },
      "Boost": { "base": "templates/ui/Timer", "components": { "RectTransform": { "_anchor": "TopLeft", "_position": [40, -250] }, "Ring": { "_amount": 0.68 } },
                 "children": { "Icon": { "components": { "Image": { "_icon": "Boot" } } }, "Time": { "components": { "Label": { "_text": "0:41" } } } } },
      "Message": { "base": "templates/ui/Toast", "components": { "Label": { "_text": "Save <color=#2FA84F>40</color> and build\na guest house!" } } },
      "Price": { "base": "templates/ui/PriceTag", "components": { "RectTransform": { "_anchor": "Left", "_position": [46, -555] } },
                 "children": { "Price": { "components": { "Label": { "_text": "28" } } }, "Bar": { "components": { "ProgressBar": { "_value": 0.3 } } } } },
      "Sound": { "base": "templates/ui/Switch", "components": { "RectTransform": { "_anchor": "Right", "_position": [-60, -400] }, "Switch": { "_isOn": true } } },
      "Music": { "base": "templates/ui/Switch", "components": { "RectTransform": { "_anchor": "Right", "_position": [-60, -500] } } },
      "Loudness": { "base": "templates/ui/Slider", "components": { "RectTransform": { "_anchor": "Right", "_position": [-60, -600] }, "Slider": { "_value": 0.6 } } },
      "Bar": {
        "components": { "RectTransform": { "_anchor": "Bottom", "_position": [0, 58], "_size": [0, 188] }, "HorizontalLayout": { "_spacing": 18 }, "ContentFitter": { "_width": true } },
        "children": {
          "Drop": { "base": "templates/ui/SquareButton", "children": { "Icon": { "components": { "Image": { "_icon": "CrateArrow" } } }, "Name": { "components": { "Label": { "_text": "Put back" } } } } },
          "Goals": { "base": "templates/ui/SquareButton", "children": { "Icon": { "components": { "Image": { "_icon": "Star" } } }, "Name": { "components": { "Label": { "_text": "Goals" } } }, "Badge": { "active": true } } },
          "Player": { "base": "templates/ui/SquareButton", "children": { "Icon": { "components": { "Image": { "_icon": "PlayerHead" } } }, "Name": { "components": { "Label": { "_text": "Upgrades" } } },
                      "Badge": { "active": true, "components": { "Box": { "_style": "good badge" }, "Label": { "_text": "↑" } } } } }
        }
      }
    }
  })");
  Press({540, 415});
  MoveTo({584, 375});
  Take("over-the-farm", {1080, 2340}, false);
}

}  // namespace
}  // namespace Engine
