/*
 * Computes the colour texture of a ground on the CPU while a Ground is constructed. TexelGrid
 * picks the resolution and maps texels to world (x, z). GroundPainter first rasterizes paths and
 * areas into signed distances, negative inside, and blots into strengths; Paint then turns these
 * and four noise maps into pixels. Because a surface is stored as a distance, its outline, rim,
 * shade or foam comes from comparing one number with thresholds. Colours are mixed in linear light
 * and converted to sRGB at the very end.
 */
#include "engine/view/Ground.h"

#include <glm/gtc/color_space.hpp>

namespace Engine {
namespace {

constexpr float TexelsPerUnit = 24;
constexpr int MostTexels = 1'000'000;  // larger grounds get fewer texels per unit

// Deterministic gradient noise in about [-0.5, 0.5], with a wavelength of one unit.
float Noise(glm::vec2 at, uint32_t seed) {
  const glm::vec2 cell = glm::floor(at), inside = at - cell;
  // The corners of a cell get pseudo-random gradients from a hash of their coordinates.
  // Neighbouring cells hash a shared corner alike, which keeps the noise continuous. Casting to
  // unsigned makes negative coordinates wrap in a defined way.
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
  // The 2 leaves room for the next column and row, which At reads too. With 960 texels a row has
  // 242 samples, and texel 959 reads samples 239 and 240.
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

// A smooth step from 0 at `from` to 1 at `to`. `from` may be the larger one: Rise(0.35f, 0.1f, d)
// is 1 up to d = 0.1 and 0 from 0.35 on. The two must differ, or this divides by zero.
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
    // Stops short of t = 1, which is the first sample of the next segment; the very last point is
    // added after the loop. Three points give 2 * 8 + 1 = 17 samples. A single point comes back
    // alone, and a path made of it paints nothing.
    for (int step = 0; step < 8; ++step) {
      const float t = float(step) / 8;
      result.push_back(0.5f * (2.f * b + (c - a) * t + (2.f * a - 5.f * b + 4.f * c - d) * t * t +
                               (3.f * b - a - 3.f * c + d) * t * t * t));
    }
  }
  if (last >= 0) result.push_back(points.back());
  return result;
}

// Signed distance to a rounded box whose x axis points along `turn`.
float DistanceToBox(glm::vec2 at, glm::vec2 center, glm::vec2 size, glm::vec2 turn, float radius) {
  const glm::vec2 d = at - center;
  const glm::vec2 local(d.x * turn.x + d.y * turn.y, d.y * turn.x - d.x * turn.y);
  // Measures to a box shrunk by the radius, then subtracts the radius, which rounds the corners.
  // For a size of (4, 2), a radius of 0.5 and the local point (3, 0), q is (1.5, -0.5) and the
  // result 1.5 + 0 - 0.5 = 1.
  const glm::vec2 q = glm::abs(local) - size * 0.5f + radius;
  return glm::length(glm::max(q, 0.f)) + std::min(std::max(q.x, q.y), 0.f) - radius;
}

// Maps the texels of the ground's texture to world (x, z).
struct TexelGrid {
  glm::vec2 Minimum, Step;
  glm::ivec2 Size;

