/*
 * Walks a value as its DataType describes it, calling the visit for the value first and then for
 * what lies inside. Map keys are not visited. Each nested place points to its parent's, which
 * lives on the stack of this recursion, so a place holds only during the visit.
 */
#include "engine/data/DataVisitor.h"

namespace Engine {

void VisitData(const DataType& type, void* value, const DataVisit& visit, const DataPlace& place) {
  visit(type, value, place);
  switch (type.Kind) {
    case DataKind::List:
      // Count is read again on each pass, so a visit that shortens this list also ends the loop
      // earlier.
      for (std::size_t i = 0; i < type.Count(value); ++i) {
        VisitData(type.Item(), type.At(value, i), visit, {&place, {}, i, true});
      }
      return;
    case DataKind::Set:
    case DataKind::Map: {
      std::size_t index = 0;
      type.ForEach(value,
                   [&](const void*, void* item) { VisitData(type.Item(), item, visit, {&place, {}, index++, true}); });
      return;
    }
    case DataKind::Optional:
      // The content keeps its holder's place, so a visit may see one place twice with different
      // types.
      if (type.Count(value) > 0) VisitData(type.Item(), type.At(value, 0), visit, place);
      return;
    case DataKind::Observable: return VisitData(type.Item(), type.At(value, 0), visit, place);
    case DataKind::OneOf:
      if (const DataType* actual = type.Actual(value)) VisitData(*actual, type.At(value, 0), visit, place);
      return;
    case DataKind::Record:
      for (const Field& field : type.Fields) {
        VisitData(field.Type(), field.In(value), visit, {&place, field.Key});
      }
      return;
    default: return;
  }
}

}  // namespace Engine
