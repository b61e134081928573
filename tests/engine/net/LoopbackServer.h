#pragma once

#include <map>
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

 private:
  void Serve();

  std::map<std::string, std::string> _answers;
  int _socket;
  int _port;
  std::thread _thread;
};
