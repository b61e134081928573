/*
 * Builds one compact JSON line per call and appends it to a file that is opened on demand, rotated
 * at the size limit and flushed after each line; the first failure ends all further writing.
 */
#include "framework/services/sdk/Journal.h"

#include <filesystem>

#include "engine/host/Application.h"
#include "framework/core/util/CoreLogger.h"

namespace Zolt::Core {

void Journal::Write(std::string_view call, std::initializer_list<std::pair<std::string_view, JsonValue>> members) {
  if (_hasFailed) return;
  JsonValue entry(JsonValue::Kind::Object);
  entry.Set("time", JsonValue::Of(Time::UtcNow().ToText()));
  entry.Set("call", JsonValue::Of(call));
  for (const auto& [key, value] : members) entry.Set(key, value);
  _hasFailed = !Append(entry.ToText(JsonLayout::Compact) + "\n");
  if (_hasFailed) CoreLogger::Warning("Journal", "Can't write the journal " + _name);
}

bool Journal::Append(const std::string& line) {
  // Checked before the write, so the last line may pass the limit: at 524287 of 524288 bytes one
  // more entry is still appended.
  if (!_file || std::ftell(_file.get()) >= _sizeLimit) {
    _file.reset();
    const std::filesystem::path folder = Application::Get().PersistentDataPath() + "/journals";
    const std::filesystem::path path = folder / (_name + ".jsonl");
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    // A missing file sets `error` too, which here only means that there is nothing to rotate.
    const auto size = std::filesystem::file_size(path, error);
    if (!error && size >= static_cast<std::uintmax_t>(_sizeLimit)) {
      std::filesystem::rename(path, folder / (_name + ".1.jsonl"), error);
      if (error) return false;
    }
    _file.reset(std::fopen(path.c_str(), "ae"));
    if (!_file) return false;
  }
  return std::fwrite(line.data(), 1, line.size(), _file.get()) == line.size() && std::fflush(_file.get()) == 0;
}

}  // namespace Zolt::Core
