#include "engine/data/JsonText.h"
#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "engine/world/Template.h"
#include "game/mall/popups/PriceOptionButton.h"
#include "game/ui/buttons/ButtonClickAnimator.h"
#include "game/ui/buttons/HyperLinkButton.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {

namespace {

class ButtonsTest : public TestApplication {
 protected:
  // A shipped price button with one more component.
  SceneObject& Make(const std::string& component) {
    Problems problems;
    const auto source = Template::FromText(R"({"base": "templates/ui/PriceButton", "components": {)" + component + "}}",
                                           "button", problems);
    for (const Problem& problem : problems) ADD_FAILURE() << problem.ToText();
    templates.push_back(source);
    return *source->Instantiate(*container);
  }

  Ref<Container> container = New<Container>("buttons");
  std::vector<Ref<Template>> templates;
};

TEST_F(ButtonsTest, HyperLinkButtonOpensOnlyWebAddresses) {
  for (const char* link : {"https://example.com/terms", "", "file:///etc/passwd"}) {
    Make(Format(R"("HyperLinkButton": {{"link": "{0}", "button": "."}})", link)).Get<Button>()->Click();
    EXPECT_EQ(application.LastOpenedAddress(), "https://example.com/terms");
  }
}

TEST_F(ButtonsTest, ClickAnimatorShrinksOnlyAnInteractableButton) {
  SceneObject& button = Make(R"("ButtonClickAnimator": {})");
  auto& animator = *button.Get<ButtonClickAnimator>();
  Advance(Frame);
  animator.PointerDown({});
  Advance(0.2);
  EXPECT_NEAR(button.LocalScale().x, 0.95f, 1e-4);

  button.Get<Button>()->SetInteractable(false);
  animator.PointerUp({});
  Advance(0.2);
  animator.PointerDown({});
  Advance(0.2);
  EXPECT_NEAR(button.LocalScale().x, 1, 1e-4);
}

TEST_F(ButtonsTest, PriceOptionButtonShowsThePriceAndKeepsItsStyleWhileUnavailable) {
  SceneObject& button = Make(R"("PriceOptionButton": {"_viewConfig": "data/PriceOptionViewConfig.json",
      "_background": ".", "_icon": "Icon", "_text": "Text", "_button": "."})");
  auto& view = *button.Get<PriceOptionButton>();
  const std::pair<const char*, const char*> cases[] = {
      {R"({"_type": "SoftCurrency", "_priceValue": 1500})", "1.5K"},
      {R"({"_type": "RewardAd", "_priceValue": 1})", "Free"},
      {R"({"_type": "RewardAd", "_priceValue": 3})", "1/3 ads"},
  };
  for (const auto& [json, text] : cases) {
    PriceOption option;
    ReadJson(json, option, JsonMode::Authored);
    view.SetData(option, 1, false);
    EXPECT_EQ(button.Find("Text")->Get<Label>()->Text(), text);
  }

  EXPECT_EQ(button.Get<Box>()->Style(), "disabled button");
  view.UpdatePriceOptionAvailability(true);
  EXPECT_EQ(button.Get<Box>()->Style(), "advertisement button");
}

}  // namespace

}  // namespace Tidewell
