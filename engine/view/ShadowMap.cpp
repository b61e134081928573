/*
 * Draws the casters into a depth texture seen from above and sheared along the sunlight, so that a
 * point and its shadow at height 0 share one texel and depth measures height alone. Fit comes
 * first, because it sets the matrix and the height range that the other steps use. Draw then
 * projects the casters on the CPU and renders them in one call. SoftenOnGround reads that depth
 * and filters it into a small texture of the light on the ground.
 */
#include "engine/view/ShadowMap.h"

#include "engine/view/RendererShaders.h"

#include <epoxy/gl.h>
#include <glm/gtc/matrix_transform.hpp>

namespace Engine {
namespace {

constexpr float Bottom = -2;           // the smallest height in the map
constexpr float SoftestHeight = 2.6f;  // casters this high above the ground have the widest penumbra
constexpr int CoarsestStep = 4;        // texels of the map to one of the smallest derived texture

constexpr const char* CasterVertex = R"(
  layout(location = 0) in vec3 position;
  void main() { gl_Position = vec4(position, 1.0); }
)";

// Red: the share of two diagonal texels that is covered. Green: the same, weighted by the casters' height.
constexpr const char* CoverFragment = R"(
  in vec2 at;
  uniform sampler2D depths;
  uniform vec2 texel;
  uniform float groundDepth, softness;
  out vec4 result;
  void main() {
    vec2 heights = groundDepth - vec2(texture(depths, at + 0.5 * texel).r, texture(depths, at - 0.5 * texel).r);
    vec2 covered = step(0.003, heights) * 0.5;
    result = vec4(covered.x + covered.y, dot(covered, min(heights * softness, 1.0)), 0.0, 1.0);
  }
)";

constexpr const char* WidenFragment = R"(
  in vec2 at;
  uniform sampler2D cover;
  uniform vec2 reach;
  out vec4 result;
  void main() {
    vec2 other = vec2(reach.x, -reach.y);
    result = 0.25 * (texture(cover, at + reach) + texture(cover, at - reach) + texture(cover, at + other) +
                     texture(cover, at - other));
  }
)";

constexpr const char* MixFragment = R"(
  in vec2 at;
  uniform sampler2D cover, wideCover;
  out vec4 result;
  void main() {
    vec2 wide = texture(wideCover, at).rg;
    float sharp = texelFetch(cover, ivec2(gl_FragCoord.xy), 0).r;
    result = vec4(1.0 - mix(sharp, wide.r, min(0.3 + 1.1 * wide.g / max(wide.r, 0.01), 1.0)));
  }
)";

}  // namespace

