#pragma once
#include <map>
#include <string>

#include "engine/data/Fields.h"
#include "engine/draw/Painter.h"
#include "engine/draw/TextLayout.h"

namespace Engine {

ENUM_NAMES(FillFrom, Left, Right, Top, Bottom, Clockwise)
ENUM_NAMES(TextStyle::Across, Left, Center, Right)
ENUM_NAMES(TextStyle::Down, Top, Middle, Bottom)

struct NamedBoxStyle : BoxStyle {
  DECLARE_FIELDS(NamedBoxStyle);
};

struct NamedTextStyle : TextStyle, TextLook {
  DECLARE_FIELDS(NamedTextStyle);
  NamedTextStyle();
};

// The named box and text styles of assets/data/ui/styles.json.
class Styles {
 public:
  FIELDS(Styles) {
    FIELD(_boxes).Name("boxes");
    FIELD(_texts).Name("texts");
  }

  // An unknown name is logged once and gives the default style.
  static const BoxStyle& Box(const std::string& name);
  static const NamedTextStyle& Text(const std::string& name);

 private:
  std::map<std::string, NamedBoxStyle> _boxes;
  std::map<std::string, NamedTextStyle> _texts;
};

}  // namespace Engine
