#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/metamap/conditions/HexConditionData.h"

namespace Tidewell {

class MetaMapProgressProfile;

class StockHexLevelCondition : public BaseCondition<StockHexLevelConditionData> {
 public:
  void Construct(MetaMapProgressProfile& profile) { _profile = &profile; }

 protected:
  void Initialize() override;
  std::string GetDescription() const override { return Format("Reach stock level {0}", Data().RequiredLevel()); }

 private:
  MetaMapProgressProfile* _profile = nullptr;
};

}  // namespace Tidewell
