#pragma once
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/server/AdminCommands.h"

namespace Zolt::Core {

// The player's progress as one record, for a server to keep.
struct IProfileServerDataModel {
  virtual ~IProfileServerDataModel() = default;
  // Takes the values from the sections.
  virtual void PrepareInfoForSend() = 0;
  // Takes the values that the text gives, and writes all of them into the sections. Throws, with nothing changed, if
  // the text can't be read.
  virtual void ParseInfoAfterReceive(const std::string& json) = 0;
};

// The values that every game has. A game adds its own: fields, SendValues and ReceiveValues.
class BaseProfileServerDataModel : public Object, public IProfileServerDataModel, public ICommandHandler {
 public:
  FIELDS(BaseProfileServerDataModel);
  virtual const DataType& GetFields() const { return Fields::Of<BaseProfileServerDataModel>(); }
  void Construct(CommonProfile& commonProfile) { _commonProfile = &commonProfile; }

  void PrepareInfoForSend() override;
  void ParseInfoAfterReceive(const std::string& json) override;
  // Takes over whole states.
  Task<CommandsExecutionResults> ApplyCommand(AdminCommandsWrapper commands) override;

  AudioState Music = AudioState::Enabled;
  AudioState Sounds = AudioState::Enabled;
  int RewardedVideoCounter = 0;
  int InterVideoCounter = 0;
  int LevelPassedCount = 0;
  int PurchasesCounter = 0;
  std::set<std::string> BoughtNonConsumables;

 protected:
  // Single values, as they are at the moment of sending.
  virtual void SendValues();
  // Collections and records. Once sent or received they are the section's own: a later message that doesn't name them
  // must not bring back an older state.
  virtual void ShareCollections();
  virtual void ReceiveValues();

 private:
  std::vector<std::string> SetStates(const std::vector<CommandModel>& commands);

  CommonProfile* _commonProfile = nullptr;
  bool _isShared = false;
};

}  // namespace Zolt::Core
