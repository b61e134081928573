#pragma once
#include "engine/ui/RectTransform.h"

namespace Engine {

// Shows a value within a range. The filling is a Box inside a Mask, with its right edge at the value.
class ProgressBar : public Component {
 public:
  FIELDS(ProgressBar) {
    FIELD(_filling);
    FIELD(_least);
    FIELD(_most);
    FIELD(_value);
  }

  float Value() const { return _value; }
  float Least() const { return _least; }
  float Most() const { return _most; }
  void SetValue(float value);
  void SetRange(float least, float most);
  // The value normalized to 0..1.
  float Share() const;
  RectTransform* Filling() const { return _filling.Get(); }
  const Subject<float>& ValueChanged() const { return _changed; }

  void Created() override;

 protected:
  virtual void Show();

 private:
  Link<RectTransform> _filling;
  float _least = 0, _most = 1, _value = 0;
  Subject<float> _changed;
  Subscription _sizeChanged;
};

}  // namespace Engine
