/*
 * Appends JSON to one string, value by value. Each value, key and opening bracket goes through
 * BeginValue, which adds the comma, space or line break that its position needs. The state is
 * small: whether the container is still empty, whether a key has just been written, and how deep
 * the nesting is. Callers must pair Open with Close and follow each Key with one value.
 */
#include "engine/data/JsonPrinter.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace Engine {
namespace {

// The byte length of the first UTF-8 character, or 0 if it is invalid.
std::size_t CharacterLength(std::string_view text) {
  // Bytes are compared as unsigned, since a plain char may be negative from 0x80 up. The text must
  // not be empty.
  auto byte = [&](std::size_t i) { return static_cast<unsigned char>(text[i]); };
  unsigned char first = byte(0);
  if (first < 0x80) return 1;
  std::size_t length = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
  // Lead bytes below 0xC2 are stray continuation bytes or overlong forms. The size test keeps the
  // loop inside a text that ends in the middle of a character.
  if (first < 0xC2 || first > 0xF4 || text.size() < length) return 0;
  for (std::size_t i = 1; i < length; ++i) {
    if ((byte(i) & 0xC0) != 0x80) return 0;
  }
  // Overlong encodings, surrogates and code points above U+10FFFF.
  if ((first == 0xE0 && byte(1) < 0xA0) || (first == 0xED && byte(1) > 0x9F) || (first == 0xF0 && byte(1) < 0x90) ||
      (first == 0xF4 && byte(1) > 0x8F)) {
    return 0;
  }
  return length;
}

}  // namespace

void JsonPrinter::Open(char bracket, bool onOneLine) {
  // Comes before the depth grows, so that the bracket is indented like its siblings.
  BeginValue();
  _text += bracket;
  _first = true;
  ++_depth;
  // Inside a one-line container every nested one is counted as well, so that Close can count back
  // to zero.
  if (onOneLine || _oneLineDepth > 0) ++_oneLineDepth;
}

void JsonPrinter::Close(char bracket) {
  --_depth;
  // An empty container gets no line break and prints as "[]". The depth has already dropped, so
  // the bracket lines up with the line that opened the container.
  if (!_first) NewLine();
  // Must follow NewLine, or the bracket of a one-line container would move to a line of its own.
  if (_oneLineDepth > 0) --_oneLineDepth;
  _text += bracket;
  _first = false;
}

void JsonPrinter::Key(std::string_view key) {
  BeginValue();
  Quote(key);
  _text += _indented ? ": " : ":";
  _afterKey = true;
}

void JsonPrinter::Text(std::string_view text) {
  BeginValue();
  Quote(text);
}

void JsonPrinter::Word(std::string_view word) {
  BeginValue();
  _text += word;
}

template <class T>
static std::string_view ShortestNumber(T number, char (&room)[40]) {
  // JSON can't represent NaN or infinity; writing them would make the file unreadable.
  if (std::isnan(number)) number = 0;
  // Turns infinities into the largest finite numbers. NaN has to be replaced before this, because
  // clamp lets it through.
  number = std::clamp(number, std::numeric_limits<T>::lowest(), std::numeric_limits<T>::max());
  // to_chars writes the shortest digits that read back as the same number. The result points into
  // room, which must outlive it.
  return {room, std::to_chars(room, room + sizeof room, number).ptr};
}
void JsonPrinter::Number(double number) {
  char room[40];
  Word(ShortestNumber(number, room));
}
// Kept apart from double: 0.1f prints as 0.1, but converted to double it would print as
// 0.10000000149011612.
void JsonPrinter::Number(float number) {
  char room[40];
  Word(ShortestNumber(number, room));
}

void JsonPrinter::BeginValue() {
  // The value belongs on the line of its key, whose own BeginValue has already written the
  // separator.
  if (_afterKey) {
    _afterKey = false;
    return;
  }
  if (!_first) _text += ',';
  if (_depth > 0) {
    if (_oneLineDepth > 0 && _indented && !_first) _text += ' ';
    NewLine();
  }
  _first = false;
}

void JsonPrinter::Quote(std::string_view text) {
  static constexpr char Hex[] = "0123456789abcdef";
  _text += '"';
  while (!text.empty()) {
    std::size_t length = CharacterLength(text);
    char c = text.front();
    if (length == 0) {
      _text += "\xEF\xBF\xBD";  // U+FFFD; invalid UTF-8 would make the file unreadable
      length = 1;
    } else if (c == '"' || c == '\\') {
      _text += '\\';
      _text += c;
    } else if (c == '\n') {
      _text += "\\n";
    } else if (c == '\t') {
      _text += "\\t";
    } else if (static_cast<unsigned char>(c) < 0x20) {
      _text += "\\u00";
      _text += Hex[c >> 4];
      _text += Hex[c & 15];
    } else {
      _text += text.substr(0, length);
    }
    text.remove_prefix(length);
  }
  _text += '"';
}

void JsonPrinter::NewLine() {
  // Compact output and one-line containers share this exit, so callers needn't test for either.
  if (!_indented || _oneLineDepth > 0) return;
  _text += '\n';
  _text.append(static_cast<std::size_t>(_depth) * 2, ' ');
}

}  // namespace Engine
