/*
 * Draws a list of models, grounds and flat shapes into an offscreen target, then puts that picture
 * on the screen with its effects or blurs it into a backdrop. Render does the main work: the first
 * camera fixes the shadows and the level of detail, the matrices go to a texture, and each camera
 * then draws models, floors, grounds and flat shapes in this order. The steps hand on OpenGL
 * state, such as bound textures and the stencil's roles, so they cannot be reordered freely.
 * Present and Blur read what DrawWorld drew last.
 */
#include "engine/view/Renderer.h"

#include "engine/gpu/GraphicsDevice.h"
#include "engine/model/Model.h"
#include "engine/view/Ground.h"
#include "engine/view/HiddenPlayer.h"
#include "engine/view/RendererShaders.h"

#include <algorithm>
#include <cstddef>

#include <epoxy/gl.h>

namespace Engine {
namespace {

using namespace RendererShaders;

// A matrix is 64 bytes, and an RGBA32UI texel holds 16. Part 300 thus starts in row 1 at texel
// 176, which is (300 - 256) * 4.
constexpr int PartsInRow = 256;  // of the texture that holds the matrices; a part takes four texels

// Acceptable errors of the levels of detail, in screen pixels. They grow in steps while the budget is exceeded.
constexpr float ModelError = 0.68f, ShadowError = 3;
constexpr int CoarsestStep = 10;
// For models and their shadows, in the default window. A larger one gets more in proportion, up to a limit.
constexpr float TriangleBudget = 92'000, DefaultPixels = 424 * 918, LargestBudgetFactor = 3;

// The player's silhouette appears while this share of him is hidden, and is complete at the second one.
constexpr float SlightlyHidden = 0.6f, MostlyHidden = 0.85f;
constexpr float SilhouetteLead = 0.1f;  // world units; what is nearer to his surface than this doesn't hide it
constexpr glm::vec4 SilhouetteColor{0.25f, 0.6f, 1, 0.75f}, SilhouetteStripeColor{0.8f, 0.92f, 1, 0.75f};

constexpr float GroundMargin = 100;  // farther than any camera sees

// Four steps double the second value, while the first stays at the ideal. For models, step 10
// turns 0.68 pixels into about 3.85.
Tolerance AtStep(float ideal, int step) { return {ideal, ideal * std::exp2(float(step) / 4)}; }

// The world size of a screen pixel where the ground is comparatively near. One value for the whole picture keeps models
// from changing their level of detail as they scroll by.
float PixelSize(const CameraView& camera, float screenHeight) {
  const float distance = glm::distance(camera.Position, camera.ViewportToPlane({0.5f, 0.35f}, 0, 1));
  // An orthographic size is already half of the visible height. In perspective, a distance of 20
  // and a field of view of 60 degrees give about 11.5, so a pixel of a screen 918 high measures
  // about 0.025 units.
  const float half =
      camera.OrthographicSize > 0 ? camera.OrthographicSize : distance * std::tan(glm::radians(camera.FieldOfView) / 2);
  return 2 * half / (screenHeight * camera.Viewport.w);
}

glm::ivec4 ViewportOf(const CameraView& camera, glm::ivec2 size) {
  // The conversion to integers cuts off fractions, so adding 0.5 rounds to the nearest pixel.
  // Width and height stay at least 1, which keeps AspectOf from dividing by zero.
  return glm::max(glm::ivec4(camera.Viewport * glm::vec4(size, size) + 0.5f), glm::ivec4(0, 0, 1, 1));
}

// Uses the rounded viewport, so that the projection fits the pixels that are really drawn.
float AspectOf(const CameraView& camera, glm::ivec2 size) {
  const glm::ivec4 view = ViewportOf(camera, size);
  return float(view.z) / float(view.w);
}

// The sunlight that falls on level ground.
glm::vec3 SunFromAbove(const SceneLight& light) {
  // Level ground receives the cosine of the sun's angle to the vertical: full colour from straight
  // above, half of it when the sun stands 30 degrees above the horizon. A direction that points
  // upwards gives black instead of negative light. The direction must not be zero.
  return light.SunColor * std::max(-glm::normalize(light.SunDirection).y, 0.f);
}

// Leaves unit 0 active. TextureOf relies on this: it binds a new texture without choosing a unit,
// and would otherwise replace the light texture on unit 1.
void BindTexture(unsigned unit, unsigned texture) {
  glActiveTexture(GL_TEXTURE0 + unit);
  glBindTexture(GL_TEXTURE_2D, texture);
  glActiveTexture(GL_TEXTURE0);
}

glm::vec4 Rectangle(const TexturePart& picture) {
  const Rect& part = picture.Part;
  return {part.X, part.Y, part.Right(), part.Bottom()};
}

// Goes to the graphics device byte by byte. The order of the fields must match `sizes` in the
// constructor: 31 floats without gaps, 124 bytes. Size holds half the width, half the height, the
// corner radius and the border.
struct FlatInstance {
  glm::vec3 Center, Right, Up;
  glm::vec4 Size, Picture, Color, BorderColor, EmptyColor;
  glm::vec2 FormAndFill;
};

// Cached in Ground::OnDevice, and so may outlive the OpenGL context.
struct GroundTexture {
  std::weak_ptr<int> Context;
  unsigned Texture = 0;
  ~GroundTexture() {
    if (!Context.expired()) glDeleteTextures(1, &Texture);
  }
};

// Uploads the colours when the ground has no texture for this context yet; after that the cached
// one is returned without looking at the colours again. A cached texture isn't bound here, so the
// caller has to bind the result.
unsigned TextureOf(const Ground& ground, const std::shared_ptr<int>& context) {
  auto cached = std::static_pointer_cast<GroundTexture>(ground.OnDevice);
  if (cached && cached->Context.lock() == context) return cached->Texture;
  ground.OnDevice = cached = std::make_shared<GroundTexture>();
  cached->Context = context;
  glGenTextures(1, &cached->Texture);
  glBindTexture(GL_TEXTURE_2D, cached->Texture);
  const Picture& colors = ground.Colors();
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, colors.Size.x, colors.Size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE,
               colors.Pixels.data());
  SetSampling(GL_LINEAR);
  return cached->Texture;
}

}  // namespace

