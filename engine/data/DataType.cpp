/*
 * Searches the fields once per kind of match, so an exact key further down beats an earlier one
 * that differs in case.
 */
#include "engine/data/DataType.h"

#include "engine/core/Text.h"

namespace Engine {

const Field* DataType::FindField(std::string_view fieldName) const {
  for (const Field& field : Fields) {
    if (field.Key == fieldName) return &field;
  }
  for (const Field& field : Fields) {
    if (EqualsIgnoringCase(field.Key, fieldName)) return &field;
  }
  for (const Field& field : Fields) {
    // Fields without a former name hold "", which an empty key would match.
    if (!fieldName.empty() && field.FormerName == fieldName) return &field;
  }
  return nullptr;
}

}  // namespace Engine
