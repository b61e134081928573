/*
 * Turns a binary glTF file, given by path or as bytes, into a Model. tinygltf parses the
 * container; Build then walks the scene's node tree, appends the triangles of each node's mesh to
 * one shared mesh under a part number of its own, and finally reads the animations. Bad data throw
 * from any depth through Refuse, and ReadModel turns the exception into a null result with a
 * message. The z axis is mirrored on the way in, so positions, normals, rotations, their animation
 * keys and the triangle winding have to change together.
 */
#include "engine/model/ModelFile.h"

#include "engine/model/Model.h"

#include <fstream>
#include <stdexcept>

#include <tiny_gltf.h>

namespace Engine {
namespace {

// Files are untrusted input: every index and size is checked before use.
[[noreturn]] void Refuse(const std::string& why) { throw std::runtime_error(why); }

// An index of -1, which glTF readers use for "none", is refused too, so callers test for optional
// references before they call this.
template <class T>
const T& Pick(const std::vector<T>& list, int index, const char* what) {
  if (index < 0 || size_t(index) >= list.size()) Refuse(std::string("it refers to a missing ") + what);
  return list[size_t(index)];
}

template <class T>
float ToFloat(const unsigned char* data, bool normalized) {
  T value;
  // File data need not be aligned for T, so the bytes are copied instead of being read through a
  // cast pointer.
  std::memcpy(&value, data, sizeof value);
  if constexpr (std::is_floating_point_v<T>) return std::isfinite(value) ? value : 0;
  if (!normalized) return float(value);
  // Signed types reach one step further down than up: as int8_t, -127 gives exactly -1, but -128
  // would give about -1.008 without the clamp.
  return std::max(float(value) / float(std::numeric_limits<T>::max()), -1.f);
}

// A view of one accessor's elements within a buffer of the parsed file. It owns nothing, so the
// file must outlive it. The readers do no range checks: Open has verified the extent of all
// elements, and callers keep `element` below Count and `component` below Components.
struct Elements {
  const unsigned char* Data;
  size_t Count, Stride, Components, ComponentSize;
  int Type;
  bool Normalized;

