/*
 * Holds one template reference for each framework panel, preset with a default path, and offers
 * them to the container as an installer. The type argument of each reference is the panel type it
 * is bound with.
 */
#pragma once
#include "engine/world/SceneContext.h"
#include "engine/world/Template.h"
#include "framework/services/consent/GdprPanel.h"
#include "framework/ui/system/NoInternetPopup.h"
#include "framework/ui/system/RevivePopup.h"

namespace Zolt::Core {

// Binds the loaders of the framework's own panels. They can be shown in every module.
class CorePanelsInstaller : public Component, public IInstaller {
 public:
  // A new panel needs a template field below, an entry in DescribeFields and a BindPanel call in
  // InstallBindings.
  DECLARE_FIELDS(CorePanelsInstaller);
  void InstallBindings(Container& container) override;

 private:
  // Typed as plain Panel, so SystemView casts to LoadingPanel to pass on the expected loading
  // time.
  TemplateRef<Panel> _loading{"templates/ui/panels/Loading"};
  TemplateRef<Panel> _appSplash{"templates/ui/panels/AppSplash"};
  TemplateRef<Panel> _consentBackground{"templates/ui/panels/ConsentBackground"};
  TemplateRef<GdprPanel> _gdpr{"templates/ui/panels/Consent"};
  TemplateRef<Popup> _termsOfUse{"templates/ui/panels/TermsOfUse"};
  TemplateRef<Popup> _privacyPolicy{"templates/ui/panels/PrivacyPolicy"};
  // Has its own type because ShowOrJoin takes a loader of exactly that type.
  TemplateRef<NoInternetPopup> _noInternet{"templates/ui/panels/NoInternet"};
  TemplateRef<RevivePopup> _revive{"templates/ui/panels/Revive"};
  TemplateRef<Panel> _spin{"templates/ui/panels/Spinner"};
  TemplateRef<Popup> _purchaseFailed{"templates/ui/panels/PurchaseFailed"};
  TemplateRef<Popup> _purchaseRestored{"templates/ui/panels/PurchaseRestored"};
  TemplateRef<Popup> _purchaseNothingToRestore{"templates/ui/panels/NothingToRestore"};
  TemplateRef<Popup> _saveFailed{"templates/ui/panels/SaveFailed"};
  TemplateRef<Popup> _saveUnreadable{"templates/ui/panels/SaveUnreadable"};
};

}  // namespace Zolt::Core
