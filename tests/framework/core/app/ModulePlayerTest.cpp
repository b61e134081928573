/*
 * Writes small scene files into a temporary assets folder, plays them, and checks what got loaded,
 * begun, reported and unloaded. The module fixture fills the root container by hand with the
 * cameras, popup roots and panels that the app is given, runs it, and then injects the app.
 * PlayModule and scene loading are asynchronous, so a test starts them, moves the clock with
 * Advance, and then reads the polled result. The order of events is collected in `steps` by a slow
 * service and two history subscriptions, while errors arrive in `problems`.
 */
#include "engine/EngineComponents.h"
#include "engine/data/Assets.h"
#include "engine/platform/AtomicFile.h"
#include "engine/ui/RectTransform.h"
#include "engine/view/Camera.h"
#include "framework/FrameworkComponents.h"
#include "framework/core/app/BaseApp.h"
#include "framework/core/app/IBeginable.h"
#include "framework/ui/PanelBindings.h"
#include "framework/ui/system/SystemView.h"
#include "tests/framework/TaskResult.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Fixture whose assets folder holds only the scenes that the test writes.
class AuthoredScenes : public TestApplication {
 protected:
  AuthoredScenes() {
    AddEngineComponents();
    AddFrameworkComponents();
    Assets::FindFolder(assets.Path());
  }
  // The destructor body runs before the member `assets` is destroyed, so the lookup is switched
  // while the temporary folder still exists.
  ~AuthoredScenes() override { Assets::FindFolder(); }
  void WriteScene(const std::string& name, const std::string& children) {
    AtomicFile::Write(assets / ("scenes/" + name + ".json"), R"({"children": {)" + children + "}}");
  }

  TemporaryFolder assets;
};

using NumberToken = ModuleTokenOf<int>;

struct TestApp : BaseApp {
  void StartGame() override {}
  using BaseApp::PlayModule;
};

// Takes half a second to initialize.
struct SlowStarter : Object, IInitializeAsync, IBeginable {
  // Keeps a reference to the fixture's vector, which must outlive this object. The fixture closes
  // the root container before its own members are destroyed.
  explicit SlowStarter(std::vector<std::string>& into) : steps(into) {}
  Task<> InitializeAsync() override {
    co_await Seconds(0.5);
    steps.emplace_back("initialized");
  }
  void Begin() override { steps.emplace_back("Begin"); }
  std::vector<std::string>& steps;
};

class ModulePlayerTests : public AuthoredScenes {
 protected:
  // Bindings come before Run and the injection of `app` after it. The camera and the app already
  // exist here, because member initializers run before this body.
  ModulePlayerTests() {
    scene->Create("Context")->Add<SceneContext>();
    root.BindInstance(systemCamera).Id(BaseApp::SYSTEM_CAMERA_ID);
    for (const char* id :
         {BaseApp::GAME_POPUPS_ROOT_ID, BaseApp::SYSTEM_POPUPS_ROOT_ID, BaseApp::OVERLAY_POPUPS_ROOT_ID})
      root.BindInstance(scene->Create(id)->Add<RectTransform>()).Id(id);
    for (const char* id : {BaseApp::STATIC_SPLASH, BaseApp::APP_SPLASH, BaseApp::CONSENT_BACKGROUND_ID,
                           BaseApp::SPIN_ID, BaseApp::LOADING})
      BindPanel(root, scene->Create(id)->Add<Panel>(), PanelOptions::None, id);
    root.Bind<ModuleHistory>();
    root.Bind<PanelHelper>();
    root.Bind<SystemView>();
    root.BindInstance(New<SlowStarter>(steps));
    root.Run();
    root.Get<SystemView>().Loading().SetDefaultParent(PanelParentType::System);  // game panels close with the module
    root.Inject(app);
    subscriptions += History().OnModuleLoaded().Subscribe([this](Container* loaded) {
      module = loaded;
      steps.emplace_back("loaded");
    });
    subscriptions += History().OnModuleBegan().Subscribe([this] { steps.emplace_back("began"); });
  }
  ~ModulePlayerTests() override { root.Close(); }
  ModuleHistory& History() { return root.Get<ModuleHistory>(); }

  Container& root = scene->GetContainer();
  Camera& systemCamera = scene->Create("SystemCamera")->Add<Camera>();
  TestApp& app = scene->Create("App")->Add<TestApp>();
  Container* module = nullptr;
  std::vector<std::string> steps;
  Subscriptions subscriptions;
};

