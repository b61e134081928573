#pragma once
#include "game/foundation/config/IConditionData.h"

namespace Tidewell {

// Base class of authored condition data. A std::unique_ptr<BaseStaticConditionData> field deserializes to the subclass
// named by "$type". Each subclass begins its field list with f.Base<BaseStaticConditionData>().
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
  // False for kinds that have no progress to show, and so cannot be a goal.
  virtual bool HasProgress() const { return true; }

 protected:
  // Must depend only on the fields, so that equal data yields equal ids.
  virtual std::string GenerateSystemIdAfterDeserialize() const = 0;
  void MakeSystemId() { _systemId = GenerateSystemIdAfterDeserialize(); }

 private:
  std::string _systemId;
};

}  // namespace Tidewell
