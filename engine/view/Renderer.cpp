#include "engine/view/Renderer.h"

#include "engine/view/GraphicsDevice.h"
#include "engine/view/Ground.h"
#include "engine/view/Model.h"
#include "engine/view/RendererShaders.h"
#include "engine/view/ScreenSnapshot.h"
#include "engine/view/Shader.h"

#include <algorithm>
#include <array>
#include <cstddef>

#include <epoxy/gl.h>

namespace Engine {
namespace {

constexpr int PartsInRow = 256;  // of the texture that holds the matrices; a part takes four texels
constexpr glm::ivec2 ShadowSize(512, 1024);

glm::vec4 Rectangle(const TexturePart& picture) {
  const Rect& part = picture.Part;
  return {part.X, part.Y, part.Right(), part.Bottom()};
}

struct FlatInstance {
  glm::vec3 Center, Right, Up;
  glm::vec4 Size, Picture, Color, BorderColor, EmptyColor;
  glm::vec2 FormAndFill;
};

// Planes that look inwards; a ball is outside if it lies behind one of them by more than its radius.
struct Frustum {
  std::array<glm::vec4, 6> Planes;
  explicit Frustum(const glm::mat4& matrix) {
    const glm::mat4 rows = glm::transpose(matrix);
    for (int i = 0; i < 6; ++i) {
      const glm::vec4 plane = rows[3] + (i % 2 ? -rows[i / 2] : rows[i / 2]);
      Planes[size_t(i)] = plane / glm::length(glm::vec3(plane));
    }
  }
  bool Sees(glm::vec3 center, float radius) const {
    for (const glm::vec4& plane : Planes)
      if (glm::dot(glm::vec3(plane), center) + plane.w < -radius) return false;
    return true;
  }
};

// Textures and the like that hang on a model or a ground and may outlive the graphics device.
struct GroundTexture {
  std::weak_ptr<int> Device;
  unsigned Texture = 0;
  ~GroundTexture() {
    if (!Device.expired()) glDeleteTextures(1, &Texture);
  }
};

void SetSampling(unsigned target, unsigned smaller, unsigned larger) {
  glTexParameteri(target, GL_TEXTURE_MIN_FILTER, int(smaller));
  glTexParameteri(target, GL_TEXTURE_MAG_FILTER, int(larger));
  glTexParameteri(target, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(target, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

}  // namespace

struct Renderer::DeviceMesh {
  std::weak_ptr<int> Device;
  unsigned Array = 0, Buffers[2]{};
  int IndexCount = 0;
  ~DeviceMesh() {
    if (Device.expired()) return;
    glDeleteVertexArrays(1, &Array);
    glDeleteBuffers(2, Buffers);
  }
};

Renderer::Renderer(GraphicsDevice& device) : _device(device) {
  using namespace RendererShaders;
  const std::string readPart = ReadPart, bend = Bend;
  _modelShader = std::make_unique<Shader>("model", readPart + ModelVertex, bend + ModelFragment);
  _shadowShader = std::make_unique<Shader>("shadow", readPart + ShadowVertex, ShadowFragment);
  _groundShadowShader = std::make_unique<Shader>("ground shadow", OverVertex, GroundShadowFragment);
  _groundShader = std::make_unique<Shader>("ground", GroundVertex, bend + GroundFragment);
  _flatShader = std::make_unique<Shader>("flat shape", FlatVertex, FlatFragment);
  _overShader = std::make_unique<Shader>("over", OverVertex, OverFragment);
  _blurShader = std::make_unique<Shader>("blur", OverVertex, BlurFragment);

  glGenTextures(3, _parts);
  glGenBuffers(1, &_instances);
  glGenVertexArrays(1, &_empty);

  glGenTextures(1, &_shadowMap);
  glBindTexture(GL_TEXTURE_2D, _shadowMap);
  glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, ShadowSize.x, ShadowSize.y);
  SetSampling(GL_TEXTURE_2D, GL_LINEAR, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
  // The same map once more, for its values instead of comparisons.
  glGenSamplers(1, &_heightSampler);
  glSamplerParameteri(_heightSampler, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
  glSamplerParameteri(_heightSampler, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
  glSamplerParameteri(_heightSampler, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glSamplerParameteri(_heightSampler, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glSamplerParameteri(_heightSampler, GL_TEXTURE_COMPARE_MODE, GL_NONE);
  glGenFramebuffers(1, &_shadowFramebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, _shadowFramebuffer);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, _shadowMap, 0);

  glGenTextures(1, &_groundShadows);
  glBindTexture(GL_TEXTURE_2D, _groundShadows);
  glTexStorage2D(GL_TEXTURE_2D, 1, GL_R8, ShadowSize.x, ShadowSize.y);
  SetSampling(GL_TEXTURE_2D, GL_LINEAR, GL_LINEAR);
  glGenFramebuffers(1, &_groundShadowFramebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, _groundShadowFramebuffer);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _groundShadows, 0);

  glGenVertexArrays(1, &_flatArray);
  glGenBuffers(1, &_flatBuffer);
  glBindVertexArray(_flatArray);
  glBindBuffer(GL_ARRAY_BUFFER, _flatBuffer);
  const int sizes[] = {3, 3, 3, 4, 4, 4, 4, 4, 2};
  size_t offset = 0;
  for (unsigned i = 0; i < std::size(sizes); ++i) {
    glEnableVertexAttribArray(i);
    glVertexAttribDivisor(i, 1);
    glVertexAttribPointer(i, sizes[i], GL_FLOAT, GL_FALSE, sizeof(FlatInstance), reinterpret_cast<void*>(offset));
    offset += size_t(sizes[i]) * sizeof(float);
  }
  glBindVertexArray(0);
  _device.BindScreen();
}

Renderer::~Renderer() {
  glDeleteTextures(3, _parts);
  glDeleteBuffers(1, &_instances);
  glDeleteVertexArrays(1, &_empty);
  glDeleteFramebuffers(1, &_shadowFramebuffer);
  glDeleteTextures(1, &_shadowMap);
  glDeleteSamplers(1, &_heightSampler);
  glDeleteFramebuffers(1, &_groundShadowFramebuffer);
  glDeleteTextures(1, &_groundShadows);
  glDeleteVertexArrays(1, &_flatArray);
  glDeleteBuffers(1, &_flatBuffer);
  Release(_behindWindows);
  Release(_snapshot);
}

void Renderer::Draw(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light) {
  _device.BindScreen();
  int framebuffer = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &framebuffer);
  DrawTo({unsigned(framebuffer), _device.Size()}, list, cameras, light);
  _drawCalls = _calls;
}

void Renderer::BindScreen() const { _device.BindScreen(); }

void Renderer::DrawTo(Target target, const DrawList& list, std::span<const CameraView> cameras,
                      const SceneLight& light) {
  _calls = 0;
  glDisable(GL_SCISSOR_TEST);
  glDisable(GL_STENCIL_TEST);
  glDisable(GL_BLEND);
  glEnable(GL_DEPTH_TEST);
  glEnable(GL_CULL_FACE);
  glFrontFace(GL_CW);  // the world is left-handed
  glDepthFunc(GL_LEQUAL);
  glDepthMask(GL_TRUE);
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);

  auto pixels = [&](const CameraView& camera) {
    return glm::max(glm::ivec4(camera.Viewport * glm::vec4(target.Size, target.Size) + 0.5f), glm::ivec4(0, 0, 1, 1));
  };
  SendParts(list);
  if (!cameras.empty()) {
    const glm::ivec4 view = pixels(cameras[0]);
    DrawShadows(list, cameras[0], float(view.z) / float(view.w), light);
  }

  glBindFramebuffer(GL_FRAMEBUFFER, target.Framebuffer);
  glViewport(0, 0, target.Size.x, target.Size.y);
  glClearColor(light.Background.r, light.Background.g, light.Background.b, light.Background.a);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  for (size_t i = 0; i < cameras.size(); ++i) {
    const CameraView& camera = cameras[i];
    const glm::ivec4 view = pixels(camera);
    glViewport(view.x, view.y, view.z, view.w);
    if (i > 0 && camera.ClearDepth) glClear(GL_DEPTH_BUFFER_BIT);
    const glm::mat4 viewProjection = camera.ProjectionMatrix(float(view.z) / float(view.w)) * camera.ViewMatrix();
    _modelShader->Use();
    UseLight(*_modelShader, light);
    _modelShader->Set("viewProjection", viewProjection);
    DrawModels(list, viewProjection, camera.Layers, false);
    _groundShader->Use();
    UseLight(*_groundShader, light);
    _groundShader->Set("viewProjection", viewProjection);
    DrawGrounds(list, camera.Layers);
    DrawFlatShapes(list, camera, viewProjection);
  }
  glViewport(0, 0, target.Size.x, target.Size.y);
  DrawOverPicture(light);
  glBindVertexArray(0);
  ++_frame;
}

void Renderer::UseLight(Shader& shader, const SceneLight& light) {
  const glm::vec3 direction = glm::normalize(light.SunDirection);
  shader.Set("parts", 0);
  shader.Set("shadowMap", 1);
  shader.Set("colors", 2);
  shader.Set("shadowMatrix", _shadowMatrix);
  shader.Set("groundShadows", 3);
  shader.Set("shadowTexel", 1.f / glm::vec2(ShadowSize));
  shader.Set("sunDirection", direction);
  shader.Set("sunHeight", std::max(-direction.y, 0.f));
  shader.Set("sunColor", light.SunColor);
  shader.Set("shadeAbove", light.ShadeAbove);
  shader.Set("shadeBelow", light.ShadeBelow);
  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, _shadowMap);
  glActiveTexture(GL_TEXTURE3);
  glBindTexture(GL_TEXTURE_2D, _groundShadows);
  glActiveTexture(GL_TEXTURE0);
}

void Renderer::SendParts(const DrawList& list) {
  // Three textures take turns, so that none is written while the card still reads it.
  const unsigned turn = _frame % 3;
  const unsigned rows = unsigned(list._parts.size() + PartsInRow - 1) / PartsInRow;
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, _parts[turn]);
  if (rows > _partRows[turn] || !_partRows[turn]) {
    _partRows[turn] = std::max(rows + rows / 2, 4u);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA32UI, PartsInRow * 4, int(_partRows[turn]), 0, GL_RGBA_INTEGER,
                 GL_UNSIGNED_INT, nullptr);
    SetSampling(GL_TEXTURE_2D, GL_NEAREST, GL_NEAREST);
  }
  const int whole = int(list._parts.size() / PartsInRow), rest = int(list._parts.size() % PartsInRow);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
  if (whole)
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, PartsInRow * 4, whole, GL_RGBA_INTEGER, GL_UNSIGNED_INT,
                    list._parts.data());
  if (rest)
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, whole, rest * 4, 1, GL_RGBA_INTEGER, GL_UNSIGNED_INT,
                    &list._parts[size_t(whole) * PartsInRow]);
}

