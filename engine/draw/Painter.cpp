/*
 * Records 2D shapes during a frame and draws them later as instanced quads. Begin clears the lists
 * and sizes the canvas; Box, Ring, Picture and Text pass through Add, which stores the current
 * transform, panel and clip in a Shape; End uploads the table of matrices and clips, then draws.
 * Shapes refer to table rows by index, so the table has to be complete before the first draw. Draw
 * reorders shapes into batches without changing what covers what, and picks a shader program for
 * each batch. Changes of state affect later shapes, not recorded ones.
 */
#include "engine/draw/Painter.h"

#include "engine/draw/GlyphAtlas.h"
#include "engine/draw/TextLayout.h"
#include "engine/gpu/Shader.h"

#include <epoxy/gl.h>

namespace Engine {
namespace {

// A software driver runs every branch of a shader for every pixel, so each kind has a program of its own.
enum Kind { PlainBoxKind, BoxKind, RingKind, PictureKind, LetterKind };
constexpr float Slant = 0.2f;         // of italic letters
constexpr float BoldWeight = 0.012f;  // in ems, on each side of a stroke
// Stands for "no limit". It is finite because Add takes the midpoint of two limits, which would be
// NaN for opposite infinities.
constexpr glm::vec2 Everywhere{1e9f, 1e9f};

// For a small area, a separate draw call would cost more than a simpler shader saves.
bool IsLarge(glm::vec2 size) { return size.x * size.y > Painter::DesignSize.x * Painter::DesignSize.y / 8; }

// Rectangles that do not meet give a negative width or height, which Add tests for.
Rect Overlap(const Rect& a, const Rect& b) {
  const float left = std::max(a.X, b.X), top = std::max(a.Y, b.Y);
  return {left, top, std::min(a.Right(), b.Right()) - left, std::min(a.Bottom(), b.Bottom()) - top};
}

// The bounds of a pie slice that runs clockwise from the top.
Rect BoundsOfSlice(glm::vec2 center, float radius, float amount) {
  // From half a turn on, the slice reaches into the left half, so the whole square is used. Below
  // that it stays right of the centre: 0.125 is 45 degrees, giving 0.71 radius wide and 1 radius
  // high; 0.375 is 135 degrees, giving 1 wide and 1.71 high.
  if (amount >= 0.5f) return Rect::Around(center, glm::vec2(2 * radius));
  const float angle = glm::radians(360 * std::max(amount, 0.f));
  const float width = amount < 0.25f ? std::sin(angle) : 1, below = std::max(-std::cos(angle), 0.f);
  return {center.x, center.y - radius, width * radius, (1 + below) * radius};
}

// Each shape is one instanced quad; the fragment shader computes its coverage from a signed distance.
constexpr const char* VertexSource = R"(
layout(location = 0) in vec4 Axes;
layout(location = 1) in vec4 Origin;  // x, y, fill amount, unused
layout(location = 2) in vec4 Place;
layout(location = 3) in vec4 FirstNumbers;
layout(location = 4) in vec4 MoreNumbers;
layout(location = 5) in vec4 Part;
layout(location = 6) in uvec4 Tags;  // kind, panel, clip, direction
layout(location = 7) in vec4 Color0;
layout(location = 8) in vec4 Color1;
layout(location = 9) in vec4 Color2;
layout(location = 10) in vec4 Color3;
layout(location = 11) in vec4 Color4;
layout(location = 12) in vec4 Color5;
layout(location = 13) in vec4 Shown;  // the rectangle to draw, in the space of Place
uniform highp sampler2D Table;

out vec4 Point;  // xy: from the centre of Place; zw: in panel space
flat out vec4 Half;
flat out vec4 Numbers;
flat out vec4 Numbers2;
flat out vec4 Area;
flat out uvec4 Kind;
flat out vec4 Fill;
flat out vec4 FillBelow;
flat out vec4 Border;
flat out vec4 Light;
flat out vec4 Edge;
flat out vec4 Shadow;

void main() {
  vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
  vec2 local = Shown.xy + corner * Shown.zw;
  vec2 canvas = Axes.xy * local.x + Axes.zw * local.y + Origin.xy;
  int panel = int(Tags.y);
  mat4 toClip = mat4(texelFetch(Table, ivec2(0, panel), 0), texelFetch(Table, ivec2(1, panel), 0),
                     texelFetch(Table, ivec2(2, panel), 0), texelFetch(Table, ivec2(3, panel), 0));
  gl_Position = toClip * vec4(canvas, 0.0, 1.0);
  Point = vec4(local - Place.xy - 0.5 * Place.zw, canvas);
  Half = vec4(0.5 * Place.zw, Origin.z, 0.0);
  Numbers = FirstNumbers;
  float angle = Origin.z * 3.14159265;
  Numbers2 = vec4(MoreNumbers.xy, sin(angle), cos(angle));
  Area = Part;
  Kind = Tags;
  Fill = Color0;
  FillBelow = Color1;
  Border = Color2;
  Light = Color3;
  Edge = Color4;
  Shadow = Color5;
}
)";

// Colours leave every program premultiplied, as the blend function in Draw expects. Cover turns a
// signed distance into antialiased coverage: 0.5 on the outline, 1 from half a pixel inside. A
// partly filled box is cut by a shifted copy of itself: 200 wide at amount 0.25, the half width is
// 100 and the shift 150, so the copy spans -250 to -50 and leaves the left 50 units. Clipped
// multiplies the coverage of a chain of clips, following at most 16 links until it meets row 0.
constexpr const char* FragmentSource = R"(
uniform highp sampler2D Table;
uniform mediump sampler2D Sheet;

in vec4 Point;
flat in vec4 Half;
flat in vec4 Numbers;
flat in vec4 Numbers2;
flat in vec4 Area;
flat in uvec4 Kind;
flat in vec4 Fill;
flat in vec4 FillBelow;
flat in vec4 Border;
flat in vec4 Light;
flat in vec4 Edge;
flat in vec4 Shadow;
out vec4 Result;

// Distances are negative inside.
float ToBox(vec2 point, vec2 size, float radius) {
  vec2 away = abs(point) - size + radius;
  return length(max(away, 0.0)) + min(max(away.x, away.y), 0.0) - radius;
}

// Signed distance to a pie slice that runs clockwise from the top. Uses the slice's mirror symmetry.
float ToSlice(vec2 point) {
  vec2 rim = Numbers2.zw;
  vec2 turned = vec2(abs(rim.y * point.x + rim.x * point.y), rim.x * point.x - rim.y * point.y);
  float side = turned.x * rim.y - turned.y * rim.x;
  float distance = dot(turned, rim) > 0.0 ? side : sign(side) * length(turned);
  return Half.z >= 1.0 ? -1e6 : Half.z <= 0.0 ? 1e6 : distance;
}

float Cover(float distance, float pixel) { return clamp(0.5 - distance / pixel, 0.0, 1.0); }

float SoftCover(float distance, float blur, float pixel) {
  float reach = max(blur, 0.5 * pixel);
  return 1.0 - smoothstep(-reach, reach, distance);
}

vec4 Premultiplied(vec4 color) { return vec4(color.rgb * color.a, color.a); }
vec4 Over(vec4 above, vec4 below) { return above + below * (1.0 - above.a); }

vec4 Gradient(vec2 point) {
  return mix(Premultiplied(Fill), Premultiplied(FillBelow), clamp(0.5 + 0.5 * point.y / Half.y, 0.0, 1.0));
}

vec4 Box(vec2 point, float pixel) {
  float radius = Numbers.x, border = Numbers.y, light = Numbers.z, edge = Numbers.w;
  float drop = Numbers2.x, blur = Numbers2.y;
  vec2 size = Half.xy;
  float outside = ToBox(point, size, radius);
  if (Half.z < 1.0) {
    // Intersect with a shifted copy, so that the growing end has the box's corner radius.
    vec2 back = 2.0 * size * (1.0 - Half.z);
    vec2 push = Kind.w == 0u ? vec2(back.x, 0) : Kind.w == 1u ? vec2(-back.x, 0) : Kind.w == 2u ? vec2(0, back.y) : vec2(0, -back.y);
    outside = Kind.w == 4u ? max(outside, ToSlice(point)) : max(outside, ToBox(point + push, size, radius));
  }
  vec4 surface = Gradient(point);
  if (light > 0.0) {
    float lit = 1.0 - Cover(ToBox(point - vec2(0, light), size - border, max(radius - border, 0.0)), pixel);
    surface = Over(Premultiplied(Light) * lit * surface.a, surface);
  }
  if (border > 0.0) surface = mix(Premultiplied(Border), surface, Cover(outside + border, pixel));
  vec4 result = surface * Cover(outside, pixel);
  // Edge and shadow must not show through a translucent surface, so they end just inside its outline.
  float below = 1.0 - Cover(outside + pixel, pixel);
  if (edge > 0.0)
    result = Over(result, Premultiplied(Edge) * below * Cover(ToBox(point - vec2(0, edge), size, radius), pixel));
  if (Shadow.a > 0.0)
    result = Over(result, Premultiplied(Shadow) * below * SoftCover(ToBox(point - vec2(0, drop), size, radius), blur, pixel));
  return result;
}

vec4 Ring(vec2 point, float pixel) {
  float far = length(point);
  float band = max(far - Half.x, Half.x - Numbers.x - far);
  vec4 color = mix(Premultiplied(FillBelow), Premultiplied(Fill), Cover(ToSlice(point), pixel));
  return color * Cover(band, pixel);
}

vec4 Picture(vec2 point, float pixel, vec4 color) {
  color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), Numbers.y);
  color *= vec4(Fill.rgb * Fill.a, Fill.a);
  float outside = ToBox(point, Half.xy, Numbers.x);
  if (Kind.w == 4u) outside = max(outside, ToSlice(point));
  return color * Cover(outside, pixel);
}

