#pragma once
#include "framework/services/ads/IAdsMediator.h"
#include "framework/ui/PanelLoader.h"

namespace Zolt::Core {

// Registry of the shown panels, each from the start of its show to the end of its hide. Also suppresses the ad banner
// for panels that ask for it.
class PanelHelper : public Object {
 public:
  void Construct(IAdsMediator* adsMediator) { _adsMediator = adsMediator; }

  // In the order in which they began to show.
  const ReactiveList<Panel*>& Panels() const { return _panels; }
  // True if a popup of any type other than `Exceptions` is shown: IsAnyPopupShown<GoalsPopup>().
  template <class... Exceptions>
  bool IsAnyPopupShown() const {
    return IsAnyPopupShown({&typeid(Exceptions)...});
  }
  bool IsAnyPopupShown(const std::vector<const std::type_info*>& exceptions) const;

 private:
  friend class BasePanelLoader;
  void AddLoader(IPanelLoader& loader);
  void RemoveLoader(IPanelLoader& loader);
  void StateChanged(IPanelLoader& loader, PanelLoaderState state);
  void SuppressBanner(Panel& panel);
  static std::string Line(const std::string& message);

  IAdsMediator* _adsMediator = nullptr;
  std::map<IPanelLoader*, Subscription> _registeredLoaders;
  std::map<IPanelLoader*, Panel*> _registeredPanels;
  ReactiveList<Panel*> _panels;
};

}  // namespace Zolt::Core
