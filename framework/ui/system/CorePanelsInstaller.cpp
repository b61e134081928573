/*
 * Exposes the panel templates as fields and binds each of them in the container. DescribeFields
 * covers the same references that InstallBindings uses, so the two lists have to stay in step.
 * Each binding pairs a template with a parent layer and, where needed, an identifier.
 */
#include "framework/ui/system/CorePanelsInstaller.h"

#include "framework/core/app/BaseApp.h"
#include "framework/services/consent/LegalDocuments.h"
#include "framework/ui/PanelBindings.h"

namespace Zolt::Core {

void CorePanelsInstaller::DescribeFields(FieldList<CorePanelsInstaller>& f) {
  FIELD(_loading);
  FIELD(_appSplash);
  FIELD(_consentBackground);
  FIELD(_gdpr);
  FIELD(_termsOfUse);
  FIELD(_privacyPolicy);
  FIELD(_noInternet);
  FIELD(_revive);
  FIELD(_spin);
  FIELD(_purchaseFailed);
  FIELD(_purchaseRestored);
  FIELD(_purchaseNothingToRestore);
  FIELD(_saveFailed);
  FIELD(_saveUnreadable);
}

void CorePanelsInstaller::InstallBindings(Container& container) {
  constexpr auto System = PanelParentType::System;
  constexpr auto None = PanelOptions::None;
  // Several templates share the type Panel or Popup, so the identifier tells them apart.
  BindPanel(container, _appSplash, System, None, BaseApp::APP_SPLASH);
  BindPanel(container, _loading, System, None, BaseApp::LOADING);
  BindPanel(container, _consentBackground, System, None, BaseApp::CONSENT_BACKGROUND_ID);
  // No identifier here: GdprPanel is the type of this one template, and the same holds for the
  // no-internet and revive popups.
  BindPanel(container, _gdpr, System);
  BindPanel(container, _termsOfUse, System, None, LegalDocuments::TermsPopupId);
  BindPanel(container, _privacyPolicy, System, None, LegalDocuments::PrivacyPopupId);
  container.Bind<LegalDocuments>();
  BindPanel(container, _noInternet, System);
  BindPanel(container, _revive, System);
  // The spinner alone goes under Overlay instead of System.
  BindPanel(container, _spin, PanelParentType::Overlay, None, BaseApp::SPIN_ID);
  BindPanel(container, _purchaseFailed, System, None, BaseApp::PURCHASE_FAILED_ID);
  BindPanel(container, _purchaseRestored, System, None, BaseApp::SUCCESSFUL_RESTORE_ID);
  BindPanel(container, _purchaseNothingToRestore, System, None, BaseApp::NOTHING_RESTORE_ID);
  BindPanel(container, _saveFailed, System, None, BaseApp::SAVE_FAILED_ID);
  BindPanel(container, _saveUnreadable, System, None, BaseApp::SAVE_UNREADABLE_ID);
}

}  // namespace Zolt::Core
