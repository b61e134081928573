#include "engine/view/IconRenderer.h"

#include "engine/view/Model.h"
#include "engine/view/ModelLibrary.h"
#include "engine/view/Renderer.h"

#include <epoxy/gl.h>

namespace Engine {
namespace {

constexpr int Margin = 4;  // pixels; keeps neighbours from bleeding in at the smaller mipmap levels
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

IconRenderer::IconRenderer(Renderer& renderer, ModelLibrary& models) : _renderer(renderer), _models(models) {}

void IconRenderer::Prepare(Press& press) {
  int samples = 0;
  glGetIntegerv(GL_MAX_SAMPLES, &samples);
  samples = std::min(samples, 4);
  glGenRenderbuffers(2, press.Buffers);
  glBindRenderbuffer(GL_RENDERBUFFER, press.Buffers[0]);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_RGBA8, press.CellSize, press.CellSize);
  glBindRenderbuffer(GL_RENDERBUFFER, press.Buffers[1]);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_DEPTH_COMPONENT24, press.CellSize, press.CellSize);
  glGenTextures(1, &press.Cell);
  glBindTexture(GL_TEXTURE_2D, press.Cell);
  glTexStorage2D(GL_TEXTURE_2D, Levels, GL_RGBA8, press.CellSize, press.CellSize);

  glGenFramebuffers(3, press.Framebuffers);
  glBindFramebuffer(GL_FRAMEBUFFER, press.Framebuffers[0]);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, press.Buffers[0]);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, press.Buffers[1]);
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

IconRenderer::~IconRenderer() {
  for (Press* press : {&_usual, &_large}) {
    glDeleteFramebuffers(3, press->Framebuffers);
    glDeleteRenderbuffers(2, press->Buffers);
    glDeleteTextures(1, &press->Cell);
    glDeleteTextures(int(press->Sheets.size()), press->Sheets.data());
  }
}

TexturePart IconRenderer::GetIcon(const std::string& name) {
  const auto found = _icons.find(name);
  if (found != _icons.end()) return found->second;
  const auto at = name.find("@large");
  return _icons[name] = Draw(name.substr(0, at), at == name.npos ? _usual : _large);
}

TexturePart IconRenderer::Draw(const std::string& modelName, Press& press) {
  const std::shared_ptr<const Model> model = _models.Get(modelName);
  if (model->Shape().Vertices.empty()) return {};
  if (!press.Cell) Prepare(press);
  const int CellSize = press.CellSize;

  // Normalize the size, so that all icons have equally soft shadows.
  const glm::vec3 extent = model->Maximum() - model->Minimum();
  const float scale = 2 / std::max({extent.x, extent.y, extent.z, 1e-3f});
  // The rotation of an optional node "Icon" selects the side of the model that faces the camera.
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
  _renderer.DrawTo({press.Framebuffers[0], glm::ivec2(CellSize)}, list, {&camera, 1}, IconLight());

  if (press.Sheets.empty() || press.CellsInUse == press.CellsInRow * press.Rows) {
    glGenTextures(1, &press.Sheets.emplace_back());
    glBindTexture(GL_TEXTURE_2D, press.Sheets.back());
    glTexStorage2D(GL_TEXTURE_2D, Levels, GL_RGBA8, CellSize * press.CellsInRow, CellSize * press.Rows);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    press.CellsInUse = 0;
  }
  const glm::ivec2 cell(press.CellsInUse % press.CellsInRow, press.CellsInUse / press.CellsInRow);
  ++press.CellsInUse;

  auto attach = [&](int framebuffer, unsigned target, unsigned texture, int level) {
    glBindFramebuffer(target, press.Framebuffers[framebuffer]);
    glFramebufferTexture2D(target, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, level);
  };
  attach(1, GL_DRAW_FRAMEBUFFER, press.Cell, 0);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, press.Framebuffers[0]);
  glBlitFramebuffer(0, 0, CellSize, CellSize, 0, 0, CellSize, CellSize, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  glBindTexture(GL_TEXTURE_2D, press.Cell);
  glGenerateMipmap(GL_TEXTURE_2D);
  for (int level = 0; level < Levels; ++level) {
    const int size = CellSize >> level;
    const glm::ivec2 corner = cell * size;
    attach(1, GL_READ_FRAMEBUFFER, press.Cell, level);
    attach(2, GL_DRAW_FRAMEBUFFER, press.Sheets.back(), level);
    glBlitFramebuffer(0, 0, size, size, corner.x, corner.y, corner.x + size, corner.y + size, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
  }
  _renderer.BindScreen();

  const glm::vec2 sheet = glm::vec2(press.CellsInRow, press.Rows) * float(CellSize);
  const glm::vec2 corner = (glm::vec2(cell * CellSize) + float(Margin)) / sheet;
  const glm::vec2 size = float(CellSize - 2 * Margin) / sheet;
  return {press.Sheets.back(), {corner.x, corner.y + size.y, size.x, -size.y}};  // GL rows run bottom-up
}

}  // namespace Engine
