#pragma once
#include "engine/core/Color.h"
#include "engine/draw/Rect.h"
#include "engine/draw/RichText.h"
#include "engine/draw/TexturePart.h"

#include <functional>
#include <memory>
#include <optional>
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

// From where something fills up as its amount grows from 0 to 1.
enum class FillFrom { Left, Right, Top, Bottom, Clockwise };

// A rounded box, from its surface down to its shadow. Lengths are canvas units, y points down.
struct BoxStyle {
  Color Fill = Color::Clear();
  std::optional<Color> FillBelow;  // the colour at the lower edge, where it differs
  float Radius = 0;                // more than half of the height makes round ends
  Color Border;
  float BorderWidth = 0;  // inside the box
  Color Light{0xFFFFFF, 0.35f};
  float LightHeight = 0;  // a bright line along the inside of the upper edge
  Color Edge;
  float EdgeHeight = 0;  // the side of a thick thing seen from above, below the box
  Color Shadow{0x32320A, 0.25f};
  float ShadowDrop = 0, ShadowBlur = 0;
  float Amount = 1;  // how much of the box there is: the filling of a progress bar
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
  float Grey = 0;  // 1 takes all colour away
  float Radius = 0;
  float Amount = 1;
  FillFrom From = FillFrom::Left;
  Color Shadow = Color::Clear();  // in the shape of the picture; soft if its texture has smaller copies (mipmaps)
  glm::vec2 ShadowOffset{0, 4};
  float ShadowBlur = 3;
};

struct TextLook {
  Color Fill{0x6B4128};
  float Weight = 0;  // how much fatter than usual, in canvas units
  Color Outline;
  float OutlineWidth = 0;
  Color Shadow = Color::Clear();
  glm::vec2 ShadowOffset{0, 4};
  float ShadowBlur = 0;  // outlines and shadows reach up to a sixth of the letters' size
};

// Draws the interface: collects a frame's shapes, pictures and texts, and hands them to the graphics card in one call
// as long as they use few textures.
//
// The canvas is DesignSize large; where the window has another shape, it is longer in one direction. Save() remembers
// what Move, Scale, Turn, Fade, Clip and Place have changed since, Restore() returns to it.
class Painter {
 public:
  static constexpr glm::vec2 DesignSize{1080, 2340};

  Painter();
  explicit Painter(Font& font);
  ~Painter();
  Painter(const Painter&) = delete;
  Painter& operator=(const Painter&) = delete;

  // Where the pictures between letters come from, by the name of their model.
  void SetIcons(std::function<TexturePart(std::string_view)> icons) { _icons = std::move(icons); }
  TexturePart Icon(std::string_view name) const { return _icons ? _icons(name) : TexturePart{}; }
  // How texts between material="name" tags look, whatever the rest of their text looks like.
  void SetMaterial(std::string name, const TextLook& look) { _materials[std::move(name)] = look; }

  void Begin(glm::ivec2 window);
  // Draws all that was collected, onto what is bound.
  void End();

  glm::vec2 CanvasSize() const { return _canvas; }
  glm::vec2 ToCanvas(glm::vec2 pixel) const { return pixel * _unitsPerPixel; }

  void Box(const Rect& place, const BoxStyle& style);
  void Circle(glm::vec2 center, float radius, BoxStyle style);
  void Ring(glm::vec2 center, float radius, const RingStyle& style);
  void Picture(const Rect& place, const TexturePart& sprite, const PictureStyle& style = {});
  // `position` is the upper left corner of the room that the text was laid out for.
  void Text(const TextLayout& layout, glm::vec2 position, const TextLook& look = {});

  void Save() { _saved.push_back(_state); }
  void Restore();
  void Move(glm::vec2 by);
  void Scale(glm::vec2 by, glm::vec2 around = {0, 0});
  void Turn(float degrees, glm::vec2 around = {0, 0});  // clockwise
  void Fade(float opacity) { _state.Opacity *= glm::clamp(opacity, 0.f, 1.f); }
  // Only what lies inside all clips is drawn.
  void Clip(const Rect& place, float radius = 0);
  // What follows lies on a panel somewhere in the world: `toClip` takes its canvas units to clip space. With `hidden`
  // it disappears behind nearer things.
  void Place(const glm::mat4& toClip, bool hidden = false);

  // Of the last frame.
  int DrawCalls() const { return _drawCalls; }
  int Shapes() const { return _shapeCount; }

 private:
  static constexpr int Sheets = 4;  // textures in one call, besides the letters
  struct Shape;
  struct Batch {
    size_t First = 0;
    bool Hidden = false;
    int Used = 0;
    unsigned Textures[Sheets] = {};
  };
  struct State {
    glm::vec2 AxisX{1, 0}, AxisY{0, 1}, Origin{0, 0};
    float Opacity = 1;
    float Pixel = 1;               // in canvas units
    glm::vec2 Least{}, Most{};     // outside of it nothing is visible
    uint16_t Panel = 0, Clip = 0;  // rows of the table
    bool Hidden = false;
  };

  enum class Layer { Shadow, Outline, Surface };
  const TextLook& LookOf(const RichText::Run& run, const TextLook& look) const;
  void TextLayer(const TextLayout& layout, const TextLook& look, Layer layer);

  glm::vec2 ToPanel(glm::vec2 point) const { return _state.AxisX * point.x + _state.AxisY * point.y + _state.Origin; }
  // Null where nothing of it would be seen.
  Shape* Add(int kind, const Rect& place, float grow);
  Batch& CurrentBatch();
  int SlotFor(unsigned texture);
  uint16_t AddRow(const glm::mat4& row);
  uint32_t Pack(const Color& color) const { return color.Faded(_state.Opacity).Packed(); }

  std::unique_ptr<GlyphAtlas> _atlas;
  std::unique_ptr<Shader> _shader;
  std::function<TexturePart(std::string_view)> _icons;
  std::unordered_map<std::string, TextLook> _materials;

  glm::vec2 _canvas = DesignSize, _window{};
  float _unitsPerPixel = 1;
  State _state;
  std::vector<State> _saved;
  std::vector<Shape> _shapes;
  std::vector<Batch> _batches;
  std::vector<glm::mat4> _table;  // panels and clips, which shapes name by their row

  unsigned _vertexArray = 0, _buffer = 0, _tableTexture = 0;
  int _tableRows = 0, _mostRows = 0;
  int _drawCalls = 0, _shapeCount = 0;
};

}  // namespace Engine
