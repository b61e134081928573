/*
 * Moves values between the player's profile and a snapshot that is stored as JSON. Sending copies
 * profile to snapshot; receiving reads the JSON into the snapshot and copies that back to the
 * profile. SET_STATE commands take the same path as a received state.
 */
#include "framework/core/server/ProfileServerDataModel.h"

#include <stdexcept>

#include "engine/data/JsonText.h"

namespace Zolt::Core {

void BaseProfileServerDataModel::PrepareInfoForSend() {
  SendValues();
  ShareCollections();
  _isShared = true;
}

void BaseProfileServerDataModel::ParseInfoAfterReceive(const std::string& json) {
  // A trial read into a separate value. Any problem throws here, before the snapshot or the
  // profile has changed.
  LooseValue trial(GetFields());
  const Problems problems = ReadJson(json, GetFields(), trial.Get(), JsonMode::Fill, "profile");
  if (!problems.empty()) throw std::runtime_error(problems[0].ToText());

  // Must come before the real read, which then replaces only the collections that the message
  // contains.
  if (_isShared) ShareCollections();
  ReadJson(json, GetFields(), this, JsonMode::Fill, "profile");
  ReceiveValues();
  _isShared = true;
}

Task<CommandsExecutionResults> BaseProfileServerDataModel::ApplyCommand(AdminCommandsWrapper commands) {
  CommandsExecutionResults results;
  // Global commands run first, so if both lists set Music, the personal value remains.
  results.GlobalCommandsResults = SetStates(commands.GlobalCommands);
  results.PersonalCommandsResults = SetStates(commands.PersonalCommands);
  co_return results;
}

std::vector<std::string> BaseProfileServerDataModel::SetStates(const std::vector<CommandModel>& commands) {
  std::vector<std::string> executed;
  for (const CommandModel& command : commands) {
    if (command.Action != AdminCommandsTypes::SET_STATE) continue;
    try {
      ParseInfoAfterReceive(command.Message);
      // Reached only if the state was applied. A failed command is logged and left out of the
      // results, and the next ones still run.
      executed.push_back(command.UUID);
    } catch (const std::exception& exception) {
      Log::Exception("Command " + command.UUID + ": " + exception.what());
    }
  }
  return executed;
}

void BaseProfileServerDataModel::SendValues() {
  Music = _commonProfile->Music;
  Sounds = _commonProfile->Sounds;
  RewardedVideoCounter = _commonProfile->RewardedVideoCounter;
  InterVideoCounter = _commonProfile->InterVideoCounter;
  LevelPassedCount = _commonProfile->LevelsPassedCount;
  PurchasesCounter = _commonProfile->PurchasesCounter;
}

void BaseProfileServerDataModel::ShareCollections() { BoughtNonConsumables = _commonProfile->BoughtNonConsumables; }

void BaseProfileServerDataModel::ReceiveValues() {
  _commonProfile->Music = Music;
  _commonProfile->Sounds = Sounds;
  _commonProfile->RewardedVideoCounter = RewardedVideoCounter;
  _commonProfile->InterVideoCounter = InterVideoCounter;
  _commonProfile->LevelsPassedCount = LevelPassedCount;
  _commonProfile->PurchasesCounter = PurchasesCounter;
  _commonProfile->BoughtNonConsumables = BoughtNonConsumables;
}

}  // namespace Zolt::Core
