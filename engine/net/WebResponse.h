#pragma once

#include <map>
#include <string>
#include <string_view>

namespace Engine {

enum class WebOutcome {
  Answered,         // also with an HTTP status that means an error
  ConnectionError,  // nobody answered
  TimedOut,
  Incomplete,  // an answer began, but broke off, was too large or couldn't be followed
};

class WebResponse {
 public:
  WebOutcome Outcome = WebOutcome::Answered;
  int Status = 0;
  std::string Body;
  std::string Error;  // what went wrong, for the log

  // Empty if the answer has no such header. Capitals don't matter in names; repeated headers are joined by ", ".
  std::string Header(std::string_view name) const;
  void AddHeader(std::string_view name, std::string_view value);
  void ClearHeaders() { _headers.clear(); }

 private:
  std::map<std::string, std::string> _headers;  // by name in small letters
};

}  // namespace Engine
