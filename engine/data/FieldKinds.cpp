/*
 * Builds the type descriptions of rotations, colours, curve keys and curves, and turns member
 * names into keys. The first three are presented as short rows of doubles through GetParts and
 * SetParts, whose indices must match the order of Parts. A curve is presented as a list of its
 * keys, which are sorted once reading is done.
 */
#include "engine/data/FieldKinds.h"

#include <cmath>

namespace Engine {

std::string AuthoredKey(std::string_view member) {
  std::string key = "_" + std::string(member);
  // key[1] is the member's first letter, behind the underscore. For an empty member it is the
  // terminating zero, which stays zero. The cast is needed because tolower is undefined for
  // negative chars.
  key[1] = static_cast<char>(std::tolower(static_cast<unsigned char>(key[1])));
  return key;
}

DataType TypeTable<glm::quat>::Make() {
  DataType type{DataKind::Numbers, "rotation"};
  type.Parts = {"x", "y", "z"};
  type.NeededParts = 3;
  type.GetParts = [](const void* value, double* degrees) {
    // Euler angles are ill-conditioned near 90 degrees, so normalize in double precision first.
    glm::dquat exact = glm::normalize(glm::dquat(*static_cast<const glm::quat*>(value)));
    glm::dvec3 angles = glm::degrees(glm::eulerAngles(exact));
    for (int i = 0; i < 3; ++i) degrees[i] = angles[i];
  };
  // The angles read back may differ from those set while the rotation is the same: eulerAngles
  // keeps y within -90 to 90, so (0, 180, 0) returns as half turns around x and z.
  type.SetParts = [](void* value, const double* degrees) {
    *static_cast<glm::quat*>(value) = glm::quat(glm::radians(glm::vec3(degrees[0], degrees[1], degrees[2])));
  };
  return type;
}

static bool ParseHexColor(void* value, std::string_view text) {
  if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
  float parts[4] = {0, 0, 0, 1};
  // i stands just before a pair of digits. In "#FFCC0080" the last pass has i = 6 and reads "80",
  // 8 * 16 + 0 = 128, so parts[3] becomes 128 / 255, about 0.5. With 7 characters the loop ends
  // after i = 4 and opacity stays 1.
  for (std::size_t i = 0; i + 1 < text.size(); i += 2) {
    int number = 0;
    for (char c : text.substr(i + 1, 2)) {
      int digit = c >= '0' && c <= '9'   ? c - '0'
                  : c >= 'a' && c <= 'f' ? c - 'a' + 10
                  : c >= 'A' && c <= 'F' ? c - 'A' + 10
                                         : -1;
      // The colour is assigned only after the loop, so a bad digit leaves the old value untouched.
      if (digit < 0) return false;
      number = number * 16 + digit;
    }
    parts[i / 2] = static_cast<float>(number) / 255;
  }
  *static_cast<Color*>(value) = {parts[0], parts[1], parts[2], parts[3]};
  return true;
}

DataType TypeTable<Color>::Make() {
  DataType type{DataKind::Numbers, "colour"};
  type.Parts = {"r", "g", "b", "a"};
  type.NeededParts = 3;
  type.GetParts = [](const void* value, double* parts) {
    const Color& color = *static_cast<const Color*>(value);
    parts[0] = color.R;
    parts[1] = color.G;
    parts[2] = color.B;
    parts[3] = color.A;
  };
  type.SetParts = [](void* value, const double* parts) {
    *static_cast<Color*>(value) = {static_cast<float>(parts[0]), static_cast<float>(parts[1]),
                                   static_cast<float>(parts[2]), static_cast<float>(parts[3])};
  };
  type.FromText = ParseHexColor;
  return type;
}

DataType TypeTable<CurveKey>::Make() {
  DataType type{DataKind::Numbers, "key of a curve"};
  type.Parts = {"time", "value", "in", "out"};
  type.NeededParts = 2;
  type.GetParts = [](const void* value, double* parts) {
    const CurveKey& key = *static_cast<const CurveKey*>(value);
    parts[0] = key.Time;
    parts[1] = key.Value;
    parts[2] = key.InSlope;
    parts[3] = key.OutSlope;
  };
  type.SetParts = [](void* value, const double* parts) {
    *static_cast<CurveKey*>(value) = {static_cast<float>(parts[0]), static_cast<float>(parts[1]),
                                      static_cast<float>(parts[2]), static_cast<float>(parts[3])};
  };
  return type;
}

DataType TypeTable<Curve>::Make() {
  DataType type{DataKind::List, "curve"};
  type.Item = &Fields::Of<CurveKey>;
  type.Count = [](const void* curve) { return static_cast<const Curve*>(curve)->_keys.size(); };
  type.At = [](void* curve, std::size_t index) -> void* { return &static_cast<Curve*>(curve)->_keys[index]; };
  type.Clear = [](void* curve) { static_cast<Curve*>(curve)->_keys.clear(); };
  type.Add = [](void* curve, const void*) -> void* { return &static_cast<Curve*>(curve)->_keys.emplace_back(); };
  type.TakeBack = [](void* curve, const void*) { static_cast<Curve*>(curve)->_keys.pop_back(); };
  // Keys are appended in the order they are read, so the curve is unsorted until this runs.
  type.AfterRead.push_back([](void* curve) { static_cast<Curve*>(curve)->Sort(); });
  return type;
}

}  // namespace Engine
