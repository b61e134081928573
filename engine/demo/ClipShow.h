#pragma once
#include "engine/motion/ClipPlayer.h"
#include "engine/ui/widgets/Label.h"

namespace Engine {

// Plays a model's clips in turn and shows their names.
class ClipShow : public Component {
 public:
  FIELDS(ClipShow);
  void Started() override { Show(DestroyToken()).Forget(); }

 private:
  Task<> Show(CancellationToken token);

  Link<ClipPlayer> _player;
  std::string _model;
  Link<Label> _name;
  float _seconds = 2;
};

}  // namespace Engine