Renderer::Renderer(GraphicsDevice& device)
    : _device(device),
      _modelShader("model", std::string(ReadPart) + ModelVertex, std::string(ToSrgb) + ModelFragment),
      _floorShader("floor", std::string(ReadPart) + ToSrgb + FloorVertex, FloorFragment),
      _silhouetteShader("silhouette", std::string(ReadPart) + SilhouetteVertex, SilhouetteFragment),
      _groundShader("ground", GroundVertex, GroundFragment),
      _flatShader("flat shape", FlatVertex, FlatFragment),
      _depthShader("depth", RectangleVertex, DepthOnlyFragment),
      _presentShader("present", ScreenVertex, PresentFragment),
      _blurShader("blur", ScreenVertex, BlurFragment) {
  glGenTextures(3, _parts);
  // Shared by two users with different contents: DrawModels fills it with part numbers,
  // PrepareDepthForSigns with rectangles. Each uploads its own data before drawing from it.
  glGenBuffers(1, &_instances);
  // The core profile refuses to draw without a vertex array, even where the shader makes its
  // vertices from their numbers alone.
  glGenVertexArrays(1, &_empty);

  glGenVertexArrays(1, &_rectangleArray);
  glBindVertexArray(_rectangleArray);
  glBindBuffer(GL_ARRAY_BUFFER, _instances);
  glEnableVertexAttribArray(0);
  // Advances once per instance, so all four corners of a strip see the same rectangle and the
  // shader tells them apart by vertex number.
  glVertexAttribDivisor(0, 1);
  glVertexAttribPointer(0, 4, GL_FLOAT, GL_FALSE, sizeof(Rect), nullptr);

  glGenVertexArrays(1, &_flatArray);
  glGenBuffers(1, &_flatBuffer);
  glBindVertexArray(_flatArray);
  glBindBuffer(GL_ARRAY_BUFFER, _flatBuffer);
  // The number of floats in each field of FlatInstance, in order. The loop adds them up to the
  // offsets: 0, 12, 24, 36, 52 and so on.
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
  glDeleteVertexArrays(1, &_rectangleArray);
  glDeleteVertexArrays(1, &_flatArray);
  glDeleteBuffers(1, &_flatBuffer);
}

void Renderer::Draw(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light) {
  DrawWorld(list, cameras, light);
  Present();
}