vec4 Letter(float pixel, vec2 at) {
  float outside = (128.0 / 255.0 - texture(Sheet, at).r) * Numbers.x - Numbers.y;
  return Premultiplied(Fill) * (Numbers.z > 0.0 ? SoftCover(outside, Numbers.z, pixel) : Cover(outside, pixel));
}

float Clipped(uint clip, vec2 canvas, float pixel) {
  float visible = 1.0;
  for (int i = 0; i < 16 && clip != 0u; ++i) {
    vec4 axes = texelFetch(Table, ivec2(0, clip), 0), place = texelFetch(Table, ivec2(1, clip), 0);
    vec4 rest = texelFetch(Table, ivec2(2, clip), 0);
    vec2 point = axes.xy * canvas.x + axes.zw * canvas.y + place.xy;
    visible *= Cover(ToBox(point, place.zw, rest.x), pixel * rest.z);
    clip = uint(rest.y);
  }
  return visible;
}

// The size of a pixel in the space whose screen derivatives are dx and dy.
float Pixel(vec2 dx, vec2 dy) { return max(sqrt(abs(dx.x * dy.y - dx.y * dy.x)), 1e-5); }

// `blur` selects a smaller mipmap level.
vec4 Sample(vec2 at, float blur) {
  vec2 dx = dFdx(at) * blur, dy = dFdy(at) * blur;
  // Clamp the footprint so that neighbours in the atlas do not bleed in.
  vec2 low = min(Area.xy, Area.zw), high = max(Area.xy, Area.zw);
  vec2 inset = min(0.5 * (abs(dx) + abs(dy)), 0.5 * (high - low));
  // Icons read only the nearest level, which is half the work; the bias prefers the sharper one.
  return textureGrad(Sheet, clamp(at, low + inset, high - inset), dx * 0.8, dy * 0.8);
}