// The map lies on the ground: whatever is in the way of a sunbeam is drawn where the beam would have landed, with its
// height in place of a distance. That way all of the map serves what the camera sees.
void Renderer::DrawShadows(const DrawList& list, const CameraView& camera, float aspect, const SceneLight& light) {
  glm::vec3 sun = glm::normalize(light.SunDirection);
  sun.y = std::min(sun.y, -0.1f);
  const glm::vec2 slide(-sun.x / sun.y,
                        -sun.z / sun.y);  // how far a shadow lies from its thing, for each unit of height
  const float bottom = -2, top = std::max(light.TallestThing, 1.f);

  glm::vec2 minimum(1e9f), maximum(-1e9f);
  for (int corner = 0; corner < 4; ++corner) {
    const glm::vec2 place(corner & 1, corner >> 1);
    const glm::vec3 from = camera.ViewportToWorld({place, camera.Near}, aspect);
    const glm::vec3 to = camera.ViewportToWorld({place, camera.Far}, aspect);
    for (float height : {0.f, top * 0.6f}) {
      const float fall = from.y - to.y;
      const float part = fall > 1e-4f ? glm::clamp((from.y - height) / fall, 0.f, 1.f) : 1.f;
      const glm::vec3 point = glm::mix(from, to, part);
      const glm::vec2 landed = glm::vec2(point.x, point.z) + slide * height;
      minimum = glm::min(minimum, landed);
      maximum = glm::max(maximum, landed);
    }
  }
  // Whole steps, or the edges of the shadows would shiver while the camera moves.
  const glm::vec2 size = glm::ceil(glm::clamp(maximum - minimum, 1.f, 200.f) / 2.f + 0.5f) * 2.f;
  const glm::vec2 texel = size / glm::vec2(ShadowSize);
  const glm::vec2 center = glm::floor((minimum + maximum) / 2.f / texel) * texel;

  glm::mat4 matrix(0);  // columns for x, y, z and the constant
  matrix[0].x = 2 / size.x;
  matrix[1].x = slide.x * 2 / size.x;
  matrix[3].x = -center.x * 2 / size.x;
  matrix[2].y = 2 / size.y;
  matrix[1].y = slide.y * 2 / size.y;
  matrix[3].y = -center.y * 2 / size.y;
  matrix[1].z = -2 / (top - bottom);
  matrix[3].z = (top + bottom) / (top - bottom);
  matrix[3].w = 1;
  _shadowMatrix = glm::translate(glm::mat4(1), glm::vec3(0.5f)) * glm::scale(glm::mat4(1), glm::vec3(0.5f)) * matrix;

  glBindFramebuffer(GL_FRAMEBUFFER, _shadowFramebuffer);
  glViewport(0, 0, ShadowSize.x, ShadowSize.y);
  glClear(GL_DEPTH_BUFFER_BIT);
  glDisable(GL_CULL_FACE);
  glEnable(GL_POLYGON_OFFSET_FILL);
  glPolygonOffset(1.5f, 2);
  _shadowShader->Use();
  _shadowShader->Set("parts", 0);
  _shadowShader->Set("viewProjection", matrix);
  DrawModels(list, matrix, camera.Layers, true);
  glDisable(GL_POLYGON_OFFSET_FILL);

  if (!list._grounds.empty()) {
    constexpr float widest = 0.25f, perUnit = 0.09f;  // the soft edge, and how it grows with the height above
    const float level = list._grounds[0].Shape->Height();
    glBindFramebuffer(GL_FRAMEBUFFER, _groundShadowFramebuffer);
    glDisable(GL_DEPTH_TEST);
    _groundShadowShader->Use();
    _groundShadowShader->Set("shadowMap", 1);
    _groundShadowShader->Set("shadowHeights", 3);
    _groundShadowShader->Set("widest", widest / size);
    _groundShadowShader->Set("softness", (top - bottom) * perUnit / widest);
    _groundShadowShader->Set("level", (top - level) / (top - bottom));
    for (unsigned unit : {1, 3}) {
      glActiveTexture(GL_TEXTURE0 + unit);
      glBindTexture(GL_TEXTURE_2D, _shadowMap);
    }
    glBindSampler(3, _heightSampler);
    glBindVertexArray(_empty);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    ++_calls;
    glBindSampler(3, 0);
    glActiveTexture(GL_TEXTURE0);
    glEnable(GL_DEPTH_TEST);
  }
  glEnable(GL_CULL_FACE);
}