RenderTarget::Format Renderer::WorldFormat() const {
  const glm::vec2 screen = _device.Size();
  if (!_device.IsSoftware()) return {.Size = screen, .HasDepth = true, .Samples = 4};
  // In software, supersampling costs less than multisampling. A very large window gives it up to stay responsive.
  constexpr float Supersampling = 1.25f, MostPixels = 1'600'000;
  // A window of 1280 by 1000 pixels gets sqrt(1.25), about 1.12 times its size in each direction.
  // At 1.6 million pixels and above the factor is 1. Offscreen it is fixed at 1.25, whatever the
  // size.
  const float affordable = _device.IsOffscreen() ? Supersampling : std::sqrt(MostPixels / (screen.x * screen.y));
  return {.Size = screen * std::clamp(affordable, 1.f, Supersampling), .HasDepth = true};
}

void Renderer::DrawWorld(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light) {
  // Present and Blur run later and take no light of their own, so the effects come from this copy.
  _light = light;
  Render(_world, WorldFormat(), list, cameras, light, Detail::Automatic);
  // One model a frame, so that those outside the view do not all cause a stall when they scroll in.
  for (const DrawList::Group& group : list.Groups())
    if (!group.Instances.empty() && Simplify(DetailLevels::Of(*group.Shape, _context))) break;
}

// In a window, simplifying must not delay a frame. Elsewhere a picture must not depend on when a thread has finished.
bool Renderer::Simplify(DetailLevels& levels) const {
  return _device.IsOffscreen() ? levels.Prepare() : levels.PrepareInBackground();
}

// Until it is simplified, a model is drawn in full. That is too much for a heavy one, and when a level opens, because
// then nearly all models are new; these are simplified on first use.
void Renderer::SimplifyNewModels() {
  constexpr size_t MostTriangles = 10'000;
  size_t triangles = 0;
  std::vector<DetailLevels*> fresh;
  for (const VisibleModels* models : {&_visible, &_casters})
    for (const VisibleModels::Batch& batch : models->Batches()) {
      if (!batch.Levels->IsNew()) continue;
      fresh.push_back(batch.Levels);
      triangles += batch.Group->Shape->Shape().Indices.size() / 3 * batch.Count;
    }
  if (triangles > MostTriangles) return;
  for (DetailLevels* levels : fresh) Simplify(*levels);
}

// Keeps _world and the detail step as they are, but reuses the lists of visible models, the
// shadows and the ground height. It therefore must not be called from within another Render.
void Renderer::DrawTo(RenderTarget& target, glm::ivec2 size, const DrawList& list, const CameraView& camera,
                      const SceneLight& light) {
  Render(target, {.Size = size, .HasDepth = true, .Samples = 4}, list, {&camera, 1}, light, Detail::Full);
  target.Resolve();
}

void Renderer::BindScreen() const { _device.BindScreen(); }

