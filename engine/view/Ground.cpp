#include "engine/view/Ground.h"

#include "engine/view/Shapes.h"

namespace Engine {
namespace {

constexpr float TexelsPerUnit = 24;
constexpr int MostTexels = 1'000'000;  // larger grounds get fewer texels per unit

// Deterministic gradient noise in about [-0.5, 0.5], with a wavelength of one unit.
float Noise(glm::vec2 at, uint32_t seed) {
  const glm::vec2 cell = glm::floor(at), inside = at - cell;
  auto slope = [&](int dx, int dy) {
    uint32_t hash = uint32_t(int(cell.x) + dx) * 0x8DA6B343u ^ uint32_t(int(cell.y) + dy) * 0xD8163841u ^ seed;
    hash = (hash ^ hash >> 15) * 0x2C1B3C6Du;
    hash ^= hash >> 13;
    const float x = float(hash & 0xFFFF) / 32768 - 1, y = float(hash >> 16) / 32768 - 1;
    return x * (inside.x - float(dx)) + y * (inside.y - float(dy));
  };
  const glm::vec2 t = inside * inside * (3.f - 2.f * inside);
  return glm::mix(glm::mix(slope(0, 0), slope(1, 0), t.x), glm::mix(slope(0, 1), slope(1, 1), t.x), t.y);
}

// Noise for a whole texture. It varies slowly, so it is computed for every Gap-th texel and interpolated.
class NoiseMap {
 public:
  NoiseMap(glm::vec2 start, glm::vec2 step, glm::ivec2 size, uint32_t seed) : _width(size.x / Gap + 2) {
    const int rows = size.y / Gap + 2;
    _values.reserve(size_t(_width) * size_t(rows));
    for (int y = 0; y < rows; ++y)
      for (int x = 0; x < _width; ++x) _values.push_back(Noise(start + glm::vec2(x, y) * float(Gap) * step, seed));
  }
  float At(int x, int y) const {
    const float* corner = &_values[size_t(y / Gap) * size_t(_width) + size_t(x / Gap)];
    const float right = float(x % Gap) / Gap, up = float(y % Gap) / Gap;
    return glm::mix(glm::mix(corner[0], corner[1], right), glm::mix(corner[_width], corner[_width + 1], right), up);
  }

 private:
  static constexpr int Gap = 4;
  int _width;
  std::vector<float> _values;
};

float Rise(float from, float to, float value) {
  const float t = glm::clamp((value - from) / (to - from), 0.f, 1.f);
  return t * t * (3 - 2 * t);
}

glm::vec2 Direction(float degrees) { return {std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees))}; }

// Samples a Catmull-Rom spline through `points`.
std::vector<glm::vec2> Smooth(const std::vector<glm::vec2>& points) {
  std::vector<glm::vec2> result;
  const int last = int(points.size()) - 1;
  for (int i = 0; i < last; ++i) {
    const glm::vec2 a = points[size_t(std::max(i - 1, 0))], b = points[size_t(i)], c = points[size_t(i + 1)],
                    d = points[size_t(std::min(i + 2, last))];
    for (int step = 0; step < 8; ++step) {
      const float t = float(step) / 8;
      result.push_back(0.5f * (2.f * b + (c - a) * t + (2.f * a - 5.f * b + 4.f * c - d) * t * t +
                               (3.f * b - a - 3.f * c + d) * t * t * t));
    }
  }
  if (last >= 0) result.push_back(points.back());
  return result;
}

}  // namespace

void GroundDescription::DescribeFields(FieldList<GroundDescription>& f) {
  FIELD(Minimum).Tip("x and z of the corner at the lower left of the screen");
  FIELD(Maximum);
  FIELD(Height);
  FIELD(Paths);
  FIELD(Areas);
  FIELD(Blots).Tip("patches of darker grass around objects");
}

void GroundDescription::Path::DescribeFields(FieldList<Path>& f) {
  FIELD(Points);
  FIELD(Width).Range(0.1, 100);
  FIELD(Of);
}

void GroundDescription::Area::DescribeFields(FieldList<Area>& f) {
  FIELD(Center);
  FIELD(Size);
  FIELD(Turn).Tip("degrees");
  FIELD(Radius).Tip("of the corners");
  FIELD(Of);
}

void GroundDescription::Blot::DescribeFields(FieldList<Blot>& f) {
  FIELD(Center);
  FIELD(Size);
  FIELD(Turn).Tip("degrees");
  FIELD(Strength).Range(0, 1);
}

