#pragma once
#include "engine/ui/Label.h"

namespace Engine {

// What the engine is busy with: frames a second, objects, and tasks that wait.
class LiveNumbers : public Component {
 public:
  FIELDS(LiveNumbers);
  void Update() {
    constexpr double Every = 0.5;  // seconds; faster ones can't be read
    ++_frames;
    if (Time::UnscaledNow() < _since + Every) return;
    const double seconds = Time::UnscaledNow() - std::exchange(_since, Time::UnscaledNow());
    _text->SetText(_format, std::exchange(_frames, 0) / seconds, Object::Count(), TaskScope::CountAllWaits());
  }

 private:
  Link<Label> _text;
  std::string _format = "{0:0} fps   {1} objects   {2} tasks";
  double _since = 0;
  int _frames = 0;
};

}  // namespace Engine
