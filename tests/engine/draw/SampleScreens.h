#pragma once
#include "engine/draw/Painter.h"
#include "engine/draw/TextLayout.h"

#include <map>
#include <string>

namespace Engine {

// Painter fixtures that resemble two screens of the game: the farm's HUD and an upgrades popup.
class SampleScreens {
 public:
  enum Icon {
    Wheat,
    Egg,
    Drop,
    Coin,
    Gem,
    Cash,
    Hen,
    Trough,
    Star,
    Crate,
    Player,
    Gear,
    Sprout,
    Bolt,
    Boot,
    House,
    Advertisement,
    Tick,
    Lock,
    Can,
    Arrow,
    Hand,
    Sack,
    Balloon,
    Worker
  };

  // `icons` is a sheet of five by five pictures in this order; `backdrop` may be empty.
  SampleScreens(Painter& painter, unsigned icons, unsigned backdrop);

  void Farm();
  void Popup();

 private:
  void Backdrop();
  void Symbol(Icon icon, glm::vec2 corner, float size);
  void Counter(float x, Icon icon, const std::string& number, float width);
  void SquareButton(const Rect& place, float radius);
  void Badge(glm::vec2 corner, const std::string& text, Color color);
  void Tag(glm::vec2 middleOfTop, const std::string& text, float size, float radius);
  void Upgrade(float y, Icon icon, const std::string& name, int level, const std::string& value);
  void Price(float y, Icon icon, const std::string& text, Color color, Color edge, Color ink);
  void Write(const std::string& text, glm::vec2 position, TextStyle style, const TextLook& look = {},
             glm::vec2 room = {TextLayout::Endless, TextLayout::Endless});
  const TextLayout& Set(const std::string& text, const TextStyle& style,
                        glm::vec2 room = {TextLayout::Endless, TextLayout::Endless});

  Painter& _painter;
  unsigned _icons, _backdrop;
  std::map<std::pair<std::string, float>, TextLayout> _texts;  // cached, as in a Label
};

}  // namespace Engine
