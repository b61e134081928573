/*
 * Ties the widget's registration to the parent panel's state: Showing registers it and Hiding
 * unregisters it. Without a parent panel or a widget, nothing is subscribed.
 */
#include "game/ui/currency/PopupCurrencyWidget.h"

#include "framework/ui/Panel.h"
#include "game/ui/currency/DefaultCurrencyWidget.h"

namespace Tidewell {

void PopupCurrencyWidget::Created() {
  auto* popup = Owner().GetInParents<Panel>();
  auto* widget = Owner().Get<DefaultCurrencyWidget>();
  if (!popup || !widget) return;
  _popupState = popup->State().SubscribeToChanges([widget](PanelState state) {
    if (state == PanelState::Showing) widget->Initialize();
    if (state == PanelState::Hiding) widget->Dispose();
  });
}

}  // namespace Tidewell
