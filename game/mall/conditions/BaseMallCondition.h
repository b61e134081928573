#pragma once
#include "framework/core/saves/CommonProfile.h"
#include "game/conditions/BaseCondition.h"

namespace Tidewell {

// Base of conditions about one mall. Those of malls left behind count as met; those of later malls wait.
template <class TData>
class BaseMallCondition : public BaseCondition<TData> {
 public:
  void Construct(CommonProfile& commonProfile) { _currentMallLevelNumber = commonProfile.LevelsPassedCount + 1; }

 protected:
  virtual int TargetMallLevelNumber() const { return this->Data().TargetMallLevelNumber(); }
  // Only while the player is in that mall.
  virtual void InitializeInternal() = 0;

 private:
  void Initialize() final {
    if (_currentMallLevelNumber > TargetMallLevelNumber())
      this->IsCompletedInternal = true;
    else if (_currentMallLevelNumber == TargetMallLevelNumber())
      InitializeInternal();
  }

  int _currentMallLevelNumber = 0;
};

}  // namespace Tidewell
