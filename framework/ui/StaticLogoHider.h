#pragma once
#include "framework/ui/SystemView.h"

namespace Zolt::Core {

// Exchanges the first splash for the application's own while services load.
class StaticLogoHider : public Service {
 public:
  std::vector<RequireService> Requirements() const override { return {RequireService::Of<SystemView>()}; }
  void Construct(SystemView& view) { _view = &view; }

 protected:
  Task<> InitializeAsync() override { return _view->ReleaseStaticLogo(); }

 private:
  SystemView* _view = nullptr;
};

}  // namespace Zolt::Core