// KIND and IS_CLIPPED are defined for each program; the numbers are those of enum Kind.
void main() {
  vec2 point = Point.xy;
  vec2 at = mix(Area.xy, Area.zw, 0.5 + 0.5 * point / max(Half.xy, vec2(1e-5)));
  float pixel = Pixel(dFdx(point), dFdy(point));
#if KIND == 0
  Result = Gradient(point) * Cover(ToBox(point, Half.xy, Numbers.x), pixel);
#elif KIND == 1
  Result = Box(point, pixel);
#elif KIND == 2
  Result = Ring(point, pixel);
#elif KIND == 3
  vec4 texel = Sample(at, 1.0 + Numbers.z / pixel);
  vec4 silhouette = Premultiplied(Fill) * texel.a * SoftCover(ToBox(point, Half.xy, 0.0), Numbers.z, pixel);
  Result = Numbers.w > 0.0 ? silhouette : Picture(point, pixel, texel);
#else
  Result = Letter(pixel, clamp(at, Area.xy, Area.zw));
#endif
#if IS_CLIPPED
  Result *= Clipped(Kind.z, Point.zw, Pixel(dFdx(Point.zw), dFdy(Point.zw)));
#endif
}
)";

}  // namespace

// Per-instance vertex data; see the inputs of VertexSource.
struct Painter::Shape {
  // A point p of the shape lands in panel space at AxisX * p.x + AxisY * p.y + Origin. The order
  // of the fields matters: PointAttributesAt reads AxisX and AxisY as one four-part input, and
  // Origin, Amount and Unused as the next.
  glm::vec2 AxisX, AxisY, Origin;
  float Amount, Unused;
  // Place is the geometry that distances are measured from; Shown is the quad really drawn, which
  // may be larger for a shadow or smaller after clipping.
  Rect Place, Shown;
  // The meaning depends on Kind. Box: radius, border, light, edge, shadow drop, shadow blur. Ring:
  // thickness. Picture: radius, grey, blur, silhouette flag. Letter: units per texture value,
  // growth, blur.
  float Numbers[8];
  glm::u16vec4 Part;
  // Sent together as the integer input Tags, so these four have to stay adjacent and in this
  // order.
  uint16_t Kind, Panel, Clip, From;
  uint32_t Colors[6];
  // Not read by the shader:
  unsigned Texture;
  bool Hidden;
};

// An axis-aligned rectangle in normalized device coordinates; empty at first.
struct Painter::Bounds {
  // Least starts above Most, so the first Include replaces both, and bounds that are still empty
  // overlap nothing.
  glm::vec2 Least = Everywhere, Most = -Everywhere;

  void Include(const Bounds& other) {
    Least = glm::min(Least, other.Least);
    Most = glm::max(Most, other.Most);
  }
  bool Overlaps(const Bounds& other) const {
    // The comparisons are strict: rectangles that merely share an edge do not overlap.
    return Least.x < other.Most.x && other.Least.x < Most.x && Least.y < other.Most.y && other.Least.y < Most.y;
  }
};

// The shapes of one draw call.
struct Painter::Batch {
  // These point into the span given to MakeBatches, so the shapes must not move until Draw has
  // copied them.
  std::vector<const Shape*> Shapes;
  // Each[i] belongs to Shapes[i]; Total encloses them all and allows a quick rejection before they
  // are searched.
  std::vector<Bounds> Each;
  Bounds Total;
};

Painter::Painter() : Painter(Font::Shared()) {}

Painter::Painter(Font& font) : _atlas(std::make_unique<GlyphAtlas>(font)) {
  // Needs a current OpenGL context, as do the calls below and the destructor.
  glGetIntegerv(GL_MAX_TEXTURE_SIZE, &_mostRows);
  // Row numbers are stored as uint16_t in shapes, so the table may not outgrow that type even if
  // the driver allows larger textures.
  _mostRows = std::min(_mostRows, 0xFFFF);
  glGenVertexArrays(1, &_vertexArray);
  glGenBuffers(1, &_buffer);
  glBindVertexArray(_vertexArray);
  // Inputs 0 to 13 are those declared in VertexSource. A divisor of 1 advances them once per shape
  // rather than once per corner. Their addresses are set for each batch by PointAttributesAt.
  for (unsigned input = 0; input <= 13; ++input) {
    glEnableVertexAttribArray(input);
    glVertexAttribDivisor(input, 1);
  }
  glBindVertexArray(0);
}

Painter::~Painter() {
  glDeleteVertexArrays(1, &_vertexArray);
  glDeleteBuffers(1, &_buffer);
  // The table texture is created by the first SendTable, so it may not exist yet.
  if (_tableTexture) glDeleteTextures(1, &_tableTexture);
}

void Painter::Begin(glm::ivec2 window) {
  _atlas->BeginFrame();
  // A minimized window may have size 0, which would otherwise be a divisor in the next line.
  _window = glm::max(glm::vec2(window), 1.f);
  // The larger ratio wins, so the canvas is at least DesignSize in both directions and pixels stay
  // square. For a window of the design height but twice its width, the ratios are 0.5 and 1; with
  // 1, the canvas becomes twice as wide as the design.
  _unitsPerPixel = std::max(DesignSize.x / _window.x, DesignSize.y / _window.y);
  _canvas = _window * _unitsPerPixel;
  _shapes.clear();
  _saved.clear();
  _table.clear();
  _interruptions.clear();
  _state = {};
  _state.Pixel = _unitsPerPixel;
  _state.Most = _canvas;
  // Maps canvas (0, 0) to (-1, 1) and the opposite corner to (1, -1), so y points down on the
  // canvas. Being added to an empty table, this matrix takes row 0. No clip can therefore have
  // number 0, which is used to mean "not clipped".
  glm::mat4 screen(1);
  screen[0][0] = 2 / _canvas.x;
  screen[1][1] = -2 / _canvas.y;
  screen[3] = {-1, 1, 0, 1};
  AddRow(screen);
}

