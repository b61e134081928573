#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// The path of a template below assets/templates, without extension: "Debug/Console".
struct ResourceRef {
  FIELDS(ResourceRef) { FIELD(Path); }
  ResourceRef() = default;
  explicit ResourceRef(std::string path) : Path(std::move(path)) {}

  std::string Path;
};

}  // namespace Zolt::Core
