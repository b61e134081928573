/*
 * Draws models as icons and packs them into shared sheet textures. GetIcon answers from a cache by
 * name; on a miss, Draw has Render fill a square target, builds the smaller mipmap levels in a
 * separate cell texture and copies them into the next free place of a sheet. GetPicture uses the
 * same Render but reads the pixels back and touches neither cache nor sheets. Both redirect the
 * framebuffers, so they bind the screen again after rendering.
 */
#include "engine/view/IconRenderer.h"

#include "engine/model/Model.h"
#include "engine/model/ModelLibrary.h"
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

// Leaves the framebuffer bound to `target`, which the blits in Draw rely on.
void Attach(unsigned framebuffer, unsigned target, unsigned texture, int level) {
  glBindFramebuffer(target, framebuffer);
  glFramebufferTexture2D(target, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, level);
}

}  // namespace

IconRenderer::IconRenderer(Renderer& renderer, ModelLibrary& models) : _renderer(renderer), _models(models) {}

void IconRenderer::Prepare(Atlas& atlas) {
  glGenTextures(1, &atlas.Cell);
  glBindTexture(GL_TEXTURE_2D, atlas.Cell);
  glTexStorage2D(GL_TEXTURE_2D, Levels, GL_RGBA8, atlas.CellSize, atlas.CellSize);
  glGenFramebuffers(2, atlas.Framebuffers);
}

IconRenderer::~IconRenderer() {
  ForgetIcons();
  for (Atlas* atlas : {&_usual, &_large}) {
    // An atlas that was never used still has zeros here, which OpenGL ignores.
    glDeleteFramebuffers(2, atlas->Framebuffers);
    glDeleteTextures(1, &atlas->Cell);
  }
}

// Texture parts handed out earlier refer to deleted textures afterwards and must be fetched again.
// CellsInUse can stay as it is, because Draw resets it with the first new sheet.
void IconRenderer::ForgetIcons() {
  _icons.clear();
  for (Atlas* atlas : {&_usual, &_large}) {
    glDeleteTextures(int(atlas->Sheets.size()), atlas->Sheets.data());
    atlas->Sheets.clear();
  }
}

void IconRenderer::SetHalfResolution(bool isHalf) {
  if (std::exchange(_firstLevel, int(isHalf)) != int(isHalf)) ForgetIcons();
}

TexturePart IconRenderer::GetIcon(const std::string& name) {
  const auto found = _icons.find(name);
  if (found != _icons.end()) return found->second;
  const auto at = name.find("@large");
  // The key is the full name, so both sizes of a model are cached separately. Without "@large",
  // `at` is npos and substr keeps the whole name. The empty result for a model without vertices is
  // cached too.
  return _icons[name] = Draw(name.substr(0, at), at == name.npos ? _usual : _large);
}

Picture IconRenderer::GetPicture(const std::string& modelName) {
  const int size = _usual.CellSize;
  Render(*_models.Get(modelName), _usual);
  Picture picture = ReadFramebuffer(glm::ivec2(size));
  _renderer.BindScreen();
  return picture;
}