const Renderer::DeviceMesh& Renderer::MeshOf(const Model& model) {
  auto mesh = std::static_pointer_cast<DeviceMesh>(model.OnDevice);
  if (mesh && mesh->Device.lock() == _isAlive) return *mesh;
  mesh = std::make_shared<DeviceMesh>();
  mesh->Device = _isAlive;
  mesh->IndexCount = int(model.Shape().Indices.size());
  glGenVertexArrays(1, &mesh->Array);
  glGenBuffers(2, mesh->Buffers);
  glBindVertexArray(mesh->Array);
  glBindBuffer(GL_ARRAY_BUFFER, mesh->Buffers[0]);
  const auto& vertices = model.Shape().Vertices;
  const auto& indices = model.Shape().Indices;
  glBufferData(GL_ARRAY_BUFFER, ptrdiff_t(vertices.size() * sizeof(Model::Vertex)), vertices.data(), GL_STATIC_DRAW);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, mesh->Buffers[1]);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, ptrdiff_t(indices.size() * sizeof(uint32_t)), indices.data(), GL_STATIC_DRAW);
  auto at = [](size_t offset) { return reinterpret_cast<void*>(offset); };
  for (unsigned i = 0; i <= 4; ++i) glEnableVertexAttribArray(i);
  constexpr int stride = sizeof(Model::Vertex);
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, stride, at(offsetof(Model::Vertex, Position)));
  glVertexAttribPointer(1, 4, GL_INT_2_10_10_10_REV, GL_TRUE, stride, at(offsetof(Model::Vertex, Normal)));
  glVertexAttribPointer(2, 3, GL_UNSIGNED_BYTE, GL_TRUE, stride, at(offsetof(Model::Vertex, Color)));
  glVertexAttribIPointer(3, 1, GL_UNSIGNED_BYTE, stride, at(offsetof(Model::Vertex, Part)));
  glVertexAttribDivisor(4, 1);
  model.OnDevice = mesh;
  return *mesh;
}

