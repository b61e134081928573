#pragma once
#include "engine/motion/ClipPlayer.h"
#include "engine/ui/widgets/Label.h"

namespace Engine {

// Plays a model's clips in turn and shows their names.
class ClipShow : public Component {
 public:
  FIELDS(ClipShow) {
    FIELD(_player).Required();
    FIELD(_model).Required().Tip("the model whose clips are played");
    FIELD(_name);
    FIELD(_seconds).Range(0.1, 100).Tip("minimum time for each clip");
  }
  void Started() override { Show(DestroyToken()).Forget(); }

 private:
  Task<> Show(CancellationToken token);

  Link<ClipPlayer> _player;
  std::string _model;
  Link<Label> _name;
  float _seconds = 2;
};

}  // namespace Engine
