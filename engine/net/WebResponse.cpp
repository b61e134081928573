/*
 * Stores and looks up response headers under lower-case names.
 */
#include "engine/net/WebResponse.h"

#include "engine/core/Text.h"

namespace Engine {

std::string WebResponse::Header(std::string_view name) const {
  auto found = _headers.find(ToLowerCase(name));
  return found == _headers.end() ? std::string() : found->second;
}

void WebResponse::AddHeader(std::string_view name, std::string_view value) {
  auto [entry, isNew] = _headers.try_emplace(ToLowerCase(name), value);
  // "Vary: a" followed by "vary: b" gives "a, b", in order of arrival.
  if (!isNew) entry->second.append(", ").append(value);
}

}  // namespace Engine
