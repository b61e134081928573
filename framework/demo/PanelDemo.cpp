/*
 * Shows framework panels on demand, using a container of its own that is built on top of the
 * scene's. Started fills that container first, because Add resolves a loader from it for each
 * exhibit, and then makes one row of buttons per exhibit. A click leads to Treat, which loads the
 * panel, shows it and, depending on the treatment, hides it again. TreatAll sends the exhibits
 * through the same method one after another.
 */
#include "framework/demo/PanelDemo.h"

#include "engine/ui/widgets/Label.h"
#include "engine/world/PartOf.h"
#include "framework/core/app/BaseApp.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/localization/TableLocalizer.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/system/CorePanelsInstaller.h"

namespace Zolt::Core {

void PanelDemo::Started() {
  InstallBindings();
  Add<Panel>("Splash", BaseApp::APP_SPLASH);
  Add<Panel>("Loading", BaseApp::LOADING);
  Add<Panel>("Spinner", BaseApp::SPIN_ID);
  Add<NoInternetPopup>("No internet");
  Add<RevivePopup>("Revive");
  Add<Popup>("Purchase failed", BaseApp::PURCHASE_FAILED_ID);
  Add<Popup>("Purchase restored", BaseApp::SUCCESSFUL_RESTORE_ID);
  Add<Popup>("Nothing to restore", BaseApp::NOTHING_RESTORE_ID);
  Add<Popup>("Not saved", BaseApp::SAVE_FAILED_ID);
  Add<Popup>("Not read", BaseApp::SAVE_UNREADABLE_ID);
  Add<Panel>("Consent background", BaseApp::CONSENT_BACKGROUND_ID);
  Add<GdprPanel>("Consent");
  // Rows come after the last Add and remember their exhibit by index.
  for (std::size_t i = 0; i < _exhibits.size(); ++i) AddRow(i);
  _clicks += _all->Clicked().Subscribe([this] { TreatAll().Forget(); });
}

void PanelDemo::Destroyed() {
  // Clicks are cut off first, so that no button can reach an exhibit that is gone. The exhibits
  // hold plain pointers to loaders from the container and are therefore cleared before it closes.
  // The container is missing if Started never ran.
  _clicks.Dispose();
  _exhibits.clear();
  if (_container) _container->Close();
}

// Binds only the services that the panels need.
void PanelDemo::InstallBindings() {
  _container = New<Container>("panels", _sceneContainer);
  // The three roots have the same type, so their ids are what tells them apart.
  _container->BindInstance(*_gamePanels).Id(BaseApp::GAME_POPUPS_ROOT_ID);
  _container->BindInstance(*_systemPanels).Id(BaseApp::SYSTEM_POPUPS_ROOT_ID);
  _container->BindInstance(*_overlay).Id(BaseApp::OVERLAY_POPUPS_ROOT_ID);
  _container->BindInstance(*_camera).Id(BaseApp::SYSTEM_CAMERA_ID);
  _container->Bind<ModuleHistory>();
  _container->Bind<PanelHelper>();
  _container->Bind<TableLocalizer>();
  _container->Bind<SocialConfig>();
  _container->Bind<CommonConfig>();
  _container->Bind<CommonProfile>();
  _container->Bind<NetworkService>();
  _container->Bind<AdsService>();
  New<CorePanelsInstaller>()->InstallBindings(*_container);
  _container->Run();
}

template <class TPanel>
void PanelDemo::Add(const std::string& name, const char* id) {
  // The typed pointer goes into the lambda because Load needs the panel type, while the exhibit
  // itself keeps the loader as an IPanelLoader to read its state.
  auto* loader = &_container->Get<PanelLoader<TPanel>>(id);
  _exhibits.push_back({name, loader, [this, loader] { return Load(loader); }});
}

void PanelDemo::AddRow(std::size_t exhibit) {
  auto* row = _row.Instantiate(*_sceneContainer, _rows.Get());
  // Without a row the exhibit has no buttons, but TreatAll still reaches it.
  if (!row) return;
  row->SetName(_exhibits[exhibit].Name);
  PartOf<Label>(*row, "Name").SetText(_exhibits[exhibit].Name);
  const std::pair<const char*, Treatment> buttons[] = {
      {"Open", Treatment::Open}, {"Interrupt", Treatment::Interrupt}, {"Twice", Treatment::Twice}};
  for (const auto& [name, treatment] : buttons) {
    // The treatment is copied into the handler, since the array it comes from is gone by the time
    // of a click.
    _clicks += PartOf<Button>(*row, name).Clicked().Subscribe([this, exhibit, treatment = treatment] {
      Treat(exhibit, treatment, false).Forget();
    });
  }
}

Task<> PanelDemo::Treat(std::size_t exhibit, Treatment treatment, bool closesByItself) {
  constexpr float LongEnough = 1.5f, HalfWay = 0.12f;
  const Exhibit& chosen = _exhibits[exhibit];
  if (chosen.Loader->State().Get() != PanelLoaderState::Unloaded) co_return;  // ignore a double tap
  const Ref<Panel> panel = co_await chosen.Load();
  panel->Show();
  // This plays the second tap while the first call still holds the panel. It is meant to end at
  // the state check above, because the loader has left Unloaded.
  if (treatment == Treatment::Twice) Treat(exhibit, Treatment::Open, false).Forget();
  // A panel with close buttons stays open for the user to close. One without them, or one shown by
  // TreatAll, is hidden after 1.5 seconds; Interrupt cuts that to 0.12.
  if (treatment == Treatment::Open && !closesByItself && !panel->CloseButtons().empty()) co_return;
  co_await Seconds(treatment == Treatment::Interrupt ? HalfWay : LongEnough, DestroyToken());
  panel->Hide();
  if (treatment == Treatment::Twice) panel->Hide();
  // Waiting for the end of the hiding keeps TreatAll from starting the next treatment while this
  // panel is still leaving.
  co_await panel->WaitForState(PanelState::Hide);
}

Task<> PanelDemo::TreatAll() {
  // The exchange sets the flag and reads its old value in one step, so a second click during a run
  // does nothing.
  if (std::exchange(_isTreatingAll, true)) co_return;
  // Twelve exhibits with three treatments make 36 turns, each awaited before the next.
  for (std::size_t i = 0; i < _exhibits.size(); ++i)
    for (const Treatment treatment : {Treatment::Open, Treatment::Interrupt, Treatment::Twice})
      co_await Treat(i, treatment, true);
  Log::Info("All panels came and went.");
  _isTreatingAll = false;
}

}  // namespace Zolt::Core
