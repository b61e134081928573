/*
 * Computes wall-clock time from the device's clock and one shared offset. ParseTimeFromResponse
 * measures the offset from a response's date header, UtcNow subtracts it, and the remaining time
 * functions build on UtcNow. Until a header has been parsed the offset is zero, so the device's
 * own time is returned.
 */
#include "framework/core/network/InternetTime.h"

#include <ctime>

#include "engine/core/Time.h"
#include "engine/net/WebResponse.h"
#include "framework/core/util/CoreLogger.h"

namespace Zolt::Core {
namespace {
TimeSpan offset;  // device time minus server time
Property<bool> isSync;
}  // namespace

DateTime InternetTime::UtcNow() { return Time::UtcNow() - offset; }

TimeSpan InternetTime::TimeSince(DateTime moment) { return std::max(UtcNow() - moment, TimeSpan()); }

void InternetTime::ClampToNow(DateTime& moment) { moment = std::min(moment, UtcNow()); }
void InternetTime::ClampToNow(Property<DateTime>& moment) { moment = std::min(moment.Get(), UtcNow()); }

DateTime InternetTime::Now() {
  const DateTime now = UtcNow();
  const auto seconds = static_cast<std::time_t>(now.ToUnixSeconds());
  std::tm local{};
  localtime_r(&seconds, &local);
  // tm_gmtoff is the zone's distance from UTC in seconds at that moment, including daylight
  // saving: 7200 turns 12:00 into 14:00.
  return DateTime::FromTicks((now + TimeSpan::FromSeconds(static_cast<double>(local.tm_gmtoff))).Ticks(),
                             DateTime::Kind::Unspecified);
}

const Property<bool>& InternetTime::IsTimeSync() { return isSync; }

void InternetTime::ParseTimeFromResponse(const WebResponse& response) {
  DateTime server;
  // The response may come from anywhere, for example a captive portal.
  if (!DateTime::ParseHttp(response.Header("date"), server)) return;
  // With the device at 12:05 and the server at 12:00 the offset is five minutes, and UtcNow takes
  // them off again.
  offset = Time::UtcNow() - server;
  // Set after the offset, so that whoever reacts to the flag reads corrected time.
  isSync = true;
  CoreLogger::Log("InternetTime",
                  Format("The seconds offset has been updated and is equals to {0}", offset.TotalSeconds()));
}

void InternetTime::Forget() {
  offset = {};
  isSync = false;
}

}  // namespace Zolt::Core
