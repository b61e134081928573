/*
 * Runs admin commands through ServerCommandsHandler, first one by one as personal commands with
 * the balances checked after each, then all together as global commands whose results must list
 * the ids that succeeded.
 */
#include "game/app/server/ServerCommandsHandler.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

// The coroutine takes handler and commands by value, so they live as long as it does; ids is only
// a pointer, and its target must outlive the coroutine.
Task<> Report(Ref<ServerCommandsHandler> handler, AdminCommandsWrapper commands, std::vector<std::string>* ids) {
  *ids = (co_await handler->ApplyCommand(std::move(commands))).GlobalCommandsResults;
}

TEST_F(EconomyTest, ValidServerCommandsChangeBalancesAndAreReported) {
  struct Case {
    const char* action;
    const char* message;
    bool isDone;
    int money, crystals;
  };
  // The balances run on from row to row: money goes 0, 30, -70 and back to 0, so a removal may go
  // below zero. Key names match in any case, as resourcetype does, but the value crystals is
  // refused.
  const Case cases[] = {
      {"ADD_RESOURCE", R"({"ResourceType":"Crystals","Amount":50})", true, 0, 50},
      {"ADD_RESOURCE", R"({"resourcetype":"Money","amount":30})", true, 30, 50},
      {"REMOVE_RESOURCE", R"({"ResourceType":"Money","Amount":100})", true, -70, 50},
      {"ADD_RESOURCE", R"({"ResourceType":"crystals","Amount":50})", false, -70, 50},
      {"ADD_RESOURCE", "no json", false, -70, 50},
      {"SET_STATE", R"({"ResourceType":"Crystals","Amount":50})", false, -70, 50},
      {"ADD_RESOURCE", R"({"ResourceType":"Money","Amount":70})", true, 0, 50},
  };
  const auto handler = program->Create<ServerCommandsHandler>();
  AdminCommandsWrapper all;
  std::vector<std::string> done;
  int number = 0;
  for (const Case& one : cases) {
    const std::string id = std::to_string(++number);
    AdminCommandsWrapper commands;
    commands.PersonalCommands.push_back({id, one.action, one.message});
    all.GlobalCommands.push_back({id, one.action, one.message});
    if (one.isDone) done.push_back(id);
    handler->ApplyCommand(std::move(commands)).Forget();
    EXPECT_EQ(Balance(), one.money) << id;
    EXPECT_EQ(Balance(ConsumableCurrencyTypes::Crystals), one.crystals) << id;
  }
  std::vector<std::string> reported;
  // Nothing waits here, so the commands must finish before the call returns. The expected ids are
  // 1, 2, 3 and 7.
  Report(handler, std::move(all), &reported).Forget();
  EXPECT_EQ(reported, done) << "one that can't be read doesn't hold up the others";
}

}  // namespace
}  // namespace Tidewell
