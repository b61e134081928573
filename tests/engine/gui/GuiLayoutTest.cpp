/*
 * Checks where long names are broken, counting each character as one unit wide so that the limit
 * is ten characters.
 */
#include "engine/gui/GuiLayout.h"

namespace Engine {
namespace {

TEST(GuiLayoutTest, WordsWiderThanTheLineBreakBetweenTheirParts) {
  const auto length = [](std::string_view text) { return static_cast<float>(text.size()); };
  // "IsEditor" has 8 characters and "Save" would make 12, so the line breaks there, while
  // "SaveSystem" fits exactly.
  const std::pair<const char*, const char*> cases[] = {
      {"", ""},
      {"SpinnerMax", "SpinnerMax"},
      {"UnusedAssetLifetimeSeconds", "Unused\nAsset\nLifetime\nSeconds"},
      {"IsEditorSaveSystem", "IsEditor\nSaveSystem"},
      {"monthly_card_sale", "monthly_\ncard_sale"},
      {"sounds/Mixer", "sounds/\nMixer"},
      {"Add GoldAmount  now\nGoldAmountNow ", "Add GoldAmount  now\nGoldAmount\nNow "},
      {"InterstitialDelay", "Interstitial\nDelay"},
      {"0123456789ABCDEF", "0123456789ABCDEF"},
  };

  for (const auto& [text, expected] : cases) EXPECT_EQ(BreakLongNames(text, 10, length), expected);
}

}  // namespace
}  // namespace Engine
