#pragma once
#include "engine/motion/Tween.h"
#include "engine/ui/widgets/Button.h"

namespace Engine {

// Tabs: each button slides its page up from below the screen and closes the previous one.
class Pages : public Component {
 public:
  FIELDS(Pages) {
    FIELD(_buttons).Required();
    FIELD(_pages).Required().Tip("in the order of their buttons");
    FIELD(_closeButtons);
  }
  void Started() override;

 private:
  void Open(std::size_t page);
  void Close();
  static float Below(const RectTransform& page) { return -page.Height() - 200; }

  std::vector<Link<Button>> _buttons, _closeButtons;
  std::vector<Link<RectTransform>> _pages;
  Weak<RectTransform> _open;
  Subscriptions _clicks;
};

}  // namespace Engine
