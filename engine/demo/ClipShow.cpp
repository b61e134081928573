/*
 * Shows one clip after another in an endless loop, whose waits take the cancellation token.
 */
#include "engine/demo/ClipShow.h"

#include "engine/model/Models.h"

namespace Engine {

Task<> ClipShow::Show(CancellationToken token) {
  const auto model = Models::Get(_model);
  // Without clips the modulo below would divide by zero.
  if (model->Clips().empty()) co_return;
  for (std::size_t next = 0;; next = (next + 1) % model->Clips().size()) {
    const Clip& clip = *model->Clips()[next];
    _player->CrossFade(_model + ":" + clip.Name(), 0.2f);
    if (_name) _name->SetText(clip.Name());
    co_await Seconds(std::max(_seconds, clip.Length()), token);
  }
}

}  // namespace Engine
