/*
 * Keeps a render target for each shared texture object and publishes the target's OpenGL name in
 * that object. Update drops unused targets, creates missing ones, then lets the callback draw the
 * cameras' views into theirs.
 */
#include "engine/view/RenderTextures.h"

#include <epoxy/gl.h>

#include "engine/gpu/RenderTexture.h"
#include "engine/gpu/ShaderGlobals.h"
#include "engine/view/Camera.h"

namespace Engine {

RenderTextures::~RenderTextures() {
  // Other owners may keep the object longer, and must not find a deleted texture's name in it.
  for (const auto& [texture, target] : _targets) texture->Texture = 0;
}

void RenderTextures::Update(const DrawView& draw) {
  // At a count of one, only this map still holds the texture.
  std::erase_if(_targets, [](const auto& entry) { return entry.first.use_count() == 1; });
  for (const auto& [name, texture] : ShaderGlobals::Get().Textures) TargetOf(texture);
  for (const Camera* camera : Camera::WithTargets()) {
    RenderTexture& texture = *camera->TargetTexture();
    RenderTarget& target = TargetOf(camera->TargetTexture());
    texture.Texture = 0;  // a shader must not read the texture that it draws into
    draw(target, texture.Size, camera->View());
    texture.Texture = target.Texture();
  }
}

RenderTarget& RenderTextures::TargetOf(const std::shared_ptr<RenderTexture>& texture) {
  const auto [entry, isNew] = _targets.try_emplace(texture);
  RenderTarget& target = entry->second;
  if (isNew) {
    target.Bind({.Size = texture->Size});
    glClearColor(texture->Fill.R, texture->Fill.G, texture->Fill.B, texture->Fill.A);
    glClear(GL_COLOR_BUFFER_BIT);
    texture->Texture = target.Texture();
  }
  return target;
}

}  // namespace Engine