void Renderer::Render(RenderTarget& target, const RenderTarget::Format& format, const DrawList& list,
                      std::span<const CameraView> cameras, const SceneLight& light, Detail detail) {
  const auto screenHeight = float(_device.Size().y);
  const auto viewProjection = [&](const CameraView& camera) {
    return camera.ProjectionMatrix(AspectOf(camera, format.Size)) * camera.ViewMatrix();
  };
  const auto pixelSize = [&](const CameraView& camera) {
    // A size of zero makes both tolerances zero at any step, so no error is accepted in full
    // detail. Otherwise the screen's height counts, not the target's: supersampling doesn't ask
    // for finer models.
    return detail == Detail::Full ? 0 : PixelSize(camera, screenHeight);
  };
  glDisable(GL_SCISSOR_TEST);
  glDisable(GL_STENCIL_TEST);
  glDisable(GL_BLEND);
  glFrontFace(GL_CW);  // the world is left-handed
  glDepthFunc(GL_LEQUAL);
  // glClear obeys the depth mask and the scissor rectangle, so both must be in order before the
  // target is cleared below.
  glDepthMask(GL_TRUE);

  // Only the first ground counts. Without a ground there is no height, and HasFloorOnGround then
  // leaves all floors to the model shader.
  _groundHeight = list.Grounds().empty() ? std::nullopt : std::optional(list.Grounds()[0].Shape->Height());
  // Later cameras reuse the shadows and the detail step that are found for the first one. Without
  // any camera the target is just cleared.
  if (!cameras.empty()) {
    const CameraView& first = cameras[0];
    _shadows.Fit(first, AspectOf(first, format.Size), light);
    _casters.Find(list, _shadows.WorldToClip(), first.Layers, VisibleModels::Pass::Shadow, _context);
    _visible.Find(list, viewProjection(first), first.Layers, VisibleModels::Pass::Color, _context);
    if (detail == Detail::Automatic) {
      SimplifyNewModels();
      // Counts the triangles of _casters and _visible, so both must have been filled for this
      // frame. Full detail skips this, and a picture made by DrawTo doesn't disturb the step of
      // the world.
      FitDetailToBudget(pixelSize(first));
    }
    _shadows.Draw(list, _casters, AtStep(pixelSize(first) * ShadowError, _detailStep), _groundHeight, _counts);
    if (_groundHeight) _shadows.SoftenOnGround(*_groundHeight, _counts);
  }

  target.Bind(format);
  _unflushedTriangles = 0;
  SendParts(list);
  glClearColor(light.Background.r, light.Background.g, light.Background.b, light.Background.a);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
  glEnable(GL_DEPTH_TEST);
  for (size_t i = 0; i < cameras.size(); ++i) {
    const CameraView& camera = cameras[i];
    const glm::ivec4 view = ViewportOf(camera, format.Size);
    const glm::mat4 matrix = viewProjection(camera);
    glViewport(view.x, view.y, view.z, view.w);
    // The list for the first camera is still there from above, where the detail was chosen by it.
    if (i > 0) _visible.Find(list, matrix, camera.Layers, VisibleModels::Pass::Color, _context);
    // Signs are tested against the depth afterwards, so an empty overlay must not clear it.
    if (i > 0 && camera.ClearDepth && !_visible.Batches().empty()) glClear(GL_DEPTH_BUFFER_BIT);
    const Tolerance tolerance = AtStep(pixelSize(camera) * ModelError, _detailStep);
    DrawModels(list, camera, matrix, light, tolerance);
    DrawFloors(matrix, light, tolerance);
    // Grounds come after the models, so that the depth test discards what these cover. Flat shapes
    // come last because they blend with whatever lies behind them.
    DrawGrounds(list, camera.Layers, matrix, light);
    DrawFlatShapes(list, camera, matrix);
  }
  glViewport(0, 0, format.Size.x, format.Size.y);
  glBindVertexArray(0);
}

void Renderer::FitDetailToBudget(float pixelSize) {
  constexpr float FacingTheSun = 0.65f;  // the share of the casters' triangles that is drawn, at most
  // The gap keeps the step from jumping to and fro. With a budget of 92,000, detail gets coarser
  // above 92,000 triangles, but finer only if the finer step needs fewer than 78,200.
  constexpr float Hysteresis = 0.85f;
  const glm::vec2 screen = _device.Size();
  // A screen of 848 by 918 has twice the default pixels and gets 184,000 triangles. The most is
  // 276,000, and a smaller screen still gets the full 92,000.
  const float budget = TriangleBudget * std::clamp(screen.x * screen.y / DefaultPixels, 1.f, LargestBudgetFactor);
  const auto triangles = [&](int step) {
    return float(_visible.CountTriangles(AtStep(pixelSize * ModelError, step))) +
           float(_casters.CountTriangles(AtStep(pixelSize * ShadowError, step))) * FacingTheSun;
  };
  while (_detailStep > 0 && triangles(_detailStep - 1) < budget * Hysteresis) --_detailStep;
  while (_detailStep < CoarsestStep && triangles(_detailStep) > budget) ++_detailStep;
}

void Renderer::SendParts(const DrawList& list) {
  // Triple buffering: writing a texture that the driver still reads would stall.
  const unsigned turn = _frame++ % 3;
  // Rounds up: 600 parts need 3 rows.
  const unsigned rows = unsigned(list.Parts().size() + PartsInRow - 1) / PartsInRow;
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, _parts[turn]);
  // The second condition gives a texture its storage even when the first list is empty.
  if (rows > _partRows[turn] || !_partRows[turn]) {
    // Half as much again in reserve, so that a slowly growing list doesn't allocate in every
    // frame. Ten rows become 15, and the least is 4 rows, or 1024 parts.
    _partRows[turn] = std::max(rows + rows / 2, 4u);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA32UI, PartsInRow * 4, int(_partRows[turn]), 0, GL_RGBA_INTEGER,
                 GL_UNSIGNED_INT, nullptr);
    // Integer textures cannot be filtered; with linear sampling the texture would be incomplete
    // and unreadable.
    SetSampling(GL_NEAREST);
  }
  // The last row goes separately, because uploading it in full would read past the end of the
  // list. Of 600 parts, 2 whole rows go first, then 88 parts as 352 texels.
  const int whole = int(list.Parts().size() / PartsInRow), rest = int(list.Parts().size() % PartsInRow);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
  if (whole)
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, PartsInRow * 4, whole, GL_RGBA_INTEGER, GL_UNSIGNED_INT,
                    list.Parts().data());
  if (rest)
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, whole, rest * 4, 1, GL_RGBA_INTEGER, GL_UNSIGNED_INT,
                    &list.Parts()[size_t(whole) * PartsInRow]);
}