void Renderer::DrawModels(const DrawList& list, const glm::mat4& viewProjection, uint32_t layers, bool onlyShadows) {
  const Frustum frustum(viewProjection);
  struct Call {
    const Model* Shape;
    size_t First, Count;
  };
  thread_local std::vector<Call> calls;
  calls.clear();
  _visible.clear();
  for (const DrawList::Group& group : list._groups) {
    if (!(layers >> group.Layer & 1) || (onlyShadows && !group.HasShadow)) continue;
    const size_t first = _visible.size();
    for (const DrawList::Instance& instance : group.Instances)
      if (frustum.Sees(instance.Center, instance.Radius)) _visible.push_back(instance.FirstPart);
    if (_visible.size() > first) calls.push_back({group.Shape, first, _visible.size() - first});
  }
  if (calls.empty()) return;
  glBindBuffer(GL_ARRAY_BUFFER, _instances);
  glBufferData(GL_ARRAY_BUFFER, ptrdiff_t(_visible.size() * sizeof(uint32_t)), _visible.data(), GL_STREAM_DRAW);
  for (const Call& call : calls) {
    const DeviceMesh& mesh = MeshOf(*call.Shape);
    glBindVertexArray(mesh.Array);
    glBindBuffer(GL_ARRAY_BUFFER, _instances);
    glVertexAttribIPointer(4, 1, GL_UNSIGNED_INT, 0, reinterpret_cast<void*>(call.First * sizeof(uint32_t)));
    glDrawElementsInstanced(GL_TRIANGLES, mesh.IndexCount, GL_UNSIGNED_INT, nullptr, int(call.Count));
    ++_calls;
  }
}

