#pragma once
#include "game/Game.h"
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/farm/states/IState.h"

// Base of the authored data of a FarmGarden state.
namespace Tidewell {

class BaseFarmGardenStateData : public IStateData {
 public:
  FIELDS(BaseFarmGardenStateData);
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

class FarmGardenSeedStateData : public BaseFarmGardenStateData {
 public:
  FIELDS(FarmGardenSeedStateData);
  const PartialCharacterInteractionAnimationClipData& NpcSeedInteractionData() const { return _npcSeedInteractionData; }
  const SimpleCharacterFixedTimeInteractionData& PlayerSeedInteractionData() const {
    return _playerSeedInteractionData;
  }

 private:
  PartialCharacterInteractionAnimationClipData _npcSeedInteractionData;
  SimpleCharacterFixedTimeInteractionData _playerSeedInteractionData;
};

class FarmGardenWaterStateData : public BaseFarmGardenStateData {
 public:
  FIELDS(FarmGardenWaterStateData) { f.Base<BaseFarmGardenStateData>(); }
};

class FarmGardenGrowthStateData : public BaseFarmGardenStateData {
 public:
  FIELDS(FarmGardenGrowthStateData);
  const std::string& YoungMesh() const { return _youngMesh; }

 private:
  std::string FindMistake() const { return _youngMesh.empty() ? std::string() : FindModelMistake(_youngMesh); }
  std::string _youngMesh;
};

class FarmGardenHarvestStateData : public BaseFarmGardenStateData {
 public:
  FIELDS(FarmGardenHarvestStateData);
  const PartialCharacterInteractionAnimationClipData& NpcHarvestInteractionData() const {
    return _npcHarvestInteractionData;
  }
  const SimpleCharacterFixedTimeInteractionData& PlayerHarvestInteractionData() const {
    return _playerHarvestInteractionData;
  }

 private:
  PartialCharacterInteractionAnimationClipData _npcHarvestInteractionData;
  SimpleCharacterFixedTimeInteractionData _playerHarvestInteractionData;
};

}  // namespace Tidewell
