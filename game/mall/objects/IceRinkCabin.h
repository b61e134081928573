#pragma once
#include "game/mall/objects/DirtableObject.h"

namespace Tidewell {

class IceRunner;

// A cabin that sends its skater out whenever a visitor uses it.
class IceRinkCabin : public DirtableObject {
 public:
  DECLARE_FIELDS(IceRinkCabin);
  void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) override;
  void Dispose() override;

 protected:
  Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) override;

 private:
  Link<IceRunner> _iceRunner;
};

}  // namespace Tidewell