  float Float(size_t element, size_t component) const {
    const unsigned char* at = Data + element * Stride + component * ComponentSize;
    switch (Type) {
      case TINYGLTF_COMPONENT_TYPE_BYTE: return ToFloat<int8_t>(at, Normalized);
      case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE: return ToFloat<uint8_t>(at, Normalized);
      case TINYGLTF_COMPONENT_TYPE_SHORT: return ToFloat<int16_t>(at, Normalized);
      case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT: return ToFloat<uint16_t>(at, Normalized);
      default: return ToFloat<float>(at, false);
    }
  }
  uint32_t Index(size_t element) const {
    const unsigned char* at = Data + element * Stride;
    uint32_t value = 0;  // assumes a little-endian machine
    std::memcpy(&value, at, ComponentSize);
    return value;
  }
  glm::vec3 Vector(size_t element) const { return {Float(element, 0), Float(element, 1), Float(element, 2)}; }
};

// `components` is a minimum: a colour with four components passes where three are asked for, and
// the fourth is never read. With `indices`, only unsigned integers are accepted.
Elements Open(const tinygltf::Model& file, int index, size_t components, bool indices = false) {
  const tinygltf::Accessor& accessor = Pick(file.accessors, index, "accessor");
  if (accessor.sparse.isSparse) Refuse("sparse data are not supported");
  const tinygltf::BufferView& view = Pick(file.bufferViews, accessor.bufferView, "buffer view");
  const tinygltf::Buffer& buffer = Pick(file.buffers, view.buffer, "buffer");
  Elements elements{};
  elements.Type = accessor.componentType;
  elements.Normalized = accessor.normalized;
  const int size = tinygltf::GetComponentSizeInBytes(uint32_t(accessor.componentType));
  const int found = tinygltf::GetNumComponentsInType(uint32_t(accessor.type));
  const bool whole = accessor.componentType == TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE ||
                     accessor.componentType == TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT ||
                     accessor.componentType == TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT;
  if (size <= 0 || size > 4 || found < int(components) || (indices && !whole) ||
      (!indices && accessor.componentType == TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT))
    Refuse("its data have an unexpected type");
  elements.ComponentSize = size_t(size);
  elements.Components = size_t(found);
  elements.Count = accessor.count;
  const size_t tight = size_t(size) * size_t(found);
  elements.Stride = view.byteStride ? view.byteStride : tight;
  const size_t length = buffer.data.size();
  // The offsets are compared by subtraction, because a huge offset from the file could make a sum
  // wrap around and pass.
  if (elements.Stride < tight || view.byteOffset > length || accessor.byteOffset > length - view.byteOffset)
    Refuse("its data lie outside of the file");
  const size_t start = view.byteOffset + accessor.byteOffset;
  // The last element needs only its own bytes, not a full stride. Three elements of 12 bytes at a
  // stride of 16 take 2 * 16 + 12 = 44 bytes: with 44 left, (44 - 12) / 16 = 2 passes, and with 43
  // the quotient is 1 and the file is refused. Dividing also avoids overflow from a huge count.
  if (elements.Count && (length - start < tight || (elements.Count - 1) > (length - start - tight) / elements.Stride))
    Refuse("its data lie outside of the file");
  elements.Data = buffer.data.data() + start;
  return elements;
}

// Returns -1 if the attribute is absent. AddPrimitive skips optional attributes on that value,
// while for positions it goes on to Open, which refuses it.
int Attribute(const tinygltf::Primitive& primitive, const char* name) {
  const auto found = primitive.attributes.find(name);
  return found == primitive.attributes.end() ? -1 : found->second;
}

glm::vec3 MaterialColor(const tinygltf::Model& file, int material) {
  if (material < 0) return glm::vec3(1);
  const auto& factor = Pick(file.materials, material, "material").pbrMetallicRoughness.baseColorFactor;
  return factor.size() < 3 ? glm::vec3(1) : glm::vec3(factor[0], factor[1], factor[2]);
}

// Appends to `mesh`, which already holds the primitives added before, so new indices are offset by
// the number of vertices present.
void AddPrimitive(const tinygltf::Model& file, const tinygltf::Primitive& primitive, int part, Model::Mesh& mesh) {
  if (primitive.mode != TINYGLTF_MODE_TRIANGLES && primitive.mode != -1) return;  // ignore lines and points
  const Elements positions = Open(file, Attribute(primitive, "POSITION"), 3);
  const int normalsAt = Attribute(primitive, "NORMAL"), colorsAt = Attribute(primitive, "COLOR_0");
  std::optional<Elements> normals, colors;
  if (normalsAt >= 0) normals = Open(file, normalsAt, 3);
  if (colorsAt >= 0) colors = Open(file, colorsAt, 3);
  if ((normals && normals->Count < positions.Count) || (colors && colors->Count < positions.Count))
    Refuse("it has fewer normals or colours than points");

  std::vector<uint32_t> indices;
  if (primitive.indices >= 0) {
    const Elements list = Open(file, primitive.indices, 1, true);
    indices.reserve(list.Count);
    for (size_t i = 0; i < list.Count; ++i) indices.push_back(list.Index(i));
  } else {
    for (uint32_t i = 0; i < positions.Count; ++i) indices.push_back(i);
  }
  // Drops one or two leftover indices, so 8 become 6, because the loops below read whole triples.
  indices.resize(indices.size() / 3 * 3);
  for (uint32_t index : indices)
    if (index >= positions.Count) Refuse("a triangle refers to a missing point");

  const glm::vec3 mirror(1, 1, -1), material = MaterialColor(file, primitive.material);
  auto color = [&](size_t i) { return colors ? colors->Vector(i) * material : material; };
  if (normals) {
    const uint32_t first = uint32_t(mesh.Vertices.size());
    for (size_t i = 0; i < positions.Count; ++i)
      mesh.Vertices.push_back(
          Model::MakeVertex(positions.Vector(i) * mirror, normals->Vector(i) * mirror, color(i), part));
    // Mirroring one axis reverses the winding. Emitting the corners as 0, 2, 1 restores it, so
    // that cross(b - a, c - a) points outwards as Model::Mesh requires.
    for (size_t i = 0; i < indices.size(); i += 3)
      for (size_t corner : {0, 2, 1}) mesh.Indices.push_back(first + indices[i + corner]);
  } else {  // glTF prescribes flat shading if there are no normals
    for (size_t i = 0; i < indices.size(); i += 3) {
      std::array<glm::vec3, 3> corners;
      for (size_t k = 0; k < 3; ++k) corners[k] = positions.Vector(indices[i + k]) * mirror;
      // The same reversal of the winding as above, done before the cross product so that the
      // normal points outwards as well.
      std::swap(corners[1], corners[2]);
      const glm::vec3 normal = glm::cross(corners[1] - corners[0], corners[2] - corners[0]);
      for (size_t k = 0; k < 3; ++k) {
        mesh.Indices.push_back(uint32_t(mesh.Vertices.size()));
        // The corners were swapped but the indices were not, so the colour is looked up in swapped
        // order: k = 0, 1, 2 reads indices 0, 2, 1.
        mesh.Vertices.push_back(Model::MakeVertex(corners[k], normal, color(indices[i + (3 - k) % 3]), part));
      }
    }
  }
}

glm::vec3 MirrorPosition(glm::vec3 position) { return position * glm::vec3(1, 1, -1); }
// Mirroring z reverses turns about x and y but not those about z, which stay within the xy plane.
// Dividing by the length makes the result a unit quaternion, and a zero one becomes the identity.
glm::quat MirrorRotation(glm::quat q) {
  const float length = glm::length(q);
  return length > 0 ? glm::quat(q.w, -q.x, -q.y, q.z) / length : glm::quat(1, 0, 0, 0);
}

NodeTransform RestOf(const tinygltf::Node& node) {
  NodeTransform rest;
  // The 16 numbers are stored column by column. Each column's length is its scale, and dividing by
  // it leaves the pure rotation that quat_cast needs; a column of length zero is left alone to
  // avoid NaN.
  if (node.matrix.size() == 16) {
    glm::mat4 matrix;
    for (int i = 0; i < 16; ++i) matrix[i / 4][i % 4] = float(node.matrix[size_t(i)]);
    rest.Position = matrix[3];
    for (int i = 0; i < 3; ++i) {
      rest.Scale[i] = glm::length(glm::vec3(matrix[i]));
      if (rest.Scale[i] > 0) matrix[i] /= rest.Scale[i];
    }
    rest.Rotation = glm::quat_cast(glm::mat3(matrix));
  } else {
    const auto &t = node.translation, &r = node.rotation, &s = node.scale;
    if (t.size() == 3) rest.Position = {t[0], t[1], t[2]};
    // glTF stores x, y, z, w, but this constructor takes w first.
    if (r.size() == 4) rest.Rotation = glm::quat(float(r[3]), float(r[0]), float(r[1]), float(r[2]));
    if (s.size() == 3) rest.Scale = {s[0], s[1], s[2]};
  }
  // Scale needs no mirroring, since scaling along the axes gives the same result before or after
  // flipping one of them.
  rest.Position = MirrorPosition(rest.Position);
  rest.Rotation = MirrorRotation(rest.Rotation);
  return rest;
}

template <class T, class Convert>
Clip::Curve<T> ReadCurve(const tinygltf::Model& file, const tinygltf::AnimationSampler& sampler, size_t components,
                         Convert convert) {
  Clip::Curve<T> curve;
  if (sampler.interpolation == "STEP") curve.Between = Clip::Interpolation::Step;
  if (sampler.interpolation == "CUBICSPLINE") curve.Between = Clip::Interpolation::Cubic;
  const Elements times = Open(file, sampler.input, 1), values = Open(file, sampler.output, components);
  const size_t each = curve.Between == Clip::Interpolation::Cubic ? 3 : 1;
  // A cubic key takes three elements, so 3 keys need 9 values: with 8, 8 / 3 = 2 is too few.
  if (values.Count / each < times.Count) Refuse("an animation has fewer values than keys");
  for (size_t i = 0; i < times.Count; ++i) {
    const float time = times.Float(i, 0);
    // Equal times are refused too. Sampling searches the keys by bisection, which works only if
    // they are sorted.
    if (i > 0 && time <= curve.Times.back()) Refuse("an animation runs backwards");
    curve.Times.push_back(time);
    // Cubic key 2 reads elements 6, 7 and 8, and k == 3 / 2 marks 7 as the value between its
    // tangents. Otherwise `each` is 1 and 1 / 2 = 0 marks the only element as the value.
    for (size_t k = 0; k < each; ++k) curve.Values.push_back(convert(values, i * each + k, k == each / 2));
  }
  return curve;
}

std::shared_ptr<const Clip> ReadClip(const tinygltf::Model& file, const tinygltf::Animation& animation) {
  // A channel animates one property of one node. Keying by node index merges the channels of a
  // node into a single track, even if several nodes share a name.
  std::map<int, Clip::Track> tracks;
  for (const tinygltf::AnimationChannel& channel : animation.channels) {
    if (channel.target_node < 0) continue;
    const tinygltf::Node& node = Pick(file.nodes, channel.target_node, "node");
    const tinygltf::AnimationSampler& sampler = Pick(animation.samplers, channel.sampler, "sampler");
    Clip::Track& track = tracks[channel.target_node];
    track.Node = node.name;
    const auto position = [](const Elements& e, size_t i, bool) { return MirrorPosition(e.Vector(i)); };
    const auto scale = [](const Elements& e, size_t i, bool) { return e.Vector(i); };
    const auto rotation = [](const Elements& e, size_t i, bool isValue) {
      const glm::quat q(e.Float(i, 3), e.Float(i, 0), e.Float(i, 1), e.Float(i, 2));
      return isValue ? MirrorRotation(q) : glm::quat(q.w, -q.x, -q.y, q.z);  // tangents are not normalized
    };
    if (channel.target_path == "translation") track.Position = ReadCurve<glm::vec3>(file, sampler, 3, position);
    if (channel.target_path == "rotation") track.Rotation = ReadCurve<glm::quat>(file, sampler, 4, rotation);
    if (channel.target_path == "scale") track.Scale = ReadCurve<glm::vec3>(file, sampler, 3, scale);
  }
  std::vector<Clip::Track> list;
  for (auto& [node, track] : tracks) list.push_back(std::move(track));
  return std::make_shared<Clip>(animation.name, std::move(list));
}

std::shared_ptr<Model> Build(const tinygltf::Model& file, std::string name) {
  std::vector<Model::Node> nodes;
  Model::Mesh mesh;
  int parts = 0;

  std::vector<std::pair<int, int>> waiting;  // stack of (node in the file, parent in `nodes`)
  if (file.scenes.empty()) Refuse("it has no scene");
  const auto& roots = Pick(file.scenes, file.defaultScene < 0 ? 0 : file.defaultScene, "scene").nodes;
  // Pushed in reverse, so that nodes are popped in file order. A node's children are pushed only
  // after it has been added to `nodes`, which keeps every parent ahead of its children as Model
  // expects.
  for (auto root = roots.rbegin(); root != roots.rend(); ++root) waiting.emplace_back(*root, -1);
  std::vector<bool> seen(file.nodes.size());
  while (!waiting.empty()) {
    const auto [index, parent] = waiting.back();
    waiting.pop_back();
    const tinygltf::Node& source = Pick(file.nodes, index, "node");
    // This also ends the walk if the children form a cycle, which would otherwise never finish.
    if (seen[size_t(index)]) Refuse("a node hangs in two places");
    seen[size_t(index)] = true;
    Model::Node node{.Name = source.name, .Parent = parent, .Rest = RestOf(source)};
    if (source.mesh >= 0) {
      // Vertices store their part in one byte, so the limit must be checked before a number is
      // given out. A mesh used by two nodes is added twice, once for each part.
      if (parts == Model::MaximumParts) Refuse("it has more than " + std::to_string(Model::MaximumParts) + " parts");
      node.Part = parts++;
      for (const tinygltf::Primitive& primitive : Pick(file.meshes, source.mesh, "mesh").primitives)
        AddPrimitive(file, primitive, node.Part, mesh);
    }
    nodes.push_back(std::move(node));
    for (auto child = source.children.rbegin(); child != source.children.rend(); ++child)
      waiting.emplace_back(*child, int(nodes.size()) - 1);
  }

  std::vector<std::shared_ptr<const Clip>> clips;
  for (const tinygltf::Animation& animation : file.animations) clips.push_back(ReadClip(file, animation));
  return std::make_shared<Model>(std::move(name), std::move(nodes), std::move(mesh), std::move(clips));
}

// Textures are not used, so skip decoding them.
bool SkipImage(tinygltf::Image*, int, std::string*, std::string*, int, int, const unsigned char*, int, void*) {
  // tinygltf would treat false as a failure to load the file.
  return true;
}

}  // namespace

// Returns null on failure, with the path put in front of the message; on success `error` is left
// as it was.
std::shared_ptr<Model> LoadModel(const std::string& path, std::string name, std::string& error) {
  std::ifstream stream(path, std::ios::binary);
  if (!stream) {
    error = path + ": this model is missing";
    return nullptr;
  }
  const std::string bytes((std::istreambuf_iterator<char>(stream)), std::istreambuf_iterator<char>());
  std::shared_ptr<Model> model = ReadModel(bytes, std::move(name), error);
  if (!model) error = path + ": " + error;
  return model;
}

std::shared_ptr<Model> ReadModel(std::string_view bytes, std::string name, std::string& error) {
  // Besides Refuse, this catches standard exceptions such as a failed allocation, so they reach
  // the caller as a message too.
  try {
    tinygltf::TinyGLTF reader;
    reader.SetImageLoader(SkipImage, nullptr);
    tinygltf::Model file;
    std::string complaint, warning;
    // Only the first line of the parser's complaint is passed on, and its warnings are dropped.
    if (!reader.LoadBinaryFromMemory(&file, &complaint, &warning, reinterpret_cast<const unsigned char*>(bytes.data()),
                                     unsigned(bytes.size())))
      Refuse(complaint.substr(0, complaint.find('\n')));
    return Build(file, std::move(name));
  } catch (const std::exception& problem) {
    error = std::string("this model cannot be read, ") + problem.what();
    return nullptr;
  }
}

}  // namespace Engine
