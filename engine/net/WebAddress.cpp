/*
 * Resolves and checks URLs by loading them into a libcurl URL handle and reading parts back, so no
 * URL is taken apart by hand.
 */
#include "engine/net/WebAddress.h"

#include <memory>

#include <curl/curl.h>

namespace Engine {
namespace {

class Url {
 public:
  // A relative `text` is resolved against the current value.
  bool Set(const std::string& text) { return curl_url_set(_url.get(), CURLUPART_URL, text.c_str(), 0) == CURLUE_OK; }

  // Returns an empty string if the URL lacks the part. libcurl allocates the text, so it is copied
  // and then released with curl_free().
  std::string Get(CURLUPart part) const {
    char* text = nullptr;
    curl_url_get(_url.get(), part, &text, 0);
    std::string value = text ? text : "";
    curl_free(text);
    return value;
  }

 private:
  std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> _url{curl_url(), &curl_url_cleanup};
};

}  // namespace

std::optional<std::string> WebAddress::Resolve(const std::string& base, const std::string& reference) {
  Url url;
  if (!url.Set(base) || (!reference.empty() && !url.Set(reference))) return {};
  return url.Get(CURLUPART_URL);
}

bool WebAddress::IsHttpsOrLoopback(const std::string& address) {
  Url url;
  if (!url.Set(address)) return false;
  const std::string scheme = url.Get(CURLUPART_SCHEME), host = url.Get(CURLUPART_HOST);
  return scheme == "https" || (scheme == "http" && (host == "localhost" || host == "127.0.0.1" || host == "[::1]"));
}

}  // namespace Engine
