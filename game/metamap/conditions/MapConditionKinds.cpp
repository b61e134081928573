#include "game/metamap/conditions/MapConditionKinds.h"

#include "game/conditions/BaseCondition.h"
#include "game/metamap/conditions/HexConditionData.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {
namespace {

class HexesBoughtCountCondition : public BaseCondition<HexesBoughtCountConditionData> {
 public:
  void Construct(MetaMapProgressProfile& profile) { _profile = &profile; }

 private:
  void Initialize() override {
    const Property<int>& count = _profile->HexMapState.TotalHexesBoughtCount;
    if (Data().IsCountedAtOpening())
      IsCompletedInternal = count >= Data().NeededHexCount();
    else
      CompleteAt(Data().NeededHexCount(), count);
  }
  std::string GetDescription() const override { return Format("Buy {0} hexes", Data().NeededHexCount()); }

  MetaMapProgressProfile* _profile = nullptr;
};

class StockHexLevelCondition : public BaseCondition<StockHexLevelConditionData> {
 public:
  void Construct(MetaMapProgressProfile& profile) { _profile = &profile; }

 private:
  void Initialize() override {
    CompleteAt(Data().RequiredLevel(),
               _profile->GetStockHexProfileData(Data().StockHexUniqueIndex()).CurrentRangeIndex);
  }
  std::string GetDescription() const override { return Format("Reach stock level {0}", Data().RequiredLevel()); }

  MetaMapProgressProfile* _profile = nullptr;
};

}  // namespace

void MapConditionKinds::AddTo(ConditionsFactory& factory) const {
  factory.Map<HexesBoughtCountConditionData, HexesBoughtCountCondition>();
  factory.Map<StockHexLevelConditionData, StockHexLevelCondition>();
}

}  // namespace Tidewell
