#pragma once

#include <map>
#include <string>
#include <string_view>

namespace Engine {

enum class WebOutcome {
  Answered,         // includes HTTP error statuses
  ConnectionError,  // no response
  TimedOut,
  Incomplete,  // the response was cut short or too large, or a redirect failed
};

class WebResponse {
 public:
  WebOutcome Outcome = WebOutcome::Answered;
  int Status = 0;
  std::string Body;
  std::string Error;  // for the log

  // Empty if there is no such header. Names are case-insensitive; repeated headers are joined by ", ".
  std::string Header(std::string_view name) const;
  void AddHeader(std::string_view name, std::string_view value);
  void ClearHeaders() { _headers.clear(); }

 private:
  std::map<std::string, std::string> _headers;  // keyed by lower-case name
};

}  // namespace Engine
