/*
 * Advances once a frame and checks the view before it reports, since `report` may use the view. If
 * `elapsed` has already reached `fillTime`, it returns without a report.
 */
#include "game/ui/bubbles/FillOverTime.h"

namespace Tidewell {

Task<> FillOverTime(Ref<Component> view, float fillTime, std::function<void(float)> report, CancellationToken token,
                    float elapsed) {
  while (elapsed < fillTime) {
    co_await NextFrame();
    if (!view->IsAlive()) co_return;
    if (token.IsCancelled()) {
      report(0);
      co_return;
    }
    elapsed += Time::Delta();
    report(elapsed / fillTime);
  }
}

}  // namespace Tidewell
