#pragma once
#include <optional>
#include <string_view>

#include "engine/data/JsonValue.h"

namespace Engine {

// Parses the authored record at `address`. A "base", of the record or of an object in it, is the address of another
// record file, to which the object states only the differences: objects are merged unless their "$type" differs, and
// everything else is replaced. The result has no "base". Errors are appended to `problems`. After a syntax error the
// result is what precedes it, and nullopt if there is nothing.
std::optional<JsonValue> ReadRecordFile(std::string_view address, Problems& problems);

}  // namespace Engine
