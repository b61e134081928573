#pragma once
#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {

// A reference-counted full-screen spinner, visible until every caller has disposed its handle:
//
//   Ref<FullscreenSpinner::DisposableSpin> spin = co_await _spinner->ShowAsDisposable();
//   ...
//   spin->Dispose();  // exactly once for each ShowAsDisposable
class FullscreenSpinner : public Service {
 public:
  // The handle. All callers share one instance, which counts them.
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

  // Completes when the spinner is visible. Throws if its panel cannot be loaded.
  Task<Ref<DisposableSpin>> ShowAsDisposable();

 protected:
  Task<> InitializeAsync() override;

 private:
  SystemView* _systemView = nullptr;
  Ref<DisposableSpin> _spinner;
};

}  // namespace Zolt::Core
