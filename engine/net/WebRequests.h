#pragma once

#include "engine/net/LocalAnswerer.h"
#include "engine/net/WebResponse.h"

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

enum class Network { Real, Local, Off };

// Requests that travel while the game goes on. Everything happens on the main thread: the answers are handed out by
// Update(), never inside Get().
class WebRequests {
 public:
  using Answered = std::function<void(const WebResponse&)>;

  // The clock is the local answerer's: seconds since the beginning of 1970, universal time.
  WebRequests(Network network, std::function<double()> clock);
  ~WebRequests();  // whoever still waits hears nothing
  WebRequests(const WebRequests&) = delete;
  WebRequests& operator=(const WebRequests&) = delete;

  // Only http and https. The number is for Cancel().
  int Get(const std::string& address, float timeoutSeconds, Answered answered);

  // The answer won't be delivered. A number that is through is fine.
  void Cancel(int number);

  // Once a frame, with the seconds since the last call; the local answerer's delays and time-outs go by them.
  void Update(float elapsedSeconds);

  // Switching off cuts the requests that are under way; other switches let them finish as they began.
  void SetNetwork(Network network);
  Network CurrentNetwork() const { return _network; }

  // Whether this machine has any connection at all; says nothing about what can be reached through it.
  bool IsNetworkPresent() const;

  LocalAnswerer& Answerer() { return _answerer; }

  // For body and headers together; a longer answer is cut off as incomplete.
  void SetSizeLimit(size_t bytes) { _sizeLimit = bytes; }

 private:
  struct Request;
  class Transfers;

  void StartTransfer(Request& request);
  bool IsThrough(Request& request, float elapsedSeconds);

  Network _network;
  LocalAnswerer _answerer;
  size_t _sizeLimit = 1 << 20;
  int _lastNumber = 0;
  std::unique_ptr<Transfers> _transfers;
  std::vector<std::unique_ptr<Request>> _waiting;
  std::deque<std::unique_ptr<Request>> _through;
};

}  // namespace Engine
