#include "tests/engine/net/LoopbackServer.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

LoopbackServer::LoopbackServer(std::map<std::string, std::string> answers) : _answers(std::move(answers)) {
  _socket = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
  getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
  _port = ntohs(address.sin_port);
  listen(_socket, 8);
  _thread = std::thread([this] { Serve(); });
}

LoopbackServer::~LoopbackServer() {
  shutdown(_socket, SHUT_RDWR);
  _thread.join();
  close(_socket);
}

std::string LoopbackServer::Address(const std::string& path) const {
  return "http://127.0.0.1:" + std::to_string(_port) + path;
}

std::vector<std::string> LoopbackServer::Requests() const {
  const std::lock_guard lock(_mutex);
  return _requests;
}

static bool IsComplete(const std::string& request) {
  const std::string lengthHeader = "Content-Length: ";
  const size_t end = request.find("\r\n\r\n"), length = request.find(lengthHeader);
  if (end == std::string::npos) return false;
  return length > end || request.size() >= end + 4 + std::stoul(request.substr(length + lengthHeader.size()));
}

void LoopbackServer::Serve() {
  std::vector<int> unanswered;
  for (int client; (client = accept(_socket, nullptr, nullptr)) >= 0;) {
    std::string request;
    char piece[4096];
    for (ssize_t count; !IsComplete(request) && (count = read(client, piece, sizeof piece)) > 0;)
      request.append(piece, static_cast<size_t>(count));
    {
      const std::lock_guard lock(_mutex);
      _requests.push_back(request);
    }
    size_t path = request.find(' ') + 1;
    auto answer = _answers.find(request.substr(path, request.find(' ', path) - path));
    if (answer == _answers.end()) {
      unanswered.push_back(client);
      continue;
    }
    send(client, answer->second.data(), answer->second.size(), MSG_NOSIGNAL);
    close(client);
  }
  for (int client : unanswered) close(client);
}