  TexelGrid(glm::vec2 minimum, glm::vec2 maximum) : Minimum(minimum) {
    const glm::vec2 extent = maximum - minimum;
    // The default ground of 40 by 40 units gets the full 24 texels per unit, 960 by 960. One of
    // 100 by 100 gets sqrt(1000000 / 10000) = 10 per unit.
    const float perUnit = std::min(TexelsPerUnit, std::sqrt(float(MostTexels) / (extent.x * extent.y)));
    Size = glm::clamp(glm::ivec2(extent * perUnit), glm::ivec2(1), glm::ivec2(4096));
    // Derived from the rounded and clamped size, so the texels cover the extent exactly even where
    // they are not square.
    Step = extent / glm::vec2(Size);
  }
  size_t Count() const { return size_t(Size.x) * size_t(Size.y); }
  size_t Index(int x, int y) const { return size_t(y) * size_t(Size.x) + size_t(x); }
  NoiseMap NoiseOf(glm::vec2 frequency, uint32_t seed) const {
    return {Minimum * frequency, Step * frequency, Size, seed};
  }
  // Calls visit(index, position) for the texels in a rectangle.
  template <class Visit>
  void ForEach(glm::vec2 from, glm::vec2 to, Visit visit) const {
    // Clipping to the texture lets shapes lie partly or wholly outside the ground.
    const glm::ivec2 first = glm::max(glm::ivec2(glm::floor((from - Minimum) / Step)), glm::ivec2(0));
    const glm::ivec2 end = glm::min(glm::ivec2(glm::ceil((to - Minimum) / Step)), Size);
    for (int y = first.y; y < end.y; ++y)
      for (int x = first.x; x < end.x; ++x) visit(Index(x, y), Minimum + (glm::vec2(x, y) + 0.5f) * Step);
  }
};

glm::vec3 Linear(Color color) { return glm::convertSRGBToLinear(glm::vec3(color.R, color.G, color.B)); }

// The colours of a GroundDescription, made linear.
struct Palette {
  explicit Palette(const GroundDescription& about) : About(about) {}
  // Has to be declared first: the initializers below read it, and members are initialized in the
  // order of their declaration.
  const GroundDescription& About;
  glm::vec3 Grass = Linear(About.Grass), SunnyGrass = Linear(About.SunnyGrass);
  glm::vec3 ShadyGrass = Linear(About.ShadyGrass), EdgeGrass = Linear(About.EdgeGrass);
  glm::vec3 Sand = Linear(About.Sand), DarkSand = Linear(About.DarkSand), Rim = Linear(About.SandRim);
  glm::vec3 Soil = Linear(About.Soil), WetSoil = Linear(About.WetSoil);
  glm::vec3 Water = Linear(About.Water), DeepWater = Linear(About.DeepWater), Foam{0.85f, 0.95f, 1};
};

// Rasterizes paths, areas and blots into distance fields, then colours each texel from those and from noise.
class GroundPainter {
 public:
  GroundPainter(const GroundDescription& about, const TexelGrid& grid)
      : _grid(grid), _colors(about), _blots(grid.Count(), 0.f) {
    for (const auto& path : about.Paths) Add(path);
    for (const auto& area : about.Areas) Add(area);
    for (const auto& blot : about.Blots) Add(blot);
  }

  Picture Paint() const {
    // Replaces a pow per channel. The extra entry gives a value of exactly 1 its own index, 4096.
    // Near black, where the curve is steepest, one entry adds 12.92 * 255 / 4096 = 0.8 levels, so
    // no output level is skipped.
    std::array<uint8_t, 4097> toSrgb;
    for (size_t i = 0; i < toSrgb.size(); ++i) {
      const float value = float(i) / 4096;
      toSrgb[i] =
          uint8_t((value <= 0.0031308f ? value * 12.92f : 1.055f * std::pow(value, 1 / 2.4f) - 0.055f) * 255 + 0.5f);
    }
    Picture picture{_grid.Size, std::vector<uint8_t>(_grid.Count() * 4, 255)};
    for (int y = 0; y < _grid.Size.y; ++y)
      for (int x = 0; x < _grid.Size.x; ++x) {
        const glm::vec3 color = ColorAt(x, y);
        uint8_t* pixel = &picture.Pixels[_grid.Index(x, y) * 4];
        for (int i = 0; i < 3; ++i) pixel[i] = toSrgb[size_t(glm::clamp(color[i], 0.f, 1.f) * 4096)];
      }
    return picture;
  }

 private:
  static constexpr float Far = 2;       // the distance of texels that nothing reaches
  // Must exceed the widest effects: blots fade out at 0.75, and the shade beside sand at 0.55 plus
  // the roughness. With less, the visited rectangle would show as a step in the colours.
  static constexpr float Reach = 0.9f;  // how far beyond its outline a shape affects the colours

  std::vector<float>& DistancesTo(GroundSurface surface) {
    std::vector<float>& distances = _distances[size_t(surface)];
    if (distances.empty()) distances.assign(_grid.Count(), Far);
    return distances;
  }

