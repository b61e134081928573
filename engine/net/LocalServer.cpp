/*
 * Builds the simulated server's response to one request, according to the kind that is set. It
 * doesn't wait for the delay: WebRequests applies that before it calls Answer().
 */
#include "engine/net/LocalServer.h"

#include <ctime>

namespace Engine {

namespace {

// Not strftime, which would use the locale's day and month names.
std::string HttpDate(double secondsSince1970) {
  static constexpr const char* Days[] = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
  static constexpr const char* Months[] = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                           "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
  // Rounds down before the cast, which would truncate towards zero: -0.5 becomes -1, the last
  // second of 1969, rather than 0.
  time_t seconds = static_cast<time_t>(std::floor(secondsSince1970));
  tm time{};
  gmtime_r(&seconds, &time);
  char text[64];
  snprintf(text, sizeof text, "%s, %02d %s %04d %02d:%02d:%02d GMT", Days[time.tm_wday], time.tm_mday,
           Months[time.tm_mon], time.tm_year + 1900, time.tm_hour, time.tm_min, time.tm_sec);
  return text;
}

}  // namespace

WebResponse LocalServer::Answer(const std::string& address) const {
  WebResponse response;
  switch (_responseKind) {
    case ResponseKind::Normal:
      response.Status = 200;
      response.AddHeader("Date", HttpDate(_clock()));
      response.AddHeader("Content-Type", "text/plain");
      response.Body = "Hello from " + address + "\n";
      break;
    case ResponseKind::Failing:
      response.Outcome = WebOutcome::ConnectionError;
      response.Error = "The local server is set to fail";
      break;
    // The outcome stays Answered, so callers meet the odd status, date and body as they would a
    // real response.
    case ResponseKind::Malformed:
      response.Status = 999;
      response.AddHeader("Date", "Blursday, 45 Nov 20x6 31:99:-1");
      // The explicit length keeps the bytes after the leading zero, which would otherwise end the
      // string.
      response.Body = std::string("\0\xff{<\x1b", 5);
      break;
  }
  return response;
}

}  // namespace Engine
