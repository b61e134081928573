#pragma once
#include <string_view>

namespace Engine {

// Removes and returns the first code point of `text`; 0 if it is empty. An invalid byte is consumed as U+FFFD.
char32_t DecodeUtf8(std::string_view& text);

// Locale-independent case mapping for the Latin, Greek and Cyrillic alphabets.
char32_t ToUpper(char32_t letter);
char32_t ToLower(char32_t letter);

}  // namespace Engine
