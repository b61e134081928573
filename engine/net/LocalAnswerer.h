#pragma once

#include "engine/net/WebResponse.h"

#include <functional>
#include <string>

namespace Engine {

// Stands in for every server of the internet, inside the process: it answers any address, with the time of the clock
// it was given in the "date" header. It can misbehave the way servers do.
class LocalAnswerer {
 public:
  enum class Manner { Proper, Failing, Nonsense };  // Failing: nobody answers

  // The clock tells seconds since the beginning of 1970, universal time.
  explicit LocalAnswerer(std::function<double()> clock) : _clock(std::move(clock)) {}

  WebResponse Answer(const std::string& address) const;

  void SetManner(Manner manner) { _manner = manner; }
  void SetDelay(float seconds) { _delay = seconds; }
  float Delay() const { return _delay; }

 private:
  std::function<double()> _clock;
  Manner _manner = Manner::Proper;
  float _delay = 0;
};

}  // namespace Engine
