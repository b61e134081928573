#pragma once

#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// Minimal HTTP server on the loopback interface. It sends the given bytes for each path and closes the connection.
// Requests for unknown paths are never answered.
class LoopbackServer {
 public:
  explicit LoopbackServer(std::map<std::string, std::string> answers);
  ~LoopbackServer();

  std::string Address(const std::string& path) const;
  // The requests received so far, with headers and body.
  std::vector<std::string> Requests() const;

 private:
  void Serve();

  std::map<std::string, std::string> _answers;
  mutable std::mutex _mutex;
  std::vector<std::string> _requests;
  int _socket;
  int _port;
  std::thread _thread;
};
