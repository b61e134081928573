#pragma once
#include "framework/ui/SystemView.h"

namespace Zolt::Core {

// A spinner over the whole screen, for as long as anybody holds it:
//
//   Ref<FullscreenSpinner::DisposableSpin> spin = co_await _spinner->ShowAsDisposable();
//   ...
//   spin->Dispose();  // once for each time it was taken
class FullscreenSpinner : public Service {
 public:
  // One for all who hold it.
  class DisposableSpin : public Object {
   public:
    explicit DisposableSpin(PanelLoader<Panel>& panelLoader) : _panelLoader(&panelLoader) {}
    Task<> ShowSpin();
    void Dispose();

   private:
    PanelLoader<Panel>* _panelLoader;
    int _counter = 0;
  };

  std::vector<RequireService> Requirements() const override { return {RequireService::Of<SystemView>()}; }
  void Construct(SystemView& systemView) { _systemView = &systemView; }

  // Over when the spinner is seen.
  Task<Ref<DisposableSpin>> ShowAsDisposable();

 protected:
  Task<> InitializeAsync() override;

 private:
  SystemView* _systemView = nullptr;
  Ref<DisposableSpin> _spinner;
};

}  // namespace Zolt::Core