  void Add(const GroundDescription::Path& path) {
    std::vector<float>& distances = DistancesTo(path.Of);
    const std::vector<glm::vec2> points = Smooth(path.Points);
    for (size_t i = 1; i < points.size(); ++i) {
      const glm::vec2 a = points[i - 1], b = points[i], along = b - a;
      // The lower bound avoids 0 / 0 where two points coincide; the segment then acts as a disc
      // around `a`.
      const float square = std::max(glm::dot(along, along), 1e-8f), half = path.Width / 2;
      _grid.ForEach(glm::min(a, b) - half - Reach, glm::max(a, b) + half + Reach, [&](size_t texel, glm::vec2 at) {
        const glm::vec2 off = at - a - along * glm::clamp(glm::dot(at - a, along) / square, 0.f, 1.f);
        // The minimum merges segments and shapes of one surface without seams. With a width of
        // 1.3, a texel 1 unit from the middle line gets 1 - 0.65 = 0.35.
        distances[texel] = std::min(distances[texel], glm::length(off) - half);
      });
    }
  }

  void Add(const GroundDescription::Area& area) {
    std::vector<float>& distances = DistancesTo(area.Of);
    // Half the diagonal covers the corners at any turn: a size of (6, 8) gives 5 units plus Reach.
    const glm::vec2 turn = Direction(area.Turn), reach(glm::length(area.Size) / 2 + Reach);
    const float radius = std::min({area.Radius, area.Size.x / 2, area.Size.y / 2});
    _grid.ForEach(area.Center - reach, area.Center + reach, [&](size_t texel, glm::vec2 at) {
      distances[texel] = std::min(distances[texel], DistanceToBox(at, area.Center, area.Size, turn, radius));
    });
  }

  void Add(const GroundDescription::Blot& blot) {
    const glm::vec2 turn = Direction(blot.Turn), reach(glm::length(blot.Size) / 2 + Reach);
    const float radius = std::min(blot.Size.x, blot.Size.y) * 0.2f;
    _grid.ForEach(blot.Center - reach, blot.Center + reach, [&](size_t texel, glm::vec2 at) {
      const float distance = DistanceToBox(at, blot.Center, blot.Size, turn, radius);
      // Full strength inside the box, none from 0.75 units outside. The maximum keeps overlapping
      // blots from adding up.
      _blots[texel] = std::max(_blots[texel], (1 - Rise(0, 0.75f, distance)) * blot.Strength);
    });
  }

  glm::vec3 ColorAt(int x, int y) const {
    const size_t texel = _grid.Index(x, y);
    // The Renderer repeats the edge texels beyond the texture, so all variation fades out there or it would streak.
    const glm::vec2 toEdge = glm::vec2(glm::min(glm::ivec2(x, y), _grid.Size - 1 - glm::ivec2(x, y))) * _grid.Step;
    const float variation = Rise(0, 2, std::min(toEdge.x, toEdge.y));
    const float wide = _wideNoise.At(x, y) * variation, fine = _fineNoise.At(x, y) * variation;
    const float roughness = 0.10f * fine + 0.05f * _crumbNoise.At(x, y) * variation;
    const auto distanceTo = [&](GroundSurface surface) {
      const std::vector<float>& distances = _distances[size_t(surface)];
      return distances.empty() ? Far : distances[texel] + roughness;
    };

    glm::vec3 color = glm::mix(_colors.Grass, _colors.SunnyGrass, Rise(-0.05f, 0.12f, wide + 0.25f * fine));
    color = glm::mix(color, _colors.ShadyGrass, Rise(0.12f, 0.3f, 0.2f * fine - wide) * 0.75f);
    color = glm::mix(color, _colors.EdgeGrass, _blots[texel] * variation);
    // The order decides what covers what: soil lies over sand, wet soil over both, and water over
    // everything.
    color = WithSand(color, distanceTo(GroundSurface::Sand), fine);
    color = WithSoil(color, distanceTo(GroundSurface::Soil), _colors.Soil * (1 + 0.25f * fine));
    color = WithSoil(color, distanceTo(GroundSurface::WetSoil), _colors.WetSoil * (1 + 0.25f * fine));
    const float toWater = distanceTo(GroundSurface::Water);
    return toWater < 0.5f ? WithWater(color, toWater, wide, _ripples.At(x, y) * variation) : color;
  }

