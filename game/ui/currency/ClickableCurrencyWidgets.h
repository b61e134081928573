/*
 * Extends two currency widgets with a button whose callback is given at initialization and held
 * until Dispose.
 */
#pragma once
#include "game/ui/currency/DefaultCurrencyWidget.h"
#include "game/ui/currency/FlyCurrencyWidget.h"

namespace Engine {
class Button;
}

// Currency widgets with a button, usually one that opens the store.
namespace Tidewell {

class ClickableDefaultCurrencyWidget : public DefaultCurrencyWidget {
 public:
  using Super = DefaultCurrencyWidget;
  DECLARE_FIELDS(ClickableDefaultCurrencyWidget);
  // Calls the base's Initialize itself, so call this one instead, not as well. An empty callback
  // is allowed.
  void Initialize(std::function<void()> buttonClicked);
  void Dispose();

 private:
  Link<Button> _button;
  Subscription _clicks;
};

class ClickableFlyCurrencyWidget : public FlyCurrencyWidget {
 public:
  using Super = FlyCurrencyWidget;
  DECLARE_FIELDS(ClickableFlyCurrencyWidget);
  void Initialize(std::function<glm::vec3()> getAnimationStartPosition, std::function<bool()> animationWaitCondition,
                  std::function<void()> plusButtonClicked);
  // Ends the click subscription as well as the base's work, so it must be called on this type.
  void Dispose();

 private:
  Link<Button> _plusButton;
  Subscription _clicks;
};

}  // namespace Tidewell
