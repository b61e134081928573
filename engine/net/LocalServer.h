#pragma once

#include "engine/net/WebResponse.h"

#include <functional>
#include <string>

namespace Engine {

// In-process fake web server. It answers every address, with the time of `clock` in the "date" header, and can simulate
// failures, delays and malformed responses.
class LocalServer {
 public:
  enum class ResponseKind { Normal, Failing, Malformed };  // Failing: a connection error

  // `clock` returns Unix time in seconds.
  explicit LocalServer(std::function<double()> clock) : _clock(std::move(clock)) {}

  WebResponse Answer(const std::string& address) const;

  void SetResponseKind(ResponseKind kind) { _responseKind = kind; }
  void SetDelay(float seconds) { _delay = seconds; }
  float Delay() const { return _delay; }

 private:
  std::function<double()> _clock;
  ResponseKind _responseKind = ResponseKind::Normal;
  float _delay = 0;
};

}  // namespace Engine
