#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/foundation/session/IGameHud.h"

namespace Tidewell {

// Implements IGameHud with the panel loader of a mode's heads-up screen.
template <class TScreen>
class GameHud : public Object, public IGameHud {
 public:
  void Construct(PanelLoader<TScreen>& loader) { _loader = &loader; }

  Task<> LoadAndShow() override {
    const auto screen = co_await _loader->LoadPanel();
    if (!screen) co_return;
    // Tutorial screens may have been loaded earlier, and must lie above it.
    screen->Owner().SetSiblingIndex(0);
    screen->Show();
  }
  bool IsShowing() const override { return _loader->State().Get() == PanelLoaderState::Showing; }
  void SetCurrenciesVisible(bool isVisible) override {
    if (TScreen* screen = _loader->GetPanel()) screen->SetCurrenciesVisible(isVisible);
  }
  void StartBuffTimer(BuffType type, const Subject<std::string>& timeLeft) override {
    if (TScreen* screen = _loader->GetPanel()) screen->StartBuffTimer(type, timeLeft);
  }
  void EndBuffTimer(BuffType type) override {
    if (TScreen* screen = _loader->GetPanel()) screen->EndBuffTimer(type);
  }

 private:
  PanelLoader<TScreen>* _loader = nullptr;
};

}  // namespace Tidewell
