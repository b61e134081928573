#pragma once
#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {

// Replaces the static splash with the application splash while the services load.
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