void Renderer::DrawGrounds(const DrawList& list, uint32_t layers) {
  glDisable(GL_CULL_FACE);
  glBindVertexArray(_empty);
  for (const DrawList::GroundPlace& place : list._grounds) {
    if (!(layers >> place.Layer & 1)) continue;
    const Ground& ground = *place.Shape;
    auto texture = std::static_pointer_cast<GroundTexture>(ground.OnDevice);
    glActiveTexture(GL_TEXTURE2);
    if (!texture || texture->Device.lock() != _isAlive) {
      texture = std::make_shared<GroundTexture>();
      texture->Device = _isAlive;
      glGenTextures(1, &texture->Texture);
      glBindTexture(GL_TEXTURE_2D, texture->Texture);
      glTexImage2D(GL_TEXTURE_2D, 0, GL_SRGB8_ALPHA8, ground.Colors().Size.x, ground.Colors().Size.y, 0, GL_RGBA,
                   GL_UNSIGNED_BYTE, ground.Colors().Pixels.data());
      SetSampling(GL_TEXTURE_2D, GL_LINEAR_MIPMAP_LINEAR, GL_LINEAR);
      glGenerateMipmap(GL_TEXTURE_2D);
      ground.OnDevice = texture;
    }
    glBindTexture(GL_TEXTURE_2D, texture->Texture);
    glActiveTexture(GL_TEXTURE0);
    _groundShader->Set("area", glm::vec4(ground.Minimum(), ground.Maximum()));
    _groundShader->Set("height", ground.Height());
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    ++_calls;
  }
  glEnable(GL_CULL_FACE);
}

void Renderer::DrawFlatShapes(const DrawList& list, const CameraView& camera, const glm::mat4& viewProjection) {
  thread_local std::vector<std::pair<float, const FlatShape*>> order;
  thread_local std::vector<FlatInstance> instances;
  order.clear();
  instances.clear();
  const glm::vec3 forward = camera.Rotation * glm::vec3(0, 0, 1);
  for (const FlatShape& shape : list._flatShapes)
    if (camera.Layers >> shape.Layer & 1) {
      // What lies on the ground is under all that stands on it.
      const float far = glm::dot(shape.Position - camera.Position, forward);
      order.emplace_back(shape.OnGround ? far + 1e4f : far, &shape);
    }
  if (order.empty()) return;
  std::sort(order.begin(), order.end(), [](const auto& a, const auto& b) {
    return a.first != b.first ? a.first > b.first : a.second < b.second;
  });  // equally far ones keep to their places in the list

  for (const auto& [far, shape] : order) {
    const float c = std::cos(shape->Turn), s = std::sin(shape->Turn);
    glm::vec3 right(1, 0, 0), up(0, 0, 1), center = shape->Position;
    if (shape->OnGround) {
      center.y += 0.01f;
    } else {
      right = camera.Rotation * right;
      up = camera.Rotation * glm::vec3(0, 1, 0);
    }
    const glm::vec2 half = shape->Size * 0.5f;
    instances.push_back({center, (right * c + up * s) * half.x, (up * c - right * s) * half.y,
                         glm::vec4(half, std::min({shape->Radius, half.x, half.y}), shape->Border),
                         Rectangle(shape->Image), shape->Color, shape->BorderColor, shape->EmptyColor,
                         glm::vec2(float(shape->Of), shape->Fill)});
  }
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glDepthMask(GL_FALSE);
  glDisable(GL_CULL_FACE);
  _flatShader->Use();
  _flatShader->Set("viewProjection", viewProjection);
  _flatShader->Set("picture", 2);
  glBindVertexArray(_flatArray);
  glBindBuffer(GL_ARRAY_BUFFER, _flatBuffer);
  for (size_t first = 0; first < order.size();) {
    // Shapes without a texture go along with any.
    unsigned texture = order[first].second->Image.Texture;
    size_t end = first + 1;
    for (; end < order.size(); ++end) {
      const unsigned next = order[end].second->Image.Texture;
      if (texture && next && next != texture) break;
      if (next) texture = next;
    }
    glActiveTexture(GL_TEXTURE2);
    glBindTexture(GL_TEXTURE_2D, texture);
    glActiveTexture(GL_TEXTURE0);
    glBufferData(GL_ARRAY_BUFFER, ptrdiff_t((end - first) * sizeof(FlatInstance)), &instances[first], GL_STREAM_DRAW);
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, int(end - first));
    ++_calls;
    first = end;
  }
  glEnable(GL_CULL_FACE);
  glDepthMask(GL_TRUE);
  glDisable(GL_BLEND);
}

