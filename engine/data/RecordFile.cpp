/*
 * Loads a record and resolves its chain of bases by recursion. Read parses a file, resolves the
 * objects inside it, then the file's own base, which leads back to Read for the next address. The
 * differences are merged onto the finished base, so the nearest file wins.
 */
#include "engine/data/RecordFile.h"

#include "engine/core/ScopeExit.h"
#include "engine/data/Assets.h"

#include <algorithm>

namespace Engine {
namespace {

class RecordReader {
 public:
  explicit RecordReader(Problems& problems) : _problems(problems) {}

  std::optional<JsonValue> Read(std::string_view address) {
    const std::optional<std::string> text = Assets::Read(address, _problems);
    if (!text) return std::nullopt;
    // The caller's list may already hold problems, so only growth shows that this parse failed.
    const std::size_t before = _problems.size();
    JsonValue file = JsonValue::Parse(*text, address, _problems);
    if (_problems.size() > before && file.IsNull()) return std::nullopt;

    _reading.emplace_back(address);
    // Takes the address off again on every way out, so two objects in a file may share a base
    // without seeming circular.
    const ScopeExit read([this] { _reading.pop_back(); });
    InheritInside(file);
    if (auto whole = Inherit(file)) return whole;
    return file;
  }

 private:
  // What `object` states, on top of what its "base" holds. Nullopt if it has no base, or one that can't be read.
  std::optional<JsonValue> Inherit(JsonValue& object) {
    const JsonValue* base = object.Find("base");
    if (!base) return std::nullopt;

    std::optional<JsonValue> inherited;
    if (std::ranges::find(_reading, base->Text()) != _reading.end())
      _problems.push_back({base->File(), base->Line(), "base", "this file is, over some steps, its own base"});
    else if (!Assets::Exists(base->Text()))
      _problems.push_back({base->File(), base->Line(), "base", "there is no file \"" + base->Text() + "\""});
    else
      inherited = Read(base->Text());
    // Comes after the last use of `base`, which points into `object`. It also runs when the base
    // couldn't be read.
    object.Remove("base");
    if (inherited) inherited->Merge(object);
    return inherited;
  }

  void InheritInside(JsonValue& value) {
    for (JsonValue& item : value.Items()) {
      InheritInside(item);
      // Moves only the members: `whole` grew from the root of another file, and assigning it
      // entirely would overwrite the item's key.
      if (auto whole = Inherit(item)) item.Items() = std::move(whole->Items());
    }
  }

  Problems& _problems;
  std::vector<std::string> _reading;  // the file, its base, the base's base and so on
};

}  // namespace

std::optional<JsonValue> ReadRecordFile(std::string_view address, Problems& problems) {
  return RecordReader(problems).Read(address);
}

}  // namespace Engine
