#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/metamap/conditions/HexConditionData.h"

namespace Tidewell {

class MetaMapProgressProfile;

class HexesBoughtCountCondition : public BaseCondition<HexesBoughtCountConditionData> {
 public:
  void Construct(MetaMapProgressProfile& profile);

 protected:
  void Initialize() override { CompleteAt(Data().NeededHexCount(), *_totalHexesBoughtCount); }
  std::string GetDescription() const override { return Format("Buy {0} hexes", Data().NeededHexCount()); }

 private:
  const Property<int>* _totalHexesBoughtCount = nullptr;
};

}  // namespace Tidewell
