#pragma once
#include "game/Game.h"
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/farm/states/IState.h"

// Base of the authored data of a FarmGarden state.
namespace Tidewell {

class BaseFarmGardenStateData : public IStateData {
 public:
  FIELDS(BaseFarmGardenStateData) {
    FIELD(_stateName).Required().Tip("also appears in analytics events");
    FIELD(_stateMesh).Required().Tip("model of the whole garden in this state");
    FIELD(_stateIcon).Required().Tip("model shown as the icon in the bubble");
    f.Check(&BaseFarmGardenStateData::FindMistake);
  }
  static const KindList<BaseFarmGardenStateData>& Kinds();

  const std::string& StateName() const override { return _stateName; }
  const std::string& StateMesh() const { return _stateMesh; }
  const std::string& StateIcon() const { return _stateIcon; }

 protected:
  // Returns an error message, or an empty string if the model exists.
  static std::string FindModelMistake(const std::string& model);

 private:
  std::string FindMistake() const;

  std::string _stateName;
  std::string _stateMesh;
  std::string _stateIcon;
};

struct FarmGardenSeedStateData : public BaseFarmGardenStateData {
  FIELDS(FarmGardenSeedStateData) {
    f.Base<BaseFarmGardenStateData>();
    CONFIG_FIELD(NpcSeedInteractionData).Required();
    CONFIG_FIELD(PlayerSeedInteractionData).Required();
  }
  PartialCharacterInteractionAnimationClipData NpcSeedInteractionData;
  SimpleCharacterFixedTimeInteractionData PlayerSeedInteractionData;
};

class FarmGardenWaterStateData : public BaseFarmGardenStateData {
 public:
  FIELDS(FarmGardenWaterStateData) { f.Base<BaseFarmGardenStateData>(); }
};

struct FarmGardenGrowthStateData : public BaseFarmGardenStateData {
  FIELDS(FarmGardenGrowthStateData) {
    f.Base<BaseFarmGardenStateData>();
    CONFIG_FIELD(YoungMesh).Tip("model for the first half of the growth time");
    f.Check(&FarmGardenGrowthStateData::FindMistake);
  }
  std::string YoungMesh;

  std::string FindMistake() const { return YoungMesh.empty() ? std::string() : FindModelMistake(YoungMesh); }
};

struct FarmGardenHarvestStateData : public BaseFarmGardenStateData {
  FIELDS(FarmGardenHarvestStateData) {
    f.Base<BaseFarmGardenStateData>();
    CONFIG_FIELD(NpcHarvestInteractionData).Required();
    CONFIG_FIELD(PlayerHarvestInteractionData).Required();
  }
  PartialCharacterInteractionAnimationClipData NpcHarvestInteractionData;
  SimpleCharacterFixedTimeInteractionData PlayerHarvestInteractionData;
};

}  // namespace Tidewell