// Returns the number of the new row. Once the table is full, nothing is added and the number of
// the last row is returned, so it still lies inside the table.
uint16_t Painter::AddRow(const glm::mat4& row) {
  if (int(_table.size()) < _mostRows) _table.push_back(row);
  return uint16_t(_table.size() - 1);
}

// Goes back to the last saved state; without one it does nothing. Rows added since then stay in
// the table, because recorded shapes refer to them.
void Painter::Restore() {
  if (_saved.empty()) return;
  _state = _saved.back();
  _saved.pop_back();
}

void Painter::Move(glm::vec2 by) { _state.Origin = ToPanel(by); }

// The first Move uses the old axes and the second the new ones, which keeps `around` in place.
// Doubling around x = 10 from an unscaled state moves the origin to 10, then back by 2 * 10 to
// -10; the point 10 again lands at 2 * 10 - 10 = 10.
void Painter::Scale(glm::vec2 by, glm::vec2 around) {
  Move(around);
  _state.AxisX *= by.x;
  _state.AxisY *= by.y;
  Move(-around);
}

void Painter::Turn(float degrees, glm::vec2 around) {
  const float angle = glm::radians(degrees), cosine = std::cos(angle), sine = std::sin(angle);
  Move(around);
  // Both new axes need both old ones, hence the copies. With y pointing down, a positive angle
  // turns clockwise: at 90 degrees the x axis points where y did.
  const glm::vec2 x = _state.AxisX, y = _state.AxisY;
  _state.AxisX = x * cosine + y * sine;
  _state.AxisY = y * cosine - x * sine;
  Move(-around);
}

// Narrows the region in two ways: Least and Most keep an upright box in panel space for quick
// rejection and trimming, while a table row describes the exact, possibly turned and rounded
// rectangle for the shader.
void Painter::Clip(const Rect& place, float radius) {
  const glm::vec2 x = _state.AxisX, y = _state.AxisY, middle = ToPanel(place.Center());
  const glm::vec2 reach = glm::abs(x) * place.Width / 2.f + glm::abs(y) * place.Height / 2.f;
  _state.Least = glm::max(_state.Least, middle - reach);
  _state.Most = glm::min(_state.Most, middle + reach);
  const float area = x.x * y.y - x.y * y.x;
  // Such axes cannot be inverted. The empty region makes Add reject shapes until the state is
  // restored, and a further Clip cannot widen it.
  if (std::abs(area) < 1e-9f) {
    _state.Most = _state.Least;  // scaled to nothing
    return;
  }
  // Columns of the inverse matrix, which leads from panel space back to the rectangle's own space.
  // The offset puts the rectangle's centre at 0, as ToBox requires.
  const glm::vec2 inverseX = glm::vec2(y.y, -x.y) / area, inverseY = glm::vec2(-y.x, x.x) / area;
  const glm::vec2 offset = -(inverseX * middle.x + inverseY * middle.y);
  glm::mat4 row(0);
  row[0] = {inverseX, inverseY};
  row[1] = {offset, place.Size() / 2.f};
  // ClipFor still sees the enclosing clip here, since _state.Clip is replaced only below; its
  // number links the two, or is 0 if the outer clip cannot cut this rectangle. A float holds any
  // uint16_t exactly. The third number converts a pixel from panel units to the rectangle's units.
  row[2] = {std::min(radius, std::min(place.Width, place.Height) / 2), float(ClipFor(place)),
            1 / std::sqrt(std::abs(area)), 0};
  _state.Clip = AddRow(row);
}

// Starts a new panel with its own matrix. Transform and clip are reset and only the opacity
// carries over, so a caller who needs the previous state saves it first.
void Painter::Place(const glm::mat4& toClip, bool hidden) {
  const float opacity = _state.Opacity;
  _state = {};
  _state.Opacity = opacity;
  _state.Panel = AddRow(toClip);
  _state.Hidden = hidden;
  // The canvas limits mean nothing in the space of another panel, so the region is open until Clip
  // is called.
  _state.Least = -Everywhere;
  _state.Most = Everywhere;
  // The size of a pixel on the panel determines the margin needed for antialiasing.
  const auto toPixels = [&](float x, float y) {
    // The lower limit on w avoids dividing by zero or a negative number for points at or behind
    // the eye.
    const glm::vec4 point = toClip * glm::vec4(x, y, 0, 1);
    return glm::vec2(point) / std::max(point.w, 1e-3f) * _window / 2.f;
  };
  const glm::vec2 start = toPixels(0, 0);
  // Takes the direction in which a unit covers fewer pixels, so the margin suffices for both. If a
  // unit covers 4 pixels across and 2 down, a pixel counts as 0.5 units. The measurement is made
  // at the panel's origin and applied to the whole panel.
  const float length = std::min(glm::distance(start, toPixels(1, 0)), glm::distance(start, toPixels(0, 1)));
  _state.Pixel = std::clamp(1 / std::max(length, 1e-3f), 1e-3f, 50.f);
}