void IconRenderer::Render(const Model& model, Atlas& atlas) {
  if (!atlas.Cell) Prepare(atlas);
  const int CellSize = atlas.CellSize;

  // Normalize the size, so that all icons have equally soft shadows.
  const glm::vec3 extent = model.Maximum() - model.Minimum();
  const float scale = 2 / std::max({extent.x, extent.y, extent.z, 1e-3f});
  // The rotation of an optional node "Icon" selects the side of the model that faces the camera.
  const int side = model.FindNode("Icon");
  // The conjugate undoes the node's rotation.
  const glm::quat turn = side < 0 ? glm::quat(1, 0, 0, 0) : glm::conjugate(model.Nodes()[size_t(side)].Rest.Rotation);
  const glm::mat4 matrix = glm::mat4_cast(turn) * glm::scale(glm::mat4(1), glm::vec3(scale)) *
                           glm::translate(glm::mat4(1), -(model.Minimum() + model.Maximum()) * 0.5f);
  CameraView camera = CameraView::LookingAt(glm::vec3(0), 10, 28, 22);
  glm::vec2 least(1e9f), most(-1e9f);
  for (const Model::Vertex& vertex : model.Shape().Vertices) {
    // Finds the bounds as the camera sees them, by taking each vertex into the camera's axes and
    // dropping the depth.
    const glm::vec3 place = matrix * model.RestParts()[vertex.Part] * glm::vec4(vertex.Position, 1);
    const glm::vec2 seen = glm::conjugate(camera.Rotation) * (place - camera.Position);
    least = glm::min(least, seen);
    most = glm::max(most, seen);
  }
  camera.Position += camera.Rotation * glm::vec3((least + most) * 0.5f, 0);
  const float half = std::max({most.x - least.x, most.y - least.y, 1e-3f}) / 2;
  // Widens the view so that the model stays clear of the margin. In a cell of 128 pixels, the view
  // is 128 / 120 of the model's extent, which leaves 120 pixels for the model.
  camera.OrthographicSize = half * CellSize / float(CellSize - 2 * Margin);
  camera.Far = 20;

  DrawList list;
  list.Add(model, matrix);
  _renderer.DrawTo(atlas.Target, glm::ivec2(CellSize), list, camera, IconLight());
  Attach(atlas.Framebuffers[0], GL_READ_FRAMEBUFFER, atlas.Target.Texture(), 0);
}

TexturePart IconRenderer::Draw(const std::string& modelName, Atlas& atlas) {
  const std::shared_ptr<const Model> model = _models.Get(modelName);
  if (model->Shape().Vertices.empty()) return {};
  Render(*model, atlas);
  const int CellSize = atlas.CellSize;

  if (atlas.Sheets.empty() || atlas.CellsInUse == atlas.CellsInRow * atlas.Rows) {
    glGenTextures(1, &atlas.Sheets.emplace_back());
    glBindTexture(GL_TEXTURE_2D, atlas.Sheets.back());
    const int kept = CellSize >> _firstLevel;
    glTexStorage2D(GL_TEXTURE_2D, Levels - _firstLevel, GL_RGBA8, kept * atlas.CellsInRow, kept * atlas.Rows);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    atlas.CellsInUse = 0;
  }
  const glm::ivec2 cell(atlas.CellsInUse % atlas.CellsInRow, atlas.CellsInUse / atlas.CellsInRow);
  ++atlas.CellsInUse;

  // Reads from the target that Render has left bound. Mipmaps are generated for this single cell
  // instead of the sheet, so neighbouring icons never mix.
  Attach(atlas.Framebuffers[1], GL_DRAW_FRAMEBUFFER, atlas.Cell, 0);
  glBlitFramebuffer(0, 0, CellSize, CellSize, 0, 0, CellSize, CellSize, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  glBindTexture(GL_TEXTURE_2D, atlas.Cell);
  glGenerateMipmap(GL_TEXTURE_2D);
  // At half resolution, level 1 of the cell becomes level 0 of the sheet. For a cell of 128 pixels
  // in column 1, level 2 is 32 pixels wide and starts at x = 32.
  for (int level = _firstLevel; level < Levels; ++level) {
    const int size = CellSize >> level;
    const glm::ivec2 corner = cell * size;
    Attach(atlas.Framebuffers[0], GL_READ_FRAMEBUFFER, atlas.Cell, level);
    Attach(atlas.Framebuffers[1], GL_DRAW_FRAMEBUFFER, atlas.Sheets.back(), level - _firstLevel);
    glBlitFramebuffer(0, 0, size, size, corner.x, corner.y, corner.x + size, corner.y + size, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
  }
  _renderer.BindScreen();

  // Fractions of the sheet, so the full cell size gives the right result at half resolution too.
  // The margin is left out of the returned part.
  const glm::vec2 sheet = glm::vec2(atlas.CellsInRow, atlas.Rows) * float(CellSize);
  const glm::vec2 corner = (glm::vec2(cell * CellSize) + float(Margin)) / sheet;
  const glm::vec2 size = float(CellSize - 2 * Margin) / sheet;
  return {atlas.Sheets.back(), {corner.x, corner.y + size.y, size.x, -size.y}};  // GL rows run bottom-up
}

}  // namespace Engine