Ground::Ground(const GroundDescription& about)
    : _minimum(glm::min(about.Minimum, about.Maximum)),
      _maximum(glm::max(about.Maximum, _minimum + 1.f)),
      _height(about.Height) {
  const glm::vec2 extent = _maximum - _minimum;
  const float perUnit = std::min(TexelsPerUnit, std::sqrt(float(MostTexels) / (extent.x * extent.y)));
  const glm::ivec2 size = glm::clamp(glm::ivec2(extent * perUnit), glm::ivec2(1), glm::ivec2(4096));
  const glm::vec2 step = extent / glm::vec2(size);
  const size_t count = size_t(size.x) * size_t(size.y);

  // Per texel: the signed distance to each surface, and the strength of the blots.
  constexpr int Surfaces = 4;
  constexpr float Far = 2, Reach = 0.9f;
  std::array<std::vector<float>, Surfaces> distances;
  std::vector<float> blots(count, 0.f);
  auto forTexels = [&](glm::vec2 from, glm::vec2 to, auto&& visit) {
    const glm::ivec2 first = glm::max(glm::ivec2(glm::floor((from - _minimum) / step)), glm::ivec2(0));
    const glm::ivec2 end = glm::min(glm::ivec2(glm::ceil((to - _minimum) / step)), size);
    for (int y = first.y; y < end.y; ++y)
      for (int x = first.x; x < end.x; ++x)
        visit(size_t(y) * size_t(size.x) + size_t(x), _minimum + (glm::vec2(x, y) + 0.5f) * step);
  };
  auto distancesOf = [&](GroundDescription::Surface surface) -> std::vector<float>& {
    std::vector<float>& list = distances[size_t(surface)];
    if (list.empty()) list.assign(count, Far);
    return list;
  };
  // Signed distance to a rotated rounded box.
  auto outside = [](glm::vec2 at, glm::vec2 center, glm::vec2 size, glm::vec2 turn, float radius) {
    const glm::vec2 d = at - center;
    const glm::vec2 local(d.x * turn.x + d.y * turn.y, d.y * turn.x - d.x * turn.y);
    const glm::vec2 q = glm::abs(local) - size * 0.5f + radius;
    return glm::length(glm::max(q, 0.f)) + std::min(std::max(q.x, q.y), 0.f) - radius;
  };

  for (const GroundDescription::Path& path : about.Paths) {
    std::vector<float>& list = distancesOf(path.Of);
    const std::vector<glm::vec2> points = Smooth(path.Points);
    for (size_t i = 1; i < points.size(); ++i) {
      const glm::vec2 a = points[i - 1], along = points[i] - a;
      const float square = std::max(glm::dot(along, along), 1e-8f), half = path.Width / 2;
      forTexels(glm::min(a, points[i]) - half - Reach, glm::max(a, points[i]) + half + Reach,
                [&](size_t texel, glm::vec2 at) {
                  const glm::vec2 d = at - a;
                  const glm::vec2 off = d - along * glm::clamp(glm::dot(d, along) / square, 0.f, 1.f);
                  list[texel] = std::min(list[texel], glm::length(off) - half);
                });
    }
  }
  for (const GroundDescription::Area& area : about.Areas) {
    std::vector<float>& list = distancesOf(area.Of);
    const glm::vec2 turn = Direction(area.Turn);
    const float radius = std::min({area.Radius, area.Size.x / 2, area.Size.y / 2});
    const glm::vec2 reach(glm::length(area.Size) / 2 + Reach);
    forTexels(area.Center - reach, area.Center + reach, [&](size_t texel, glm::vec2 at) {
      list[texel] = std::min(list[texel], outside(at, area.Center, area.Size, turn, radius));
    });
  }
  for (const GroundDescription::Blot& blot : about.Blots) {
    const glm::vec2 turn = Direction(blot.Turn);
    const glm::vec2 reach(glm::length(blot.Size) / 2 + Reach);
    forTexels(blot.Center - reach, blot.Center + reach, [&](size_t texel, glm::vec2 at) {
      const float off = outside(at, blot.Center, blot.Size, turn, std::min(blot.Size.x, blot.Size.y) * 0.2f);
      blots[texel] = std::max(blots[texel], (1 - Rise(0, 0.75f, off)) * blot.Strength);
    });
  }

  const glm::vec3 grass = LinearColor(about.Grass), sunny = LinearColor(about.SunnyGrass),
                  shady = LinearColor(about.ShadyGrass), edge = LinearColor(about.EdgeGrass),
                  sand = LinearColor(about.Sand), darkSand = LinearColor(about.DarkSand),
                  rim = LinearColor(about.SandRim), soil = LinearColor(about.Soil),
                  wetSoil = LinearColor(about.WetSoil), water = LinearColor(about.Water),
                  deepWater = LinearColor(about.DeepWater);
  std::array<uint8_t, 4097> bent;
  for (size_t i = 0; i < bent.size(); ++i) {
    const float value = float(i) / 4096;
    bent[i] =
        uint8_t((value <= 0.0031308f ? value * 12.92f : 1.055f * std::pow(value, 1 / 2.4f) - 0.055f) * 255 + 0.5f);
  }

  const NoiseMap wideNoise(_minimum * 0.22f, step * 0.22f, size, 1), fineNoise(_minimum * 0.9f, step * 0.9f, size, 2),
      crumbNoise(_minimum * 2.6f, step * 2.6f, size, 3),
      ripples(_minimum * glm::vec2(0.5f, 1.9f), step * glm::vec2(0.5f, 1.9f), size, 4);
  _colors.Size = size;
  _colors.Pixels.resize(count * 4);
  for (int y = 0; y < size.y; ++y)
    for (int x = 0; x < size.x; ++x) {
      const size_t texel = size_t(y) * size_t(size.x) + size_t(x);
      const float wide = wideNoise.At(x, y), fine = fineNoise.At(x, y);
      const float crumbs = 0.10f * fine + 0.05f * crumbNoise.At(x, y);
      auto outsideOf = [&](GroundDescription::Surface surface) {
        const std::vector<float>& list = distances[size_t(surface)];
        return list.empty() ? Far : list[texel] + crumbs;
      };

      glm::vec3 color = glm::mix(grass, sunny, Rise(-0.05f, 0.12f, wide + 0.25f * fine));
      color = glm::mix(color, shady, Rise(0.12f, 0.3f, 0.2f * fine - wide) * 0.75f);
      color = glm::mix(color, edge, blots[texel]);
      const float toSand = outsideOf(GroundDescription::Surface::Sand);
      color = glm::mix(color, shady, (1 - Rise(0.05f, 0.55f, toSand)) * 0.8f);
      if (toSand < 0.05f) {
        glm::vec3 path = glm::mix(darkSand, sand, Rise(-0.1f, 0.2f, fine + 0.2f));
        path = glm::mix(path, rim, Rise(-0.2f, -0.04f, toSand));
        color = glm::mix(path, color, Rise(-0.02f, 0.04f, toSand));
      }
      for (bool isWet : {false, true}) {
        const float toSoil = outsideOf(isWet ? GroundDescription::Surface::WetSoil : GroundDescription::Surface::Soil);
        if (toSoil > 0.5f) continue;
        color = glm::mix(color, edge, (1 - Rise(0.f, 0.5f, toSoil)) * 0.7f);
        const glm::vec3 earth = (isWet ? wetSoil : soil) * (1 + 0.25f * fine);
        color = glm::mix(earth, color, Rise(-0.02f, 0.04f, toSoil));
      }
      const float toWater = outsideOf(GroundDescription::Surface::Water);
      if (toWater < 0.5f) {  // from the outside in: beach, foam, deepening water
        color = glm::mix(glm::mix(rim, sand, Rise(0.35f, 0.1f, toWater)), color, Rise(0.36f, 0.42f, toWater));
        glm::vec3 lake = glm::mix(deepWater, water, Rise(-4.5f, -0.3f, toWater + 2 * wide));
        lake = glm::mix(lake, glm::vec3(0.85f, 0.95f, 1), Rise(0.3f, 0.36f, ripples.At(x, y)) * 0.18f);
        const glm::vec3 foamy = glm::mix(lake, glm::vec3(0.85f, 0.95f, 1), Rise(-0.14f, -0.06f, toWater) * 0.8f);
        color = glm::mix(foamy, color, Rise(-0.02f, 0.03f, toWater));
      }
      uint8_t* pixel = &_colors.Pixels[texel * 4];
      for (int i = 0; i < 3; ++i) pixel[i] = bent[size_t(glm::clamp(color[i], 0.f, 1.f) * 4096)];
      pixel[3] = 255;
    }
}

}  // namespace Engine
