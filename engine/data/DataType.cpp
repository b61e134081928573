#include "engine/data/DataType.h"

#include "engine/core/Text.h"

namespace Engine {

const Field* DataType::FindField(std::string_view fieldName) const {
  for (const Field& field : fields) {
    if (field.name == fieldName) return &field;
  }
  for (const Field& field : fields) {
    if (EqualsIgnoringCase(field.name, fieldName)) return &field;
  }
  for (const Field& field : fields) {
    if (!fieldName.empty() && field.formerName == fieldName) return &field;
  }
  return nullptr;
}

}  // namespace Engine
