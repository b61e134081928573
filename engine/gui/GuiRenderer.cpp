/*
 * Turns the draw data that GuiContext::RunPass() finished into OpenGL calls. Draw() creates the
 * objects on first use, uploads the font atlas when its version has changed, then sends each draw
 * list through one pair of buffers and draws its commands with their own clip rectangles.
 * UploadFont() and DrawCommand() work on what Draw() has bound, so they depend on its order.
 */
#include "engine/gui/GuiRenderer.h"

#include <epoxy/gl.h>

#include "engine/gpu/Shader.h"
#include "engine/gui/GuiState.h"

namespace Engine {
namespace {

// On an 800 by 600 screen (0, 0) goes to (-1, 1) and (800, 600) to (1, -1), as y points up in clip
// space.
constexpr const char* VertexSource = R"(
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform vec2 screen;
out vec2 fontAt;
out vec4 tint;
void main() {
  fontAt = uv;
  tint = color;
  gl_Position = vec4((position / screen * 2.0 - 1.0) * vec2(1.0, -1.0), 0.0, 1.0);
}
)";

// Colors leave premultiplied by the tint's alpha times the font's coverage, which the blend
// function in Draw() expects.
constexpr const char* FragmentSource = R"(
uniform sampler2D font;
in vec2 fontAt;
in vec4 tint;
out vec4 result;
void main() { result = vec4(tint.rgb, 1.0) * (tint.a * texture(font, fontAt).r); }
)";

const void* Offset(std::size_t bytes) { return reinterpret_cast<const void*>(bytes); }

void DrawCommand(const ImDrawCmd& command, float screenHeight) {
  const ImVec4 clip = command.ClipRect;
  // glScissor() rejects a negative size.
  if (clip.z <= clip.x || clip.w <= clip.y) return;
  // The scissor box is measured from the bottom: with a height of 600, a clip from 100 to 150
  // starts at 450.
  glScissor(GLint(clip.x), GLint(screenHeight - clip.w), GLsizei(clip.z - clip.x), GLsizei(clip.w - clip.y));
  // OpenGL ES 3.0 has no base vertex, so the attribute pointers carry the offset.
  const std::size_t first = command.VtxOffset * sizeof(ImDrawVert);
  glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(ImDrawVert), Offset(first + offsetof(ImDrawVert, pos)));
  glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(ImDrawVert), Offset(first + offsetof(ImDrawVert, uv)));
  glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(ImDrawVert), Offset(first + offsetof(ImDrawVert, col)));
  glDrawElements(GL_TRIANGLES, GLsizei(command.ElemCount), sizeof(ImDrawIdx) == 2 ? GL_UNSIGNED_SHORT : GL_UNSIGNED_INT,
                 Offset(command.IdxOffset * sizeof(ImDrawIdx)));
}

}  // namespace

// Defined here because Shader is incomplete in the header.
GuiRenderer::GuiRenderer() = default;

GuiRenderer::~GuiRenderer() {
  if (!_shader) return;
  glDeleteVertexArrays(1, &_vertexArray);
  glDeleteBuffers(1, &_vertices);
  glDeleteBuffers(1, &_indices);
  glDeleteTextures(1, &_font);
}

void GuiRenderer::CreateObjects() {
  _shader = std::make_unique<Shader>("gui", VertexSource, FragmentSource);
  glGenVertexArrays(1, &_vertexArray);
  glGenBuffers(1, &_vertices);
  glGenBuffers(1, &_indices);
  glGenTextures(1, &_font);
  glBindVertexArray(_vertexArray);
  // The vertex array remembers this, so once is enough.
  for (unsigned attribute = 0; attribute < 3; ++attribute) glEnableVertexAttribArray(attribute);
}

void GuiRenderer::UploadFont() {
  unsigned char* pixels = nullptr;
  int width = 0, height = 0;
  ImGui::GetIO().Fonts->GetTexDataAsAlpha8(&pixels, &width, &height);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, width, height, 0, GL_RED, GL_UNSIGNED_BYTE, pixels);
  // No mipmaps are uploaded, and the default filter would need them.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
}

void GuiRenderer::Draw() {
  GuiContext* context = GuiContext::Current();
  if (!context || !context->State().HasFrame) return;
  if (!_shader) CreateObjects();
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, _font);
  // _fontVersion starts at 0 and the versions at 1, so the first draw uploads the atlas.
  if (std::exchange(_fontVersion, context->State().FontVersion) != context->State().FontVersion) UploadFont();

  const ImDrawData& data = *ImGui::GetDrawData();
  _shader->Use();
  _shader->Set("screen", glm::vec2(data.DisplaySize.x, data.DisplaySize.y));
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glDisable(GL_CULL_FACE);
  glDisable(GL_DEPTH_TEST);
  glEnable(GL_SCISSOR_TEST);
  glBindVertexArray(_vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, _vertices);
  // This binding is stored in the vertex array, so the array has to be bound before it.
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
  for (int i = 0; i < data.CmdListsCount; ++i) {
    const ImDrawList& list = *data.CmdLists[i];
    glBufferData(GL_ARRAY_BUFFER, list.VtxBuffer.size_in_bytes(), list.VtxBuffer.Data, GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, list.IdxBuffer.size_in_bytes(), list.IdxBuffer.Data, GL_STREAM_DRAW);
    for (const ImDrawCmd& command : list.CmdBuffer) DrawCommand(command, data.DisplaySize.y);
  }
  glBindVertexArray(0);
  // Left on, the last clip rectangle would also cut later drawing and clears.
  glDisable(GL_SCISSOR_TEST);
  glDisable(GL_BLEND);
}

}  // namespace Engine
