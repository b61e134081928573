#include "engine/net/WebResponse.h"

namespace Engine {

namespace {

std::string ToLowerCase(std::string_view text) {
  std::string small(text);
  for (char& letter : small) {
    if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
  }
  return small;
}

}  // namespace

std::string WebResponse::Header(std::string_view name) const {
  auto found = _headers.find(ToLowerCase(name));
  return found == _headers.end() ? std::string() : found->second;
}

void WebResponse::AddHeader(std::string_view name, std::string_view value) {
  auto [entry, isNew] = _headers.try_emplace(ToLowerCase(name), value);
  if (!isNew) entry->second.append(", ").append(value);
}

}  // namespace Engine