void Renderer::DrawModels(const DrawList& list, const CameraView& camera, const glm::mat4& viewProjection,
                          const SceneLight& light, Tolerance tolerance) {
  if (_visible.Batches().empty()) return;
  _modelShader.Use();
  _modelShader.Set("viewProjection", viewProjection);
  _modelShader.Set("shadowMap", 1);
  _modelShader.Set("shadowMatrix", _shadows.WorldToTexture());
  _modelShader.Set("sunDirection", glm::normalize(light.SunDirection));
  _modelShader.Set("sunColor", light.SunColor);
  _modelShader.Set("shadeAbove", light.ShadeAbove);
  _modelShader.Set("shadeBelow", light.ShadeBelow);
  // SendParts has already advanced _frame, so the texture that it has just filled is one turn
  // back.
  BindTexture(0, _parts[(_frame - 1) % 3]);
  BindTexture(1, _shadows.Depth());
  glEnable(GL_CULL_FACE);
  // Where the depth test passes, the role given to glStencilFunc is written. A covered pixel keeps
  // the role of what covers it.
  glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);

  const std::vector<uint32_t>& firstParts = _visible.FirstParts();
  glBindBuffer(GL_ARRAY_BUFFER, _instances);
  glBufferData(GL_ARRAY_BUFFER, ptrdiff_t(firstParts.size() * sizeof(uint32_t)), firstParts.data(), GL_STREAM_DRAW);
  const auto& batches = _visible.Batches();
  const auto isThing = [](const auto& batch) { return batch.Group->Role < DrawRole::Character; };
  const auto isPlayer = [](const auto& batch) { return batch.Group->Role == DrawRole::Player; };
  // Relies on batches sorted by role: things first, then other characters, the player's at the
  // end. The silhouette takes everything from the first player batch onwards; without a player
  // that range is empty.
  const auto afterThings = std::ranges::find_if_not(batches, isThing);
  const auto player = std::find_if(afterThings, batches.end(), isPlayer);
  const float hiddenShare = HiddenShareOfPlayer(list, _visible, camera.Position);
  // A hidden share of 0.7 gives an opacity of (0.7 - 0.6) / 0.25 = 0.4.
  const float opacity = glm::clamp((hiddenShare - SlightlyHidden) / (MostlyHidden - SlightlyHidden), 0.f, 1.f);
  for (auto batch = batches.begin(); batch != batches.end(); ++batch) {
    // Before all characters: stripes on another one would look like his own, and the player would cover himself.
    if (batch == afterThings && opacity > 0) {
      DrawSilhouette({player, batches.end()}, opacity, camera.Position, viewProjection, tolerance);
      _modelShader.Use();
    }
    // The stencil buffer records each pixel's DrawRole. The scenery that comes first leaves the cleared 0.
    if (batch->Group->Role != DrawRole::Scenery) glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_ALWAYS, int(batch->Group->Role), ~0u);
    DrawBatch(*batch, tolerance, HasFloorOnGround(*batch) ? Triangles::AllButFloor : Triangles::All);
  }
  glDisable(GL_STENCIL_TEST);
}

// DrawModels leaves out exactly those floors that DrawFloors adds, because both ask here; a
// different test in one of them would draw floors twice or not at all. The highest instance
// decides for the whole batch, so a single raised one sends all of its floors through the model
// shader.
bool Renderer::HasFloorOnGround(const VisibleModels::Batch& batch) const {
  const DrawList::Group& group = *batch.Group;
  return batch.Levels->HasFloor() && group.Role == DrawRole::Scenery && _groundHeight &&
         group.HighestOrigin < *_groundHeight + ShadowMap::LowestCaster;
}

// Must follow DrawModels for the same camera. It binds only the light texture, and takes over the
// matrices on unit 0, the part numbers in _instances and the culling.
void Renderer::DrawFloors(const glm::mat4& viewProjection, const SceneLight& light, Tolerance tolerance) {
  _floorShader.Use();
  _floorShader.Set("viewProjection", viewProjection);
  _floorShader.Set("shadowMatrix", _shadows.WorldToTexture());
  _floorShader.Set("groundLight", 1);
  _floorShader.Set("shadeAbove", light.ShadeAbove);
  _floorShader.Set("sunAbove", SunFromAbove(light));
  BindTexture(1, _shadows.GroundLight());
  for (const VisibleModels::Batch& batch : _visible.Batches())
    if (HasFloorOnGround(batch)) DrawBatch(batch, tolerance, Triangles::Floor);
}

