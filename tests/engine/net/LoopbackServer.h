#pragma once

#include <map>
#include <string>
#include <thread>
#include <vector>

// A web server of one's own: it sends the given bytes for each path and closes the connection. A path that isn't known
// is never answered.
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
