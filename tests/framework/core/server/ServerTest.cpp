#include "framework/core/server/CommandsHandler.h"
#include "framework/core/server/ProfileServerDataModel.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {
namespace {

using testing::ElementsAre;

struct OneModule : Object, IModuleHistory {
  const Subject<Container*>& OnModuleLoaded() const override { return loaded; }
  const Subject<Container*>& OnModuleUnloaded() const override { return unloaded; }
  std::vector<std::pair<std::string, float>> GetAverageLoadingTime() const override { return {}; }
  Camera* BaseCamera() const override { return nullptr; }
  Subject<Container*> loaded, unloaded;
};

// Executes ADD_RESOURCE; throws on a command with an empty message.
struct Purse : Object, ICommandHandler {
  Task<CommandsExecutionResults> ApplyCommand(AdminCommandsWrapper commands) override {
    CommandsExecutionResults results;
    for (auto& command : commands.PersonalCommands) {
      if (command.Message.empty()) throw std::runtime_error("for nobody");
      if (command.Action == AdminCommandsTypes::ADD_RESOURCE) results.PersonalCommandsResults.push_back(command.UUID);
    }
    co_return results;
  }
};

class ServerTests : public TestApplication {
 protected:
  ServerTests() {
    program->Bind<CommonProfile>();
    program->Bind<BaseProfileServerDataModel>();
    program->Bind<OneModule>();
    program->Bind<CommandsHandler>();
    program->Run();
    profile = &program->Get<CommonProfile>();
    module->Bind<Purse>();
    program->Get<OneModule>().loaded.Send(module.Get());
  }
  ~ServerTests() override {
    module->Close();
    program->Close();
  }
  CommandsExecutionResults Apply(AdminCommandsWrapper commands) {
    CommandsExecutionResults results;
    ApplyInto(Ref(&program->Get<CommandsHandler>()), std::move(commands), &results).Forget();
    return results;
  }
  static Task<> ApplyInto(Ref<CommandsHandler> handler, AdminCommandsWrapper commands,
                          CommandsExecutionResults* results) {
    *results = co_await handler->ApplyCommand(std::move(commands));
  }

  Ref<Container> program = New<Container>("program");
  Ref<Container> module = New<Container>("module", program.Get());
  CommonProfile* profile = nullptr;
};

TEST_F(ServerTests, EachCommandIsExecutedOnceByTheHandlerThatKnowsIt) {
  module->BindInstance(New<Purse>()).Id("second");
  program->Get<OneModule>().loaded.Send(module.Get());
  profile->PurchasesCounter = 7;
  const auto results = Apply({.GlobalCommands = {{"g1", "SET_STATE", R"({"LevelPassedCount": 4})"}},
                              .PersonalCommands = {{"p1", "ADD_RESOURCE", "Money"}, {"p2", "DANCE", "now"}}});
  EXPECT_THAT(results.GlobalCommandsResults, ElementsAre("g1"));
  EXPECT_THAT(results.PersonalCommandsResults, ElementsAre("p1"));
  EXPECT_EQ(profile->LevelsPassedCount, 4);
  EXPECT_EQ(profile->PurchasesCounter, 0) << "a state is a whole one";
}

TEST_F(ServerTests, FailingCommandDoesNotHideTheResultsOfOthers) {
  profile->PurchasesCounter = 7;
  const auto results = Apply({.GlobalCommands = {{"bad", "SET_STATE", R"({"PurchasesCounter": "many", "Music": 1})"},
                                                 {"good", "SET_STATE", R"({"PurchasesCounter": 8})"}},
                              .PersonalCommands = {{"p1", "ADD_RESOURCE", ""}}});
  EXPECT_THAT(results.GlobalCommandsResults, ElementsAre("good"));
  EXPECT_EQ(profile->PurchasesCounter, 8);
  EXPECT_EQ(profile->Music, AudioState::Enabled);
  EXPECT_EQ(problems.size(), 2u);
}

TEST_F(ServerTests, AnOlderSnapshotDoesNotTakeBackAPurchase) {
  auto& snapshot = program->Get<BaseProfileServerDataModel>();
  snapshot.PrepareInfoForSend();
  profile->BoughtNonConsumables.insert("golden_plough");
  snapshot.ParseInfoAfterReceive("{}");
  EXPECT_THAT(profile->BoughtNonConsumables, ElementsAre("golden_plough"));
}

}  // namespace
}  // namespace Zolt::Core