TEST_F(ModulePlayerTests, ModuleBeginsAfterItsInitializersAndUnloadsBehindTheLoadingScreen) {
  WriteScene("TestModule", R"("Context": {"components": {"SceneContext": {}}}, "Eye": {"components": {"Camera": {}}})");
  // The result is polled instead of awaited. One second is enough for the half second that
  // SlowStarter waits.
  const TaskResult played = app.PlayModule<NumberToken>("TestModule", std::string("argument"));
  Advance(1);

  ASSERT_THAT(steps, ElementsAre("initialized", "loaded", "Begin", "began"));
  EXPECT_EQ(module->Get<std::string>(), "argument");
  EXPECT_EQ(History().BaseCamera()->Owner().Name(), "Eye");
  // The scene's own camera becomes the base, and the system camera is stacked on it until the
  // module unloads.
  EXPECT_THAT(History().BaseCamera()->Stack(), ElementsAre(Weak(systemCamera)));
  // Half a second comes from SlowStarter, so the tolerance accepts 0.45 to 0.65.
  EXPECT_NEAR(History().GetAverageLoadingTime("TestModule"), 0.55, 0.1);

  // Copied out now, because the module's container should not be asked for it once the module is
  // gone.
  const CancellationToken lifetime = module->Get<CancellationToken>();
  bool wasCovered = false;
  subscriptions += History().OnModuleUnloaded().Subscribe([&] {
    // Sampled inside the event, since the state of the loading screen at that moment can't be read
    // after Advance has returned.
    wasCovered = lifetime.IsCancelled() && root.Get<SystemView>().Loading().State().Get() == PanelLoaderState::Showing;
  });
  module->Get<NumberToken>().Finish(7);
  Advance(1);

  ASSERT_TRUE(*played);
  // One star gives the optional, which is filled once the play has ended. The second gives the
  // finished token.
  EXPECT_EQ((**played)->Result(), 7);
  EXPECT_TRUE(wasCovered);
  EXPECT_EQ(world->Scenes().size(), 1u);
  EXPECT_EQ(History().BaseCamera(), &systemCamera);
  EXPECT_EQ(systemCamera.RenderType(), CameraRenderType::Base);
}

TEST_F(ModulePlayerTests, SceneWithoutAContextFailsThePlayAndBeginsNothing) {
  WriteScene("TestModuleWithoutContext", R"("Rock": {})");
  const TaskResult played = app.PlayModule<NumberToken>("TestModuleWithoutContext");
  Advance(1);

  EXPECT_FALSE(*played);
  // Even "initialized" is missing after a full second, although SlowStarter is bound in a root
  // that already runs. Its initializer is therefore started by a play that has found its context,
  // not by Run.
  EXPECT_THAT(steps, testing::IsEmpty());
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Can't find component of type SceneContext in scene")));
}

TEST_F(ModulePlayerTests, InstallerWithoutArgumentsBindsOnlyTheTokens) {
  const auto container = New<Container>();
  // The installer's type names a string argument, but no value is passed, so a lookup of
  // std::string must find nothing.
  New<ModuleInstaller<NumberToken, std::string>>(New<NumberToken>(), CancellationToken())->InstallBindings(*container);
  EXPECT_TRUE(container->Has<ModuleToken>());
  EXPECT_TRUE(container->Has<CancellationToken>());
  EXPECT_FALSE(container->Has<std::string>());
}

TEST_F(ModulePlayerTests, AverageLoadingTimeCoversTheLastFourLoads) {
  for (const float seconds : {1.f, 2.f, 3.f, 4.f, 5.f}) History().ReportLoadingTime("map", seconds);
  // The first of the five loads has dropped out: (2 + 3 + 4 + 5) / 4 = 3.5, where the mean of all
  // five would be 3.
  EXPECT_FLOAT_EQ(History().GetAverageLoadingTime("map"), 3.5f);
  EXPECT_FLOAT_EQ(History().GetAverageLoadingTime("never loaded"), 0);
}

using BootstrapperTests = AuthoredScenes;

TEST_F(BootstrapperTests, BootSceneBesideAnotherIsReloadedAloneAndThenNeedsAContext) {
  WriteScene("TestBoot", R"("Bootstrapper": {"early": true, "components": {"Bootstrapper": {}}})");
  // Gives up the fixture's reference, because the forced reload leaves TestBoot as the single
  // scene. Until then the fixture's scene is the other one that triggers the first problem.
  scene = nullptr;
  world->LoadScene("TestBoot");
  Advance(0.1);

  ASSERT_EQ(world->Scenes().size(), 1u);
  EXPECT_EQ(world->Scenes()[0]->Name(), "TestBoot");
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Multiple scenes are currently loaded. Force open TestBoot"),
                                    HasSubstr("You have to add korvane scene context")));
}

}  // namespace
}  // namespace Zolt::Core
