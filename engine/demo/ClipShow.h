#pragma once
#include "engine/motion/ClipPlayer.h"
#include "engine/ui/Label.h"

namespace Engine {

// Plays all clips that a model brings, one after another, and says their names.
class ClipShow : public Component {
 public:
  FIELDS(ClipShow) {
    FIELD(_player).Required();
    FIELD(_model).Required().Tip("whose clips they are");
    FIELD(_name);
    FIELD(_seconds).Range(0.1, 100).Tip("for each, at least");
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
