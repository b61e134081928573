#pragma once
#include "engine/ui/RectTransform.h"

namespace Engine {

// Shows a value between two others. The filling is a box in a mask, and its right edge stands where the value is.
class ProgressBar : public Component {
 public:
  FIELDS(ProgressBar);

  float Value() const { return _value; }
  float Least() const { return _least; }
  float Most() const { return _most; }
  void SetValue(float value);
  void SetRange(float least, float most);
  // Of the way from the least to the most, 0 to 1.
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