void Renderer::DrawOverPicture(const SceneLight& light) {
  if (light.Edges.a <= 0 && light.Glow.a <= 0 && light.Mist.a <= 0) return;
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  _overShader->Use();
  _overShader->Set("edges", light.Edges);
  _overShader->Set("glow", light.Glow);
  _overShader->Set("mist", light.Mist);
  _overShader->Set("mistEnd", std::max(light.MistEnd, 0.01f));
  glBindVertexArray(_empty);
  glDrawArrays(GL_TRIANGLES, 0, 3);
  ++_calls;
  glDisable(GL_BLEND);
}

void Renderer::Release(BlurTarget& target) {
  glDeleteFramebuffers(2, target.Framebuffers);
  glDeleteTextures(2, target.Textures);
  glDeleteRenderbuffers(1, &target.Depth);
}

TexturePart Renderer::DrawBlurred(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light) {
  return DrawBlurred(_behindWindows, list, cameras, light, {});
}

TexturePart Renderer::DrawSnapshot(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light,
                                   const BlurStyle& style) {
  return DrawBlurred(_snapshot, list, cameras, light, style);
}

TexturePart Renderer::DrawBlurred(BlurTarget& into, const DrawList& list, std::span<const CameraView> cameras,
                                  const SceneLight& light, const BlurStyle& style) {
  const glm::ivec2 size = glm::max(_device.Size() / 2, glm::ivec2(1));
  if (size != into.Size) {
    Release(into);
    glGenFramebuffers(2, into.Framebuffers);
    glGenTextures(2, into.Textures);
    glGenRenderbuffers(1, &into.Depth);
    glBindRenderbuffer(GL_RENDERBUFFER, into.Depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, size.x, size.y);
    for (int i : {0, 1}) {
      glBindTexture(GL_TEXTURE_2D, into.Textures[i]);
      glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, size.x, size.y);
      SetSampling(GL_TEXTURE_2D, GL_LINEAR, GL_LINEAR);
      glBindFramebuffer(GL_FRAMEBUFFER, into.Framebuffers[i]);
      glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, into.Textures[i], 0);
      if (i == 0) glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, into.Depth);
    }
    into.Size = size;
  }
  DrawTo({into.Framebuffers[0], size}, list, cameras, light);

  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  _blurShader->Use();
  _blurShader->Set("picture", 0);
  glBindVertexArray(_empty);
  for (int pass = 0; pass < style.Passes * 2; ++pass) {
    const int from = pass % 2;
    glBindFramebuffer(GL_FRAMEBUFFER, into.Framebuffers[1 - from]);
    glBindTexture(GL_TEXTURE_2D, into.Textures[from]);
    _blurShader->Set("pixel", (from == 0 ? glm::vec2(1, 0) : glm::vec2(0, 1)) * style.Width / glm::vec2(size));
    glDrawArrays(GL_TRIANGLES, 0, 3);
  }
  glBindVertexArray(0);
  _device.BindScreen();
  return {into.Textures[0], {0, 1, 1, -1}};
}

}  // namespace Engine
