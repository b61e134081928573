#pragma once
#include "engine/ui/widgets/Label.h"

namespace Engine {

// Shows the frame rate and the numbers of live objects and waiting tasks.
class LiveNumbers : public Component {
 public:
  FIELDS(LiveNumbers) {
    FIELD(_text).Required();
    FIELD(_format);
  }
  void Update() {
    constexpr double Every = 0.5;  // seconds between updates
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
