#pragma once
#include "game/foundation/config/IConditionData.h"

namespace Tidewell {

// A condition as authored data names it. Fields hold any kind: std::unique_ptr<BaseStaticConditionData>, with the kind
// under "$type". Each kind begins its list of fields with f.Base<BaseStaticConditionData>().
class BaseStaticConditionData : public IConditionData {
 public:
  FIELDS(BaseStaticConditionData) { f.AfterRead(&BaseStaticConditionData::MakeSystemId); }
  static KindList<BaseStaticConditionData>& Kinds();
  // Lets data name these kinds. Each feature calls it from its Add...Components(), before any data is read.
  template <class... TKinds>
  static void AddKinds() {
    (Kinds().Add<TKinds>(), ...);
  }

  const std::string& SystemId() const override { return _systemId; }

 protected:
  // From the fields alone: records that ask for the same have the same id.
  virtual std::string GenerateSystemIdAfterDeserialize() const = 0;
  void MakeSystemId() { _systemId = GenerateSystemIdAfterDeserialize(); }

 private:
  std::string _systemId;
};

}  // namespace Tidewell
