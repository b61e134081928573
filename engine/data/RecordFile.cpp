#include "engine/data/RecordFile.h"

#include "engine/data/Assets.h"

namespace Engine {
namespace {

std::optional<JsonValue> Read(std::string_view address, Problems& problems, int depth) {
  constexpr int DeepestBase = 16;
  const std::optional<std::string> text = Assets::Read(address, problems);
  if (!text) return std::nullopt;
  const std::size_t before = problems.size();
  JsonValue file = JsonValue::Parse(*text, address, problems);
  if (problems.size() > before && file.IsNull()) return std::nullopt;
  const JsonValue* base = file.Find("base");
  if (!base) return file;

  std::optional<JsonValue> inherited;
  if (depth > DeepestBase)
    problems.push_back({base->File(), base->Line(), "base", "this file is, over some steps, its own base"});
  else if (!Assets::Exists(base->Text()))
    problems.push_back({base->File(), base->Line(), "base", "there is no file \"" + base->Text() + "\""});
  else
    inherited = Read(base->Text(), problems, depth + 1);
  file.Remove("base");
  if (!inherited) return file;
  inherited->Merge(file);
  return inherited;
}

}  // namespace

std::optional<JsonValue> ReadRecordFile(std::string_view address, Problems& problems) {
  return Read(address, problems, 0);
}

}  // namespace Engine
