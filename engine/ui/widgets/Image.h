#pragma once
#include "engine/ui/Graphic.h"
#include "engine/ui/Styles.h"

namespace Engine {

// Draws the icon rendered from a 3D model, as the largest square that fits the rectangle.
class Image : public Graphic {
 public:
  FIELDS(Image) {
    f.Base<Graphic>();
    FIELD(_icon).Tip("name of a model");
    FIELD(_tint);
    FIELD(_grey).Range(0, 1);
    FIELD(_amount).Range(0, 1);
    FIELD(_from).Tip("the side or direction from which _amount fills the image");
    FIELD(_hasShadow);
  }

  const std::string& Icon() const { return _icon; }
  void SetIcon(std::string icon) { _icon = std::move(icon); }
  void SetTint(Color tint) { _tint = tint; }
  void SetGrey(float grey) { _grey = grey; }
  void SetFillAmount(float amount) override { _amount = std::clamp(amount, 0.0f, 1.0f); }
  void Paint(Painter& painter, const Rect& place) override;

 private:
  std::string _icon;
  Color _tint;
  float _grey = 0;
  float _amount = 1;
  FillFrom _from = FillFrom::Clockwise;
  bool _hasShadow = true;
};

}  // namespace Engine
