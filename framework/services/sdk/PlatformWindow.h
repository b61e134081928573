#pragma once
#include "framework/ui/Popup.h"

namespace Zolt::Core {

// A window with which a local SDK imitates one of the phone's own, such as a full-screen advertisement or the store's
// confirmation. While it is shown the application has no focus, game time stands still, and touches go to an event
// system of its own, because the game's is usually disabled then. It is unknown to PanelHelper.
// Its template has its own Canvas, above the game's. It is shown once and destroys itself afterwards.
class PlatformWindow : public Popup {
 public:
  // Instantiates the template in the scene that holds the system canvas, so that it outlives modules.
  // Throws if the template is missing.
  static SceneObject& Instantiate(Container& container, const std::string& address);

  void Destroyed() override;

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  Ref<Object> _takeover;
};

}  // namespace Zolt::Core
