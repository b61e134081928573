#pragma once
#include <cstdio>

#include "engine/data/JsonValue.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// Appends JSON lines to journals/NAME.jsonl in the data folder. A file that reaches the size limit becomes
// NAME.1.jsonl and replaces the previous one, so a journal takes at most about twice the limit. A write failure is
// logged once; later entries are dropped.
class Journal {
 public:
  static constexpr long DefaultSizeLimit = 512 * 1024;

  explicit Journal(std::string name, long sizeLimit = DefaultSizeLimit)
      : _name(std::move(name)), _sizeLimit(sizeLimit) {}

  // Writes {"time": ..., "call": call, members...}.
  void Write(std::string_view call, std::initializer_list<std::pair<std::string_view, JsonValue>> members = {});

 private:
  struct Close {
    void operator()(std::FILE* file) const { std::fclose(file); }
  };

  bool Append(const std::string& line);

  std::string _name;
  long _sizeLimit;
  std::unique_ptr<std::FILE, Close> _file;
  bool _hasFailed = false;
};

}  // namespace Zolt::Core
