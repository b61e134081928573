#include "framework/ui/PanelBindings.h"

namespace Zolt::Core {

void TakeUntilHide(Subscription subscription, const Panel& panel) {
  struct Both {
    Subscription subscription, state;
  };
  auto both = std::make_shared<Both>();
  both->subscription = std::move(subscription);
  both->state = panel.State().SubscribeToChanges([both](PanelState state) {
    if (state != PanelState::Hide) return;
    both->subscription.Dispose();
    both->state.Dispose();
  });
}

}  // namespace Zolt::Core
