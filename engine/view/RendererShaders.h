/*
 * Holds the GLSL that turns parts, ground, flat shapes and finished pictures into pixels, as
 * strings to be joined: ReadPart and ToSrgb have no main and go in front of the programs that call
 * them. A vertex program hands its outputs to a fragment program by name, so both sides must
 * change together. Models and floors square their vertex colours to get linear light, and return
 * to sRGB through ToSrgb. Corners come from gl_VertexID: four vertices in strip order for a quad,
 * three for the screen triangle.
 */
#pragma once

// GLSL sources of the Renderer and its ShadowMap.
namespace Engine::RendererShaders {

// Fetches the matrix and the colours of this vertex's part, and returns the vertex's world position.
inline constexpr const char* ReadPart = R"(
  layout(location = 0) in vec3 position;
  layout(location = 3) in uint part;
  layout(location = 4) in uint firstPart;
  uniform highp usampler2D parts;
  vec4 row0, row1, row2;
  uvec4 colors;
  vec4 Unpack(uint bytes) {
    return vec4(bytes & 255u, bytes >> 8 & 255u, bytes >> 16 & 255u, bytes >> 24) / 255.0;
  }
  vec3 ReadPart() {
    int index = int(firstPart + part);
    ivec2 at = ivec2((index & 255) << 2, index >> 8);
    row0 = uintBitsToFloat(texelFetch(parts, at, 0));
    row1 = uintBitsToFloat(texelFetch(parts, at + ivec2(1, 0), 0));
    row2 = uintBitsToFloat(texelFetch(parts, at + ivec2(2, 0), 0));
    colors = texelFetch(parts, at + ivec2(3, 0), 0);
    vec4 p = vec4(position, 1.0);
    return vec3(dot(row0, p), dot(row1, p), dot(row2, p));
  }
)";

// The sRGB curve to within 1.5 of 255, without pow().
inline constexpr const char* ToSrgb = R"(
  vec3 ToSrgb(vec3 c) {
    vec3 root = sqrt(c);
    return root * (1.2913 + root * (0.13 * root - 0.3979)) - 0.0243;
  }
)";

// Needs ReadPart in front. `squares` holds the squared scale of each axis; dividing the normal by
// it before applying the matrix has the effect of the inverse transpose, as long as the matrix has
// no shear. The 1e-6 and 1e-9 keep a part scaled to zero from dividing by zero or normalizing a
// zero vector. The blink's alpha takes albedo away and adds its own colour to `shade`, so a full
// blink ignores the light. Shifting the place along the normal by 0.06 before the shadow lookup
// keeps a surface from shadowing itself.
inline constexpr const char* ModelVertex = R"(
  layout(location = 1) in vec4 normal;
  layout(location = 2) in vec4 color;
  uniform mat4 viewProjection, shadowMatrix;
  uniform vec3 sunDirection, shadeAbove, shadeBelow;
  centroid out vec3 albedo;  // with multisampling, a pixel's centre may lie outside the triangle
  centroid out vec3 shade;
  centroid out vec4 shadowPlace;
  void main() {
    vec3 place = ReadPart();
    gl_Position = viewProjection * vec4(place, 1.0);
    vec3 squares = row0.xyz * row0.xyz + row1.xyz * row1.xyz + row2.xyz * row2.xyz;
    vec3 n = normal.xyz / max(squares, vec3(1e-6));
    n = normalize(vec3(dot(row0.xyz, n), dot(row1.xyz, n), dot(row2.xyz, n)) + vec3(0.0, 1e-9, 0.0));
    vec4 blink = Unpack(colors.y);
    albedo = color.rgb * color.rgb * Unpack(colors.x).rgb * (1.0 - blink.a);
    shade = albedo * mix(shadeBelow, shadeAbove, n.y * 0.5 + 0.5) + blink.rgb * blink.rgb * blink.a;
    shadowPlace = vec4((shadowMatrix * vec4(place + n * 0.06, 1.0)).xyz, -dot(n, sunDirection));
  }
)";

// Needs ToSrgb in front. The shadow lookup compares depths and gives the lit share, which scales
// the sunlight only. `shadowPlace.w` is the cosine towards the sun; it is clamped here because it
// turns negative on faces that look away.
inline constexpr const char* ModelFragment = R"(
  centroid in vec3 albedo;
  centroid in vec3 shade;
  centroid in vec4 shadowPlace;
  uniform highp sampler2DShadow shadowMap;
  uniform vec3 sunColor;
  out vec4 result;
  void main() {
    float sun = texture(shadowMap, shadowPlace.xyz);
    result = vec4(ToSrgb(shade + albedo * sunColor * (max(shadowPlace.w, 0.0) * sun)), 1.0);
  }
)";

