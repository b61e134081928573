#pragma once
#include "engine/data/DataPlace.h"
#include "engine/data/DataType.h"

#include <functional>

namespace Engine {

using DataVisit = std::function<void(const DataType& type, void* value, const DataPlace& place)>;

// Shows every value to the visitor, outer ones first: a record, its fields, the items of their lists and so on.
// Whoever wants the links or the references to assets picks them out by their type.
void VisitData(const DataType& type, void* value, const DataVisit& visit, const DataPlace& place = {});

}  // namespace Engine
