/*
 * Draws two fixed sample screens by layering boxes, circles, pictures and text on a painter, with
 * positions written out as canvas coordinates. Farm and Popup are the entry points: both lay down
 * the backdrop first and then go from back to front, since a later call paints over an earlier
 * one. The smaller helpers build one widget each from a corner, a left edge or a row's top. Their
 * text goes through Set, whose cache of layouts is the only state that changes between calls.
 */
#include "tests/engine/draw/SampleScreens.h"

namespace Engine {
namespace {

constexpr Color Ink = 0x6B4128, White = 0xFFFFFF, Cream = 0xFFF6E2;
constexpr float Fat = 1.4f;  // numbers are a little bolder than words
constexpr auto Center = TextStyle::Across::Center;
constexpr auto Middle = TextStyle::Down::Middle;

}  // namespace

// Keeps a reference to the painter, which must outlive this object. The two textures are plain
// handles that are not deleted here.
SampleScreens::SampleScreens(Painter& painter, unsigned icons, unsigned backdrop)
    : _painter(painter), _icons(icons), _backdrop(backdrop) {}

// Lays a text out once and returns the stored layout afterwards. The key is only the text and its
// size, so alignment, line spacing and room count on the first call alone: the same text at the
// same size must always come with the same ones. The returned reference stays valid as long as
// this object, because a map does not move its entries when others are added.
const TextLayout& SampleScreens::Set(const std::string& text, const TextStyle& style, glm::vec2 room) {
  // Inserts an empty layout if the key is new, so the costly layout below runs only then.
  const auto [found, added] = _texts.try_emplace({text, style.Size});
  if (added) found->second = TextLayout(text, style, room);
  return found->second;
}

// Colour and weight belong to the look, which is applied when drawing, so one cached layout can be
// drawn in several looks.
void SampleScreens::Write(const std::string& text, glm::vec2 position, TextStyle style, const TextLook& look,
                          glm::vec2 room) {
  _painter.Text(Set(text, style, room), position, look);
}

void SampleScreens::Symbol(Icon icon, glm::vec2 corner, float size) {
  // The column is the remainder and the row the whole quotient, so the division by 5 must happen
  // before the cast to float. Gear is 11, which gives column 1 and row 2, a part that starts at
  // (0.2, 0.4).
  const TexturePart sprite{_icons, {float(icon % 5) / 5, float(icon / 5) / 5, 0.2f, 0.2f}};
  _painter.Picture({corner.x, corner.y, size, size}, sprite, {.Shadow = {0x5A3214, 0.28f}});
}

void SampleScreens::Backdrop() {
  const glm::vec2 size = _painter.CanvasSize();
  // A handle of 0 means there is no backdrop, and whatever is on the canvas stays.
  if (_backdrop) _painter.Picture({0, 0, size.x, size.y}, {_backdrop});
}

// The radius is half the height of 92, which makes the ends round. The icon starts 8 left of the
// box and the number at x + 110, past the icon's right end at x + 96 at most. The text's y of 158
// is the middle of the box, 112 + 46.
void SampleScreens::Counter(float x, Icon icon, const std::string& number, float width) {
  _painter.Box({x, 112, width, 92}, {.Fill = Cream,
                                     .Radius = 46,
                                     .Border = White,
                                     .BorderWidth = 6,
                                     .Edge = {0x6B4128, 0.28f},
                                     .EdgeHeight = 8,
                                     .Shadow = {0x32320A, 0.22f},
                                     .ShadowDrop = 14,
                                     .ShadowBlur = 24});
  Symbol(icon, {x - 8, 106}, icon == Gem ? 100 : 104);
  Write(number, {x + 110, 158}, {.Size = 54, .AlignY = Middle}, {.Weight = Fat});
}

void SampleScreens::SquareButton(const Rect& place, float radius) {
  _painter.Box(place, {.Fill = 0xFFFBF0,
                       .FillBelow = 0xFFEFD0,
                       .Radius = radius,
                       .Border = White,
                       .BorderWidth = 6,
                       .Edge = 0xDDB582,
                       .EdgeHeight = 12,
                       .Shadow = {0x32320A, 0.3f},
                       .ShadowDrop = 22,
                       .ShadowBlur = 30});
}

// A radius of half the side makes the box a disc, and corner + 32 is its centre, where the text is
// aligned both ways.
void SampleScreens::Badge(glm::vec2 corner, const std::string& text, Color color) {
  _painter.Box(
      {corner.x, corner.y, 64, 64},
      {.Fill = color, .Radius = 32, .Border = White, .BorderWidth = 6, .Edge = {0x6B2814, 0.3f}, .EdgeHeight = 5});
  Write(text, corner + 32.f, {.Size = 38, .AlignX = Center, .AlignY = Middle}, {.Fill = White});
}

// Fits the box to the text, with 20 to spare on the left and right and 14 in height. A text 60
// wide gets a box 100 wide that starts 50 left of `top`. The text must be centred across, because
// it is drawn at the box's middle.
void SampleScreens::Tag(glm::vec2 top, const std::string& text, float size, float radius) {
  const TextLayout& layout = Set(text, {.Size = size, .AlignX = Center});
  const glm::vec2 box = layout.Bounds().Size() + glm::vec2(40, 14);
  _painter.Box({top.x - box.x / 2, top.y, box.x, box.y},
               {.Fill = Ink, .Radius = radius, .Border = White, .BorderWidth = 4});
  _painter.Text(layout, top + glm::vec2(0, 6), {.Fill = White});
}

void SampleScreens::Farm() {
  Backdrop();
  Symbol(Arrow, {140, 1490}, 132);
  Counter(56, Cash, "12", 250);
  Counter(372, Gem, "5", 200);
  SquareButton({924, 100, 116, 116}, 36);
  Symbol(Gear, {943, 119}, 78);

  _painter.Circle(
      {106, 316}, 66,
      {.Edge = {0x603C1E, 0.18f}, .EdgeHeight = 8, .Shadow = {0x3C3C14, 0.2f}, .ShadowDrop = 12, .ShadowBlur = 18});
  // The ring needs the plain disc before it for the shadow and the smaller disc after it to cover
  // its inside, which leaves a band 66 - 52 = 14 wide. The tag comes last because it overlaps the
  // lower rim.
  _painter.Ring({106, 316}, 66, {.Fill = 0xFFB51E, .Track = 0xF2E4C6, .Amount = 0.68f});
  _painter.Circle({106, 316}, 52, {.Fill = Cream});
  Symbol(Boot, {67, 277}, 78);
  Tag({106, 360}, "0:41", 34, 22);

  _painter.Box({212, 268, 828, 186}, {.Fill = Cream,
                                      .Radius = 52,
                                      .Border = White,
                                      .BorderWidth = 7,
                                      .Edge = {0x6B4128, 0.26f},
                                      .EdgeHeight = 12,
                                      .Shadow = {0x32320A, 0.28f},
                                      .ShadowDrop = 22,
                                      .ShadowBlur = 34});
  // The picture starts 19 above the card and ends at x = 403, so the text can begin at 419. Its
  // room of 581 ends at 1000, which leaves 40 to the card's right edge.
  Symbol(Worker, {225, 249}, 178);
  Write("Save <color=#2FA84F>40</color> and build\na guest house!", {419, 301}, {.Size = 50, .LineSpacing = 0.928f}, {},
        {581, 130});

  _painter.Circle({540, 1925}, 140,
                  {.Fill = {0xFFFFFF, 0.26f},
                   .Border = {0xFFFFFF, 0.81f},
                   .BorderWidth = 9,
                   .Shadow = {0x1E3C0A, 0.18f},
                   .ShadowDrop = 8,
                   .ShadowBlur = 20});
  // The small disc is 44 right of and 40 below the large one's centre, about 59 away, so its rim
  // reaches 125 and stays within the radius of 140.
  _painter.Circle({584, 1965}, 66,
                  {.Fill = 0xFFFFFF,
                   .FillBelow = 0xFFF0D2,
                   .Edge = {0xBE965F, 0.9f},
                   .EdgeHeight = 9,
                   .Shadow = {0x1E3C0A, 0.3f},
                   .ShadowDrop = 16,
                   .ShadowBlur = 22});

  const std::pair<Icon, const char*> buttons[] = {{Crate, "Put back"}, {Star, "Goals"}, {Player, "Upgrades"}};
  // Three buttons of 188 with gaps of 18 run from 240 to 840, centred on 540. Another button or
  // width needs a new start.
  float x = 240;
  for (const auto& [icon, name] : buttons) {
    SquareButton({x, 2094, 188, 188}, 44);
    Symbol(icon, {x + 36, 2103}, 116);
    Write(name, {x + 94, 2219}, {.Size = 32, .AlignX = Center});
    if (icon == Star) Badge({x + 134, 2082}, "1", 0xF4503C);
    if (icon == Player) Badge({x + 134, 2082}, "↑", 0x58C94B);
    x += 206;
  }
}

// Draws a row whose top is `y`. The icon sits 7 above the middle of its tile to make room for the
// level tag, which overlaps the tile's lower edge.
void SampleScreens::Upgrade(float y, Icon icon, const std::string& name, int level, const std::string& value) {
  _painter.Box({94, y, 892, 216}, {.Fill = White, .Radius = 48, .Edge = 0xF0DAB4, .EdgeHeight = 7});
  _painter.Box({118, y + 28, 160, 160}, {.Fill = 0xFFEBC2, .Radius = 40});
  Symbol(icon, {137, y + 40}, 122);
  Tag({198, y + 155}, "Lv " + std::to_string(level), 28, 20);
  Write(name, {308, y + 44}, {.Size = 48});
  Write(value, {308, y + 111}, {.Size = 46}, {.Fill = 0xA9784C, .Weight = Fat});
}

// Must follow Upgrade with the same `y`, since the row's white box would otherwise cover the
// button.
void SampleScreens::Price(float y, Icon icon, const std::string& text, Color color, Color edge, Color ink) {
  const Rect place{696, y + 45, 262, 116};
  _painter.Box(place, {.Fill = color, .Radius = 36, .LightHeight = 5, .Edge = edge, .EdgeHeight = 11});
  const TextLayout& number = Set(text, {.Size = 48, .AlignY = Middle});
  // Icon, gap of 14 and number are centred as one group. A number 80 wide with an icon of 66 makes
  // 160, so the icon starts at 827 - 80 = 747 and the number at 827.
  const float size = icon == Advertisement ? 72 : 66, width = size + 14 + number.Bounds().Width;
  const float x = place.Center().x - width / 2;
  Symbol(icon, {x, place.Center().y - size / 2}, size);
  _painter.Text(number, {x + size + 14, place.Center().y}, {.Fill = ink, .Weight = Fat});
}

void SampleScreens::Popup() {
  Backdrop();
  const glm::vec2 size = _painter.CanvasSize();
  // The dimming layer covers the backdrop only. The counters are drawn after it and keep their
  // full colours.
  _painter.Box({0, 0, size.x, size.y}, {.Fill = {0x2C2A4A, 0.5f}});
  Counter(56, Cash, "340", 250);
  Counter(372, Gem, "5", 200);

  _painter.Box({50, 600, 980, 1122}, {.Fill = 0xFFF3D9,
                                      .Radius = 76,
                                      .Border = White,
                                      .BorderWidth = 10,
                                      .Edge = {0x502D14, 0.45f},
                                      .EdgeHeight = 18,
                                      .Shadow = {0x1E1400, 0.45f},
                                      .ShadowDrop = 40,
                                      .ShadowBlur = 80});
  const TextLayout& title = Set("Market", {.Size = 72});
  // Leaves 160 before the title for the icon and 74 after it, centred on 540. A title 266 wide
  // gives a banner of 500 from 290, with the text from 450 to 716.
  const float width = title.Bounds().Width + 234, left = 540 - width / 2;
  _painter.Box({left, 536, width, 146}, {.Fill = 0xFF7A5E,
                                         .FillBelow = 0xF4563F,
                                         .Radius = 52,
                                         .Border = White,
                                         .BorderWidth = 10,
                                         .Edge = {0x8C3219, 0.55f},
                                         .EdgeHeight = 12});
  Symbol(Wheat, {left - 12, 516}, 160);
  _painter.Text(title, {left + 160, 560},
                {.Fill = White, .Weight = Fat, .Shadow = {0x962814, 0.45f}, .ShadowOffset = {0, 5}});

  _painter.Box({934, 570, 112, 112}, {.Fill = White,
                                      .Radius = 40,
                                      .Edge = 0xDDB582,
                                      .EdgeHeight = 10,
                                      .Shadow = {0x321400, 0.35f},
                                      .ShadowDrop = 16,
                                      .ShadowBlur = 24});
  Write("✕", {990, 626}, {.Size = 84, .AlignX = Center, .AlignY = Middle}, {.Fill = 0xF4563F, .Weight = 5});

  // The last colour tag is left open so that the number appended after it becomes green.
  const std::string arrow = " <color=#C79A66>→</color> <color=#2FA84F>";
  Upgrade(730, Worker, "Helpers", 2, "1" + arrow + "2");
  Price(730, Cash, "800", 0xD9CDBB, 0xBBAA92, 0xE2523F);
  Upgrade(970, Sack, "Carry more", 1, "3" + arrow + "4");
  Price(970, Cash, "200", 0x5CCB4C, 0x3C9E38, White);
  Upgrade(1210, Boot, "Walk faster", 3, "3.0" + arrow + "3.6");
  Price(1210, Advertisement, "1/2", 0x9A74F0, 0x6F4CC6, White);
  // This row has no price. The tick and the word take its place, both centred on 1553, which is
  // where Price would centre its button: 1450 + 45 + 58.
  Upgrade(1450, Crate, "Shelf space", 5, "16");
  Symbol(Tick, {746, 1522}, 62);
  Write("Max", {810, 1553}, {.Size = 50, .AlignY = Middle}, {.Fill = 0x43A83C, .Weight = Fat});
}

}  // namespace Engine