// Floors cover much of the picture. They take the ground's soft shadows, and are lit for each vertex.
inline constexpr const char* FloorVertex = R"(
  layout(location = 2) in vec4 color;
  uniform mat4 viewProjection, shadowMatrix;
  uniform vec3 shadeAbove, sunAbove;
  centroid out vec4 inShade, inSun;  // w: the place in the shadow map
  void main() {
    vec4 place = vec4(ReadPart(), 1.0);
    gl_Position = viewProjection * place;
    vec3 albedo = color.rgb * color.rgb * Unpack(colors.x).rgb;
    vec4 shadowPlace = shadowMatrix * place;
    inShade = vec4(ToSrgb(albedo * shadeAbove), shadowPlace.x);
    inSun = vec4(ToSrgb(albedo * (shadeAbove + sunAbove)), shadowPlace.y);
  }
)";
// Both colours are already sRGB, so this only blends them: `groundLight` is 1 in the sun and 0 in
// full shadow. The two w components together are the x and y of the lookup, which saves a third
// varying.
inline constexpr const char* FloorFragment = R"(
  centroid in vec4 inShade, inSun;
  uniform sampler2D groundLight;
  out vec4 result;
  void main() { result = vec4(mix(inShade.rgb, inSun.rgb, texture(groundLight, vec2(inShade.w, inSun.w)).r), 1.0); }
)";

// Moves each vertex towards the eye, which changes only its depth.
inline constexpr const char* SilhouetteVertex = R"(
  uniform mat4 viewProjection;
  uniform vec3 eye;
  uniform float lead;
  void main() {
    vec3 place = ReadPart();
    gl_Position = viewProjection * vec4(place + normalize(eye - place) * lead, 1.0);
  }
)";
// Striped, so that it stands out from a surface of either colour.
inline constexpr const char* SilhouetteFragment = R"(
  uniform vec4 color, stripeColor;
  out vec4 result;
  void main() {
    const float Width = 4.0;  // pixels
    vec4 shown = mod(gl_FragCoord.x + gl_FragCoord.y, 2.0 * Width) < Width ? color : stripeColor;
    result = vec4(shown.rgb, 1.0) * shown.a;
  }
)";

// `margin` extends the quad beyond its texture, whose edge texels repeat there.
inline constexpr const char* GroundVertex = R"(
  uniform vec4 area;
  uniform float height, margin;
  uniform mat4 viewProjection, shadowMatrix;
  out vec4 at;  // in the colours, and in the shadow map
  void main() {
    vec2 corner = mix(area.xy - margin, area.zw + margin, vec2(gl_VertexID & 1, gl_VertexID >> 1));
    vec4 place = vec4(corner.x, height, corner.y, 1.0);
    gl_Position = viewProjection * place;
    at = vec4((corner - area.xy) / (area.zw - area.xy), (shadowMatrix * place).xy);
  }
)";
// Lights the sRGB colours without decoding them: but for its offset the curve is a power, so factors pass through it.
inline constexpr const char* GroundFragment = R"(
  in vec4 at;
  uniform sampler2D colors, groundLight;
  uniform vec3 inShade, inSun;
  out vec4 result;
  void main() {
    vec3 light = mix(inShade, inSun, texture(groundLight, at.zw).r);
    result = vec4((texture(colors, at.xy).rgb + 0.055) * light - 0.055, 1.0);
  }
)";

// One triangle that covers the viewport.
inline constexpr const char* ScreenVertex = R"(
  out vec2 at;
  void main() {
    at = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(at * 2.0 - 1.0, 0.0, 1.0);
  }
)";
// Places a rectangle given in pixels, y up, at one clip-space depth. On a screen 800 wide, x = 200
// and width = 400 give corners at 200 and 600, hence -0.5 and 0.5.
inline constexpr const char* RectangleVertex = R"(
  layout(location = 0) in vec4 pixels;  // x, y, width, height
  uniform vec2 screen;
  uniform float depth;
  void main() {
    vec2 corner = pixels.xy + pixels.zw * vec2(gl_VertexID & 1, gl_VertexID >> 1);
    gl_Position = vec4(corner / screen * 2.0 - 1.0, depth, 1.0);
  }
)";
// Declares no inputs or outputs, so it fits any vertex program; depth is still written by the
// rasterizer.
inline constexpr const char* DepthOnlyFragment = "void main() {}";

// `far` grows from 0 slightly above the middle. The glow fades out at 0.45, just where the
// vignette begins, so they never overlap; the bottom corners reach about 0.81, which is 65% of the
// vignette's alpha. `down` is 0 at the top and 1 at `mistEnd`: the mist thins slowly until about
// 0.42 and then faster, to nothing at 1. Colour and alpha are both multiplied by `opacity`, which
// suits premultiplied blending.
inline constexpr const char* PresentFragment = R"(
  in vec2 at;
  uniform sampler2D picture;
  uniform vec4 edges, glow, mist;
  uniform float mistEnd, opacity;
  out vec4 result;
  void main() {
    float far = length((at - vec2(0.5, 0.52)) / vec2(1.2, 0.75));
    float down = (1.0 - at.y) / mistEnd;
    vec3 color = texture(picture, at).rgb;
    color = mix(color, glow.rgb, glow.a * max(1.0 - far / 0.45, 0.0));
    color = mix(color, edges.rgb, edges.a * clamp((far - 0.45) / 0.55, 0.0, 1.0));
    color = mix(color, mist.rgb, mist.a * max(min(1.0 - 0.786 * down, 1.155 * (1.0 - down)), 0.0));
    result = vec4(color, 1.0) * opacity;
  }
)";

