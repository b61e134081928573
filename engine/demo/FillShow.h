/*
 * Passes a slider's share on to any number of outputs, once at the start and again at each change.
 */
#pragma once
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/Slider.h"

namespace Engine {

// Mirrors a slider's value in progress bars, filled graphics and a label.
class FillShow : public Component {
 public:
  FIELDS(FillShow) {
    FIELD(_slider).Required();
    FIELD(_bars);
    FIELD(_graphics).Tip("their fill amount follows the slider");
    FIELD(_number);
    FIELD(_format);
  }
  void Started() override {
    // Without this first call the outputs would keep their authored state until the slider moves.
    Show();
    _changes = _slider->ValueChanged().Subscribe([this] { Show(); });
  }

 private:
  void Show() {
    const float share = _slider->Share();
    // Maps the share to the bar's own range: 0.25 on a bar from 10 to 20 gives 12.5.
    for (auto& bar : _bars) bar->SetValue(bar->Least() + share * (bar->Most() - bar->Least()));
    for (auto& graphic : _graphics) graphic->SetFillAmount(share);
    if (_number) _number->SetText(_format, share * 100);
  }

  Link<Slider> _slider;
  std::vector<Link<ProgressBar>> _bars;
  std::vector<Link<Graphic>> _graphics;
  Link<Label> _number;
  std::string _format = "{0:0} %";
  Subscription _changes;
};

}  // namespace Engine
