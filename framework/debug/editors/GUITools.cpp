// Sections, foldouts and the editors for single values.
#include "framework/debug/editors/GUITools.h"

#include "engine/core/Rounding.h"
#include "engine/ui/Screen.h"
#include "framework/core/saves/Prefs.h"
#include "framework/core/util/AssetReferenceExtensions.h"
#include "framework/debug/editors/NumberText.h"

namespace Zolt::Utilities {
namespace {

// The base class opens the row before the label is drawn and closes it when the object goes out of
// scope. The editor must therefore be drawn while the object is alive to stand beside its label.
struct LabelledRow : Gui::Row {
  LabelledRow(std::string_view label, int size) {
    if (!label.empty()) Gui::Label(label, static_cast<float>(size));
  }
};

template <class T>
T DrawNumberField(std::string_view label, T value, T min, T max, int size) {
  // The value makes a round trip through text in each pass. With a value of 5 and a range of 0 to
  // 10, typing "12" gives 10 and typing "x" gives 5. `min` must not exceed `max`, as std::clamp
  // requires.
  const std::string text = GUITools::DrawTextField(label, Format("{0}", value), size);
  return std::clamp(ParseTypedNumber<T>(text).value_or(value), min, max);
}

// Returns nothing for text that is neither a listed name nor a complete hex colour, which makes
// DrawColorField keep the old value.
std::optional<Color> ParseHtmlColor(std::string_view text) {
  static constexpr std::pair<std::string_view, std::uint32_t> Named[] = {
      {"black", 0x000000}, {"white", 0xFFFFFF},  {"red", 0xFF0000},    {"green", 0x008000},
      {"blue", 0x0000FF},  {"yellow", 0xFFFF00}, {"cyan", 0x00FFFF},   {"magenta", 0xFF00FF},
      {"grey", 0x808080},  {"orange", 0xFFA500}, {"purple", 0x800080}, {"brown", 0xA52A2A}};
  for (const auto& [name, rgb] : Named)
    if (EqualsIgnoringCase(text, name)) return Color(rgb);
  if (!text.starts_with('#')) return {};

  std::string digits;
  // The size includes the '#', so up to 5 means the short forms, whose digits are doubled: "#F80"
  // becomes "FF8800", and the next line adds "FF" as opaque alpha.
  for (const char digit : text.substr(1)) digits.append(text.size() <= 5 ? 2 : 1, digit);
  if (digits.size() == 6) digits += "FF";
  std::uint32_t rgba = 0;
  const char* end = digits.data() + digits.size();
  // The parser must reach the end of all eight digits; "#12345G" has the right length but stops at
  // the "G".
  if (digits.size() != 8 || std::from_chars(digits.data(), end, rgba, 16).ptr != end) return {};
  // The upper 24 bits are the colour and the lowest byte is alpha: 0xFF880080 gives 0xFF8800 with
  // an alpha of 128/255.
  return Color(rgba >> 8, static_cast<float>(rgba & 255) / 255);
}

}  // namespace

// Opens a column that stays open after the return, so each call needs a matching EndSection.
void GUITools::BeginSection(std::string_view title) {
  Gui::BeginColumn(GuiStyle::Box);
  if (!title.empty()) Gui::Label(title, 0, GuiStyle::Heading);
}

void GUITools::EndSection() { Gui::EndGroup(); }

bool GUITools::DrawFoldout(std::string_view label, bool value, float offset) {
  Gui::Row row;
  Gui::Space(offset);
  // The arrow shows the state from before this pass's click, so it turns one pass after the
  // toggle.
  Gui::Label(value ? "▼" : "▶", 18);
  return Gui::Toggle(value, label, 0, ButtonStyle);
}

bool GUITools::IsFolded(const std::string& sectionName, Core::Prefs& prefs) {
  return IsFolded(sectionName, sectionName, prefs);
}

bool GUITools::IsFolded(const std::string& sectionName, const std::string& prefsKey, Core::Prefs& prefs) {
  return DrawStoredFoldout(sectionName, prefs, prefsKey + "_fold-state");
}

bool GUITools::DrawStoredFoldout(std::string_view label, Core::Prefs& prefs, const std::string& key, float offset,
                                 bool isOpenByDefault) {
  const bool isOpen = DrawFoldout(label, prefs.GetBool(key, isOpenByDefault), offset);
  prefs.SetBool(key, isOpen);  // Prefs writes only a changed value
  return isOpen;
}

bool GUITools::DrawToggleField(std::string_view label, bool value, int size) {
  LabelledRow row(label, size);
  return Gui::Toggle(value, "");
}

std::string GUITools::DrawTextField(std::string_view label, const std::string& value, int size) {
  LabelledRow row(label, size);
  return Gui::TextArea(value);
}

float GUITools::DrawSliderField(std::string_view label, float value, float min, float max, int size) {
  LabelledRow row(label, size);
  const float hundredths = Gui::Slider(value, min, max) * 100;
  // Rounds to whole hundredths, with ties going to the even one: 0.126 becomes 0.13, but 0.125
  // becomes 12.5 hundredths and then 0.12.
  const float rounded = static_cast<float>(Round::HalfToEven<std::int64_t>(static_cast<double>(hundredths))) / 100;
  Gui::Label(Format("[{0}]", rounded), 45);
  return rounded;
}

float GUITools::DrawFloatField(std::string_view label, float value, float min, float max, int size) {
  return DrawNumberField(label, value, min, max, size);
}

int GUITools::DrawIntField(std::string_view label, int value, int min, int max, int size) {
  return DrawNumberField(label, value, min, max, size);
}

std::int64_t GUITools::DrawLongField(std::string_view label, std::int64_t value, std::int64_t min, std::int64_t max,
                                     int size) {
  return DrawNumberField(label, value, min, max, size);
}

Color GUITools::DrawColorField(std::string_view label, Color value, int size) {
  // Red is in the lowest byte and alpha in the highest, so 0x800000FF is shown as "FF000080". The
  // text has no '#', so left untouched it does not parse, and the colour comes back exactly as it
  // was.
  const std::uint32_t bytes = value.Packed();
  const std::string shown =
      Format("{0:X2}{1:X2}{2:X2}{3:X2}", bytes & 255, bytes >> 8 & 255, bytes >> 16 & 255, bytes >> 24);
  return ParseHtmlColor(DrawTextField(label, shown, size)).value_or(value);
}

AssetRef GUITools::DrawAssetReference(std::string_view label, const AssetRef& value, int size) {
  return Core::AssetReferenceExtensions::CreateAssetReference(DrawTextField(label, value.ToText(), size));
}

Rect GUITools::ResizeGUI(int screenWidth, float botOffset) {
  const glm::vec4 safe = Screen::SafeArea();
  // The safe area is x, y, width and height in pixels with y measured from the bottom, while the
  // GUI counts from the top. On a screen 2000 high, a safe area 1900 high at y 40 starts 60 from
  // the top.
  const float top = Screen::Size().y - safe.w - safe.y;
  // The lower bound of 1 keeps the scale above zero, since the result is divided by it. A safe
  // area 1080 pixels wide and 540 units across has a scale of 2.
  const float scale = std::max(safe.z, 1.0f) / static_cast<float>(screenWidth);
  Gui::SetScale(scale);
  return {safe.x / scale, top / scale, static_cast<float>(screenWidth), (safe.w - botOffset) / scale};
}

Rect GUITools::FitToScreen(int width) {
  constexpr float LeastHeight = 500;  // GUI units
  const glm::vec4 safe = Screen::SafeArea();
  // Widens the GUI until about 500 units fit in its height. For a width of 400, a 1920 by 1080
  // area gets 888 units, while an upright 1080 by 1920 area would need only 281 and keeps 400.
  return ResizeGUI(std::max(width, static_cast<int>(LeastHeight * safe.z / std::max(safe.w, 1.0f))));
}

}  // namespace Zolt::Utilities
