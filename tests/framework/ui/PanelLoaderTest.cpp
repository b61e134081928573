/*
 * Follows panel loaders from binding through load, show and hide, and checks what remains in the
 * scene and in the helper's list of shown panels. The tests run the stage container with Start,
 * then use Load to start a loader's coroutine and keep its panel or error text. Later tests
 * replace a running loader and unload modules while popups are open.
 */
#include "tests/framework/ui/PanelStage.h"

namespace Zolt::Core {
namespace {

class PanelLoaderTests : public PanelStage {
 protected:
  template <class T>
  struct Caller : Object {
    // An exception ends up in message, so an empty message stands for a load that succeeded or
    // hasn't finished.
    Task<> Load(PanelLoader<T>* loader) {
      try {
        panel = co_await loader->LoadPanel();
      } catch (const std::exception& problem) {
        message = problem.what();
      }
    }
    Task<> Show(Ref<PopupOf<PopupResult>> popup) { result = co_await popup->ShowAndWaitForResult(); }
    Ref<T> panel;
    std::string message;
    std::optional<PopupResult> result;
  };
  // Starts the load without waiting. A load that finishes within the call has panel or message set
  // on return; the AsyncLoad binding below needs a frame first.
  template <class T>
  static Ref<Caller<T>> Load(PanelLoader<T>& loader) {
    auto caller = New<Caller<T>>();
    caller->Load(&loader).Forget();
    return caller;
  }
};

TEST_F(PanelLoaderTests, FailedLoadThrowsWithTheAddressAndLeavesNoObject) {
  BindPanel(*container, TemplateRef<Panel>("templates/ui/panels/Missing"), PanelParentType::Game, PanelOptions::None,
            "MISSING");
  // This template loads but has no Popup on it, a different failure from the missing asset above;
  // nothing made from it may stay under gameRoot.
  BindPanel(*container, TemplateRef<Popup>("templates/ui/PrimaryButton"), PanelParentType::Game, PanelOptions::None,
            "BUTTON");
  EXPECT_FALSE(TryBindPanel(*container, TemplateRef<Panel>()));
  EXPECT_THROW(BindPanel(*container, TemplateRef<Panel>()), std::invalid_argument);
  Start();
  EXPECT_EQ(Load(Loader<Panel>("MISSING"))->message,
            "Failed to load panel Panel from (Asset) templates/ui/panels/Missing");
  EXPECT_EQ(Load(Loader<Popup>("BUTTON"))->message,
            "[PanelLoaderFromAddressedAssets<Popup>]: Can't find TPanel in (Asset) templates/ui/PrimaryButton");
  EXPECT_EQ(Loader<Popup>("BUTTON").State().Get(), PanelLoaderState::Unloaded);
  Advance(Frame);
  EXPECT_TRUE(gameRoot->Children().empty());
}

TEST_F(PanelLoaderTests, OptionsDetermineTheStateAtStartAndAfterHide) {
  const TemplateRef<Panel> splash("templates/ui/panels/AppSplash");
  const auto bind = [&](PanelOptions options, const char* id) {
    BindPanel(*container, splash, PanelParentType::Game, options, id);
  };
  bind(PanelOptions::None, "none");
  bind(PanelOptions::PreloadAtStart, "preload");
  bind(PanelOptions::ShowAtStart | PanelOptions::PreloadAtStart, "show");
  bind(PanelOptions::KeepInMemory | PanelOptions::AsyncLoad, "keep");
  Start();
  const auto state = [this](const char* id) { return Loader<Panel>(id).State().Get(); };
  EXPECT_EQ(state("none"), PanelLoaderState::Unloaded);
  // Start only begins the preload; the panel is there a frame later.
  EXPECT_EQ(state("preload"), PanelLoaderState::Loading);
  Advance(Frame);
  EXPECT_EQ(state("preload"), PanelLoaderState::Loaded);
  EXPECT_EQ(state("show"), PanelLoaderState::Showing);
  const auto caller = Load(Loader<Panel>("keep"));
  Advance(Frame);
  caller->panel->Show();
  Advance(1);
  // The loader stays in Showing for as long as its panel is up, here a second after Show, and
  // refuses another load meanwhile.
  EXPECT_EQ(Load(Loader<Panel>("keep"))->message, "Can't load Panel Panel from state Showing");
  Loader<Panel>("keep").GetPanel()->Hide();
  Loader<Panel>("show").GetPanel()->Hide();
  Advance(1);
  // KeepInMemory leads back to Loaded after the hide, whereas "show" lacks it and is unloaded.
  // GetPanel returns null in the kept case too, so Loaded alone doesn't mean that it has a panel
  // to give.
  EXPECT_EQ(state("keep"), PanelLoaderState::Loaded);
  EXPECT_EQ(state("show"), PanelLoaderState::Unloaded);
  EXPECT_EQ(Loader<Panel>("keep").GetPanel(), nullptr);
}

TEST_F(PanelLoaderTests, ScenePanelIsReparentedWhileShownAndRestoredAfterwards) {
  auto home = scene->Create("Home");
  auto object = scene->Create("Splash");
  object->SetParent(home.Get(), false);
  BindPanel(*container, object->Add<Panel>(), PanelOptions::None, "SPLASH");
  EXPECT_FALSE(object->IsActive());
  Start();
  auto& loader = Loader<Panel>("SPLASH");
  loader.SetDefaultParent(PanelParentType::Overlay);
  for (int round = 0; round < 2; ++round) {
    // No time passes in a round, so the move to the overlay and the return to Home must both
    // happen inside Show and Hide. The second round checks that restoring works repeatedly.
    auto panel = Load(loader)->panel;
    panel->Show();
    EXPECT_EQ(object->Parent(), overlayRoot);
    EXPECT_TRUE(object->IsActiveInHierarchy());
    panel->Hide();
    EXPECT_EQ(object->Parent(), home.Get());
    EXPECT_FALSE(object->IsActive());
  }
  object->DestroyNow();
  EXPECT_EQ(Load(loader)->message, "Failed to load panel Panel from (Scene) null");
}

TEST_F(PanelLoaderTests, HidingTheFirstOfTwoLoadedInstancesFreesTheLoader) {
  Start();
  auto& loader = Loader<Popup>(BaseApp::PURCHASE_FAILED_ID);
  // Two loads in a row are accepted while neither panel is shown. Hiding one of them is enough to
  // unload the loader, so the load at the end succeeds.
  const auto first = Load(loader)->panel, second = Load(loader)->panel;

  first->Show();
  Advance(1);
  EXPECT_THAT(Panels().Items(), ::testing::ElementsAre(first.Get()));
  first->Hide();
  Advance(1);

  EXPECT_EQ(loader.State().Get(), PanelLoaderState::Unloaded);
  EXPECT_TRUE(Panels().IsEmpty());
  EXPECT_EQ(Load(loader)->message, "");
}

TEST_F(PanelLoaderTests, RebindClosesTheOldPanelAndStartsTheNewLoader) {
  Start();
  auto& old = Loader<Panel>(BaseApp::APP_SPLASH);
  Load(old)->panel->Show();
  auto* const other = &Loader<Panel>(BaseApp::LOADING);
  auto& panel = scene->Create("Splash")->Add<Panel>();

  // The container is already running, so the new loader has to be started by Rebind itself for
  // ShowAtStart to take effect.
  Rebind<Panel>(*container, BaseApp::APP_SPLASH, New<PanelLoaderFromScene<Panel>>(panel, PanelOptions::ShowAtStart));

  EXPECT_EQ(old.GetPanel(), nullptr);
  EXPECT_THAT(Panels().Items(), ::testing::ElementsAre(&panel));
  EXPECT_EQ(Loader<Panel>(BaseApp::APP_SPLASH).GetPanel(), &panel);
  EXPECT_EQ(Loader<Panel>().GetPanel(), &panel);
  EXPECT_EQ(&Loader<Panel>(BaseApp::LOADING), other);
  const auto listed = container->GetAll<PanelLoader<Panel>>();
  EXPECT_EQ(std::ranges::count(listed, other), 1);
  EXPECT_EQ(std::ranges::count(listed, &old), 0);
  // Closing here brings out problems raised during shutdown while the test can still check them;
  // the fixture's destructor calls Close again.
  container->Close();
  EXPECT_THAT(problems, ::testing::IsEmpty());
}

TEST_F(PanelLoaderTests, ShownPanelsAreListedInOrder) {
  Start();
  auto& helper = container->Get<PanelHelper>();
  auto splash = Load(Loader<Panel>(BaseApp::APP_SPLASH));
  auto message = Load(Loader<Popup>(BaseApp::PURCHASE_FAILED_ID));
  EXPECT_TRUE(helper.Panels().IsEmpty());
  splash->panel->Show();
  EXPECT_FALSE(helper.IsAnyPopupShown());
  message->panel->Show();
  EXPECT_TRUE(helper.IsAnyPopupShown());
  EXPECT_FALSE(helper.IsAnyPopupShown<Popup>());
  EXPECT_THAT(helper.Panels().Items(), ::testing::ElementsAre(splash->panel.Get(), message->panel.Get()));
  Advance(1);
  splash->panel->Hide();
  Advance(1);
  EXPECT_THAT(helper.Panels().Items(), ::testing::ElementsAre(message->panel.Get()));
}

// A button in a popup can end the module while the popup is still hiding.
TEST_F(PanelLoaderTests, UnloadingAModuleTerminatesItsHidingPopupWithItsResult) {
  Start();
  TaskScope::Enter enter(&scope);
  auto module = New<Container>("module", container.Get());
  BindPanel(*module, TemplateRef<Popup>("templates/ui/panels/PurchaseFailed"), PanelParentType::Game);
  module->Run();
  auto caller = Load(module->Get<PanelLoader<Popup>>());
  caller->Show(Ref<PopupOf<PopupResult>>(caller->panel)).Forget();
  Advance(1);
  caller->panel->Ok();
  // Short enough to catch the popup between the click and the end of its hide animation.
  Advance(0.04);
  EXPECT_EQ(caller->panel->State().Get(), PanelState::Hiding);
  container->Get<ModuleHistory>().SendModuleUnloaded(*module);
  // Already set when the unload call returns, with no time advanced: the choice made by Ok is kept
  // and isn't replaced by Close.
  EXPECT_EQ(caller->result, PopupResult::Ok);
  module->Close();
  EXPECT_TRUE(Panels().IsEmpty());
  EXPECT_TRUE(gameRoot->Children().empty());
  EXPECT_EQ(CountProblems("Panel state is hiding, and you are trying to terminate it."), 1);
}

TEST_F(PanelLoaderTests, UnloadingAModuleClosesGamePanelsButNotTheLoadingScreen) {
  // Bound on the outer container, so closing the module's container isn't what closes this popup;
  // the unload message has to do it.
  BindPanel(*container, TemplateRef<Popup>("templates/ui/panels/PurchaseFailed"), PanelParentType::Game,
            PanelOptions::None, "SETTINGS");
  Start();
  auto& history = container->Get<ModuleHistory>();
  auto module = New<Container>("module", container.Get());
  history.SendModuleLoaded(*module);
  auto settings = Load(Loader<Popup>("SETTINGS"));
  settings->Show(Ref<PopupOf<PopupResult>>(settings->panel)).Forget();
  auto loading = Load(Loader<Panel>(BaseApp::LOADING));
  loading->panel->Show();
  history.SendModuleUnloaded(*module);
  module->Close();
  module = nullptr;
  Advance(1);
  // Nobody pressed a button, so the forced closing delivers Close to the waiting caller.
  EXPECT_EQ(settings->result, PopupResult::Close);
  EXPECT_EQ(loading->panel->State().Get(), PanelState::Show);
  loading->panel->Hide();
  Advance(1);
  EXPECT_EQ(loading->panel->State().Get(), PanelState::Hide);
  EXPECT_TRUE(systemRoot->Children().empty());
}

}  // namespace
}  // namespace Zolt::Core