// Tints the pixels in which the models drawn so far cover the player.
void Renderer::DrawSilhouette(std::span<const VisibleModels::Batch> player, float opacity, glm::vec3 eye,
                              const glm::mat4& viewProjection, Tolerance tolerance) {
  _silhouetteShader.Use();
  _silhouetteShader.Set("viewProjection", viewProjection);
  _silhouetteShader.Set("eye", eye);
  _silhouetteShader.Set("lead", SilhouetteLead);
  _silhouetteShader.Set("color", SilhouetteColor * glm::vec4(1, 1, 1, opacity));
  _silhouetteShader.Set("stripeColor", SilhouetteStripeColor * glm::vec4(1, 1, 1, opacity));
  glEnable(GL_STENCIL_TEST);
  glStencilFunc(GL_NOTEQUAL, int(DrawRole::Player), ~0u);  // blends each pixel only once
  // Reverses the usual test, so only pixels that lie behind something already drawn are tinted.
  // Depth isn't written, since the player himself is drawn later and needs the true depth.
  glDepthFunc(GL_GREATER);
  glDepthMask(GL_FALSE);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  for (const VisibleModels::Batch& batch : player) DrawBatch(batch, tolerance, Triangles::All);
  glDisable(GL_BLEND);
  glDepthMask(GL_TRUE);
  glDepthFunc(GL_LEQUAL);
}

void Renderer::DrawBatch(const VisibleModels::Batch& batch, Tolerance tolerance, Triangles which) {
  const float own = _visible.ToleranceFor(batch, tolerance);
  // The floor's indices stand at the front of the list, and their number is returned. With 12 of
  // them among 300, Floor draws indices 0 to 11 and AllButFloor the 288 from 12 on.
  const int floor = batch.Levels->Bind(own);
  const int first = which == Triangles::AllButFloor ? floor : 0;
  const int indices = (which == Triangles::Floor ? floor : int(batch.Levels->Shaded(own).Indices.size())) - first;
  if (indices == 0) return;
  glBindBuffer(GL_ARRAY_BUFFER, _instances);
  // Moves the start of the attribute to the batch's own entries: a batch whose First is 50 begins
  // at byte 200. The pointer is kept in the bound vertex array, so Bind must come before it.
  glVertexAttribIPointer(4, 1, GL_UNSIGNED_INT, 0, reinterpret_cast<void*>(batch.First * sizeof(uint32_t)));
  glDrawElementsInstanced(GL_TRIANGLES, indices, GL_UNSIGNED_INT, reinterpret_cast<void*>(first * sizeof(uint32_t)),
                          int(batch.Count));
  const int triangles = indices / 3 * int(batch.Count);
  _counts.AddCall(triangles);
  // A software driver starts to fill pixels when it is flushed. Its threads then work while this one goes on drawing.
  constexpr int TrianglesInFlush = 25'000;  // smaller portions gain nothing more
  _unflushedTriangles += triangles;
  if (_unflushedTriangles < TrianglesInFlush || !_device.IsSoftware()) return;
  glFlush();
  _unflushedTriangles = 0;
}

void Renderer::DrawGrounds(const DrawList& list, uint32_t layers, const glm::mat4& viewProjection,
                           const SceneLight& light) {
  const glm::vec3 sun = SunFromAbove(light), gamma(1 / 2.4f);
  _groundShader.Use();
  _groundShader.Set("viewProjection", viewProjection);
  _groundShader.Set("shadowMatrix", _shadows.WorldToTexture());
  _groundShader.Set("groundLight", 1);
  _groundShader.Set("inShade", glm::pow(light.ShadeAbove, gamma));
  _groundShader.Set("inSun", glm::pow(light.ShadeAbove + sun, gamma));
  // Only a single ground is extended beyond its area; several neighbours would reach into each
  // other.
  _groundShader.Set("margin", list.Grounds().size() == 1 ? GroundMargin : 0.f);
  BindTexture(1, _shadows.GroundLight());
  glDisable(GL_CULL_FACE);
  glBindVertexArray(_empty);
  for (const auto& [ground, layer] : list.Grounds()) {
    // Bit n of `layers` stands for layer n.
    if (!(layers >> layer & 1)) continue;
    BindTexture(0, TextureOf(*ground, _context));
    _groundShader.Set("area", glm::vec4(ground->Minimum(), ground->Maximum()));
    _groundShader.Set("height", ground->Height());
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    _counts.AddCall(2);
  }
}

