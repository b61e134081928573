#include "engine/data/DataVisitor.h"

namespace Engine {

void VisitData(const DataType& type, void* value, const DataVisit& visit, const DataPlace& place) {
  visit(type, value, place);
  switch (type.kind) {
    case DataKind::List:
      for (std::size_t i = 0; i < type.count(value); ++i) {
        VisitData(type.item(), type.at(value, i), visit, {&place, {}, i, true});
      }
      return;
    case DataKind::Set:
    case DataKind::Map: {
      std::size_t index = 0;
      type.forEach(value,
                   [&](const void*, void* item) { VisitData(type.item(), item, visit, {&place, {}, index++, true}); });
      return;
    }
    case DataKind::Optional:
      if (type.count(value) > 0) VisitData(type.item(), type.at(value, 0), visit, place);
      return;
    case DataKind::Observable: return VisitData(type.item(), type.at(value, 0), visit, place);
    case DataKind::OneOf:
      if (const DataType* actual = type.actual(value)) VisitData(*actual, type.at(value, 0), visit, place);
      return;
    case DataKind::Record:
      for (const Field& field : type.fields) {
        VisitData(field.type(), field.In(value), visit, {&place, field.name});
      }
      return;
    default: return;
  }
}

}  // namespace Engine
