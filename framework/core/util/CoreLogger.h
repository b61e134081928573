/*
 * Offers static logging calls that all end in Write, with or without a key. Calls with further
 * arguments turn each into JSON text and fill the format before Write is reached, so that work is
 * done even when logging is disabled.
 */
#pragma once
#include <string>

#include "framework/Framework.h"

namespace Zolt::Core {

// Logs lines as "[key] message", where the key names the class or subject. Does nothing without ENABLE_LOGS.
class CoreLogger {
 public:
  static void Log(const std::string& message) { Log(DefaultKey, message); }
  static void Log(const std::string& customKey, const std::string& message) {
    Write(LogLevel::Info, customKey, message);
  }
  // `format` is filled with the JSON text of each argument; a null argument gives an empty text.
  template <class... Arguments>
    requires(sizeof...(Arguments) > 0)
  static void Log(const std::string& customKey, const std::string& format, const Arguments&... arguments) {
    // Log("Shop", "{0} x{1}", "hen", 3) gives the message "hen" x3, with the quotes, because texts
    // are inserted as JSON.
    Write(LogLevel::Info, customKey, Format(format, ToJson(arguments)...));
  }
  static void Warning(const std::string& message) { Warning(DefaultKey, message); }
  static void Warning(const std::string& customKey, const std::string& message) {
    Write(LogLevel::Warning, customKey, message);
  }
  static void LogError(const std::string& message) { LogError(DefaultKey, message); }
  static void LogError(const std::string& customKey, const std::string& message) {
    Write(LogLevel::Error, customKey, message);
  }
  template <class... Arguments>
    requires(sizeof...(Arguments) > 0)
  static void LogError(const std::string& customKey, const std::string& format, const Arguments&... arguments) {
    Write(LogLevel::Error, customKey, Format(format, ToJson(arguments)...));
  }

 private:
  static constexpr const char* DefaultKey = "Custom Logs";
  static void Write(LogLevel level, const std::string& key, const std::string& message);
  static std::string ToJson(const std::string& text);
  // Needed for literals too: without this overload they would convert to bool rather than to
  // std::string, and be logged as true.
  static std::string ToJson(const char* text) { return text ? ToJson(std::string(text)) : std::string(); }
  static std::string ToJson(std::nullptr_t) { return {}; }
  // Preferred over the template below for a bool, as a non-template wins an equal match.
  static std::string ToJson(bool value) { return value ? "true" : "false"; }
  template <class T>
    requires std::is_arithmetic_v<T>
  static std::string ToJson(T value) {
    return Format("{0}", value);
  }
};

}  // namespace Zolt::Core