// Records a shape if some of it can be visible; otherwise returns nullptr, which callers have to
// check. `extent` is the area it may paint, including shadows. The pointer is good only until the
// next Add, which may move the shapes.
Painter::Shape* Painter::Add(int kind, const Rect& place, const Rect& extent) {
  const glm::vec2 x = _state.AxisX, y = _state.AxisY;
  const float scale = std::sqrt(std::abs(x.x * y.y - x.y * y.x));
  // Written as negated comparisons so that NaN is rejected too.
  if (!(scale > 1e-6f) || !(place.Width > 0) || !(place.Height > 0) || _state.Opacity <= 0) return nullptr;
  if (glm::any(glm::lessThanEqual(_state.Most, _state.Least))) return nullptr;
  // The visible region in the shape's space. Antialiasing reaches half a pixel beyond a clip region.
  const glm::mat2 inverse = glm::inverse(glm::mat2(x, y));
  const glm::vec2 size = _state.Most - _state.Least + 2 * _state.Pixel;
  // The region is upright in panel space but may be turned in the shape's space, so the absolute
  // columns of the inverse give the size of the upright box around it.
  const Rect visible = Rect::Around(inverse * ((_state.Least + _state.Most) / 2.f - _state.Origin),
                                    glm::abs(inverse[0]) * size.x + glm::abs(inverse[1]) * size.y);
  // The margin leaves room for the antialiased rim. Pixel is in panel units and divided by the
  // scale: with a pixel of 1 and a scale of 2, the quad grows by 0.75 on each side.
  const Rect shown = Overlap(extent.Grown(1.5f * _state.Pixel / scale), visible);
  if (!(shown.Width > 0) || !(shown.Height > 0)) return nullptr;
  // The new element starts zeroed, so numbers, colours and the texture that a caller leaves alone
  // are 0.
  Shape& shape = _shapes.emplace_back();
  shape.AxisX = x;
  shape.AxisY = y;
  shape.Origin = _state.Origin;
  shape.Amount = 1;
  shape.Place = place;
  shape.Shown = shown;
  shape.Kind = uint16_t(kind);
  shape.Hidden = _state.Hidden;
  shape.Panel = _state.Panel;
  // Tests the trimmed quad rather than the whole extent, so more shapes manage without a clip.
  shape.Clip = ClipFor(shown);
  return &shape;
}

// Returns 0 if no clip in the chain can touch `place`, which allows the cheaper unclipped program;
// otherwise the current clip. In a small region the test is skipped and the clip kept.
uint16_t Painter::ClipFor(const Rect& place) const {
  const glm::vec2 region = glm::max(_state.Most - _state.Least, 0.f);
  if (!IsLarge(region)) return _state.Clip;
  for (uint16_t clip = _state.Clip; clip != 0;) {
    const glm::vec4 axes = _table[clip][0], area = _table[clip][1], rest = _table[clip][2];
    const float radius = rest.x, pixel = _state.Pixel * rest.z;
    // A rounded rectangle is convex, so if the four corners are inside, everything between them is
    // too.
    for (const float x : {place.X, place.Right()})
      for (const float y : {place.Y, place.Bottom()}) {
        const glm::vec2 canvas = ToPanel({x, y});
        const glm::vec2 point(axes.x * canvas.x + axes.z * canvas.y, axes.y * canvas.x + axes.w * canvas.y);
        const glm::vec2 away = glm::abs(point + glm::vec2(area)) - glm::vec2(area.z, area.w) + radius;
        // The same distance as ToBox in the shader; the two have to agree.
        const float outside = glm::length(glm::max(away, 0.f)) + std::min(std::max(away.x, away.y), 0.f) - radius;
        // A corner must lie at least a pixel inside, where the clip's coverage is already 1.
        if (outside > -pixel) return _state.Clip;
      }
    // Go on to the enclosing clip; 0 ends the chain.
    clip = uint16_t(rest.y);
  }
  return 0;
}

void Painter::Box(const Rect& place, const BoxStyle& style) {
  const bool shadow = style.ShadowBlur > 0 || style.ShadowDrop != 0;
  // How far edge and shadow may extend beyond the box. A drop of 4 with a blur of 6 and an edge of
  // 3 gives max(10, 3) = 10, applied on every side.
  const float reach = std::max(shadow ? std::abs(style.ShadowDrop) + style.ShadowBlur : 0, style.EdgeHeight);
  // The plain program computes just the gradient and the outline, so a box qualifies only if it
  // uses none of the other features.
  const bool isPlain = reach <= 0 && style.BorderWidth <= 0 && style.LightHeight <= 0 && style.Amount >= 1;
  Shape* shape = Add(isPlain && IsLarge(place.Size()) ? PlainBoxKind : BoxKind, place, place.Grown(reach));
  if (!shape) return;
  // The order is that of Numbers.x to Numbers2.y in the shader. The radius is capped at half the
  // shorter side, so an excessive one gives round ends.
  const float numbers[] = {std::min(style.Radius, std::min(place.Width, place.Height) / 2),
                           style.BorderWidth,
                           style.LightHeight,
                           style.EdgeHeight,
                           style.ShadowDrop,
                           style.ShadowBlur};
  std::copy(std::begin(numbers), std::end(numbers), shape->Numbers);
  shape->Amount = style.Amount;
  // The shader compares the number itself: 0 keeps the left end, 1 the right, 2 the upper, 3 the
  // lower, and 4 cuts a pie slice.
  shape->From = uint16_t(style.From);
  shape->Colors[0] = Pack(style.Fill);
  shape->Colors[1] = style.FillBelow ? Pack(*style.FillBelow) : shape->Colors[0];
  shape->Colors[2] = Pack(style.Border);
  // The shader multiplies this colour by the surface's alpha, so the light fades along with the
  // fill.
  shape->Colors[3] = style.Light.Packed();
  shape->Colors[4] = Pack(style.Edge);
  // Alpha 0 makes the shader skip the shadow.
  shape->Colors[5] = shadow ? Pack(style.Shadow) : 0;
}

void Painter::Circle(glm::vec2 center, float radius, BoxStyle style) {
  style.Radius = radius;
  Box(Rect::Around(center, glm::vec2(2 * radius)), style);
}

