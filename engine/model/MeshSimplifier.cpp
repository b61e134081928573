#include "engine/model/MeshSimplifier.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <queue>
#include <tuple>

#include <glm/gtc/packing.hpp>

namespace Engine {
namespace {

// A shading error is a squared difference integrated over the area it affects, which makes it comparable with a squared
// distance: wrong shading is acceptable on a tiny face, but not on a wall.
constexpr double NormalWeight = 0.16, ColorWeight = 0.45;
// Applies whatever the area, or a petal or kernel would take on the look of its dark underside as it shrinks.
constexpr double PointColorWeight = 0.04, PointNormalWeight = 0.004;
constexpr double BorderWeight = 2;
constexpr float SmallestCosine = 0.2f;  // between a triangle's normals before and after a collapse
constexpr int Attributes = 6;
constexpr uint32_t None = ~0u;

using Triangle = std::array<uint32_t, 3>;

// A weighted sum of squared linear functions of a point.
struct Quadric {
  double Xx = 0, Xy = 0, Xz = 0, Yy = 0, Yz = 0, Zz = 0, X = 0, Y = 0, Z = 0, Constant = 0;

  static Quadric Of(glm::dvec4 f, double weight) {
    const glm::dvec4 w = f * weight;
    return {w.x * f.x, w.x * f.y, w.x * f.z, w.y * f.y, w.y * f.z,
            w.z * f.z, w.x * f.w, w.y * f.w, w.z * f.w, w.w * f.w};
  }
  void operator+=(const Quadric& q) {
    Xx += q.Xx, Xy += q.Xy, Xz += q.Xz, Yy += q.Yy, Yz += q.Yz, Zz += q.Zz;
    X += q.X, Y += q.Y, Z += q.Z, Constant += q.Constant;
  }
  double At(const glm::dvec3& p) const {
    return p.x * (Xx * p.x + 2 * (Xy * p.y + Xz * p.z + X)) + p.y * (Yy * p.y + 2 * (Yz * p.z + Y)) +
           p.z * (Zz * p.z + 2 * Z) + Constant;
  }
};

// The original triangles that a vertex stands for: their planes, and their attributes as linear functions of position.
struct Surface {
  Quadric Planes, Shading;
  std::array<glm::dvec4, Attributes> Gradients{};
  double PlaneWeight = 0, Area = 0;

  void operator+=(const Surface& other) {
    Planes += other.Planes;
    Shading += other.Shading;
    for (int i = 0; i < Attributes; ++i) Gradients[i] += other.Gradients[i];
    PlaneWeight += other.PlaneWeight;
    Area += other.Area;
  }
};

struct Point {
  glm::dvec3 Position;
  std::array<double, Attributes> Values{};
  Surface Covers;
  std::vector<uint32_t> Triangles;
  bool IsLocked = false;
  uint32_t Version = 0;  // invalidates older entries of the queue
};

struct Collapse {
  float Cost;
  uint32_t From, To, Version;
  bool operator<(const Collapse& other) const { return Cost > other.Cost; }
};

bool Contains(const Triangle& triangle, uint32_t point) {
  return triangle[0] == point || triangle[1] == point || triangle[2] == point;
}

// For each vertex, one representative of all that share its part and position.
std::vector<uint32_t> Weld(const std::vector<Model::Vertex>& vertices) {
  const auto key = [&](uint32_t i) {
    return std::tie(vertices[i].Part, vertices[i].Position.x, vertices[i].Position.y, vertices[i].Position.z);
  };
  std::vector<uint32_t> order(vertices.size()), welded(vertices.size());
  std::iota(order.begin(), order.end(), 0u);
  std::sort(order.begin(), order.end(), [&](uint32_t a, uint32_t b) { return key(a) < key(b); });
  for (size_t i = 0; i < order.size(); ++i)
    welded[order[i]] = i > 0 && key(order[i]) == key(order[i - 1]) ? welded[order[i - 1]] : order[i];
  return welded;
}

class Simplifier {
 public:
  Simplifier(const Model::Mesh& mesh, SimplifyFor purpose)
      : _mesh(mesh), _keepsShading(purpose == SimplifyFor::Shading), _points(mesh.Vertices.size()) {
    ReadMesh();
    for (const Triangle& triangle : _triangles) AddSurface(triangle);
    for (uint32_t point = 0; point < _points.size(); ++point) QueueCheapestCollapse(point);
  }