void Renderer::DrawFlatShapes(const DrawList& list, const CameraView& camera, const glm::mat4& viewProjection) {
  // Both lists keep their memory from one call to the next. The pointers in `order` hold only
  // during this call.
  thread_local std::vector<std::pair<float, const FlatShape*>> order;
  thread_local std::vector<FlatInstance> instances;
  order.clear();
  instances.clear();
  const glm::vec3 forward = camera.Rotation * glm::vec3(0, 0, 1);
  for (const FlatShape& shape : list.FlatShapes())
    if (camera.Layers >> shape.Layer & 1) {
      // Shapes on the ground are drawn before all upright ones.
      const float far = glm::dot(shape.Position - camera.Position, forward);
      // Sorting goes from far to near, so the addition puts ground shapes first: one at 20 counts
      // as 10,020 and precedes an upright one at 300.
      order.emplace_back(shape.OnGround ? far + 1e4f : far, &shape);
    }
  if (order.empty()) return;
  // Blending needs the far shapes first. Equal distances are settled by address, since std::sort
  // promises no order for equal elements.
  std::sort(order.begin(), order.end(),
            [](const auto& a, const auto& b) { return a.first != b.first ? a.first > b.first : a.second < b.second; });

  for (const auto& [far, shape] : order) {
    const float c = std::cos(shape->Turn), s = std::sin(shape->Turn);
    glm::vec3 right(1, 0, 0), up(0, 0, 1), center = shape->Position;
    if (shape->OnGround) {
      // Lifted slightly, or the shape would lie in the same plane as a ground at its height and
      // flicker in the depth test.
      center.y += 0.01f;
    } else {
      right = camera.Rotation * right;
      up = camera.Rotation * glm::vec3(0, 1, 0);
    }
    const glm::vec2 half = shape->Size * 0.5f;
    // The axes are turned within their plane: after a quarter turn, right has become up and up has
    // become left. The radius is limited to half of the shorter side, so a shape of 4 by 2 with
    // radius 3 gets 1.
    instances.push_back({center, (right * c + up * s) * half.x, (up * c - right * s) * half.y,
                         glm::vec4(half, std::min({shape->Radius, half.x, half.y}), shape->Border),
                         Rectangle(shape->Image), shape->Color, shape->BorderColor, shape->EmptyColor,
                         glm::vec2(float(shape->Of), shape->Fill)});
  }
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  // Transparent edges must not hide what is drawn after them. The mask is restored below, because
  // a later glClear of the depth depends on it.
  glDepthMask(GL_FALSE);
  glDisable(GL_CULL_FACE);
  _flatShader.Use();
  _flatShader.Set("viewProjection", viewProjection);
  _flatShader.Set("picture", 2);
  glBindVertexArray(_flatArray);
  glBindBuffer(GL_ARRAY_BUFFER, _flatBuffer);
  // Only neighbours are joined, which preserves the order from far to near. Textures 5, 0, 5, 7
  // give two batches: the first three shapes with texture 5, then the last with 7.
  for (size_t first = 0; first < order.size();) {
    // Shapes without a texture can join any batch.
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
    // Each batch replaces the buffer from its beginning, so the attribute offsets set in the
    // constructor stay valid.
    glBufferData(GL_ARRAY_BUFFER, ptrdiff_t((end - first) * sizeof(FlatInstance)), &instances[first], GL_STREAM_DRAW);
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, int(end - first));
    _counts.AddCall(2 * int(end - first));
    first = end;
  }
  glDepthMask(GL_TRUE);
  glDisable(GL_BLEND);
}

// The caller provides the framebuffer, shader and textures. No vertex buffer is involved: the
// shader gets nothing but the vertex numbers 0 to 2.
void Renderer::DrawScreenTriangle() {
  glDisable(GL_CULL_FACE);
  glBindVertexArray(_empty);
  glDrawArrays(GL_TRIANGLES, 0, 3);
  glBindVertexArray(0);
  _counts.AddCall(1);
}

