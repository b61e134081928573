#pragma once

#include "engine/net/LocalServer.h"
#include "engine/net/WebResponse.h"

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

enum class Network { Real, Local, Off };

// Asynchronous HTTP client. Main thread only; callbacks are called from Update(), never from Get().
class WebRequests {
 public:
  using Answered = std::function<void(const WebResponse&)>;

  // `clock` is for the LocalServer and returns Unix time in seconds.
  WebRequests(Network network, std::function<double()> clock);
  ~WebRequests();  // pending callbacks are not called
  WebRequests(const WebRequests&) = delete;
  WebRequests& operator=(const WebRequests&) = delete;

  // Starts a GET request (http or https only). Returns an id for Cancel().
  int Get(const std::string& address, float timeoutSeconds, Answered answered);
  // Starts a POST request with `headers` of the form "Name: value". Redirects are not followed, so that credentials go
  // only to `address`. A header that contains a line break fails the request.
  int Post(const std::string& address, std::vector<std::string> headers, std::string body, float timeoutSeconds,
           Answered answered);

  // The callback will not be called. Does nothing for a finished request.
  void Cancel(int number);

  // Call once per frame. The LocalServer's delays and time-outs advance by `elapsedSeconds`.
  void Update(float elapsedSeconds);

  // Network::Off fails pending requests; other changes let them finish on the network they started on.
  void SetNetwork(Network network);

  // Whether the machine has a usable network interface. Does not test that any server is reachable.
  bool IsNetworkPresent() const;

  LocalServer& GetLocalServer() { return _localServer; }

  // Limits headers plus body; a larger response ends as WebOutcome::Incomplete.
  void SetSizeLimit(size_t bytes) { _sizeLimit = bytes; }

 private:
  struct Request;
  class Transfers;

  int Start(std::unique_ptr<Request> request, const std::string& address, float timeoutSeconds, Answered answered);
  void StartTransfer(Request& request);
  bool IsThrough(Request& request, float elapsedSeconds);

  Network _network;
  LocalServer _localServer;
  size_t _sizeLimit = 1 << 20;
  int _lastNumber = 0;
  std::unique_ptr<Transfers> _transfers;
  std::vector<std::unique_ptr<Request>> _waiting;
  std::deque<std::unique_ptr<Request>> _through;
};

}  // namespace Engine
