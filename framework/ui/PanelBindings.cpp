/*
 * Ties a subscription's lifetime to a panel's next change to Hide.
 */
#include "framework/ui/PanelBindings.h"

namespace Zolt::Core {

void TakeUntilHide(Subscription subscription, const Panel& panel) {
  struct Both {
    Subscription Subscription, State;
  };
  // The handler must dispose its own subscription, which exists only after the subscribe call
  // returns, so both live in shared storage.
  auto both = std::make_shared<Both>();
  both->Subscription = std::move(subscription);
  both->State = panel.State().SubscribeToChanges([both](PanelState state) {
    if (state != PanelState::Hide) return;
    both->Subscription.Dispose();
    both->State.Dispose();
  });
}

}  // namespace Zolt::Core