// Within the given places, scenery is moved to the farthest depth and the player to the nearest, 1
// and -1 being the ends of OpenGL's range. A sign tested afterwards thus appears before scenery
// but behind the player, while other roles keep their real depth. The bound framebuffer must hold
// the stencil that DrawModels wrote.
void Renderer::PrepareDepthForSigns(std::span<const Rect> places) {
  if (places.empty()) return;
  glBindVertexArray(_rectangleArray);
  glBindBuffer(GL_ARRAY_BUFFER, _instances);
  glBufferData(GL_ARRAY_BUFFER, ptrdiff_t(places.size_bytes()), places.data(), GL_STREAM_DRAW);
  glDisable(GL_CULL_FACE);
  // Depth is written only while the test is enabled, hence a test that lets everything pass.
  glEnable(GL_DEPTH_TEST);
  glEnable(GL_STENCIL_TEST);
  glDepthFunc(GL_ALWAYS);
  glDepthMask(GL_TRUE);
  // The roles must survive the first pass, as the second one selects by them again.
  glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
  glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
  _depthShader.Use();
  _depthShader.Set("screen", glm::vec2(_device.Size()));
  for (const auto& [role, depth] : {std::pair(DrawRole::Scenery, 1.f), std::pair(DrawRole::Player, -1.f)}) {
    glStencilFunc(GL_EQUAL, int(role), ~0u);
    _depthShader.Set("depth", depth);
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, int(places.size()));
    _counts.AddCall(2 * int(places.size()));
  }
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  glDepthFunc(GL_LEQUAL);
  glDisable(GL_STENCIL_TEST);
}

void Renderer::Show(unsigned texture, const SceneLight& light, float opacity) {
  // Without this, depth left in the framebuffer could reject the triangle.
  glDisable(GL_DEPTH_TEST);
  if (opacity < 1) glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  _presentShader.Use();
  _presentShader.Set("edges", light.Edges);
  _presentShader.Set("glow", light.Glow);
  _presentShader.Set("mist", light.Mist);
  _presentShader.Set("mistEnd", std::max(light.MistEnd, 0.01f));
  _presentShader.Set("opacity", opacity);
  BindTexture(0, texture);
  DrawScreenTriangle();
  glDisable(GL_BLEND);
}

void Renderer::Present() {
  _world.Resolve();
  _device.BindScreen();
  Show(_world.Texture(), _light, 1);
}

// Works at half the screen's size, with the effects of the world's light already applied. Each
// pass of the style is a horizontal step into the scratch target and a vertical one back, so the
// result ends up in `into`. Zero passes leave a small, unblurred picture.
TexturePart Renderer::Blur(RenderTarget& into, const BlurStyle& style) {
  const RenderTarget::Format format{.Size = glm::max(_device.Size() / 2, glm::ivec2(1))};
  _world.Resolve();
  into.Bind(format);
  Show(_world.Texture(), _light, 1);
  _blurShader.Use();
  for (int pass = 0; pass < style.Passes * 2; ++pass) {
    const bool isHorizontal = pass % 2 == 0;
    (isHorizontal ? _blurScratch : into).Bind(format);
    BindTexture(0, (isHorizontal ? into : _blurScratch).Texture());
    // One axis is zero in each step. For a target 500 pixels wide and a Width of 1, the horizontal
    // step is (0.002, 0).
    _blurShader.Set("pixel", glm::vec2(isHorizontal, !isHorizontal) * style.Width / glm::vec2(format.Size));
    DrawScreenTriangle();
  }
  _device.BindScreen();
  // OpenGL's textures start at the bottom row, so the part begins at 1 and has a negative height,
  // which turns the picture upright.
  return {into.Texture(), {0, 1, 1, -1}};
}

TexturePart Renderer::BlurBackdrop() { return Blur(_backdrop, {}); }

void Renderer::PresentBackdrop(float opacity) {
  _device.BindScreen();
  // The effects are off because Blur has already put them into the backdrop; they would otherwise
  // be applied twice.
  Show(_backdrop.Texture(), {.Edges = glm::vec4(0), .Glow = glm::vec4(0), .Mist = glm::vec4(0)}, opacity);
}

// Replaces the contents of _world and _light, so a following Present shows this picture. The
// blurred result has its own target, apart from the backdrop's, and the next snapshot overwrites
// it.
TexturePart Renderer::DrawSnapshot(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light,
                                   const BlurStyle& style) {
  DrawWorld(list, cameras, light);
  return Blur(_snapshot, style);
}

}  // namespace Engine