// Blurs along the one direction of `pixel`, so a blur both ways takes a second run with the other
// axis. The weights add up to 1 (0.16 + 2 * (0.262 + 0.125 + 0.033)), which keeps the brightness;
// change them together. Offsets between texels let linear filtering average neighbours in one
// fetch.
inline constexpr const char* BlurFragment = R"(
  in vec2 at;
  uniform sampler2D picture;
  uniform vec2 pixel;
  out vec4 result;
  void main() {
    vec4 sum = texture(picture, at) * 0.16;
    sum += (texture(picture, at + pixel * 1.45) + texture(picture, at - pixel * 1.45)) * 0.262;
    sum += (texture(picture, at + pixel * 3.4) + texture(picture, at - pixel * 3.4)) * 0.125;
    sum += (texture(picture, at + pixel * 5.35) + texture(picture, at - pixel * 5.35)) * 0.033;
    result = vec4(sum.rgb, 1.0);
  }
)";

// `right` and `up` reach from the centre to the edges in the world, while `size` gives the half
// extents in which the fragment program measures the shape. The four vertices must share their
// attributes, since only gl_VertexID tells them apart. `picture` is read as xw at the lower left
// and zy at the upper right, which turns its y over.
inline constexpr const char* FlatVertex = R"(
  layout(location = 0) in vec3 center;
  layout(location = 1) in vec3 right;
  layout(location = 2) in vec3 up;
  layout(location = 3) in vec4 size;  // half width, half height, corner, border
  layout(location = 4) in vec4 picture;
  layout(location = 5) in vec4 color;
  layout(location = 6) in vec4 borderColor;
  layout(location = 7) in vec4 emptyColor;
  layout(location = 8) in vec2 formAndFill;
  uniform mat4 viewProjection;
  out vec2 place;
  out vec2 pictureAt;
  flat out vec4 shape;
  flat out vec4 fillColor;
  flat out vec4 rimColor;
  flat out vec4 restColor;
  flat out vec2 kind;
  void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    place = corner * size.xy;
    pictureAt = mix(picture.xw, picture.zy, corner * 0.5 + 0.5);
    shape = size;
    fillColor = color;
    rimColor = borderColor;
    restColor = emptyColor;
    kind = formAndFill;
    gl_Position = viewProjection * vec4(center + right * corner.x + up * corner.y, 1.0);
  }
)";
// Form 4 is a tinted picture, 3 a soft spot, 2 a star with four points, 1 an ellipse, and the rest
// are rectangles with corner radius `shape.z`. `distance` is negative inside, and Inside turns it
// into an edge about one pixel wide at any scale. A fill below 1 runs clockwise from the top of an
// ellipse, so 0.25 colours its upper right quarter, and from the bottom up in a rectangle. Fill
// and border do not apply to forms 2 to 4. The result is premultiplied.
inline constexpr const char* FlatFragment = R"(
  in vec2 place;
  in vec2 pictureAt;
  flat in vec4 shape;
  flat in vec4 fillColor;
  flat in vec4 rimColor;
  flat in vec4 restColor;
  flat in vec2 kind;
  uniform sampler2D picture;
  out vec4 result;
  float Inside(float distance) { return clamp(0.5 - distance / max(fwidth(distance), 1e-5), 0.0, 1.0); }
  void main() {
    int form = int(kind.x);
    if (form == 4) {
      result = texture(picture, pictureAt) * vec4(fillColor.rgb, 1.0) * fillColor.a;
      return;
    }
    vec2 unit = place / shape.xy;
    vec4 color = fillColor;
    float cover;
    if (form == 3) {
      cover = 1.0 - smoothstep(0.35, 1.0, length(unit));
    } else if (form == 2) {
      vec2 arm = sqrt(abs(unit));
      cover = Inside(arm.x + arm.y - 1.0);
    } else {
      vec2 inner = shape.xy - shape.z;
      vec2 d = abs(place) - inner;
      float distance = form == 1 ? (length(unit) - 1.0) * min(shape.x, shape.y)
                                 : length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - shape.z;
      cover = Inside(distance);
      float level = form == 1 ? atan(-unit.x, -unit.y) / 6.2831853 + 0.5 : unit.y * 0.5 + 0.5;
      if (kind.y < 1.0) color = level < kind.y ? fillColor : restColor;
      if (shape.w > 0.0) color = mix(rimColor, color, Inside(distance + shape.w));
    }
    result = vec4(color.rgb, 1.0) * (color.a * cover);
  }
)";

}  // namespace Engine::RendererShaders
