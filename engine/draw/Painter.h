#pragma once
#include "engine/core/Color.h"
#include "engine/draw/Rect.h"
#include "engine/draw/RichText.h"
#include "engine/draw/TexturePart.h"
#include "engine/gpu/DrawCounts.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

class Font;
class GlyphAtlas;
class Shader;
class TextLayout;

// The side from which a shape fills as its amount grows from 0 to 1.
enum class FillFrom { Left, Right, Top, Bottom, Clockwise };

// The look of a rounded box. Lengths are canvas units, y points down.
struct BoxStyle {
  Color Fill = Color::Clear();
  std::optional<Color> FillBelow;  // makes a vertical gradient from Fill to this
  float Radius = 0;                // more than half of the height makes round ends
  Color Border;
  float BorderWidth = 0;  // inside the box
  Color Light{0xFFFFFF, 0.35f};
  float LightHeight = 0;  // a bright line along the inside of the upper edge
  Color Edge;
  float EdgeHeight = 0;  // a solid lip below the box, which makes it look thick
  Color Shadow{0x32320A, 0.25f};
  float ShadowDrop = 0, ShadowBlur = 0;
  float Amount = 1;  // the share of the box that is drawn, for progress bars
  FillFrom From = FillFrom::Left;
};

struct RingStyle {
  Color Fill;
  Color Track = Color::Clear();  // the part not yet filled
  float Thickness = 0;           // 0 makes a pie
  float Amount = 1;              // clockwise, from the top
};

struct PictureStyle {
  Color Tint;
  float Grey = 0;  // 1 is fully desaturated
  float Radius = 0;
  float Amount = 1;
  FillFrom From = FillFrom::Left;
  Color Shadow = Color::Clear();  // the picture's silhouette; blurred only if the texture has mipmaps
  glm::vec2 ShadowOffset{0, 4};
  float ShadowBlur = 3;
};

struct TextLook {
  Color Fill{0x6B4128};
  float Weight = 0;  // extra stroke width, in canvas units
  Color Outline;
  float OutlineWidth = 0;
  Color Shadow = Color::Clear();
  glm::vec2 ShadowOffset{0, 4};
  float ShadowBlur = 0;  // outlines and shadows reach up to a sixth of the letters' size
};

// Immediate-mode 2D renderer for the UI. Collects boxes, pictures and texts between Begin() and End() and draws them in
// as few instanced calls as possible. The canvas is DesignSize, extended along one axis to the window's aspect ratio.
// Save() and Restore() push and pop the state set by Move, Scale, Turn, Fade, Clip and Place.
class Painter {
 public:
  static constexpr glm::vec2 DesignSize{1080, 2340};

  Painter();
  explicit Painter(Font& font);
  ~Painter();
  Painter(const Painter&) = delete;
  Painter& operator=(const Painter&) = delete;

  // Sets the callback that supplies the texture for a model's name, used by Icon() and by icon tags in texts.
  void SetIcons(std::function<TexturePart(std::string_view)> icons) { _icons = std::move(icons); }
  TexturePart Icon(std::string_view name) const { return _icons ? _icons(name) : TexturePart{}; }
  // Defines the look of text inside material="name" tags.
  void SetMaterial(std::string name, const TextLook& look) { _materials[std::move(name)] = look; }

  void Begin(glm::ivec2 window);
  // Draws the collected shapes into the bound framebuffer.
  void End();

  glm::vec2 CanvasSize() const { return _canvas; }
  glm::vec2 ToCanvas(glm::vec2 pixel) const { return pixel * _unitsPerPixel; }

  void Box(const Rect& place, const BoxStyle& style);
  void Circle(glm::vec2 center, float radius, BoxStyle style);
  void Ring(glm::vec2 center, float radius, const RingStyle& style);
  void Picture(const Rect& place, const TexturePart& sprite, const PictureStyle& style = {});
  // `position` is the upper left corner of the layout's `room`.
  void Text(const TextLayout& layout, glm::vec2 position, const TextLook& look = {});

  void Save() { _saved.push_back(_state); }
  void Restore();
  void Move(glm::vec2 by);
  void Scale(glm::vec2 by, glm::vec2 around = {0, 0});
  void Turn(float degrees, glm::vec2 around = {0, 0});  // clockwise
  void Fade(float opacity) { _state.Opacity *= glm::clamp(opacity, 0.f, 1.f); }
  // Intersects the current clip region with a rounded rectangle.
  void Clip(const Rect& place, float radius = 0);
  // Draws what follows on a plane in the world: `toClip` maps its canvas units to clip space. `hidden` enables the
  // depth test. Resets the transform and the clip region.
  void Place(const glm::mat4& toClip, bool hidden = false);

  // Makes End() call `action` between the shapes added so far and those that follow. It may bind another framebuffer.
  void Interrupt(std::function<void()> action);

  // Of the last End().
  DrawCounts Counts() const { return _counts; }

 private:
  struct Shape;
  struct Bounds;
  struct Batch;
  struct Interruption {
    size_t ShapesBefore;
    std::function<void()> Action;
  };
  struct State {
    glm::vec2 AxisX{1, 0}, AxisY{0, 1}, Origin{0, 0};
    float Opacity = 1;
    float Pixel = 1;               // in canvas units
    glm::vec2 Least{}, Most{};     // bounds of the visible region, for culling
    uint16_t Panel = 0, Clip = 0;  // rows of the table
    bool Hidden = false;
  };

  enum class Layer { Shadow, Outline, Surface };
  const TextLook& LookOf(const RichText::Run& run, const TextLook& look) const;
  void TextLayer(const TextLayout& layout, const TextLook& look, Layer layer);

  glm::vec2 ToPanel(glm::vec2 point) const { return _state.AxisX * point.x + _state.AxisY * point.y + _state.Origin; }
  // `extent` holds all that the shape colours, without antialiasing. Returns null if the shape is culled.
  Shape* Add(int kind, const Rect& place, const Rect& extent);
  // The row of the current clip region, or 0 if that is large and holds all of `place`. Clipping costs a software driver
  // several times as much as drawing, and most of what a scroll view shows lies inside.
  uint16_t ClipFor(const Rect& place) const;
  uint16_t AddRow(const glm::mat4& row);
  uint32_t Pack(const Color& color) const { return color.Faded(_state.Opacity).Packed(); }

  void SendTable();
  void Draw(std::span<const Shape> shapes);
  std::vector<Batch> MakeBatches(std::span<const Shape> shapes) const;
  Bounds BoundsOf(const Shape& shape) const;
  Shader& ShaderFor(int kind, bool isClipped);
  void WarmUpShaders(const Shape& sample);
  static void PointAttributesAt(size_t firstShape);

  std::unique_ptr<GlyphAtlas> _atlas;
  std::map<std::pair<int, bool>, std::unique_ptr<Shader>> _shaders;  // by kind and whether clipped
  std::set<std::pair<int, bool>> _warmedUp;                          // kinds, and whether depth-tested
  std::function<TexturePart(std::string_view)> _icons;
  std::unordered_map<std::string, TextLook> _materials;

  glm::vec2 _canvas = DesignSize, _window{};
  float _unitsPerPixel = 1;
  State _state;
  std::vector<State> _saved;
  std::vector<Shape> _shapes;
  std::vector<Interruption> _interruptions;
  std::vector<glm::mat4> _table;  // panel matrices and clip regions; shapes refer to them by index

  unsigned _vertexArray = 0, _buffer = 0, _tableTexture = 0;
  int _tableRows = 0, _mostRows = 0;
  DrawCounts _counts;
};

}  // namespace Engine