void Painter::Ring(glm::vec2 center, float radius, const RingStyle& style) {
  const Rect place = Rect::Around(center, glm::vec2(2 * radius));
  // A visible track needs the full circle; without one, the quad shrinks to the bounds of the
  // filled slice.
  Shape* shape = Add(RingKind, place, style.Track.A > 0 ? place : BoundsOfSlice(center, radius, style.Amount));
  if (!shape) return;
  // A pie uses twice the radius, or antialiasing would leave a hole at its centre.
  shape->Numbers[0] = style.Thickness > 0 && style.Thickness < radius ? style.Thickness : 2 * radius;
  shape->Amount = style.Amount;
  shape->Colors[0] = Pack(style.Fill);
  shape->Colors[1] = Pack(style.Track);
}

void Painter::Picture(const Rect& place, const TexturePart& sprite, const PictureStyle& style) {
  if (sprite.Texture == 0) return;
  // The rectangle and its texture part are cut by the same share, so the picture is revealed
  // rather than squeezed. From the right at 0.25, a width of 100 starts 75 further right and is 25
  // wide. Clockwise filling is left to the shader.
  Rect shown = place, part = sprite.Part;
  const float amount = glm::clamp(style.Amount, 0.f, 1.f);
  if (style.From == FillFrom::Left || style.From == FillFrom::Right) {
    if (style.From == FillFrom::Right) {
      shown.X += shown.Width * (1 - amount);
      part.X += part.Width * (1 - amount);
    }
    shown.Width *= amount;
    part.Width *= amount;
  } else if (style.From != FillFrom::Clockwise) {
    if (style.From == FillFrom::Bottom) {
      shown.Y += shown.Height * (1 - amount);
      part.Y += part.Height * (1 - amount);
    }
    shown.Height *= amount;
    part.Height *= amount;
  }
  // Corners are stored as 16-bit fractions, which the vertex input turns back into 0 to 1. Adding
  // 0.5 rounds, since the conversion truncates.
  const glm::u16vec4 corners(glm::clamp(glm::vec4(part.X, part.Y, part.Right(), part.Bottom()), 0.f, 1.f) * 65535.f +
                             0.5f);

  if (style.Shadow.A > 0) {
    // The shadow is recorded before the picture and so lies beneath it.
    const Rect moved = shown.Moved(style.ShadowOffset);
    if (Shape* shadow = Add(PictureKind, moved, moved.Grown(style.ShadowBlur))) {
      // The blur softens the outline and also makes the shader read a smaller mipmap level.
      shadow->Numbers[2] = style.ShadowBlur;
      shadow->Numbers[3] = 1;  // only the silhouette
      shadow->Part = corners;
      shadow->Texture = sprite.Texture;
      shadow->Colors[0] = Pack(style.Shadow);
    }
  }
  if (Shape* shape = Add(PictureKind, shown, shown)) {
    shape->Numbers[0] = std::min(style.Radius, std::min(shown.Width, shown.Height) / 2);
    shape->Numbers[1] = style.Grey;
    shape->Part = corners;
    shape->Texture = sprite.Texture;
    shape->Amount = amount;
    shape->From = uint16_t(style.From);
    shape->Colors[0] = Pack(style.Tint);
  }
}

// A run without a material, or with an unknown one, takes the look of the whole text.
const TextLook& Painter::LookOf(const RichText::Run& run, const TextLook& look) const {
  if (run.Material.empty()) return look;
  const auto found = _materials.find(run.Material);
  return found == _materials.end() ? look : found->second;
}

void Painter::Text(const TextLayout& layout, glm::vec2 position, const TextLook& look) {
  // Draw all shadows, then all outlines, then all letters, so that neighbours never cover each other.
  bool shadows = false, outlines = false;
  for (const RichText::Run& run : layout.Runs()) {
    shadows |= LookOf(run, look).Shadow.A > 0;
    outlines |= LookOf(run, look).OutlineWidth > 0;
  }
  Save();
  Move(position);
  if (shadows) TextLayer(layout, look, Layer::Shadow);
  if (outlines) TextLayer(layout, look, Layer::Outline);
  TextLayer(layout, look, Layer::Surface);
  // White leaves an icon's own colours unchanged; its alpha follows the text's fill.
  if (_icons)
    for (const TextLayout::Icon& icon : layout.Icons())
      Picture(icon.Place, _icons(icon.Name), {.Tint = {0xFFFFFF, look.Fill.A}});
  Restore();
}

