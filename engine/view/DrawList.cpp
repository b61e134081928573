#include "engine/view/DrawList.h"

#include "engine/model/Model.h"

namespace Engine {
namespace {

uint32_t Pack(glm::vec4 color) {
  const glm::uvec4 bytes(glm::clamp(color, 0.f, 1.f) * 255.f + 0.5f);
  return bytes.r | bytes.g << 8 | bytes.b << 16 | bytes.a << 24;
}

constexpr uint32_t White = 0xFFFFFFFF;

// In a model with nodes named "Paint...", only those take the tint.
bool IsPainted(const Model& model, int part) {
  return model.Nodes()[size_t(model.NodeOfPart(part))].Name.starts_with("Paint");
}

bool HasPaintedPart(const Model& model) {
  for (int part = 0; part < model.PartCount(); ++part) {
    if (IsPainted(model, part)) return true;
  }
  return false;
}

}  // namespace

void DrawList::Clear() {
  _parts.clear();
  // Groups rarely change between frames, so their allocations are kept until one goes unused.
  bool isStale = false;
  for (Group& group : _groups) {
    isStale |= group.Instances.empty();
    group.Instances.clear();
    group.LargestScale = 0;
  }
  if (isStale) {
    _groups.clear();
    _groupsByKey.clear();
  }
  _grounds.clear();
  _flatShapes.clear();
}

void DrawList::Add(const Model& model, const glm::mat4& matrix, const DrawStyle& style) {
  Add(model, matrix, model.RestParts(), style);
}

void DrawList::Add(const Model& model, const glm::mat4& matrix, std::span<const glm::mat4> parts,
                   const DrawStyle& style) {
  if (parts.empty() || parts.size() != size_t(model.PartCount())) return;
  const uint64_t key = uint64_t(reinterpret_cast<uintptr_t>(&model)) << 11 | uint64_t(style.Layer) << 3 |
                       uint64_t(style.Role) << 1 | style.HasShadow;
  const auto [entry, isNew] = _groupsByKey.try_emplace(key, uint32_t(_groups.size()));
  if (isNew) _groups.push_back({&model, style.Layer, style.HasShadow, style.Role, 0, 0, {}});
  Group& group = _groups[entry->second];

  // Animated parts can reach beyond the rest pose's bounds.
  const bool isPosed = parts.data() != model.RestParts().data();
  const float reach = glm::length(model.Maximum() - model.Minimum()) * (isPosed ? 0.56f : 0.5f);
  const float scale = std::sqrt(
      std::max({glm::dot(matrix[0], matrix[0]), glm::dot(matrix[1], matrix[1]), glm::dot(matrix[2], matrix[2])}));
  const glm::vec3 center = matrix * glm::vec4((model.Minimum() + model.Maximum()) * 0.5f, 1);
  group.HighestOrigin = group.Instances.empty() ? matrix[3].y : std::max(group.HighestOrigin, matrix[3].y);
  group.Instances.push_back({uint32_t(_parts.size()), center, reach * scale});
  // A pile that is stretched along one axis needs hardly more detail for it.
  if (scale > group.LargestScale)
    group.LargestScale =
        std::max({group.LargestScale, scale / 4, std::cbrt(std::abs(glm::determinant(glm::mat3(matrix))))});

  const uint32_t tint = Pack(glm::vec4(style.Tint, 1)), blink = Pack(style.Blink);
  const bool tintsAll = tint == White || !HasPaintedPart(model);
  for (int part = 0; part < model.PartCount(); ++part) {
    const glm::mat4 rows = glm::transpose(matrix * parts[size_t(part)]);
    _parts.push_back({{rows[0], rows[1], rows[2]}, tintsAll || IsPainted(model, part) ? tint : White, blink, {}});
  }
}

void DrawList::Add(const ParticleBatch& batch) {
  for (const Particle& particle : batch.Particles) {
    if (batch.Shape) {
      const NodeTransform place{particle.Position, particle.Rotation, glm::vec3(particle.Size)};
      Add(*batch.Shape, place.Matrix(), {.Tint = particle.Color, .Layer = batch.Layer, .HasShadow = false});
    } else {
      FlatShape& shape = _flatShapes.emplace_back();
      shape.Of = batch.Flat;
      shape.Position = particle.Position;
      shape.Size = glm::vec2(particle.Size);
      shape.Turn = 2 * std::atan2(particle.Rotation.z, particle.Rotation.w);
      shape.Layer = batch.Layer;
      shape.Color = particle.Color;
    }
  }
}

void DrawList::Add(const Ground& ground, uint8_t layer) { _grounds.push_back({&ground, layer}); }

}  // namespace Engine
