#pragma once
#include "engine/data/DataPlace.h"
#include "engine/data/DataType.h"

#include <functional>

namespace Engine {

using DataVisit = std::function<void(const DataType& type, void* value, const DataPlace& place)>;

// Calls `visit` for the value and, recursively, for its fields and elements (pre-order). Callers filter by type, for
// example to find links or asset references.
void VisitData(const DataType& type, void* value, const DataVisit& visit, const DataPlace& place = {});

}  // namespace Engine
