#pragma once
#include "framework/core/saves/CommonProfile.h"
#include "game/conditions/ProgressCondition.h"

namespace Tidewell {

// Base class of conditions tied to one mall. Conditions of earlier malls are complete; those of later malls are not.
template <class TData>
class BaseMallCondition : public ProgressCondition<TData> {
 public:
  void Construct(CommonProfile& commonProfile) { _currentMallLevelNumber = commonProfile.LevelNumber(); }

 protected:
  virtual int TargetMallLevelNumber() const { return this->Data().TargetMallLevelNumber(); }
  // Called only if the target mall is the current one.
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
