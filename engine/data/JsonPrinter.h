#pragma once
#include "engine/data/JsonValue.h"

#include <string>
#include <string_view>

namespace Engine {

// Streaming JSON writer: handles commas, quoting and indentation.
class JsonPrinter {
 public:
  explicit JsonPrinter(JsonLayout layout) : _indented(layout == JsonLayout::Indented) {}

  // Begins an object or a list. With `onOneLine` it is not broken into lines.
  void Open(char bracket, bool onOneLine = false);
  void Close(char bracket);
  void Key(std::string_view key);
  void Text(std::string_view text);
  // Writes a number, true, false or null verbatim.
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
  bool _first = true;  // the current object or list is still empty
  bool _afterKey = false;
  int _depth = 0;
  int _oneLineDepth = 0;  // everything nested in a one-line group stays on that line
};

}  // namespace Engine
