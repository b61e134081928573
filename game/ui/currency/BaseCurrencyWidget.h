#pragma once
#include "game/Game.h"
#include "game/ui/animation/TweenAnimations.h"
#include "game/ui/currency/ICurrencyWidget.h"

namespace Engine {
class Label;
}

namespace Tidewell {

class CurrencyWidgetsManager;

// A balance label that plays a punch animation when its value changes.
class BaseCurrencyWidget : public Component, public ICurrencyWidget {
 public:
  DECLARE_FIELDS(BaseCurrencyWidget);
  void UpdateValueImmediate(int newValue) override;

 protected:
  // ShowValue() always displays the latest value, even if an older change's animation triggers it.
  void SetValue(int newValue) { _value = newValue; }
  void ShowValue();
  void AnimateValueAdd() { Animate(_addAnimation, _removeAnimation); }
  void AnimateValueRemove() { Animate(_removeAnimation, _addAnimation); }

 private:
  void Animate(PunchScaleAnimation& animation, PunchScaleAnimation& opposite);

  Link<Label> _valueText;
  Link<SceneObject> _animationRoot;
  float _textUpdateAnimationPosition = 0.5f;
  PunchScaleAnimation _addAnimation;
  PunchScaleAnimation _removeAnimation;
  int _value = 0;
};

}  // namespace Tidewell
