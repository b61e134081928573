/*
 * Keeps the settings as one JSON object in memory and writes it as a whole. The constructor tells
 * apart a missing, a whole, a damaged and an unreadable file; the last turns saving off for the
 * life of the object. Set marks a change only if the kind or the text of a value differs, and Save
 * clears the mark once the write has succeeded.
 */
#include "engine/platform/Preferences.h"

#include "engine/platform/AtomicFile.h"

namespace Engine {

Preferences::Preferences(const std::string& path) : _path(path) {
  std::string problem;
  try {
    std::optional<std::string> text = AtomicFile::Read(_path);
    if (!text) return;
    Problems problems;
    JsonValue values = JsonValue::Parse(*text, _path, problems);
    // A text that parses to something other than an object counts as damaged, too, and leaves
    // _values empty.
    bool isWhole = problems.empty() && values.IsObject();
    if (values.IsObject()) _values = std::move(values);
    if (isWhole) return;
    problem = "The preferences were damaged; " + std::to_string(_values.Items().size()) + " of them could be read";
  } catch (const std::runtime_error& error) {
    _isReadOnly = true;
    Log::Warning(error.what());
    return;
  }
  try {
    problem += ". The old file is now " + AtomicFile::KeepSideCopy(_path);
    // The path is now free, so the next Save has to write the kept values there even if no setting
    // changes.
    _changed = true;
  } catch (const std::runtime_error&) {
    // If the file can't be renamed, Save can't replace it either.
  }
  Log::Warning(problem);
}

int32_t Preferences::GetInt(const std::string& key, int32_t fallback) const {
  const JsonValue* value = _values.Find(key);
  int64_t number = value ? value->ToInteger(fallback) : fallback;
  // A number that doesn't survive the narrowing is out of range: 3000000000 would become
  // -1294967296, so the fallback is returned.
  return number == static_cast<int32_t>(number) ? static_cast<int32_t>(number) : fallback;
}

float Preferences::GetFloat(const std::string& key, float fallback) const {
  const JsonValue* value = _values.Find(key);
  return value ? static_cast<float>(value->ToNumber(fallback)) : fallback;
}

std::string Preferences::GetText(const std::string& key, const std::string& fallback) const {
  const JsonValue* value = _values.Find(key);
  return value && value->IsText() ? value->Text() : fallback;
}

void Preferences::Save() {
  if (!_changed || _isReadOnly) return;
  try {
    AtomicFile::Write(_path, _values.ToText() + "\n");
    _changed = false;
  } catch (const std::runtime_error& error) {
    Log::Warning(error.what());
  }
}

void Preferences::Set(const std::string& key, JsonValue value) {
  const JsonValue* present = _values.Find(key);
  if (present && present->GetKind() == value.GetKind() && present->Text() == value.Text()) return;
  _values.Set(key, std::move(value));
  _changed = true;
}

}  // namespace Engine