  glm::vec3 WithSand(glm::vec3 color, float distance, float noise) const {
    // The shade in the next line has faded to nothing at this distance, so the early return leaves
    // no visible edge. Change both numbers together.
    if (distance >= 0.55f) return color;
    color = glm::mix(color, _colors.ShadyGrass, (1 - Rise(0.05f, 0.55f, distance)) * 0.8f);
    glm::vec3 sand = glm::mix(_colors.DarkSand, _colors.Sand, Rise(-0.1f, 0.2f, noise + 0.2f));
    sand = glm::mix(sand, _colors.Rim, Rise(-0.2f, -0.04f, distance));
    return glm::mix(sand, color, Rise(-0.02f, 0.04f, distance));
  }

  glm::vec3 WithSoil(glm::vec3 color, float distance, glm::vec3 soil) const {
    if (distance >= 0.5f) return color;
    color = glm::mix(color, _colors.EdgeGrass, (1 - Rise(0.f, 0.5f, distance)) * 0.7f);
    return glm::mix(soil, color, Rise(-0.02f, 0.04f, distance));
  }

  // From the outside in: beach, foam, deepening water.
  glm::vec3 WithWater(glm::vec3 color, float distance, float noise, float ripple) const {
    // The beach turns from Rim at 0.35 to Sand at 0.1, and meets the surroundings between 0.36 and
    // 0.42. The limit of 0.5 in ColorAt must stay above that.
    const glm::vec3 beach = glm::mix(_colors.Rim, _colors.Sand, Rise(0.35f, 0.1f, distance));
    color = glm::mix(beach, color, Rise(0.36f, 0.42f, distance));
    // Without noise, the two colours mix evenly 2.4 units from the shore: (-2.4 + 4.5) / 4.2 =
    // 0.5.
    glm::vec3 water = glm::mix(_colors.DeepWater, _colors.Water, Rise(-4.5f, -0.3f, distance + 2 * noise));
    water = glm::mix(water, _colors.Foam, Rise(0.3f, 0.36f, ripple) * 0.18f);
    water = glm::mix(water, _colors.Foam, Rise(-0.14f, -0.06f, distance) * 0.8f);
    return glm::mix(water, color, Rise(-0.02f, 0.03f, distance));
  }

  const TexelGrid& _grid;
  Palette _colors;
  std::array<std::vector<float>, 4> _distances;  // by GroundSurface; signed, and empty if the surface is unused
  std::vector<float> _blots;
  // The initializers use _grid, so the maps must be declared after it. A frequency is the inverse
  // of a wavelength: 0.22 gives about 4.5 units, and the ripples are 2 units long in x but about
  // 0.5 in z.
  NoiseMap _wideNoise = _grid.NoiseOf(glm::vec2(0.22f), 1), _fineNoise = _grid.NoiseOf(glm::vec2(0.9f), 2);
  NoiseMap _crumbNoise = _grid.NoiseOf(glm::vec2(2.6f), 3), _ripples = _grid.NoiseOf({0.5f, 1.9f}, 4);
};

}  // namespace

void GroundDescription::DescribeFields(FieldList<GroundDescription>& f) {
  FIELD(Minimum).Range(-1000, 1000).Tip("x and z of the corner at the lower left of the screen");
  FIELD(Maximum).Range(-1000, 1000);
  FIELD(Height);
  FIELD(Grass);
  FIELD(SunnyGrass);
  FIELD(ShadyGrass);
  FIELD(EdgeGrass);
  FIELD(Sand);
  FIELD(DarkSand);
  FIELD(SandRim);
  FIELD(Soil);
  FIELD(WetSoil);
  FIELD(Water);
  FIELD(DeepWater);
  FIELD(Paths);
  FIELD(Areas);
  FIELD(Blots).Tip("patches of darker grass around objects");
}

// Each side becomes at least one unit long, so TexelGrid never divides by an area of zero: two
// equal corners at 3 give 3 to 4.
Ground::Ground(const GroundDescription& about)
    : _minimum(glm::min(about.Minimum, about.Maximum)),
      _maximum(glm::max(about.Maximum, _minimum + 1.f)),
      _height(about.Height) {
  const TexelGrid grid(_minimum, _maximum);
  _colors = GroundPainter(about, grid).Paint();
}

}  // namespace Engine
