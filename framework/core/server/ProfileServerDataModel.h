#pragma once
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/server/AdminCommands.h"

namespace Zolt::Core {

// A snapshot of the player's progress as one record, for storage on a server.
struct IProfileServerDataModel {
  virtual ~IProfileServerDataModel() = default;
  // Copies the values from the save sections.
  virtual void PrepareInfoForSend() = 0;
  // Deserializes `json` into the snapshot and copies the whole snapshot to the save sections. Throws, with nothing
  // changed, if `json` can't be read.
  virtual void ParseInfoAfterReceive(const std::string& json) = 0;
};

// The framework's part of the snapshot. A game adds fields and overrides SendValues and ReceiveValues.
class BaseProfileServerDataModel : public Object, public IProfileServerDataModel, public ICommandHandler {
 public:
  FIELDS(BaseProfileServerDataModel) {
    FIELD(Music);
    FIELD(Sounds);
    FIELD(RewardedVideoCounter).NonNegative();
    FIELD(InterVideoCounter).NonNegative();
    FIELD(LevelPassedCount).NonNegative();
    FIELD(PurchasesCounter).NonNegative();
    FIELD(BoughtNonConsumables);
  }
  virtual const DataType& GetFields() const { return Fields::Of<BaseProfileServerDataModel>(); }
  void Construct(CommonProfile& commonProfile) { _commonProfile = &commonProfile; }

  void PrepareInfoForSend() override;
  void ParseInfoAfterReceive(const std::string& json) override;
  // Executes SET_STATE commands.
  Task<CommandsExecutionResults> ApplyCommand(AdminCommandsWrapper commands) override;

  AudioState Music = AudioState::Enabled;
  AudioState Sounds = AudioState::Enabled;
  int RewardedVideoCounter = 0;
  int InterVideoCounter = 0;
  int LevelPassedCount = 0;
  int PurchasesCounter = 0;
  std::set<std::string> BoughtNonConsumables;

 protected:
  // Copies scalar values from the save sections.
  virtual void SendValues();
  // Copies collections and records from the save sections. After the first send or receive this also runs before each
  // receive, so that a message that omits them doesn't restore an older state.
  virtual void ShareCollections();
  virtual void ReceiveValues();

 private:
  std::vector<std::string> SetStates(const std::vector<CommandModel>& commands);

  CommonProfile* _commonProfile = nullptr;
  bool _isShared = false;
};

}  // namespace Zolt::Core