  void CollapseUpTo(float tolerance) {
    while (!_queue.empty() && _queue.top().Cost <= tolerance * tolerance) {
      const Collapse next = _queue.top();
      _queue.pop();
      if (next.Version != _points[next.From].Version) continue;
      if (Flips(next.From, next.To))
        QueueCheapestCollapse(next.From, /*skipsFlips=*/true);
      else
        Apply(next.From, next.To);
    }
  }

  // Vertices come in the order of their first use, which suits the driver's vertex cache.
  Model::Mesh Result() const {
    Model::Mesh result;
    std::vector<uint32_t> renumbered(_points.size(), None);
    for (const Triangle& triangle : _triangles) {
      if (triangle[0] == None) continue;
      for (const uint32_t point : triangle) {
        if (renumbered[point] == None) {
          renumbered[point] = uint32_t(result.Vertices.size());
          result.Vertices.push_back(_mesh.Vertices[point]);
        }
        result.Indices.push_back(renumbered[point]);
      }
    }
    return result;
  }

 private:
  void ReadMesh() {
    const std::vector<uint32_t> welded = Weld(_mesh.Vertices);
    for (uint32_t i = 0; i < _points.size(); ++i) {
      const Model::Vertex& vertex = _mesh.Vertices[i];
      const glm::vec4 normal = glm::unpackSnorm3x10_1x2(vertex.Normal);
      _points[i].Position = vertex.Position;
      _points[i].Triangles.reserve(12);
      for (int axis = 0; axis < 3; ++axis) {
        _points[i].Values[axis] = normal[axis] * NormalWeight;
        _points[i].Values[3 + axis] = vertex.Color[axis] / 255.0 * ColorWeight;
      }
      // Moving one side of a hard edge or colour seam would open a crack.
      if (_keepsShading && welded[i] != i) _points[i].IsLocked = _points[welded[i]].IsLocked = true;
    }
    for (size_t i = 0; i + 2 < _mesh.Indices.size(); i += 3) {
      Triangle triangle{_mesh.Indices[i], _mesh.Indices[i + 1], _mesh.Indices[i + 2]};
      if (!_keepsShading)
        for (uint32_t& point : triangle) point = welded[point];
      if (triangle[0] == triangle[1] || triangle[1] == triangle[2] || triangle[0] == triangle[2]) continue;
      for (const uint32_t point : triangle) _points[point].Triangles.push_back(uint32_t(_triangles.size()));
      _triangles.push_back(triangle);
    }
  }

  void AddSurface(const Triangle& triangle) {
    const Point &a = _points[triangle[0]], &b = _points[triangle[1]], &c = _points[triangle[2]];
    const glm::dvec3 u = b.Position - a.Position, v = c.Position - a.Position, cross = glm::cross(u, v);
    const double doubleArea = glm::length(cross);
    if (doubleArea < 1e-12) return;
    const glm::dvec3 normal = cross / doubleArea;

    // Planes are weighted by length instead of area, so that the narrow rim of a thin plate holds its outline.
    Surface surface;
    surface.PlaneWeight = glm::length(u) + glm::length(v) + glm::length(v - u);
    surface.Planes = Quadric::Of({normal, -glm::dot(normal, a.Position)}, surface.PlaneWeight);
    if (_keepsShading) {
      surface.Area = doubleArea / 6;  // a third for each corner
      const glm::dvec3 towardsB = glm::cross(v, normal) / doubleArea, towardsC = glm::cross(normal, u) / doubleArea;
      for (int i = 0; i < Attributes; ++i) {
        const glm::dvec3 slope = towardsB * (b.Values[i] - a.Values[i]) + towardsC * (c.Values[i] - a.Values[i]);
        const glm::dvec4 function(slope, a.Values[i] - glm::dot(slope, a.Position));
        surface.Shading += Quadric::Of(function, surface.Area);
        surface.Gradients[i] = function * surface.Area;
      }
    }
    for (int corner = 0; corner < 3; ++corner) {
      _points[triangle[corner]].Covers += surface;
      HoldIfBorder(triangle[corner], triangle[(corner + 1) % 3], normal);
    }
  }

  // An edge with only one triangle gets a plane across that triangle, or the hole beside it could grow for free.
  void HoldIfBorder(uint32_t from, uint32_t to, glm::dvec3 normal) {
    int uses = 0;
    for (const uint32_t triangle : _points[from].Triangles) uses += Contains(_triangles[triangle], to);
    if (uses > 1) return;
    const glm::dvec3 edge = _points[to].Position - _points[from].Position;
    const glm::dvec3 across = glm::normalize(glm::cross(edge, normal));
    const double weight = 3 * glm::length(edge) * BorderWeight;
    for (const uint32_t point : {from, to}) {
      _points[point].Covers.Planes += Quadric::Of({across, -glm::dot(across, _points[from].Position)}, weight);
      _points[point].Covers.PlaneWeight += weight;
    }
  }