void Painter::TextLayer(const TextLayout& layout, const TextLook& look, Layer layer) {
  struct Ink {
    Color Fill;
    float Growth = 0, Blur = 0;
    glm::vec2 Offset{};
  };
  // How a run is drawn on this layer; nullopt if it is not.
  const auto inkOf = [&](const RichText::Run& run) -> std::optional<Ink> {
    const TextLook& own = LookOf(run, look);
    switch (layer) {
      case Layer::Shadow:
        if (own.Shadow.A <= 0) return std::nullopt;
        return Ink{own.Shadow, own.OutlineWidth, own.ShadowBlur, own.ShadowOffset};
      case Layer::Outline:
        if (own.OutlineWidth <= 0) return std::nullopt;
        return Ink{own.Outline, own.OutlineWidth};
      // A run's own tint replaces the colour but keeps the alpha of the look, so tinted words fade
      // with the rest.
      default: return Ink{run.Tint ? run.Tint->Faded(own.Fill.A) : own.Fill};
    }
  };

  // Strokes are recorded before the letters of the same layer and so lie beneath them. Box caps
  // the radius: a stroke 2 high without growth gets 1, hence round ends.
  for (const TextLayout::Stretch& stroke : layout.Strokes())
    if (const auto ink = inkOf(layout.Runs()[stroke.Run]))
      Box(stroke.Place.Grown(ink->Growth).Moved(ink->Offset), {.Fill = ink->Fill, .Radius = stroke.Place.Height});

  // Each letter sets its own origin and perhaps a slant, so each begins again from this state.
  const State start = _state;
  for (const TextLayout::Letter& letter : layout.Letters()) {
    const RichText::Run& run = layout.Runs()[letter.Run];
    const auto ink = inkOf(run);
    const GlyphAtlas::Entry& entry = _atlas->Find(letter.Glyph);
    // Coloured glyphs come from a texture without distances, which outlines and shadows need, so
    // they appear on the surface layer alone.
    if (!ink || entry.Empty || (entry.Colored && layer != Layer::Surface)) continue;
    const glm::vec2 corner = entry.Offset * letter.Size, size = entry.Extent * letter.Size;
    const Rect place{corner.x, corner.y, size.x, size.y};
    _state = start;
    Move(letter.Position + ink->Offset);
    if (entry.Colored) {
      if (Shape* shape = Add(PictureKind, place, place)) {
        shape->Part = entry.Part;
        shape->Texture = _atlas->Pictographs();
        shape->Colors[0] = Pack({0xFFFFFF, ink->Fill.A});
      }
      continue;
    }
    // With y pointing down, points above the letter's origin have negative y and move to the
    // right: 10 units up gives a shift of 2.
    if (run.Italic) _state.AxisY -= _state.AxisX * Slant;
    if (Shape* shape = Add(LetterKind, place, place)) {
      // The distance field ends at Font::Reach, which limits growth and blur.
      const float reach = float(Font::Reach - 1) / Font::PixelsPerEm * letter.Size;
      // Growth applies on both sides of a stroke, so half of the look's weight goes to each.
      const float weight = LookOf(run, look).Weight / 2 + (run.Bold ? BoldWeight * letter.Size : 0);
      const float growth = std::min(ink->Growth + weight, reach);
      // Turns texture values into distances: 128 is the outline, and 0 lies Font::Reach pixels of
      // the font outside it, scaled to this letter's size.
      shape->Numbers[0] = 255.f / 128 * Font::Reach / Font::PixelsPerEm * letter.Size;
      shape->Numbers[1] = growth;
      // Blur gets what growth leaves: with a reach of 3 and a growth of 1, a blur of 5 becomes 2.
      shape->Numbers[2] = std::min(ink->Blur, reach - growth);
      shape->Part = entry.Part;
      shape->Texture = _atlas->Distances();
      shape->Colors[0] = Pack(ink->Fill);
    }
  }
  _state = start;
}

// Remembers how many shapes precede the action. It runs later, during End, so whatever it captures
// has to live until then.
void Painter::Interrupt(std::function<void()> action) { _interruptions.push_back({_shapes.size(), std::move(action)}); }

void Painter::End() {
  _counts = {};
  // Sent once, before any action runs, so a row added by an action would not reach the shader in
  // this frame.
  SendTable();
  size_t first = 0;
  for (const auto& [end, action] : _interruptions) {
    // Sections are batched separately, so no shape can move across an interruption.
    Draw(std::span(_shapes).subspan(first, end - first));
    first = end;
    action();
  }
  Draw(std::span(_shapes).subspan(first));
}

void Painter::SendTable() {
  glActiveTexture(GL_TEXTURE0);
  // Storage made by glTexStorage2D cannot be resized, so a larger table needs a new texture.
  // Doubling makes that rare: 100 rows allocate 200, and 20 rows allocate 64.
  if (int(_table.size()) > _tableRows) {
    _tableRows = std::min(_mostRows, std::max(64, int(_table.size()) * 2));
    if (_tableTexture) glDeleteTextures(1, &_tableTexture);
    glGenTextures(1, &_tableTexture);
    glBindTexture(GL_TEXTURE_2D, _tableTexture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA32F, 4, _tableRows);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
  }
  glBindTexture(GL_TEXTURE_2D, _tableTexture);
  // A matrix is 16 floats stored by column, so each row holds four texels, one for each column.
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 4, int(_table.size()), GL_RGBA, GL_FLOAT, _table.data());
}

Painter::Bounds Painter::BoundsOf(const Shape& shape) const {
  const Rect& place = shape.Shown;
  Bounds bounds;
  for (const float x : {place.X, place.Right()})
    for (const float y : {place.Y, place.Bottom()}) {
      const glm::vec4 clip = _table[shape.Panel] * glm::vec4(shape.AxisX * x + shape.AxisY * y + shape.Origin, 0, 1);
      // Behind the eye, the division would mirror the point. Bounds without limits keep the shape
      // and its place in the order.
      if (clip.w <= 0) return {-Everywhere, Everywhere};
      bounds.Include({glm::vec2(clip) / clip.w, glm::vec2(clip) / clip.w});
    }
  return bounds;
}

// A shape joins the earliest batch of its kind that it can reach without passing a shape it overlaps.
std::vector<Painter::Batch> Painter::MakeBatches(std::span<const Shape> shapes) const {
  const Bounds screen{glm::vec2(-1), glm::vec2(1)};
  std::vector<Batch> batches;
  for (const Shape& shape : shapes) {
    const Bounds bounds = BoundsOf(shape);
    if (!bounds.Overlaps(screen)) continue;
    Batch* chosen = nullptr;
    // Walks from the newest batch to the oldest, and a later match replaces `chosen`. For two
    // separate buttons, each a box and a letter, the second box passes the first letter and joins
    // the first box, then the second letter joins the first: two draw calls instead of four.
    for (auto batch = batches.rbegin(); batch != batches.rend(); ++batch) {
      const Shape& other = *batch->Shapes.front();
      // The first shape speaks for its batch, as members agree on these points. Clip numbers may
      // differ, since each shape carries its own; it only matters whether there is one.
      if (other.Kind == shape.Kind && other.Texture == shape.Texture && other.Hidden == shape.Hidden &&
          !other.Clip == !shape.Clip)
        chosen = &*batch;
      const auto overlaps = [&](const Bounds& earlier) { return earlier.Overlaps(bounds); };
      // Tested after the match above, because joining the overlapped batch itself is fine: shapes
      // within a batch are drawn in the order they were added.
      if (overlaps(batch->Total) && std::any_of(batch->Each.rbegin(), batch->Each.rend(), overlaps)) break;
    }
    if (!chosen) chosen = &batches.emplace_back();
    chosen->Shapes.push_back(&shape);
    chosen->Each.push_back(bounds);
    chosen->Total.Include(bounds);
  }
  return batches;
}

