#include "tests/framework/ui/PanelStage.h"

namespace Zolt::Core {
namespace {

class SystemPanelTests : public PanelStage {
 protected:
  SystemPanelTests() {
    auto splash = scene->Create("StaticSplash");
    splash->SetParent(systemRoot, false);
    BindPanel(*container, splash->Add<Panel>(), PanelOptions::ShowAtStart, BaseApp::STATIC_SPLASH);
    container->Bind<SystemView>();
    container->Bind<FullscreenSpinner>();
    container->Bind<StaticLogoHider>();
    container->Bind<NoInternetService>();
    GetLocalServer() = LocalServer([this] { return Noon.ToUnixSeconds() + Time::UnscaledNow(); });
  }
  LocalServer& GetLocalServer() { return application.GetWeb().GetLocalServer(); }
  template <class T>
  T& Load() {
    T& service = container->Get<T>();
    service.Load().Forget();
    return service;
  }
  bool IsShown(PanelLoader<Panel>& loader) const { return loader.State().Get() == PanelLoaderState::Showing; }
};

TEST_F(SystemPanelTests, SplashesAndLoadingScreenAreHiddenInOrder) {
  Start();
  auto& view = Load<SystemView>();
  EXPECT_TRUE(IsShown(view.StaticSplash()));
  Load<StaticLogoHider>();
  EXPECT_TRUE(IsShown(view.AppSplash()));
  EXPECT_FALSE(IsShown(view.StaticSplash()));

  view.ShowLoading(3).Forget();
  EXPECT_FLOAT_EQ(dynamic_cast<LoadingPanel&>(*view.Loading().GetPanel()).AverageLoadingTime, 3);
  view.HideLoading().Forget();
  Advance(0.25);
  EXPECT_FALSE(IsShown(view.AppSplash()));
  view.HideLoading().Forget();
  Advance(0.7);
  EXPECT_TRUE(IsShown(view.Loading())) << "it stays for a second at least";
  Advance(0.4);
  EXPECT_FALSE(IsShown(view.Loading()));

  view.ShowBackground().Forget();
  view.ShowBackground().Forget();
  Advance(1);
  view.HideBackground().Forget();
  Advance(1);
  EXPECT_FALSE(IsShown(view.ConsentBackground()));
  EXPECT_EQ(problems, std::vector<std::string>());
}

TEST_F(SystemPanelTests, SpinnerStaysUntilEveryHandleIsDisposed) {
  Start();
  auto& view = Load<SystemView>();
  auto& spinner = Load<FullscreenSpinner>();
  struct Holder : Object {
    Task<> Take(FullscreenSpinner* spinner) { spin = co_await spinner->ShowAsDisposable(); }
    Ref<FullscreenSpinner::DisposableSpin> spin;
  };
  auto first = New<Holder>(), second = New<Holder>();
  first->Take(&spinner).Forget();
  second->Take(&spinner).Forget();
  EXPECT_TRUE(IsShown(view.Spinner()));
  first->spin->Dispose();
  EXPECT_TRUE(IsShown(view.Spinner()));
  second->spin->Dispose();
  EXPECT_FALSE(IsShown(view.Spinner()));
}

TEST_F(SystemPanelTests, SpinnerShowsOnRetryAfterAFailedLoad) {
  struct LateLoader : PanelLoaderFromAddressedAssets<Panel> {
    using PanelLoaderFromAddressedAssets::PanelLoaderFromAddressedAssets;
    bool LoadSync() override { return isThere && PanelLoaderFromAddressedAssets::LoadSync(); }
    bool isThere = false;
  };
  auto loader =
      New<LateLoader>(TemplateRef<Panel>("templates/ui/panels/Spinner"), PanelParentType::Overlay, PanelOptions::None);
  BindPanel<Panel>(*container, loader, "LATE");
  Start();
  auto spin = New<FullscreenSpinner::DisposableSpin>(*loader);
  spin->ShowSpin().Forget();
  EXPECT_EQ(CountProblems("Failed to load panel Panel"), 1);
  loader->isThere = true;
  spin->ShowSpin().Forget();
  EXPECT_TRUE(IsShown(*loader));
  spin->Dispose();
  EXPECT_FALSE(IsShown(*loader));
}

TEST_F(SystemPanelTests, NoInternetPopupReappearsUntilTheNetworkIsReachable) {
  Start();
  Load<SystemView>();
  Load<FullscreenSpinner>();
  auto& network = Load<NetworkService>();
  Load<NoInternetService>();
  auto& popups = Loader<NoInternetPopup>();
  const auto isTold = [&] { return popups.State().Get() == PanelLoaderState::Showing; };
  const auto spins = [&] { return IsShown(Loader<Panel>(BaseApp::SPIN_ID)); };
  const auto waitFor = [&](auto condition) {
    for (int i = 0; i < 5000 && !condition(); ++i) Advance(Frame);
    return condition();
  };
  Advance(2);
  EXPECT_FALSE(isTold());
  network.ForceDisabled = true;
  ASSERT_TRUE(waitFor(isTold));
  for (int round = 0; round < 3; ++round) {
    Advance(0.5);
    popups.GetPanel()->Owner().Find("Window/Content/Buttons/Ok")->Get<Button>()->Click();
    Advance(0.5);
    EXPECT_TRUE(spins());
    EXPECT_FALSE(isTold());
    Advance(4);
    EXPECT_FALSE(spins());
    EXPECT_TRUE(isTold()) << "still no network after " << round + 1 << " tries";
  }
  // The network changes several times while the popup is open: only one popup appears, and no spinner follows.
  for (const bool isDisabled : {false, true}) {
    network.ForceDisabled = isDisabled;
    ASSERT_TRUE(waitFor([&] { return network.IsNetworkReachable() != isDisabled; }));
  }
  network.ForceDisabled = false;
  ASSERT_TRUE(waitFor([&] { return network.IsNetworkReachable(); }));
  EXPECT_TRUE(isTold());
  popups.GetPanel()->Hide();
  Advance(0.3);
  EXPECT_FALSE(isTold());
  EXPECT_FALSE(spins());

  // The network returns while the spinner is shown.
  container->Get<CommonConfig>().SpinnerMaxTime = 60;
  network.ForceDisabled = true;
  ASSERT_TRUE(waitFor(isTold));
  popups.GetPanel()->Hide();
  network.ForceDisabled = false;
  ASSERT_TRUE(waitFor(spins));
  ASSERT_TRUE(waitFor([&] { return network.IsNetworkReachable(); }));
  Advance(Frame);
  EXPECT_FALSE(spins());
  Advance(20);
  EXPECT_FALSE(isTold());
  EXPECT_EQ(problems, std::vector<std::string>());
}

}  // namespace
}  // namespace Zolt::Core