  // The squared error of representing the surface of `from` by `point`.
  double Cost(const Point& from, const Point& point) const {
    const Surface& surface = from.Covers;
    const glm::dvec3& p = point.Position;
    double cost = surface.Planes.At(p) / std::max(surface.PlaneWeight, 1e-12);
    if (!_keepsShading) return cost;
    cost += surface.Shading.At(p);
    for (int i = 0; i < Attributes; ++i) {
      const glm::dvec4& g = surface.Gradients[i];
      const double change = point.Values[i] - from.Values[i];
      cost += change * change * (i < 3 ? PointNormalWeight : PointColorWeight);
      cost += point.Values[i] * (point.Values[i] * surface.Area - 2 * (g.x * p.x + g.y * p.y + g.z * p.z + g.w));
    }
    return cost;
  }

  bool Flips(uint32_t from, uint32_t to) const {
    const glm::vec3 before = _mesh.Vertices[from].Position, after = _mesh.Vertices[to].Position;
    for (const uint32_t index : _points[from].Triangles) {
      const Triangle& triangle = _triangles[index];
      if (Contains(triangle, to)) continue;
      const int corner = triangle[0] == from ? 0 : triangle[1] == from ? 1 : 2;
      const glm::vec3 b = _mesh.Vertices[triangle[(corner + 1) % 3]].Position;
      const glm::vec3 edge = _mesh.Vertices[triangle[(corner + 2) % 3]].Position - b;
      const glm::vec3 old = glm::cross(edge, before - b), now = glm::cross(edge, after - b);
      if (glm::dot(old, now) < SmallestCosine * std::sqrt(glm::dot(old, old) * glm::dot(now, now))) return true;
    }
    return false;
  }

  void CollectNeighbours(uint32_t point, std::vector<uint32_t>& neighbours) const {
    neighbours.clear();
    for (const uint32_t triangle : _points[point].Triangles)
      for (const uint32_t other : _triangles[triangle])
        if (other != point && std::find(neighbours.begin(), neighbours.end(), other) == neighbours.end())
          neighbours.push_back(other);
  }

  // Flips are rare and costly to test for, so the first attempt leaves that until the collapse is due.
  void QueueCheapestCollapse(uint32_t from, bool skipsFlips = false) {
    Point& point = _points[from];
    Collapse best{std::numeric_limits<float>::max(), from, None, ++point.Version};
    if (point.IsLocked) return;
    CollectNeighbours(from, _candidates);
    for (const uint32_t to : _candidates) {
      const auto cost = float(Cost(point, _points[to]));
      if (cost < best.Cost && !(skipsFlips && Flips(from, to))) best.Cost = cost, best.To = to;
    }
    if (best.To != None) _queue.push(best);
  }

  void Apply(uint32_t from, uint32_t to) {
    CollectNeighbours(from, _affected);
    for (const uint32_t index : std::exchange(_points[from].Triangles, {})) {
      Triangle& triangle = _triangles[index];
      if (Contains(triangle, to)) {
        for (const uint32_t point : triangle) std::erase(_points[point].Triangles, index);
        triangle[0] = None;
      } else {
        std::replace(triangle.begin(), triangle.end(), from, to);
        _points[to].Triangles.push_back(index);
      }
    }
    _points[to].Covers += _points[from].Covers;
    ++_points[from].Version;
    for (const uint32_t point : _affected) QueueCheapestCollapse(point);
  }

  const Model::Mesh& _mesh;
  bool _keepsShading;
  std::vector<Point> _points;
  std::vector<Triangle> _triangles;  // removed ones start with None
  std::priority_queue<Collapse> _queue;
  std::vector<uint32_t> _candidates, _affected;  // kept to save allocations
};

}  // namespace

std::vector<Model::Mesh> SimplifyMesh(const Model::Mesh& mesh, std::span<const float> tolerances, SimplifyFor purpose) {
  Simplifier simplifier(mesh, purpose);
  std::vector<Model::Mesh> results;
  for (const float tolerance : tolerances) {
    simplifier.CollapseUpTo(tolerance);
    results.push_back(simplifier.Result());
  }
  return results;
}

}  // namespace Engine