Shader& Painter::ShaderFor(int kind, bool isClipped) {
  // A missing entry is inserted as null and filled below, so a program is built at its first use.
  std::unique_ptr<Shader>& shader = _shaders[{kind, isClipped}];
  if (!shader) {
    // The last definition needs no line break, because FragmentSource begins with one.
    const std::string defines =
        "#define KIND " + std::to_string(kind) + "\n#define IS_CLIPPED " + std::to_string(int(isClipped));
    shader = std::make_unique<Shader>("interface", VertexSource, defines + FragmentSource);
    shader->Use();
    // The table is read from texture unit 1. Sheet keeps its initial value, unit 0.
    shader->Set("Table", 1);
  }
  return *shader;
}

// A driver compiles a shader at its first draw in each state, which would stall a frame in the middle of the game when
// the first clipped shape appears. So the clipped variant is drawn, into no pixel, with the first shape of its kind.
void Painter::WarmUpShaders(const Shape& sample) {
  // Hidden is part of the key because it decides whether the depth test is on.
  if (!_warmedUp.insert({sample.Kind, sample.Hidden != 0}).second) return;
  // Leaves the clipped program in use, so Draw has to select its own program afterwards. The
  // caller has already set up attributes, texture and depth test.
  ShaderFor(sample.Kind, true).Use();
  glEnable(GL_SCISSOR_TEST);
  glScissor(0, 0, 0, 0);
  glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, 1);
  glDisable(GL_SCISSOR_TEST);
}

// Moves the inputs to the first shape of a batch, because the draw call itself always starts at
// instance 0. The vertex array and the buffer have to be bound before.
void Painter::PointAttributesAt(size_t firstShape) {
  const auto at = [&](size_t offset) { return reinterpret_cast<const void*>(firstShape * sizeof(Shape) + offset); };
  const auto input = [&](unsigned number, unsigned type, size_t offset) {
    // Integer types are normalized: 65535 in Part and 255 in a colour both become 1.
    glVertexAttribPointer(number, 4, type, type != GL_FLOAT, sizeof(Shape), at(offset));
  };
  input(0, GL_FLOAT, offsetof(Shape, AxisX));
  input(1, GL_FLOAT, offsetof(Shape, Origin));
  input(2, GL_FLOAT, offsetof(Shape, Place));
  input(3, GL_FLOAT, offsetof(Shape, Numbers));
  input(4, GL_FLOAT, offsetof(Shape, Numbers) + 4 * sizeof(float));
  input(5, GL_UNSIGNED_SHORT, offsetof(Shape, Part));
  // Tags are numbers to compare and index with, so they use the variant that keeps them integers.
  glVertexAttribIPointer(6, 4, GL_UNSIGNED_SHORT, sizeof(Shape), at(offsetof(Shape, Kind)));
  for (unsigned color = 0; color < 6; ++color)
    input(7 + color, GL_UNSIGNED_BYTE, offsetof(Shape, Colors) + color * sizeof(uint32_t));
  input(13, GL_FLOAT, offsetof(Shape, Shown));
}

void Painter::Draw(std::span<const Shape> shapes) {
  const std::vector<Batch> batches = MakeBatches(shapes);
  // Without this, nothing would be wrong to draw but the state would be changed for no shape.
  if (batches.empty()) return;
  // An instanced call reads consecutive elements, so the shapes are copied in the order of their
  // batches.
  std::vector<Shape> ordered;
  ordered.reserve(shapes.size());
  for (const Batch& batch : batches)
    for (const Shape* shape : batch.Shapes) ordered.push_back(*shape);

  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, _tableTexture);
  // Unit 0 stays active, so the texture bound for each batch becomes Sheet.
  glActiveTexture(GL_TEXTURE0);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  // A negative scale or a turned panel can reverse the winding of a quad, which culling would
  // remove.
  glDisable(GL_CULL_FACE);
  // Shapes may be hidden by the scene, but must not hide each other through the depth buffer.
  glDepthMask(GL_FALSE);
  glBindVertexArray(_vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, _buffer);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(ordered.size() * sizeof(Shape)), ordered.data(), GL_STREAM_DRAW);
  size_t first = 0;
  for (const Batch& batch : batches) {
    const Shape& sample = ordered[first];
    PointAttributesAt(first);
    glBindTexture(GL_TEXTURE_2D, sample.Texture);
    sample.Hidden ? glEnable(GL_DEPTH_TEST) : glDisable(GL_DEPTH_TEST);
    WarmUpShaders(sample);
    ShaderFor(sample.Kind, sample.Clip != 0).Use();
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, GLsizei(batch.Shapes.size()));
    // Each quad is two triangles.
    _counts.AddCall(2 * int(batch.Shapes.size()));
    first += batch.Shapes.size();
  }
  // Blending and depth writes are put back for whatever runs next, such as an interruption;
  // culling and the depth test stay as last set here.
  glBindVertexArray(0);
  glDisable(GL_BLEND);
  glDepthMask(GL_TRUE);
}

}  // namespace Engine
