#pragma once
#include <string_view>

namespace Engine {

// Takes the first letter off a UTF-8 text. Bytes that are no letter come out as U+FFFD, one by one, so that any text
// comes to its end.
char32_t DecodeUtf8(std::string_view& text);

// Letter case of the languages of Europe, the same on every machine whatever its locale.
char32_t ToUpper(char32_t letter);
char32_t ToLower(char32_t letter);

}  // namespace Engine
