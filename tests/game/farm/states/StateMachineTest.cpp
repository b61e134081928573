/*
 * Checks how a state machine steps through a list of state data and what it saves on the way. The
 * factory turns each ColorData into a Color, which writes its name to the shared Lamp on entry and
 * ends as soon as it is touched, handing over to the next one. The index and the date of the last
 * change are kept in the profile under "lamp", so a second machine can pick up where the first
 * stopped.
 */
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/states/BaseState.h"
#include "game/farm/states/BaseStatesFactory.h"
#include "game/farm/states/StateMachine.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;

struct Lamp : IStatesContext {
  std::vector<std::string> entered;
};
struct ColorData : IStateData {
  explicit ColorData(std::string color) : name(std::move(color)) {}
  const std::string& StateName() const override { return name; }
  std::string name;
};
// The factory's map doesn't list this type. As it derives from ColorData, it also shows that the
// lookup goes by the exact type and doesn't fall back to the base.
struct UnknownData : ColorData {
  UnknownData() : ColorData("unknown") {}
};

struct Color : BaseState<Lamp, ColorData> {
  void Enter() override { Context().entered.push_back(StateName()); }
  bool CanInteractWithCharacter(const BaseCharacterWithProductHolder&) const override { return true; }
  Task<> InteractWithCharacter(Ref<BaseCharacterWithProductHolder>, CancellationToken) override {
    ExitState();
    return {};
  }
};
struct ColorsFactory : BaseStatesFactory {
  const InstanceMap& DataToInstanceMap() const override {
    static const InstanceMap map{Pair<ColorData, Color>()};
    return map;
  }
};

class StateMachineTest : public Zolt::Core::TestApplication {
 protected:
  StateMachineTest() { factory.Construct(*container); }
  ~StateMachineTest() override { container->Close(); }

  Ref<StateMachine> Start(StateMachine::StatesData colors) {
    auto machine = New<StateMachine>("lamp", lamp, colors, factory, progress);
    machine->Start();
    return machine;
  }
  // Color ignores both arguments, so empty ones will do. The next state is already saved when this
  // returns, with no need to advance time.
  static void Touch(StateMachine& machine) { machine.RxCurrentState().Get()->InteractWithCharacter({}, {}).Forget(); }
  const StateMachineProfileData& Saved() { return *progress.FarmObjectsStateData.Find("lamp"); }

  Ref<Container> container = New<Container>("module");
  // Owns the profile that progress refers to, so it has to be declared before it.
  Ref<PlayerProgressProfile> saved = container->Create<PlayerProgressProfile>();
  PlayerProgressProfile& progress = *saved;
  ColorsFactory factory;
  Lamp lamp;
  ColorData red{"red"}, yellow{"yellow"}, green{"green"};
  UnknownData unknown;
};

TEST_F(StateMachineTest, CyclesAndResumesFromTheSavedStateAndDate) {
  auto machine = Start({&red, &yellow, &green});
  EXPECT_EQ(Saved().LastStateChangeDate, Noon);
  Touch(*machine);
  Advance(10);
  Touch(*machine);
  EXPECT_EQ(Saved().LastActiveStateIndex, 2);
  EXPECT_NEAR((*Saved().LastStateChangeDate - Noon).TotalSeconds(), 10, 0.1);

  machine->Dispose();
  Advance(10);
  machine = Start({&red, &yellow, &green});
  // Resuming enters green again but keeps the saved date, 10 seconds after noon, although 20 have
  // passed.
  EXPECT_NEAR((*machine->LastStateChangeDate() - Noon).TotalSeconds(), 10, 0.1);
  Touch(*machine);
  EXPECT_THAT(lamp.entered, ElementsAre("red", "yellow", "green", "green", "red"));
}

TEST_F(StateMachineTest, DateSavedInTheFutureIsSetToNow) {
  // A date a year ahead, such as a clock that was set back would leave behind.
  progress.FarmObjectsStateData["lamp"] = {.LastActiveStateIndex = 1,
                                           .LastStateChangeDate = Noon + TimeSpan::FromDays(365)};

  Start({&red, &yellow, &green});

  EXPECT_EQ(Saved().LastStateChangeDate, Noon);
}

TEST_F(StateMachineTest, SkipsUnknownStatesAndWrapsAnOutOfRangeSavedIndex) {
  Touch(*Start({&red, &yellow, &green}));
  // In a list of three, index 7 wraps to 1, which is yellow.
  progress.FarmObjectsStateData["lamp"].LastActiveStateIndex = 7;
  lamp.entered.clear();
  auto machine = Start({&unknown, &yellow, &unknown});
  EXPECT_THAT(problems, ElementsAre("Cannot create state instance from config UnknownData!",
                                    "Cannot create state instance from config UnknownData!"));
  Touch(*machine);
  EXPECT_THAT(lamp.entered, ElementsAre("yellow", "yellow"));
  // The index counts positions in the list as given, including the entries that could not be
  // created. Yellow, the only usable state, follows itself.
  EXPECT_EQ(Saved().LastActiveStateIndex, 1);

  // With no usable state at all, the machine starts without a current one.
  EXPECT_FALSE(Start({&unknown})->RxCurrentState().Get());
}

}  // namespace
}  // namespace Tidewell
