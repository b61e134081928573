/*
 * Tests a panel's life from Showing to Hide, with its results, initializers, part animations and
 * streams. The parameterized test replays short step strings against the no-internet popup; the
 * others check single rules on loaded popups or on ones made for the purpose. Waiting is done in
 * coroutines of helper objects, so a test can go on advancing time and read the result afterwards.
 */
#include "tests/framework/TaskResult.h"
#include "tests/framework/ui/PanelStage.h"

namespace Zolt::Core {
namespace {

class PanelTests : public PanelStage {
 protected:
  // Shows the popup and keeps its result.
  struct Player : Object {
    Task<> Show(Ref<Popup> popup) { result = co_await popup->ShowAndWaitForResult(); }
    Task<> Load(PanelLoader<NoInternetPopup>* loader) { popup = co_await loader->LoadPanel(); }
    Ref<NoInternetPopup> popup;
    std::optional<PopupResult> result;
  };
  Ref<Player> player = New<Player>();

  // Relies on the load finishing within the call, since popup is dereferenced at once. A further
  // call replaces the popup that player holds.
  NoInternetPopup& Load() {
    player->Load(&Loader<NoInternetPopup>()).Forget();
    return *player->popup;
  }
  static void Click(Panel& panel, std::string_view path) { panel.Owner().Find(path)->Get<Button>()->Click(); }
};

// Steps: S show, R show and wait for the result, H hide, C close button, O OK button, D deactivate the window,
// "." wait one second.
struct Sequence {
  const char* steps;
  const char* states;
  int closings = 1;
  int failures = 0;
  // Stays empty unless the steps include R, because S doesn't wait for a result.
  std::optional<PopupResult> result = {};
};
class PanelSequenceTests : public PanelTests, public ::testing::WithParamInterface<Sequence> {};

TEST_P(PanelSequenceTests, StepsProduceTheExpectedStatesAndResult) {
  Start();
  Ref<NoInternetPopup> popup(&Load());
  std::string states;
  const auto closings = std::make_shared<int>(0);  // a popup that stays open is closed after the test body
  // Reports changes and not the present value, so the expected strings begin with Showing and not
  // Hide.
  auto listening = popup->State().SubscribeToChanges([&](PanelState state) { states += Format("{0} ", state); });
  popup->AddDeInitializer([closings] { return ++*closings, Task<>(); });
  for (const char* step = GetParam().steps; *step; ++step) {
    switch (*step) {
      case 'S': popup->Show(); break;
      case 'R': player->Show(Ref<Popup>(popup)).Forget(); break;
      case 'H': popup->Hide(); break;
      case 'C': Click(*popup, "Window/Close"); break;
      case 'O': Click(*popup, "Window/Content/Buttons/Ok"); break;
      case 'D': popup->Owner().Find("Window")->SetActive(false); break;
      default: Advance(1);
    }
  }
  EXPECT_EQ(states, GetParam().states);
  EXPECT_EQ(*closings, GetParam().closings);
  EXPECT_EQ(CountProblems("Can't "), GetParam().failures);
  EXPECT_EQ(player->result, GetParam().result);
}

// In "SH." the hide arrives during the show and is carried out after it, so Show is still passed.
// In "SS." the second show is refused with one problem, while a second hide or close, as in "SHH."
// or "S.CC.", adds neither states nor problems. In "R.OC." the Ok result stands although Close is
// clicked afterwards. In "S.HD." hiding completes even with the window deactivated.
INSTANTIATE_TEST_SUITE_P(
    Panels, PanelSequenceTests,
    ::testing::Values(Sequence{"S.", "Showing Show ", 0}, Sequence{"S.H.", "Showing Show Hiding Hide "},
                      Sequence{"SH.", "Showing Show Hiding Hide "}, Sequence{"SS.", "Showing Show ", 0, 1},
                      Sequence{"SHH.", "Showing Show Hiding Hide "}, Sequence{"S.HD.", "Showing Show Hiding Hide "},
                      Sequence{"S.HH.", "Showing Show Hiding Hide "}, Sequence{"S.CC.", "Showing Show Hiding Hide "},
                      Sequence{"R.O.", "Showing Show Hiding Hide ", 1, 0, PopupResult::Ok},
                      Sequence{"R.C.", "Showing Show Hiding Hide ", 1, 0, PopupResult::Close},
                      Sequence{"RO.", "Showing Show Hiding Hide ", 1, 0, PopupResult::Ok},
                      Sequence{"R.OC.", "Showing Show Hiding Hide ", 1, 0, PopupResult::Ok}),
    [](auto& info) {
      // GoogleTest names allow letters, digits and underscores, so "S.H." becomes "S_H_". Names
      // must be unique, hence a step string may be listed only once.
      std::string name = info.param.steps;
      std::replace(name.begin(), name.end(), '.', '_');
      return name;
    });

TEST_F(PanelTests, OpeningAThousandPopupsLeaksNoObjectsOrTasks) {
  Start();
  const auto openAndClose = [this] {
    player->Show(Ref<Popup>(&Load())).Forget();
    Advance(0.3);
    Click(*player->popup, "Window/Close");
    Advance(0.2);
    player->popup = nullptr;
  };
  // A first pass creates whatever is made once and kept, so the baseline counts taken next include
  // it.
  openAndClose();
  const int objects = Object::Count(), waits = TaskScope::CountAllWaits(), inWorld = world->ObjectCount();
  for (int i = 0; i < 1000; ++i) openAndClose();
  EXPECT_EQ(Object::Count(), objects);
  EXPECT_EQ(TaskScope::CountAllWaits(), waits);
  EXPECT_EQ(world->ObjectCount(), inWorld);
  EXPECT_EQ(player->result, PopupResult::Close);
}

TEST_F(PanelTests, PartsStartAfterTheirDelaysUnlessThePanelIsInstant) {
  struct Delayed : Panel {
    using Panel::Panel;
  };
  auto object = scene->Create("Delayed");
  object->SetParent(gameRoot, false);
  const auto add = [&](float delay) {
    auto part = scene->Create("Part");
    part->SetParent(object.Get(), false);
    part->Add<RectTransform>();
    auto& motion = part->Add<PanelMotion>();
    return PanelAnimator(&motion, AnimationConfig(1, delay, false, false, {}, {}));
  };
  // The last animator has no motion and must not hold up the show. The controller gets a pointer
  // to this vector, so it has to outlive the animations.
  std::vector<PanelAnimator> animators{add(0), add(0.5f), PanelAnimator(nullptr)};
  auto controller = New<PanelAnimationController>();
  Ref<Component> panel(&object->Add<Panel>());
  controller->ShowAsync(panel, &animators, nullptr, false).Forget();
  EXPECT_FALSE(animators[0].IsHidden());
  // At 0.45 the part without delay is done while the one delayed by 0.5 hasn't begun. At 0.85 the
  // whole show is finished, so the second part needs at most 0.35 after its delay.
  Advance(0.45);
  EXPECT_TRUE(animators[0].IsShowed());
  EXPECT_TRUE(animators[1].IsHidden());
  Advance(0.4);
  EXPECT_EQ(controller->State().Get(), PanelState::Show);
  controller->HideAsync(panel, &animators, nullptr, true).Forget();
  EXPECT_EQ(controller->State().Get(), PanelState::Hide) << "at once, within the call";
}

TEST_F(PanelTests, ShowAwaitsAnAddedInitializerOnce) {
  Start();
  auto& popup = Load();
  Completion<> ready;
  struct Work : Object {
    // The Completion is taken by value, yet TrySet on the original ends the wait, so copies share
    // one state.
    Task<> Wait(Completion<> ready) { co_await ready; }
  };
  auto work = New<Work>();
  int times = 0;
  popup.AddInitializer([&] { return ++times, work->Wait(ready); });
  popup.Show();
  Advance(1);
  EXPECT_EQ(popup.State().Get(), PanelState::Showing);
  EXPECT_THROW(popup.AddInitializer([] { return Task<>(); }), std::runtime_error);
  ready.TrySet();
  Advance(1);
  EXPECT_EQ(popup.State().Get(), PanelState::Show);
  EXPECT_EQ(times, 1);
}

TEST_F(PanelTests, ShowThrowsIfInitializeDoesNotCallTheBase) {
  struct Forgetful : Popup {
    void Initialize() override {}
  };
  struct Caller : Object {
    Task<> Show(Ref<Forgetful> popup) {
      try {
        co_await popup->ShowAndWaitForResult();
      } catch (const std::exception& problem) {
        message = problem.what();
      }
    }
    std::string message;
  };
  auto caller = New<Caller>();
  caller->Show(Ref<Forgetful>(&scene->Create("Window")->Add<Forgetful>())).Forget();
  EXPECT_EQ(
      caller->message,
      "Incorrect initialization panel Forgetful (Window). Did you forget to call base.Initialize() in child class?");
}

TEST_F(PanelTests, PopupWithArgumentsReceivesThemBeforeItShowsAndRefusesAShowWithoutThem) {
  struct Doubler : PopupWith<int, int> {
    void ArgumentsUpdated() override { updates += Format("{0} in {1}; ", Arguments(), State().Get()); }
    void Answer() { HideWithResult(2 * Arguments()); }
    std::string updates;
  };
  auto& popup = scene->Create("Doubler")->Add<Doubler>();
  EXPECT_THROW(static_cast<PopupOf<int>&>(popup).ShowAndWaitForResult().Forget(), std::runtime_error);

  // This popup reaches Show within the call, with no time advanced. Its arguments arrive earlier,
  // while the state is still Hide, which gives "3 in Hide". Answer later doubles the updated
  // value: 2 * 5 = 10.
  const TaskResult result = popup.ShowAndWaitForResult(3);
  popup.UpdateArguments(5);
  EXPECT_FALSE(*result);
  popup.Answer();

  EXPECT_EQ(popup.updates, "3 in Hide; 5 in Show; ");
  EXPECT_EQ(*result, 10);
}

TEST_F(PanelTests, TakeUntilHideEndsAStreamAtHidingAndASubscriptionAtHide) {
  Start();
  auto& popup = Load();
  Subject<int> numbers;
  std::vector<int> beforeShow, streamed, subscribed;
  const auto into = [](std::vector<int>& list) { return [&list](const int& number) { list.push_back(number); }; };
  // The popup isn't shown yet, so this stream receives nothing, not even after the show.
  const Subscription early = TakeUntilHide(numbers.AsStream(), popup).Subscribe(into(beforeShow));
  TakeUntilHide(numbers.Subscribe(into(subscribed)), popup);
  popup.Show();
  const Subscription stream = TakeUntilHide(numbers.AsStream(), popup).Subscribe(into(streamed));
  Advance(1);

  // The popup is shown for 1, hiding for 2 and hidden for 3. The stream ends as hiding starts and
  // gets 1; the subscription lasts until Hide and gets 1 and 2.
  numbers.Send(1);
  popup.Hide();
  numbers.Send(2);
  Advance(1);
  numbers.Send(3);

  EXPECT_THAT(beforeShow, testing::IsEmpty());
  EXPECT_THAT(streamed, testing::ElementsAre(1));
  EXPECT_THAT(subscribed, testing::ElementsAre(1, 2));
}

}  // namespace
}  // namespace Zolt::Core
