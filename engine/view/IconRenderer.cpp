#include "engine/view/IconRenderer.h"

#include "engine/view/Model.h"
#include "engine/view/ModelLibrary.h"
#include "engine/view/Renderer.h"

#include <epoxy/gl.h>

namespace Engine {
namespace {

constexpr int CellSize = 256, CellsInRow = 8, Margin = 4;  // the margin keeps neighbours apart when icons are small
constexpr int Levels = 5;

SceneLight IconLight() {
  SceneLight light;
  light.SunDirection = {0.5f, -0.75f, 0.55f};
  light.SunColor = glm::vec3(0.72f, 0.68f, 0.6f);
  light.ShadeAbove = glm::vec3(0.5f, 0.52f, 0.54f);
  light.ShadeBelow = glm::vec3(0.36f, 0.34f, 0.32f);
  light.Background = glm::vec4(0);
  light.Edges = light.Glow = light.Mist = glm::vec4(0);
  return light;
}

}  // namespace

IconRenderer::IconRenderer(Renderer& renderer, ModelLibrary& models) : _renderer(renderer), _models(models) {
  int samples = 0;
  glGetIntegerv(GL_MAX_SAMPLES, &samples);
  samples = std::min(samples, 4);
  glGenRenderbuffers(2, _buffers);
  glBindRenderbuffer(GL_RENDERBUFFER, _buffers[0]);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_RGBA8, CellSize, CellSize);
  glBindRenderbuffer(GL_RENDERBUFFER, _buffers[1]);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_DEPTH_COMPONENT24, CellSize, CellSize);
  glGenTextures(1, &_cell);
  glBindTexture(GL_TEXTURE_2D, _cell);
  glTexStorage2D(GL_TEXTURE_2D, Levels, GL_RGBA8, CellSize, CellSize);

  glGenFramebuffers(3, _framebuffers);
  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffers[0]);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, _buffers[0]);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, _buffers[1]);
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

IconRenderer::~IconRenderer() {
  glDeleteFramebuffers(3, _framebuffers);
  glDeleteRenderbuffers(2, _buffers);
  glDeleteTextures(1, &_cell);
  glDeleteTextures(int(_sheets.size()), _sheets.data());
}

TexturePart IconRenderer::GetIcon(const std::string& modelName) {
  const auto found = _icons.find(modelName);
  return found != _icons.end() ? found->second : _icons[modelName] = Draw(modelName);
}

TexturePart IconRenderer::Draw(const std::string& modelName) {
  const std::shared_ptr<const Model> model = _models.Get(modelName);
  if (model->Shape().Vertices.empty()) return {};

  // Things of all sizes are brought to the same one first, so that shadows have the same softness.
  const glm::vec3 extent = model->Maximum() - model->Minimum();
  const float scale = 2 / std::max({extent.x, extent.y, extent.z, 1e-3f});
  // Whatever shows its best side elsewhere says so by a node: that side then meets the camera as others show their
  // front.
  const int side = model->FindNode("Icon");
  const glm::quat turn = side < 0 ? glm::quat(1, 0, 0, 0) : glm::conjugate(model->Nodes()[size_t(side)].Rest.Rotation);
  const glm::mat4 matrix = glm::mat4_cast(turn) * glm::scale(glm::mat4(1), glm::vec3(scale)) *
                           glm::translate(glm::mat4(1), -(model->Minimum() + model->Maximum()) * 0.5f);
  CameraView camera = CameraView::LookingAt(glm::vec3(0), 10, 28, 22);
  glm::vec2 least(1e9f), most(-1e9f);
  for (const Model::Vertex& vertex : model->Shape().Vertices) {
    const glm::vec3 place = matrix * model->RestParts()[vertex.Part] * glm::vec4(vertex.Position, 1);
    const glm::vec2 seen = glm::conjugate(camera.Rotation) * (place - camera.Position);
    least = glm::min(least, seen);
    most = glm::max(most, seen);
  }
  camera.Position += camera.Rotation * glm::vec3((least + most) * 0.5f, 0);
  const float half = std::max({most.x - least.x, most.y - least.y, 1e-3f}) / 2;
  camera.OrthographicSize = half * CellSize / float(CellSize - 2 * Margin);
  camera.Far = 20;

  DrawList list;
  list.Add(*model, matrix);
  _renderer.DrawTo({_framebuffers[0], glm::ivec2(CellSize)}, list, {&camera, 1}, IconLight());

  if (_sheets.empty() || _cellsInUse == CellsInRow * CellsInRow) {
    glGenTextures(1, &_sheets.emplace_back());
    glBindTexture(GL_TEXTURE_2D, _sheets.back());
    glTexStorage2D(GL_TEXTURE_2D, Levels, GL_RGBA8, CellSize * CellsInRow, CellSize * CellsInRow);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    _cellsInUse = 0;
  }
  const glm::ivec2 cell(_cellsInUse % CellsInRow, _cellsInUse / CellsInRow);
  ++_cellsInUse;

  auto attach = [&](int framebuffer, unsigned target, unsigned texture, int level) {
    glBindFramebuffer(target, _framebuffers[framebuffer]);
    glFramebufferTexture2D(target, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, level);
  };
  attach(1, GL_DRAW_FRAMEBUFFER, _cell, 0);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, _framebuffers[0]);
  glBlitFramebuffer(0, 0, CellSize, CellSize, 0, 0, CellSize, CellSize, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  glBindTexture(GL_TEXTURE_2D, _cell);
  glGenerateMipmap(GL_TEXTURE_2D);
  for (int level = 0; level < Levels; ++level) {
    const int size = CellSize >> level;
    const glm::ivec2 corner = cell * size;
    attach(1, GL_READ_FRAMEBUFFER, _cell, level);
    attach(2, GL_DRAW_FRAMEBUFFER, _sheets.back(), level);
    glBlitFramebuffer(0, 0, size, size, corner.x, corner.y, corner.x + size, corner.y + size, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
  }
  _renderer.BindScreen();

  constexpr float sheet = float(CellSize * CellsInRow), width = (CellSize - 2 * Margin) / sheet;
  const glm::vec2 corner = (glm::vec2(cell * CellSize) + float(Margin)) / sheet;
  return {_sheets.back(), {corner.x, corner.y + width, width, -width}};  // drawn from below, as always here
}

}  // namespace Engine
