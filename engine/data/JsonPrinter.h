#pragma once
#include "engine/data/JsonValue.h"

#include <string>
#include <string_view>

namespace Engine {

// Puts the commas, quotes and line ends where they belong.
class JsonPrinter {
 public:
  explicit JsonPrinter(JsonLayout layout) : _indented(layout == JsonLayout::Indented) {}

  // Short groups stay on one line.
  void Open(char bracket, bool onOneLine = false);
  void Close(char bracket);
  void Key(std::string_view key);
  void Text(std::string_view text);
  // Numbers, true, false, null.
  void Word(std::string_view word);
  void Number(double number);
  void Number(float number);

  std::string Take() { return std::move(_text); }

 private:
  void BeginValue();
  void Quote(std::string_view text);
  void NewLine();

  std::string _text;
  bool _indented;
  bool _first = true;  // nothing stands in this group yet
  bool _afterKey = false;
  int _depth = 0;
  int _oneLineDepth = 0;  // groups on one line hold no others on several
};

}  // namespace Engine
