#pragma once
#include <optional>
#include <string>

namespace Engine {

// URL handling with the parser that also performs the requests, so that a check and a request can't disagree.
struct WebAddress {
  // Resolves `reference` against `base` by RFC 3986. Empty if either is malformed.
  static std::optional<std::string> Resolve(const std::string& base, const std::string& reference);
  // Whether credentials may be sent there: https to any host, or http to localhost, 127.0.0.1 or [::1].
  static bool IsHttpsOrLoopback(const std::string& address);
};

}  // namespace Engine