ShadowMap::ShadowMap()
    : _casterShader("shadow casters", CasterVertex, RendererShaders::DepthOnlyFragment),
      _coverShader("shadow cover", RendererShaders::ScreenVertex, CoverFragment),
      _widenShader("shadow blur", RendererShaders::ScreenVertex, WidenFragment),
      _mixShader("ground light", RendererShaders::ScreenVertex, MixFragment) {
  glGenTextures(1, &_depth);
  glBindTexture(GL_TEXTURE_2D, _depth);
  glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, Size.x, Size.y);
  SetSampling(GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
  glGenFramebuffers(1, &_framebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, _depth, 0);

  // Reads the depth values themselves instead of comparing with them.
  glGenSamplers(1, &_heightSampler);
  // Comparison needs no setting here, since it is off in a new sampler.
  glSamplerParameteri(_heightSampler, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
  glSamplerParameteri(_heightSampler, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
  glSamplerParameteri(_heightSampler, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glSamplerParameteri(_heightSampler, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);

  glGenVertexArrays(1, &_empty);
  glGenVertexArrays(1, &_array);
  glGenBuffers(2, _buffers);
  glBindVertexArray(_array);
  glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
  glEnableVertexAttribArray(0);
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, 0, nullptr);
  glBindVertexArray(0);
}

ShadowMap::~ShadowMap() {
  glDeleteFramebuffers(1, &_framebuffer);
  glDeleteTextures(1, &_depth);
  glDeleteSamplers(1, &_heightSampler);
  glDeleteVertexArrays(1, &_empty);
  glDeleteVertexArrays(1, &_array);
  glDeleteBuffers(2, _buffers);
}

void ShadowMap::Fit(const CameraView& camera, float aspect, const SceneLight& light) {
  glm::vec3 sun = glm::normalize(light.SunDirection);
  // A level or rising sun would make the slide infinite or reverse it; this limits it to 10 units
  // per unit of height.
  sun.y = std::min(sun.y, -0.1f);
  const glm::vec2 slide(-sun.x / sun.y, -sun.z / sun.y);  // a shadow's offset per unit of height
  _top = std::max(light.TallestThing, 1.f);

  glm::vec2 minimum(1e9f), maximum(-1e9f);
  for (int corner = 0; corner < 4; ++corner) {
    for (float height : {0.f, _top * 0.6f}) {
      const glm::vec3 point = camera.ViewportToPlane({corner & 1, corner >> 1}, height, aspect);
      const glm::vec2 landed = glm::vec2(point.x, point.z) + slide * height;
      minimum = glm::min(minimum, landed);
      maximum = glm::max(maximum, landed);
    }
  }
  // Moving in whole texels keeps the shadows' edges from shimmering while the camera moves.
  const glm::vec2 size = glm::ceil(glm::clamp(maximum - minimum, 1.f, 200.f) / 2.f + 0.5f) * 2.f;
  // `size` is a whole even number at least 1 above the extent, up to the limit of 200: 23.4
  // becomes 26. So it changes rarely, and leaves room for rounding the center. A step is one texel
  // of the coarsest texture, so the finer ones stay aligned too.
  const glm::vec2 step = size / glm::vec2(Size / CoarsestStep);
  const glm::vec2 center = glm::round((minimum + maximum) / 2.f / step) * step;

  _worldToClip[0] = {2 / size.x, 0, 0, 0};
  // The world's y shears x and z by the slide and alone sets the depth: `_top` lands on -1 and
  // Bottom on 1, so depth grows downwards.
  _worldToClip[1] = {slide * 2.f / size, -2 / (_top - Bottom), 0};
  _worldToClip[2] = {0, 2 / size.y, 0, 0};
  _worldToClip[3] = {-center * 2.f / size, (_top + Bottom) / (_top - Bottom), 1};
}

glm::mat4 ShadowMap::WorldToTexture() const {
  return glm::scale(glm::translate(glm::mat4(1), glm::vec3(0.5f)), glm::vec3(0.5f)) * _worldToClip;
}

// Casters are coarse, so transforming them here is cheaper than a draw call for each model.
void ShadowMap::AddCaster(const Model::Mesh& mesh, const DrawList::Part* parts, int partCount, float largestDepth) {
  glm::mat4 toClip[Model::MaximumParts];
  // The constructor takes columns, so the rows go in as columns and are transposed.
  for (int i = 0; i < partCount; ++i)
    toClip[i] = _worldToClip *
                glm::transpose(glm::mat4(parts[i].Rows[0], parts[i].Rows[1], parts[i].Rows[2], glm::vec4(0, 0, 0, 1)));
  const auto first = uint32_t(_vertices.size());
  for (const Model::Vertex& vertex : mesh.Vertices)
    _vertices.emplace_back(toClip[vertex.Part] * glm::vec4(vertex.Position, 1));

  // Taken only after all vertices are added, because growing the vector may move them.
  const glm::vec3* projected = _vertices.data() + first;
  for (size_t i = 0; i < mesh.Indices.size(); i += 3) {
    const uint32_t* corners = &mesh.Indices[i];
    const glm::vec3 &a = projected[corners[0]], &b = projected[corners[1]], &c = projected[corners[2]];
    // The map's x and y are the world's x and z, which mirrors the winding: a triangle that is
    // counter-clockwise seen from the sun is clockwise here. Triangles without area are dropped
    // too.
    const bool facesSun = (b.x - a.x) * (c.y - a.y) < (b.y - a.y) * (c.x - a.x);
    // The smallest z is the highest corner, so this skips triangles that lie wholly below the
    // limit.
    if (!facesSun || std::min({a.z, b.z, c.z}) > largestDepth) continue;
    for (int corner = 0; corner < 3; ++corner) _indices.push_back(first + corners[corner]);
  }
}

void ShadowMap::Draw(const DrawList& list, const VisibleModels& casters, Tolerance tolerance,
                     std::optional<float> groundHeight, DrawCounts& counts) {
  const float largestDepth = groundHeight ? (_worldToClip * glm::vec4(0, *groundHeight + LowestCaster, 0, 1)).z : 1;
  _vertices.clear();
  _indices.clear();
  for (const VisibleModels::Batch& batch : casters.Batches()) {
    const Model::Mesh& mesh = batch.Levels->Shadow(casters.ToleranceFor(batch, tolerance));
    for (uint32_t i = batch.First; i < batch.First + batch.Count; ++i)
      AddCaster(mesh, &list.Parts()[casters.FirstParts()[i]], batch.Group->Shape->PartCount(), largestDepth);
  }

  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
  glViewport(0, 0, Size.x, Size.y);
  glClear(GL_DEPTH_BUFFER_BIT);
  // The clear above must come first: it removes the last frame's shadows even when nothing casts
  // one now.
  if (_indices.empty()) return;
  glEnable(GL_DEPTH_TEST);
  // AddCaster has already dropped the faces turned away, and those left are clockwise, which GL's
  // default culling would discard.
  glDisable(GL_CULL_FACE);
  glEnable(GL_POLYGON_OFFSET_FILL);
  glPolygonOffset(1.5f, 2);
  _casterShader.Use();
  glBindVertexArray(_array);
  // The vertex array brings back the index buffer, but not this binding, which glBufferData needs.
  glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
  glBufferData(GL_ARRAY_BUFFER, ptrdiff_t(_vertices.size() * sizeof(glm::vec3)), _vertices.data(), GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, ptrdiff_t(_indices.size() * sizeof(uint32_t)), _indices.data(), GL_STREAM_DRAW);
  glDrawElements(GL_TRIANGLES, int(_indices.size()), GL_UNSIGNED_INT, nullptr);
  counts.AddCall(int(_indices.size() / 3));
  glDisable(GL_POLYGON_OFFSET_FILL);
}

// Most of the picture is ground, so its shadows are filtered once at low resolution instead of for every pixel.
void ShadowMap::SoftenOnGround(float groundHeight, DrawCounts& counts) {
  const auto filter = [&](RenderTarget& target, int step, unsigned source) {
    target.Bind({.Size = Size / step});
    glBindTexture(GL_TEXTURE_2D, source);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    counts.AddCall(1);
  };
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glBindVertexArray(_empty);
  glActiveTexture(GL_TEXTURE0);

  _coverShader.Use();
  _coverShader.Set("texel", 1.f / glm::vec2(Size));
  // Texture depth runs from 0 at `_top` to 1 at Bottom. With `_top` = 6 and the ground at 0, the
  // ground lies at 6 / 8 = 0.75 and a caster 2.6 above it at 0.425; the difference of 0.325 times
  // the softness of 8 / 2.6 gives 1.
  _coverShader.Set("groundDepth", (_top - groundHeight) / (_top - Bottom));
  _coverShader.Set("softness", (_top - Bottom) / SoftestHeight);
  glBindSampler(0, _heightSampler);
  filter(_cover, 2, _depth);
  // A bound sampler overrides the settings of whatever texture is on its unit, so it must go
  // before the next filter.
  glBindSampler(0, 0);

  _widenShader.Use();
  // Two texels of the map are one of `_cover`. Each of the four fetches then falls where four
  // texels of `_cover` meet, so linear filtering averages a block of 4 by 4.
  _widenShader.Set("reach", 0.5f * CoarsestStep / glm::vec2(Size));
  filter(_wideCover, CoarsestStep, _cover.Texture());

  _mixShader.Use();
  // `cover` stays at unit 0, the value uniforms start with.
  _mixShader.Set("wideCover", 1);
  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, _wideCover.Texture());
  // `filter` binds its source to the active unit, which must be 0 again.
  glActiveTexture(GL_TEXTURE0);
  filter(_groundLight, 2, _cover.Texture());
}

}  // namespace Engine
